/**
 * Takes a picture of the running game, after some actions in it:
 * `npx tsx tools/shot.ts "as=anna&lv=30&show=DialogBag" out/shots/bag.png --tap 568,320 --wait 500 --eval "GF.x()"`
 *
 * The first argument is a whole address, or only its parameters (see `src/app/shortcut.ts`). PORT names the port. `--wait`,
 * `--tap`, `--drag x,y,x,y`, `--eval` and `--shot PATH` (one more picture) run in the order given. `--width` (1136) and `--scale`
 * (1) set the size of the page, which is 640 points high.
 */
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import type { Page } from 'playwright-core';
import { buildStamp } from '../src/constants/platform';
import { launchBrowser, openRunningGame } from './browser';

const [words, picture, ...rest] = process.argv.slice(2);
if (!words || !picture || rest.length % 2 === 1) {
  console.error(
    'usage: shot.ts WORDS PICTURE [--width N] [--scale N] [--wait MS | --tap X,Y | --drag X,Y,X,Y | --eval JS | --shot PATH]…',
  );
  process.exit(2);
}
const url = words.includes('://') ? words : `http://127.0.0.1:${process.env.PORT ?? 5173}/?${words}`;
const options = Array.from({ length: rest.length / 2 }, (_, i) => [rest[2 * i], rest[2 * i + 1]] as const);
const setting = (name: string, standard: number) => Number(options.find(([key]) => key === name)?.[1] ?? standard);

const steps: Record<string, (page: Page, value: string) => Promise<unknown>> = {
  '--wait': (page, value) => page.waitForTimeout(Number(value)),
  '--tap': (page, value) => page.mouse.click(...pointsOf(value)[0], { delay: 50 }),
  '--drag': async (page, value) => {
    const [from, to] = pointsOf(value);
    await page.mouse.move(...from);
    await page.mouse.down();
    await page.mouse.move(...to, { steps: 10 });
    await page.mouse.up();
  },
  '--eval': async (page, value) => {
    const answer = await page.evaluate(value);
    if (answer !== undefined) console.log(answer);
  },
  '--shot': (page, value) => capture(page, value),
};

const browser = await launchBrowser();
try {
  const page = await browser.newPage({
    viewport: { width: setting('--width', 1136), height: 640 },
    deviceScaleFactor: setting('--scale', 1),
  });
  // Fewer frames per second, as drawing in software is slow.
  await page.addInitScript(() => {
    const { requestAnimationFrame } = window;
    window.requestAnimationFrame = (frame) => window.setTimeout(() => requestAnimationFrame(frame), 120);
  });
  // Long enough for a busy machine.
  page.setDefaultTimeout(180_000);
  page.on('console', (message) => {
    const isNews = /error|warning/.test(message.type()) && message.text() !== buildStamp;
    if (isNews) console.log(message.type(), message.text());
  });
  page.on('pageerror', (error) => console.log('uncaught', error.stack ?? error.message));
  page.on('response', (answer) => answer.status() >= 400 && console.log(answer.status(), answer.url()));
  await openRunningGame(page, url);
  if (new URL(url).searchParams.has('as')) await waitForShortcut(page);
  for (const [name, value] of options) await steps[name]?.(page, value);
  await capture(page, picture);
} finally {
  await browser.close();
}

/** Waits until the screen has opened and its animations have ended. */
async function waitForShortcut(page: Page) {
  await page.waitForSelector('[data-ready]', { state: 'attached' });
  await page.waitForTimeout(500);
}

async function capture(page: Page, path: string) {
  mkdirSync(dirname(path), { recursive: true });
  await page.screenshot({ path });
}

function pointsOf(value: string) {
  const [x, y, toX, toY] = value.split(',').map(Number);
  return [
    [x, y],
    [toX, toY],
  ] as [[number, number], [number, number]];
}
