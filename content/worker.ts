import { existsSync } from 'node:fs';
import { mkdir, rename, rm, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Room } from './jobs';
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
  process.send!({ problem, seconds: (user + system) / 1e6 } satisfies Answer);
});

async function make({ room, id, folder }: Order) {
  const { default: jobs } = (await import(pathToFileURL(`content/${room}/jobs.ts`).href)) as Room;
  const job = (await jobs()).find((candidate) => candidate.id === id)!;
  const files = await job.make();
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
