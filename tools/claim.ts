import { createHash, randomUUID } from 'node:crypto';
import { mkdir, rename, rm } from 'node:fs/promises';
import { connect, createServer } from 'node:net';
import { dirname, resolve } from 'node:path';

/**
 * Takes a folder for this process until it ends. Returns false if another process has it. The mark is a socket rather than a
 * file, as nobody answers there any more once its process has gone, even if that was killed. It lies beside the folder, so that
 * everybody finds it there, and its path is relative, as sockets take only short ones.
 */
export async function claim(folder: string): Promise<boolean> {
  const isWindows = process.platform === 'win32';
  const mark = isWindows ? `\\\\.\\pipe\\game-${hash(resolve(folder))}` : `${folder}.taken`;
  await mkdir(dirname(folder), { recursive: true });
  while (await isTaken(mark)) {
    if (await isAnswered(mark)) return false;
    if (!(await clear(mark))) break;
  }
  return true;
}

const hash = (text: string) => createHash('sha256').update(text).digest('hex').slice(0, 16);

/** Takes the mark if it is free. Where none can be made, the game is played without one. */
function isTaken(mark: string): Promise<boolean> {
  return new Promise((done) => {
    createServer((caller) => caller.destroy())
      .on('error', ({ code }: NodeJS.ErrnoException) => done(code === 'EADDRINUSE'))
      .listen({ path: mark, writableAll: true }, () => done(false))
      .unref();
  });
}

function isAnswered(mark: string): Promise<boolean> {
  return new Promise((done) => {
    const call = connect(mark, () => {
      call.destroy();
      done(true);
    });
    call.on('error', () => done(false));
  });
}

/** Removes the mark of a process that has gone, unless another one has just put its own there. Returns whether that went well. */
async function clear(mark: string): Promise<boolean> {
  const aside = `${mark}.${randomUUID()}`;
  try {
    await rename(mark, aside);
    if (await isAnswered(aside)) await rename(aside, mark);
    else await rm(aside);
    return true;
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === 'ENOENT';
  }
}
