/**
 * Takes pictures of all components: `npx tsx tools/gallery.ts [Package or Package/Component or width …]` writes
 * out/shots/<Package>/<Component>-<width>.png at three widths, and one sheet for each package.
 */
import { mkdir, readdir } from 'node:fs/promises';
import { dirname } from 'node:path';
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { createServer } from 'vite';
import { buildContent } from '../content/build';
import { launchBrowser } from './browser';

const asked = process.argv.slice(2);
/**
 * `Shop 1136` gives the name `Shop` and the width 1136. Words that are no number become NaN in the
 * next line and are filtered out there.
 */
const wanted = asked.filter((word) => !Number(word));
const widths = asked.some(Number) ? asked.map(Number).filter(Boolean) : [1067, 1136, 1480];
const folder = 'out/shots';

await buildContent(['ui']);
// Without a watcher, so that the pages don't reload meanwhile.
const server = await createServer({
  server: { port: Number(process.env.PORT ?? 5250), watch: null, hmr: false },
  logLevel: 'warn',
});
// Has to come before the pages open, as `resolvedUrls` is null until the server listens.
await server.listen();
const browser = await launchBrowser();
try {
  // The widths run side by side, each with a page of its own.
  await Promise.all(widths.map(captureAll));
  // Without names, the packages are whatever folders lie in `out/shots`, also those of earlier
  // runs. The sheets lie there too, and the filter for a dot in the next line leaves them out.
  const packages = new Set(wanted.length > 0 ? wanted.map((view) => view.split('/')[0]) : await readdir(folder));
  await Promise.all([...packages].filter((name) => !name.includes('.')).map(writeSheet));
} finally {
  await browser.close();
  await server.close();
}

async function captureAll(width: number) {
  const page = await browser.newPage({ viewport: { width, height: 640 } });
  page.on('pageerror', (error) => console.log(`${width}: ${error.stack ?? error.message}`));
  page.on('console', (message) => message.type() === 'error' && console.log(`${width}: ${message.text()}`));
  await page.goto(`${server.resolvedUrls!.local[0]}gallery.html?bare#Screens:`);
  // The list of entries is read only after the page has shown something.
  await page.waitForSelector('[data-shown]', { timeout: 60_000 });
  const views = await page.$$eval('[data-entry]', (rows) => rows.map((row) => (row as HTMLElement).dataset.entry!));
  const matches = (view: string) =>
    wanted.length === 0 || wanted.some((name) => view === name || view.startsWith(`${name}/`));
  // One after the other, because a page shows a single view at a time and the address decides
  // which.
  for (const view of views.filter(matches)) await capture(page, view, width);
}

async function capture(page: Page, view: string, width: number) {
  // A view without a slash, such as `Shop`, is saved as `Shop/parts-1136.png`.
  const [name, component = 'parts'] = view.split('/');
  const path = `${folder}/${name}/${component}-${width}.png`;
  await page.evaluate((hash) => (location.hash = `Screens:${hash}`), view);
  // Waits for the mark of this very view, as the page may still show the one before.
  await page.waitForSelector(`[data-shown="${view}"]`);
  await page.evaluate(() => document.fonts.ready);
  await page.waitForTimeout(250);
  await mkdir(dirname(path), { recursive: true });
  await page.screenshot({ path });
}

/** Joins the pictures of a package at the middle width to one. */
async function writeSheet(name: string) {
  const shots = (await readdir(`${folder}/${name}`)).filter((file) => file.endsWith('-1136.png'));
  // Happens when only other widths were asked for and no earlier run left a picture of 1136.
  if (shots.length === 0) return;
  // Half of 1136 by 640, so the pictures keep their proportions.
  const [width, height] = [568, 320];
  const columns = Math.min(3, shots.length);
  const small = await Promise.all(
    shots.map(async (file, i) => ({
      input: await sharp(`${folder}/${name}/${file}`).resize(width, height).toBuffer(),
      left: (i % columns) * width,
      top: Math.floor(i / columns) * height,
    })),
  );
  // Five pictures make three columns and two rows, 1704 by 640. The last one, with index 4, lies
  // at left 568 and top 320.
  const size = { width: columns * width, height: Math.ceil(shots.length / columns) * height };
  await sharp({ create: { ...size, channels: 3, background: '#000' } })
    .composite(small)
    .png()
    .toFile(`${folder}/${name}.png`);
}
