import type { CDPSession, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { equipmentId } from '../content/tables/items';
import { type Item, worn } from '../server/data/items';
import type { Player as Hero } from '../server/framework/game';
import type { SceneMgr } from '../src/framework/scenes';
import { interpretOnly } from '../tools/browser';
import { enter, makeHero, openGame, player, server } from './journey';

declare const GF: { SceneMgr: typeof SceneMgr };

/** The highest kind of make that equipment has. */
const finest = 6;
const framesAStep = 30;
/** Of what was there before. */
const mostGrowth = 1.02;
/** One frame follows the other as fast as the machine can. */
const noPause = ['--disable-frame-rate-limit', '--disable-gpu-vsync'];

/** Before the page loads: keeps count of the pixels that the graphics card holds. */
function countPixels() {
  const { prototype } = WebGL2RenderingContext;
  const { bindTexture, deleteTexture, texImage2D } = prototype;
  let bound: WebGLTexture | null = null;
  const pixels = new Map<WebGLTexture | null, number>();
  Object.assign(globalThis, { pixels });
  prototype.bindTexture = function (target, texture) {
    bound = texture;
    bindTexture.call(this, target, texture);
  };
  prototype.texImage2D = function (this: WebGL2RenderingContext, ...upload: unknown[]) {
    const picture = upload.at(-1) as { width?: number; height?: number } | null;
    const [width, height] = upload.length > 6 ? (upload.slice(3, 5) as number[]) : [picture!.width!, picture!.height!];
    pixels.set(bound, width * height);
    texImage2D.apply(this, upload as never);
  };
  prototype.deleteTexture = function (texture) {
    pixels.delete(texture);
    deleteTexture.call(this, texture);
  };
}
declare const pixels: Map<WebGLTexture, number>;

/** Before the page loads: lets the game's time, and that after which unused pictures are given up, run ahead frame by frame. */
function bringTimeToHand() {
  const now = performance.now.bind(performance);
  let ahead = 0;
  performance.now = () => now() + ahead;
  const nextFrame = requestAnimationFrame.bind(globalThis);
  const held: FrameRequestCallback[] = [];
  let isStill = false;
  Object.assign(globalThis, {
    requestAnimationFrame: (draw: FrameRequestCallback) => (isStill ? held.push(draw) : nextFrame(draw)),
    holdFrames(still: boolean) {
      isStill = still;
      if (!still) held.splice(0).forEach(nextFrame);
    },
    async playOn(frames: number, length: number) {
      for (let i = 0; i < frames; i++) {
        ahead += length;
        await new Promise(requestAnimationFrame);
      }
    },
  });
}
declare const playOn: (frames: number, length: number) => Promise<void>;
declare const holdFrames: (still: boolean) => void;

/** Before the page loads: chance repeats itself, so that late on the way nobody comes by whose pictures are new. */
function repeatChance() {
  const chances = Array.from({ length: 13 }, (_, i) => (((i * 5) % 13) + 0.5) / 13);
  let drawn = 0;
  Math.random = () => chances[drawn++ % chances.length];
}

/** The server's time passes in small steps, so that it speaks as often as it would. */
async function pass(minutes: number) {
  for (let i = 0; i < minutes * 6; i++) {
    await player.page.evaluate((frames) => playOn(frames, 10_000 / frames), framesAStep);
    server.control.do('advance', 10_000);
  }
}

async function goTo(button: string, scene: string) {
  await player.tap('DialogMain', button);
  await player.until(
    scene,
    (name) => GF.SceneMgr.Instance.curSceneName === name && !GF.SceneMgr.Instance.loading,
    scene,
  );
}

async function measure(devTools: CDPSession) {
  return {
    heap: await keptHeap(devTools),
    pixels: await player.page.evaluate(() => [...pixels.values()].reduce((sum, one) => sum + one)),
  };
}

/** The least of some readings, in each of which the game stands still: in the next frame it would throw away more again. */
async function keptHeap(devTools: CDPSession) {
  const readings: number[] = [];
  for (let i = 0; i < 5; i++) {
    await pass(1 / 6);
    await player.page.evaluate(() => holdFrames(true));
    // The first round of the collector only finds out what nobody holds any more, and the second lets it go.
    for (let round = 0; round < 2; round++) await devTools.send('HeapProfiler.collectGarbage');
    readings.push((await devTools.send('Runtime.getHeapUsage')).usedSize);
    await player.page.evaluate(() => holdFrames(false));
  }
  return Math.min(...readings);
}

/** Idle play, and a visit to the town, where memory can be compared: it shows the same each time. */
async function playIdle(minutes: number) {
  await pass(minutes);
  await goTo('n14.n0', 'InnerScene');
  await pass(2);
}

const piece = (pos: number, id: number): Item => ({ pos, id, num: 1, oid: `gear${pos}` });

test('ten minutes of idle play leave memory as it was', async () => {
  const prepare = async (page: Page) => {
    await page.addInitScript(countPixels);
    await page.addInitScript(bringTimeToHand);
    await page.addInitScript(repeatChance);
  };
  await openGame({ prepare, flags: [`--js-flags=${interpretOnly}`, ...noPause] });
  const role = await makeHero('anna', { lv: 66 });
  // In the finest there is, from head to foot: else he finds other clothes on the way, with other pictures.
  const gear = worn({ role } as Hero) as Item[];
  const kinds = [1, 2, 3, 4, 5, 5, 6, 6];
  gear.splice(0, gear.length, ...kinds.map((kind, i) => piece(i + 1, equipmentId(role.job, kind, finest))));
  await enter('anna');
  const devTools = await player.page.context().newCDPSession(player.page);
  // The first round fills what is kept for later, such as texts and tables.
  await playIdle(5);
  await goTo('n12.n1', 'AutoFightScene');
  await playIdle(5);
  const before = await measure(devTools);

  await goTo('n12.n1', 'AutoFightScene');
  await playIdle(10);
  const after = await measure(devTools);
  expect(after.pixels / before.pixels).toBeLessThan(mostGrowth);
  expect(after.heap / before.heap).toBeLessThan(mostGrowth);
});
