/** Builds the stand-in world: `npm run content`, or only some rooms: `npm run content art ui`. */
import { type ChildProcess, fork } from 'node:child_process';
import { existsSync, readdirSync } from 'node:fs';
import { link, mkdir, readFile, rm, writeFile } from 'node:fs/promises';
import { availableParallelism } from 'node:os';
import { dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { Room } from './jobs';
import { jobKey } from './sources';

const cache = 'out/cache';
const assembled = join(cache, 'assembled.json');

interface Planned {
  room: string;
  id: string;
  key: string;
}

/** What a job of this key made, kept in `out/cache/<key>/` until no job needs it. */
type Assembled = Record<string, string>;

export interface Built {
  /** Addresses that are new, changed or gone. */
  changed: string[];
  failed: string[];
}

export async function buildContent(only: string[] = []): Promise<Built> {
  const plan = await planJobs();
  const missing = plan.filter(({ room, key }) => !isMade(key) && (only.length === 0 || only.includes(room)));
  const failed = await runJobs(missing);
  const made = plan.filter(({ key }) => isMade(key));
  return { changed: await assemble(made), failed };
}

async function planJobs(): Promise<Planned[]> {
  const rooms = readdirSync('content').filter((room) => existsSync(`content/${room}/jobs.ts`));
  const lists = await Promise.all(
    rooms.map(async (room) => {
      const { default: jobs } = (await import(pathToFileURL(`content/${room}/jobs.ts`).href)) as Room;
      return (await jobs()).map((job) => ({ room, id: job.id, key: jobKey(job) }));
    }),
  );
  return lists.flat();
}

function isMade(key: string) {
  return existsSync(join(cache, key, 'files.json'));
}

/** Each worker takes the next job when it is done with the last; gives the ids of those that failed. */
async function runJobs(jobs: Planned[]): Promise<string[]> {
  const failed: string[] = [];
  const queue = [...jobs];
  const started = Date.now();
  const workers = Math.min(availableParallelism(), jobs.length);
  await Promise.all(Array.from({ length: workers }, () => work(queue, failed)));
  if (jobs.length > 0) console.log(`content: ${jobs.length - failed.length} made in ${seconds(started)}`);
  return failed;
}

async function work(queue: Planned[], failed: string[]) {
  let worker: ChildProcess | undefined;
  for (let job = queue.shift(); job; job = queue.shift()) {
    worker ??= fork(fileURLToPath(new URL('./worker.ts', import.meta.url)), { execArgv: ['--import', 'tsx'] });
    const problem = await ask(worker, job);
    if (problem === undefined) continue;
    failed.push(job.id);
    console.error(`content: ${job.id} failed: ${problem}`);
    worker.kill();
    worker = undefined;
  }
  worker?.kill();
}

/** Answers with what went wrong, if anything did. The rasteriser may crash its process: that fails only this job. */
function ask(worker: ChildProcess, job: Planned) {
  return new Promise<string | undefined>((done) => {
    const end = (problem?: string) => {
      worker.removeAllListeners();
      done(problem);
    };
    worker.once('message', (answer: { problem?: string }) => end(answer.problem));
    worker.once('exit', () => end('its process ended'));
    worker.send({ ...job, folder: join(cache, job.key) });
  });
}

/** Links the results into the resource root, and takes away what no job makes any more. */
async function assemble(made: Planned[]): Promise<string[]> {
  const before = await readJson<Assembled>(assembled, {});
  const after: Assembled = {};
  for (const { key } of made) {
    for (const address of await readJson<string[]>(join(cache, key, 'files.json'), [])) after[address] = key;
  }
  const gone = Object.keys(before).filter((address) => !(address in after));
  const changed = Object.keys(after).filter((address) => after[address] !== before[address] || !existsSync(place(address)));
  await Promise.all(gone.map((address) => rm(place(address), { force: true })));
  for (const address of changed) {
    await mkdir(dirname(place(address)), { recursive: true });
    await rm(place(address), { force: true });
    await link(join(cache, after[address], address), place(address));
  }
  if (gone.length + changed.length > 0) {
    await writeFile(assembled, JSON.stringify(after));
    await forget(new Set(made.map(({ key }) => key)));
  }
  return [...gone, ...changed];
}

function place(address: string) {
  return address.startsWith('types/') ? join('out', address) : join('out/public/resources', address);
}

async function forget(keep: Set<string>) {
  const old = readdirSync(cache).filter((name) => /^[0-9a-f]{32}$/.test(name) && !keep.has(name));
  await Promise.all(old.map((name) => rm(join(cache, name), { recursive: true, force: true })));
}

async function readJson<T>(path: string, none: T): Promise<T> {
  return existsSync(path) ? (JSON.parse(await readFile(path, 'utf8')) as T) : none;
}

function seconds(since: number) {
  return `${((Date.now() - since) / 1000).toFixed(1)} s`;
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const { failed } = await buildContent(process.argv.slice(2));
  process.exitCode = failed.length > 0 ? 1 : 0;
}
