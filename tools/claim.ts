import { createHash } from 'node:crypto';
import { rm } from 'node:fs/promises';
import { connect, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';

/**
 * Takes a folder for this process until it ends. Returns false if another process has it. The mark is a socket rather than a
 * file, as nobody answers there any more once its process has gone, even if that was killed.
 */
export async function claim(folder: string): Promise<boolean> {
  const name = `game-${createHash('sha256').update(resolve(folder)).digest('hex').slice(0, 16)}`;
  const mark = process.platform === 'win32' ? `\\\\.\\pipe\\${name}` : join(tmpdir(), name);
  if (await isAnswered(mark)) return false;
  await rm(mark, { force: true }).catch(() => {});
  // Where no mark can be made, the game is played without one.
  createServer((caller) => caller.destroy())
    .on('error', () => {})
    .listen(mark)
    .unref();
  return true;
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
