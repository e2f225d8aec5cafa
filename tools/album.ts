/**
 * Pictures of screens as players see them, taken from the running game (PORT): a beginner's and a hero's of level 66, on
 * four sizes of phone. `npx tsx tools/album.ts [room or screen …]` writes out/album/<screen>-<level>-<width>.png.
 */
import { mkdir } from 'node:fs/promises';
import type { Page } from 'playwright-core';
import { screens } from '../src/app/screens';
import type { ScreenName, Screens } from '../src/framework/dialogs';
import { launchBrowser } from './browser';

const sizes = [
  [932, 430],
  [1067, 640],
  [1136, 640],
  [1480, 640],
];
const levels = [1, 66];
const folder = 'out/album';
/** The game's own module, from the running page. */
const dialogs = '/src/framework/dialogs.ts';

/** What a screen is shown with, where it needs something. */
const shownWith: { readonly [N in ScreenName]?: Screens[N] } = {
  DialogChat: '你好，Velmor',
};

const wanted = process.argv.slice(2);
const names = Object.entries(screens).flatMap(([room, screensOfRoom]) =>
  Object.keys(screensOfRoom).filter((name) => wanted.length === 0 || wanted.includes(room) || wanted.includes(name)),
) as ScreenName[];

await mkdir(folder, { recursive: true });
const browser = await launchBrowser();
try {
  for (const lv of levels) await Promise.all(sizes.map(([width, height]) => leafThrough(lv, width, height)));
} finally {
  await browser.close();
}

async function leafThrough(lv: number, width: number, height: number) {
  const page = await browser.newPage({ viewport: { width, height } });
  await page.addInitScript(() => {
    const { requestAnimationFrame } = window;
    window.requestAnimationFrame = (frame) => window.setTimeout(() => requestAnimationFrame(frame), 120);
  });
  page.setDefaultTimeout(180_000);
  let shown = '';
  const complain = (text: string) => console.log(`${shown}, ${lv}, ${width}: ${text}`);
  page.on('console', (message) => message.type() === 'error' && complain(message.text()));
  page.on('pageerror', (error) => complain(error.stack ?? error.message));
  await page.goto(`http://127.0.0.1:${process.env.PORT ?? 5173}/?as=album${lv}x${width}&lv=${lv}`);
  await page.waitForSelector('[data-ready]', { state: 'attached' });
  for (const name of names) {
    shown = name;
    await show(page, name);
    await page.waitForTimeout(700);
    await page.screenshot({ path: `${folder}/${name}-${lv}-${width}.png` });
    await close(page, name);
  }
  await page.close();
}

function show(page: Page, name: ScreenName) {
  return page.evaluate(
    async ([path, dialog, data]) => {
      const { DialogMgr } = await import(/* @vite-ignore */ path as string);
      const patience = new Promise((done) => setTimeout(done, 15_000));
      await Promise.race([DialogMgr.Instance.showDialog(dialog, undefined, data), patience]);
    },
    [dialogs, name, shownWith[name]] as const,
  );
}

function close(page: Page, name: ScreenName) {
  return page.evaluate(
    async ([path, dialog]) => {
      const { DialogMgr } = await import(/* @vite-ignore */ path);
      DialogMgr.Instance.destroyDialog(dialog);
    },
    [dialogs, name] as const,
  );
}
