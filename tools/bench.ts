/** `npm run bench [part of a path]`: runs the benches against a production build. How to write one: `tools/bench/page.ts`. */
import { symlinkSync } from 'node:fs';
import { resolve } from 'node:path';
import { build, preview } from 'vite';
import { buildContent } from '../content/build';
import { measureColdStart } from './bench/coldStart';
import type { Measured } from './bench/page';
import { interpretOnly, launchBrowser } from './browser';

const outDir = 'out/bench';
const only = process.argv[3] ?? '';
/** Enough memory for one round, so that no garbage is collected during it. */
const memoryFlags = '--expose-gc --min-semi-space-size=64 --max-semi-space-size=64';
const growthFiles = '.growth.';

await buildContent();
await build({
  logLevel: 'warn',
  build: { outDir, copyPublicDir: false, rolldownOptions: { input: 'tools/bench/index.html' } },
});
symlinkSync(resolve('out/public/resources'), `${outDir}/tools/bench/resources`, 'junction');
const isGrowth = (file: string) => file.includes(growthFiles);
const results = [
  ...(await runInBrowser(memoryFlags, (file) => !isGrowth(file))),
  ...(await runInBrowser(`${memoryFlags} ${interpretOnly}`, isGrowth)),
];
if ('src/app/start.ts'.includes(only)) results.push(...(await measureColdStart()));
if ('src/battle/scene/scene.ts'.includes(only)) {
  // Imported here, as its server needs the built content.
  const { measureNextFight } = await import('./bench/nextFight');
  results.push(...(await measureNextFight()));
}
const isOver = ({ measured, limit }: Measured) => !(measured <= limit);

const width = Math.max(0, ...results.map(({ name }) => name.length));
for (const result of results) {
  const { name, measured, limit } = result;
  console.log(
    `${name.padEnd(width)}  ${measured.toFixed(2).padStart(9)}  at most ${limit}  ${isOver(result) ? 'OVER' : 'ok'}`,
  );
}
if (results.length === 0) console.error(`No bench has "${only}" in its path.`);
process.exit(results.length === 0 || results.some(isOver) ? 1 : 0);

/**
 * Runs each file three times and takes the middle result, as times vary by a tenth. Each run has its own page, as earlier
 * benches could make the code slower.
 */
async function runInBrowser(engineFlags: string, isWanted: (file: string) => boolean) {
  const host = await preview({ build: { outDir }, preview: { port: 0 } });
  const browser = await launchBrowser(['--enable-precise-memory-info', `--js-flags=${engineFlags}`]);
  const measured: Measured[] = [];
  const openPage = async () => {
    const page = await browser.newPage({ viewport: { width: 114, height: 64 } });
    page.on('pageerror', (error) => console.error(error));
    page.on('console', (message) => message.type() === 'error' && console.error(message.text()));
    await page.goto(`${host.resolvedUrls!.local[0]}tools/bench/index.html`);
    return page;
  };
  const first = await openPage();
  const files = await first.evaluate(() => window.benchFiles);
  await first.close();
  for (const path of files.filter((file) => file.includes(only) && isWanted(file))) {
    const run = async () => {
      const page = await openPage();
      const results = await page.evaluate((file) => window.runBenches(file), path);
      await page.close();
      return results;
    };
    // Memory benches may run at the same time, as they don't measure time.
    const runs = isGrowth(path) ? await Promise.all([run(), run(), run()]) : [await run(), await run(), await run()];
    measured.push(...runs[0].map((_, i) => middle(runs.map((run) => run[i]))));
  }
  await browser.close();
  await host.close();
  return measured;
}

function middle(runs: Measured[]) {
  return runs.sort((a, b) => a.measured - b.measured)[runs.length >> 1];
}
