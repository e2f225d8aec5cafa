import { existsSync } from 'node:fs';
import { mkdir, rename, rm, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Job, Room } from './jobs';
import { inOneLine } from './problem';

interface Order {
  room: string;
  id: string;
  folder: string;
}

export interface Answer {
  /** What went wrong, if anything did. */
  problem?: string;
  /** How long processors were busy with it. */
  seconds: number;
}

process.once('disconnect', () => process.exit());
// The process that started this one may already have ended.
if (!process.connected) process.exit();
process.on('message', async (order: Order) => {
  const before = process.cpuUsage();
  let problem: string | undefined;
  try {
    // Another build may have made it meanwhile.
    if (!existsSync(order.folder)) await make(order);
  } catch (error) {
    problem = inOneLine(error);
  }
  const { user, system } = process.cpuUsage(before);
  const answer: Answer = { problem, seconds: (user + system) / 1e6 };
  // If the process that asked has ended, so does this one.
  process.send!(answer, undefined, undefined, () => {});
});

/** A room takes its time to list them. */
const known = new Map<string, Job>();

async function make({ room, id, folder }: Order) {
  if (!known.has(id)) {
    const { default: jobs } = (await import(pathToFileURL(`content/${room}/jobs.ts`).href)) as Room;
    for (const job of await jobs()) known.set(job.id, job);
  }
  const { addresses, make } = known.get(id)!;
  const files = await make();
  const stray = Object.keys(files).find((address) => !addresses.some((beginning) => address.startsWith(beginning)));
  if (stray) throw new Error(`It makes ${stray}, which is none of its addresses`);
  const part = `${folder}.${process.pid}`;
  await mkdir(part, { recursive: true });
  for (const [address, bytes] of Object.entries(files)) {
    await mkdir(dirname(join(part, address)), { recursive: true });
    await writeFile(join(part, address), bytes);
  }
  await writeFile(join(part, 'files.json'), JSON.stringify(Object.keys(files)));
  await rename(part, folder).catch(async (error) => {
    if (!existsSync(folder)) throw error;
    await rm(part, { recursive: true });
  });
}
