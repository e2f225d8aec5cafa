/*
 * Plans one build. Each folder in `content` that has a `jobs.ts` is asked for its jobs, and each
 * job gets a key hashed from its sources. That key names its folder in the cache, so a job with
 * unchanged sources finds its earlier result there and counts as made.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Room } from './jobs';
import { forgetProblems, inOneLine, tellProblem } from './problem';
import { forgetSources, jobKey } from './sources';

export const cache = 'out/cache';

export interface Planned {
  room: string;
  id: string;
  addresses: string[];
  /** What the job makes from its present sources lies in `out/cache/<key>/`. */
  key: string;
}

export interface Plan {
  jobs: Planned[];
  /** Rooms that could not even list theirs. */
  broken: string[];
}

export async function planJobs(): Promise<Plan> {
  // Hashes kept from an earlier build would give a changed source its old key, so both memories
  // are cleared before any key is worked out.
  forgetSources();
  forgetProblems();
  const rooms = readdirSync('content').filter((room) => existsSync(`content/${room}/jobs.ts`));
  const broken: string[] = [];
  const lists = await Promise.all(
    rooms.map(async (room) => {
      // Caught room by room, since one rejection would fail the whole `Promise.all`. The keys are
      // worked out in here too, so a source that cannot be read breaks only its own room.
      try {
        const { default: jobs } = (await import(pathToFileURL(`content/${room}/jobs.ts`).href)) as Room;
        return (await jobs()).map((job) => ({ room, id: job.id, addresses: job.addresses, key: jobKey(job) }));
      } catch (error) {
        broken.push(room);
        tellProblem(room, inOneLine(error));
        return [];
      }
    }),
  );
  return { jobs: lists.flat(), broken };
}

/**
 * Ask this before `filesOf`, which reads the same `files.json` and throws if it is not there.
 */
export const isMade = ({ key }: Planned) => existsSync(join(cache, key, 'files.json'));

/** Addresses of the files that were made from these sources. */
export const filesOf = (key: string): string[] => JSON.parse(readFileSync(join(cache, key, 'files.json'), 'utf8'));
