/** Measures the first start until the login screen shows, compared with a page with one picture. */
import { createReadStream, existsSync, readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Browser } from 'playwright-core';
import { build } from 'vite';
import { launchBrowser } from '../browser';
import type { Measured } from './page';

const outDir = 'out/start';
/**
 * An odd number, so that `median` has a true middle: the fifth of nine sorted values.
 */
const loads = 9;
/**
 * Evaluated as text inside the page. The `?.` covers the time before the client has set `GF`, when
 * the result is undefined and the wait goes on.
 */
export const loginIsShown =
  "globalThis.GF?.DialogMgr.Instance.dialogVisiable('DialogLogin') && !GF.DialogMgr.Instance.dialogVisiable('DialogLoading')";
const pictureIsShown = "performance.getEntriesByName('shown').length > 0";

interface Load {
  requests: number;
  /**
   * Bytes that came over the network, so compressed files count with their compressed size.
   */
  bytes: number;
  /** Time of the page's main thread, in seconds. */
  work: number;
}

export async function measureColdStart(): Promise<Measured[]> {
  // Two builds, as one would split the code that both pages share into many small files.
  await buildClient();
  // Has to come after the client: Vite empties the output folder before it writes, and this one
  // lies inside the client's.
  await buildPage('tools/bench/bare.html', `${outDir}/bare`);
  const browser = await launchBrowser();
  const host = await openHost();
  const address = `http://127.0.0.1:${(host.address() as AddressInfo).port}`;
  const ours: Load[] = [];
  const bare: Load[] = [];
  // Both pages take turns, so that a slow spell of the machine hits both alike.
  for (let i = 0; i < loads; i++) {
    ours.push(await load(browser, `${address}/index.html`, loginIsShown));
    bare.push(await load(browser, `${address}/bare/tools/bench/bare.html`, pictureIsShown));
  }
  await browser.close();
  host.close();
  // A ratio, as seconds alone would depend on the machine: 0.6 s against 0.3 s gives 2, which is
  // within the limit of 2.4.
  const work = median(ours.map((one) => one.work)) / median(bare.map((one) => one.work));
  return [
    { name: 'cold start to the login: requests', measured: median(ours.map((one) => one.requests)), limit: 42 },
    { name: 'cold start to the login: megabytes', measured: median(ours.map((one) => one.bytes)) / 1e6, limit: 1 },
    { name: 'cold start to the login: work of the page', measured: work, limit: 2.4 },
  ];
}

export const buildClient = () => buildPage('index.html', outDir);

/**
 * The parameter hides the constant of the same name, so each page gets its own folder. Public
 * files aren't copied, as `openHost` serves them from `out/public`.
 */
function buildPage(input: string, outDir: string) {
  return build({ logLevel: 'warn', build: { outDir, copyPublicDir: false, rolldownOptions: { input } } });
}

/** Loads a page with an empty cache. */
async function load(browser: Browser, address: string, isShown: string): Promise<Load> {
  const context = await browser.newContext({ viewport: { width: 1136, height: 640 } });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  // Must be done before the page opens, otherwise its first requests would go uncounted.
  await Promise.all([session.send('Network.enable'), session.send('Performance.enable')]);
  let requests = 0;
  let bytes = 0;
  session.on('Network.requestWillBeSent', ({ request }) => {
    // Leaves out `data:` and `blob:` addresses, which need no request to the host.
    if (request.url.startsWith('http')) requests++;
  });
  // Files from the cache don't count: the page fetches its code before it imports it.
  session.on('Network.responseReceived', ({ response }) => {
    // Takes back what `requestWillBeSent` has already counted.
    if (response.fromDiskCache) requests--;
  });
  session.on('Network.loadingFinished', ({ encodedDataLength }) => {
    bytes += encodedDataLength;
  });
  // Returns as soon as the answer begins to arrive. The real wait is the next line.
  await page.goto(address, { waitUntil: 'commit' });
  await page.waitForFunction(isShown);
  const { metrics } = await session.send('Performance.getMetrics');
  const work = metrics.find(({ name }) => name === 'TaskDuration')!.value;
  // Keeps the numbers as they are now, so that events during closing can't change them.
  const result = { requests, bytes, work };
  await context.close();
  return result;
}

/** Serves the built site with compression and `Last-Modified`, like any host of static files. */
export async function openHost() {
  const compressed = new Map<string, Buffer>();
  // Without `Cache-Control` browsers derive from a file's age how long it stays fresh, commonly a
  // tenth of it: about 17 hours for a week.
  const lastWeek = new Date(Date.now() - 7 * 24 * 3_600_000).toUTCString();
  const host = createServer(({ url = '' }, response) => {
    const path = decodeURIComponent(url.split('?')[0]);
    // The build comes first, so its file wins if both folders have one at the same path.
    const file = [outDir, 'out/public'].map((root) => join(root, path)).find(existsSync);
    if (!file) {
      response.writeHead(404).end();
      return;
    }
    response.setHeader('Last-Modified', lastWeek);
    const type = types[extname(file)];
    // Files without an entry in `types`, such as pictures, go out uncompressed.
    if (!type) {
      createReadStream(file).pipe(response);
      return;
    }
    // Compresses each file once and keeps the result, so later loads don't wait for it.
    const body = compressed.get(file) ?? gzipSync(readFileSync(file));
    compressed.set(file, body);
    response.writeHead(200, { 'Content-Type': type, 'Content-Encoding': 'gzip' }).end(body);
  });
  // Port 0 lets the system choose a free one. Callers read it from `address()`, which is known
  // only once the host listens.
  await new Promise<void>((done) => host.listen(0, '127.0.0.1', done));
  return host;
}

const types: Record<string, string> = {
  '.html': 'text/html',
  '.css': 'text/css',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.txt': 'text/plain',
  '.atlas': 'application/json',
  '.pack': 'application/octet-stream',
};

function median(values: number[]): number {
  // Sorts the given array itself, so callers pass a fresh one.
  return values.sort((a, b) => a - b)[values.length >> 1];
}
