import { getFile, getText } from './http';
import { logError } from './log';
import { Notice } from './notice';

declare global {
  /** The code files of a built page: those needed for the start, with the entry first, and those loaded after the login. */
  var codeFiles: { first: string[]; rest: string[] } | undefined;
}

let rest: Promise<void> | undefined;

/** Imports a file that isn't needed for the login. Returns nothing if that fails, and asks the player to reload the page. */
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
 * Puts code files into the browser's cache, with as many tries as it takes. Without this, one failed import is final:
 * browsers never request the file again.
 */
export async function fetchCode(files: readonly string[]): Promise<void> {
  try {
    await Promise.all(files.map((file) => getFile(file)));
  } catch {
    await offerReload();
  }
}

/** After a reload the start fetches all of its code before it imports any. */
export function isReloaded(): boolean {
  const [{ type }] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return type === 'reload';
}

/** The start has failed, mostly because some of its code did not load. Reloads the page once, then asks the player. */
export async function startAgain(): Promise<void> {
  if (!globalThis.codeFiles || isReloaded()) return offerReload();
  await fetchCode(globalThis.codeFiles.first);
  location.reload();
}

const minute = 60_000;
let checked = Number.NEGATIVE_INFINITY;

/** Called when a file is missing, as a new version may have replaced the files of this page. */
export async function checkVersion(): Promise<void> {
  const entry = globalThis.codeFiles?.first[0];
  if (!entry || performance.now() - checked < minute) return;
  checked = performance.now();
  const page = await getText(`${location.pathname}?at=${Date.now()}`).catch(() => '');
  if (page.includes('codeFiles') && !page.includes(entry)) void offerReload('游戏有了新版本，请重新进入');
}

let offer: Notice | undefined;

/** Asks the player to reload a page that lacks a part of the game. */
export async function offerReload(reason = '游戏没有载入完整，请重新进入'): Promise<void> {
  offer ??= new Notice(reason, '重新进入', false);
  await offer.ask();
  // Reloading without a network would leave an empty page.
  await getFile(location.href).catch(() => {});
  location.reload();
}
