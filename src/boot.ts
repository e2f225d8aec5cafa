/**
 * The start of a built page. It stands in the page itself and so needs no file: from here on each has as many tries as
 * the network takes.
 */
import { fetchCode, isReloaded, offerReload } from './engine/code';

/** Milliseconds after which code that has not come is asked for once more. */
const patience = 8000;
/** What has been fetched is there at once. */
const moment = 1000;

const { first } = globalThis.codeFiles!;
const load = () => import(/* @vite-ignore */ new URL(first[0], document.baseURI).href);

/** Without a detour, so that the browser compiles the code while it comes. */
async function boot(): Promise<void> {
  const started = load().then(
    () => true,
    () => false,
  );
  if (await within(patience, started)) return;
  await fetchCode(first);
  if (await within(moment, started)) return;
  // What the browser failed to import it never asks for again. A new page finds it among what was fetched.
  location.reload();
}

function within(ms: number, started: Promise<boolean>): Promise<boolean> {
  return Promise.race([started, new Promise<boolean>((done) => setTimeout(done, ms, false))]);
}

async function bootAgain(): Promise<void> {
  await fetchCode(first);
  await load();
}

(isReloaded() ? bootAgain() : boot()).catch(() => offerReload());
