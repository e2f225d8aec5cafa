/**
 * The start of a built page. It stands in the page itself and so needs no file: from here on each has as many tries as
 * the network takes.
 */
import { fetchCode, offerReload } from './engine/code';

async function boot(): Promise<void> {
  const { first } = globalThis.codeFiles!;
  await fetchCode(first);
  await import(/* @vite-ignore */ new URL(first[0], document.baseURI).href);
}

boot().catch(() => offerReload());
