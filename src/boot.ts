/**
 * The start of a built page. It stands in the page itself and needs no file. All others are tried until the network
 * carries them.
 */
import { fetchCode, isReloaded, offerReload } from './engine/code';

/** Milliseconds for the browser's own import. After that the code is fetched in a way that can be repeated. */
const importTimeout = 8000;
/** The same once the code has been fetched. */
const fetchedTimeout = 1000;

const { first } = globalThis.codeFiles!;
const load = () => import(/* @vite-ignore */ new URL(first[0], document.baseURI).href);

/** Tries a plain import first, as the browser then compiles the code while it loads. */
async function boot(): Promise<void> {
  const started = load().then(
    () => true,
    () => false,
  );
  if (await within(importTimeout, started)) return;
  await fetchCode(first);
  if (await within(fetchedTimeout, started)) return;
  // The browser never repeats a failed import. After a reload it finds the files in its cache.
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
