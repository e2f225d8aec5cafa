/** Builds the stand-in world: `npm run content`, or only some rooms: `npm run content art ui`. */
import { type ChildProcess, fork } from 'node:child_process';
import { existsSync, readdirSync, statSync } from 'node:fs';
import { copyFile, link, mkdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { availableParallelism, freemem } from 'node:os';
import { dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { Room } from './jobs';
import { inOneLine } from './problem';
import { forgetSources, jobKey } from './sources';
import type { Answer } from './worker';

const cache = 'out/cache';
const record = join(cache, 'made.json');
const hour = 3_600_000;

const workerFile = fileURLToPath(new URL('./worker.ts', import.meta.url));
/** Drawing may take a worker most of this. */
const memoryOfWorker = 2 ** 30;
/** Two stay for the next build of this process, since starting one takes longer than most jobs. */
const idleWorkers: ChildProcess[] = [];

interface Planned {
  room: string;
  id: string;
  /** What the job makes from its present sources lies in `out/cache/<key>/`. */
  key: string;
}

/** What lies in the resource root now, by the id of its job. */
type Assembled = Record<string, { room: string; key: string; files: string[] }>;

export interface Built {
  /** Addresses that are new, changed or gone. */
  changed: string[];
  /** Ids of jobs, or rooms that could not even list theirs. What they made before stays in use. */
  failed: string[];
}

export async function buildContent(only: string[] = []): Promise<Built> {
  forgetSources();
  const { jobs, broken } = await planJobs();
  const missing = jobs.filter(({ room, key }) => !isMade(key) && (only.length === 0 || only.includes(room)));
  const failed = await runJobs(missing);
  return { changed: await assemble(jobs, broken), failed: [...broken, ...failed] };
}

async function planJobs() {
  const rooms = readdirSync('content').filter((room) => existsSync(`content/${room}/jobs.ts`));
  const broken: string[] = [];
  const lists = await Promise.all(
    rooms.map(async (room) => {
      try {
        const { default: jobs } = (await import(pathToFileURL(`content/${room}/jobs.ts`).href)) as Room;
        return (await jobs()).map((job) => ({ room, id: job.id, key: jobKey(job) }));
      } catch (error) {
        broken.push(room);
        console.error(`content: ${room} failed: ${inOneLine(error)}`);
        return [];
      }
    }),
  );
  return { jobs: lists.flat(), broken };
}

function isMade(key: string) {
  return existsSync(join(cache, key, 'files.json'));
}

/**
 * Each worker takes the next job when it is done with the last; gives the ids of those that failed. In no order, so that
 * two builds at once share the work.
 */
async function runJobs(jobs: Planned[]): Promise<string[]> {
  const queue = jobs.map((job) => ({ job, at: Math.random() })).sort((a, b) => a.at - b.at);
  const failed: string[] = [];
  const rooms = new Map<string, { made: number; seconds: number }>();

  async function work() {
    for (let next = queue.shift(); next; next = queue.shift()) {
      const { job } = next;
      const worker = idleWorkers.pop() ?? fork(workerFile, { execArgv: ['--import', 'tsx'] });
      const { problem, seconds } = await ask(worker, job);
      if (worker.connected) idleWorkers.push(worker);
      const room = rooms.get(job.room) ?? { made: 0, seconds: 0 };
      rooms.set(job.room, { made: room.made + (problem ? 0 : 1), seconds: room.seconds + seconds });
      if (!problem) continue;
      failed.push(job.id);
      console.error(`content: ${job.id} failed: ${problem}`);
    }
  }

  const fitting = Math.max(Math.floor(freemem() / memoryOfWorker), 1);
  await Promise.all(Array.from({ length: Math.min(availableParallelism(), fitting, jobs.length) }, work));
  for (const worker of idleWorkers.splice(2)) worker.disconnect();
  for (const [room, { made, seconds }] of rooms) {
    console.log(`content: ${room}: ${made} made with ${seconds.toFixed(1)} s of computing`);
  }
  return failed;
}

/** The rasteriser may crash its process: that fails only this job. */
function ask(worker: ChildProcess, job: Planned) {
  keepWaitingFor(worker, true);
  return new Promise<Answer>((done) => {
    const end = (answer: Answer) => {
      worker.removeAllListeners();
      keepWaitingFor(worker, false);
      done(answer);
    };
    worker.once('message', end);
    worker.once('exit', () => end({ problem: 'its process ended', seconds: 0 }));
    worker.send({ ...job, folder: join(cache, job.key) });
  });
}

/** An idle worker does not hold up the end of this process, and ends with it. */
function keepWaitingFor(worker: ChildProcess, wait: boolean) {
  for (const handle of [worker, worker.channel]) wait ? handle?.ref() : handle?.unref();
}

/** Links the results into the resource root, and takes away what no job makes any more. */
async function assemble(jobs: Planned[], broken: string[]): Promise<string[]> {
  const before = await readRecord();
  const after: Assembled = {};
  for (const [id, entry] of Object.entries(before)) if (broken.includes(entry.room)) after[id] = entry;
  for (const { id, room, key } of jobs) {
    if (isMade(key)) after[id] = { room, key, files: await readJson<string[]>(join(cache, key, 'files.json'), []) };
    else if (before[id]) after[id] = before[id];
  }

  const [old, now] = [keysByAddress(before), keysByAddress(after)];
  const gone = [...old.keys()].filter((address) => !now.has(address));
  const changed = [...now.keys()].filter(
    (address) => now.get(address) !== old.get(address) || !existsSync(place(address)),
  );
  await Promise.all(gone.map((address) => rm(place(address), { force: true })));
  for (const address of changed) await put(join(cache, now.get(address)!, address), place(address));
  if (gone.length + changed.length > 0) {
    await writeFile(record, JSON.stringify(after));
    await forget(new Set(now.values()));
  }
  return [...gone, ...changed];
}

function keysByAddress(assembled: Assembled) {
  return new Map(Object.values(assembled).flatMap(({ key, files }) => files.map((address) => [address, key] as const)));
}

function place(address: string) {
  return address.startsWith('types/') ? join('out', address) : join('out/public/resources', address);
}

/** Renamed into place, so that a page that loads it meanwhile gets the old file or the new one. */
async function put(from: string, to: string) {
  const part = `${to}.${process.pid}`;
  await mkdir(dirname(to), { recursive: true });
  await link(from, part).catch(() => copyFile(from, part)); // Not every disk has links.
  await rename(part, to);
  await rm(part, { force: true }); // Still there when both names were links to the same file.
}

/** Results of the last hour stay for whoever switches back and forth. */
async function forget(keep: Set<string>) {
  // Another build may forget the same at this moment.
  const ageOf = (name: string) => Date.now() - (statSync(join(cache, name), { throwIfNoEntry: false })?.mtimeMs ?? 0);
  const old = readdirSync(cache).filter((name) => /^[0-9a-f]{32}/.test(name) && !keep.has(name) && ageOf(name) > hour);
  await Promise.all(old.map((name) => rm(join(cache, name), { recursive: true, force: true })));
}

const readRecord = () => readJson<Assembled>(record, {});

async function readJson<T>(path: string, none: T): Promise<T> {
  return existsSync(path) ? (JSON.parse(await readFile(path, 'utf8')) as T) : none;
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  process.once('disconnect', () => process.exit());
  await buildAndTell();
  // Whoever started this may ask for more.
  process.on('message', buildAndTell);
}

async function buildAndTell() {
  const built = await buildContent(process.argv.slice(2));
  process.exitCode = built.failed.length > 0 ? 1 : 0;
  process.send?.(built);
}
