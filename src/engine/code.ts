import { getFile, getText } from './http';
import { logError } from './log';
import { Notice } from './notice';

declare global {
  /** Names the code of a built page: what it starts with, the entry first, and all that comes behind the login. */
  var codeFiles: { first: string[]; rest: string[] } | undefined;
}

let rest: Promise<void> | undefined;

/** Imports a file that comes behind the login. Nothing when it can't be had: then the player is asked to load anew. */
export async function loadCode<File>(load: () => Promise<File>): Promise<File | undefined> {
  rest ??= fetchCode(globalThis.codeFiles?.rest ?? []);
  await rest;
  try {
    return await load();
  } catch (error) {
    logError('Could not load code', error);
    void offerReload();
    return undefined;
  }
}

/**
 * Browsers never ask again for a file of code that they failed to import. Fetched before, as often as it takes, it comes
 * from what the browser keeps.
 */
export async function fetchCode(files: readonly string[]): Promise<void> {
  try {
    await Promise.all(files.map((file) => getFile(file)));
  } catch {
    await offerReload();
  }
}

/** A page that was loaded anew has fetched all code of the start before it began. */
export function isReloaded(): boolean {
  const [{ type }] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return type === 'reload';
}

/** The start has failed, mostly for a piece of its code that was lost on the way: one more try, and then the player is asked. */
export async function startAgain(): Promise<void> {
  if (!globalThis.codeFiles || isReloaded()) return offerReload();
  await fetchCode(globalThis.codeFiles.first);
  location.reload();
}

const minute = 60_000;
let checked = Number.NEGATIVE_INFINITY;

/** Something is missing: perhaps this page was open while a new version took its place. */
export async function checkVersion(): Promise<void> {
  const entry = globalThis.codeFiles?.first[0];
  if (!entry || performance.now() - checked < minute) return;
  checked = performance.now();
  const page = await getText(`${location.pathname}?at=${Date.now()}`).catch(() => '');
  if (page.includes('codeFiles') && !page.includes(entry)) void offerReload('游戏有了新版本，请重新进入');
}

let offer: Notice | undefined;

/** For a page that lacks a part of the game. */
export async function offerReload(reason = '游戏没有载入完整，请重新进入'): Promise<void> {
  offer ??= new Notice(reason, '重新进入', false);
  await offer.ask();
  // Without the network there would be no page at all.
  await getFile(location.href).catch(() => {});
  location.reload();
}
