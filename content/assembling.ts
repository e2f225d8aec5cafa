import { existsSync, readdirSync, statSync } from 'node:fs';
import { copyFile, link, mkdir, readFile, rename, rm } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { cache, filesOf, isMade, type Plan, type Planned } from './plan';
import { replaceFile } from './replaceFile';

const record = join(cache, 'made.json');
const hour = 3_600_000;

/** What lies in the resource root now, by the id of its job. */
type Assembled = Record<string, { room: string; key: string; files: string[] }>;

let assembled = Promise.resolve();

/** Links the results into the resource root, and takes away what no job makes any more. One after the other. */
export function assemble(plan: Plan): Promise<void> {
  assembled = assembled.catch(() => {}).then(() => linkResults(plan));
  return assembled;
}

async function linkResults({ jobs, broken }: Plan): Promise<void> {
  const before = await readRecord();
  const after: Assembled = {};
  for (const [id, entry] of Object.entries(before)) if (broken.includes(entry.room)) after[id] = entry;
  for (const job of jobs) {
    const { id, room, key } = job;
    if (isMade(job)) after[id] = { room, key, files: filesOf(key) };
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
    replaceFile(record, JSON.stringify(after));
    await forget(new Set(now.values()));
  }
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

/** Results of the last hour stay, so that switching back and forth between versions is quick. */
async function forget(keep: Set<string>) {
  // Another build may forget the same at this moment.
  const ageOf = (name: string) => Date.now() - (statSync(join(cache, name), { throwIfNoEntry: false })?.mtimeMs ?? 0);
  const old = readdirSync(cache).filter((name) => /^[0-9a-f]{32}/.test(name) && !keep.has(name) && ageOf(name) > hour);
  await Promise.all(old.map((name) => rm(join(cache, name), { recursive: true, force: true })));
}

async function readRecord(): Promise<Assembled> {
  return existsSync(record) ? JSON.parse(await readFile(record, 'utf8')) : {};
}

/** The file that one of these jobs has made for an address, or that was made when all still went well. */
export async function locate(address: string, makers: readonly Planned[], broken: string[]) {
  const key =
    makers.filter(isMade).find((job) => filesOf(job.key).includes(address))?.key ??
    Object.entries(await readRecord()).find(
      ([id, { room, files }]) =>
        files.includes(address) && (broken.includes(room) || makers.some((job) => job.id === id)),
    )?.[1].key;
  return key && join(cache, key, address);
}
