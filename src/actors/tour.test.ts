/*
 * Guards against leaks by walking a camera over a whole map again and again while walkers come and
 * go, then comparing heap and texture count with a baseline. Three tours come first, so that
 * caches are filled before the baseline is taken. Ten more follow, and both figures must stay
 * within the allowed growth. Scene, map and renderer are shared by all tours; each tour destroys
 * its own walkers.
 */
import { WebGLRenderer } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { cdp } from 'vitest/browser';
import { Job, Sex } from '../constants/enums';
import { gameClock } from '../engine/clock';
import { Node } from '../engine/node';
import type { Picture } from '../engine/picture';
import type { Entity } from '../framework/entity';
import { EntityFactroy } from './factory';
import { GameCamera } from './ground/camera';
import { TileMap } from './ground/tileMap';
import { MoveCom } from './move';
import { HudCom } from './plates';
import { MainCityPlayerRenderCom } from './walker';

const town = 1000;
const people = 60;
const tours = 10;
/** Of what was there after the first tours. */
const mostGrowth = 1.02;
const view = { width: 1136, height: 640 };

const renderer = new WebGLRenderer();
const scene = new Node();
const ground = scene.addChild(new Node());
const actors = scene.addChild(new Node());
const map = new TileMap(town, ground);

test('ten more tours of the town leave memory as the first ones did', async () => {
  // The low resolution keeps the drawing buffer small, about 114 by 64 pixels.
  await renderer.init({ ...view, resolution: 0.1 });
  // The context exists only after init, and counting has to begin before the map creates textures.
  const textures = countTextures(renderer.gl);
  await map.loadMapSetting();
  const camera = new GameCamera(scene, map.mapPixelWidth, map.mapPixelHeight);
  // The first one fills what is kept; during the others the browser goes on compiling, which takes memory too.
  for (let i = 0; i < 3; i++) await tour(camera);
  const before = { heap: await usedHeap(), textures: textures.count };

  for (let i = 0; i < tours; i++) await tour(camera);
  // With 500 textures before, 509 would pass and 510 would fail.
  expect(textures.count / before.textures).toBeLessThan(mostGrowth);
  expect((await usedHeap()) / before.heap).toBeLessThan(mostGrowth);
}, 60_000);

/** Over the whole map, view by view; at each stop some walkers leave and others come. */
async function tour(camera: GameCamera) {
  const walkers: Entity[] = [];
  let met = 0;
  // Starts half a view in and runs half a view past the edge, so the last strip is covered too. A
  // map 1500 high gets stops at 320, 960 and 1600.
  for (let y = view.height / 2; y < map.mapPixelHeight + view.height / 2; y += view.height) {
    for (let x = view.width / 2; x < map.mapPixelWidth + view.width / 2; x += view.width) {
      camera.setTarget(x, y);
      map.refreshMap(camera.getCameraPos());
      // The first stop creates all 60; later ones replace the 12 that left.
      while (walkers.length < people) walkers.push(await meet(met++, camera));
      // A tile without width hasn't loaded yet, and rendering now would leave its texture out of
      // the count.
      await vi.waitFor(() => expect((ground.children as Picture[]).every((tile) => tile.width > 0)).toBe(true));
      gameClock.advance(100);
      renderer.render(scene);
      for (const walker of walkers.splice(0, 12)) walker.destroy();
    }
  }
  for (const walker of walkers) walker.destroy();
}

/**
 * Places walkers inside the current view, 100 points apart. Number 23 stands 300 to the right and
 * 500 down from its corner.
 */
async function meet(i: number, { rect }: GameCamera) {
  const walker = EntityFactroy.createMainCityPlayer();
  const x = rect.x + (i % 10) * 100;
  const y = rect.y + (i % 6) * 100;
  walker.setPosition(x, y);
  const plate = walker.getCom(HudCom)!;
  plate.setPlayerName(`旅人${i}`);
  plate.setGangName('晨曦', 0, -150);
  const look = walker.getCom(MainCityPlayerRenderCom)!;
  Object.assign(look, { job: Job.ZhanShi, sex: Sex.Male });
  await Promise.all([
    look.changeFeature('sceneactor/1/zhanshi_yifu1/zhanshi_yifu1.json'),
    look.changeWeapon('sceneactor/1/zhanshi_wuqi1/zhanshi_wuqi1.json'),
    look.changeRider('sceneactor/zuoqi/400001/400001.json'),
  ]);
  // Even numbers ride, so both ways of drawing a walker are covered.
  look.setRider(i % 2 === 0);
  walker.getCom(MoveCom)!.moveToPosWithByArray(
    [
      { x: x + 100, y },
      { x, y },
    ],
    1000,
    true,
  );
  actors.addChild(walker.gameObject);
  return walker;
}

function countTextures(gl: WebGLRenderingContext) {
  const textures = { count: 0 };
  const { createTexture, deleteTexture } = gl;
  // The wrappers replace the methods on this one context and call the originals with it as
  // receiver, which WebGL methods require.
  gl.createTexture = () => {
    textures.count++;
    return createTexture.call(gl);
  };
  gl.deleteTexture = (texture) => {
    textures.count--;
    deleteTexture.call(gl, texture);
  };
  return textures;
}

/**
 * Collects garbage first, so that the figure reflects what is still held. This uses the DevTools
 * protocol and so needs a Chromium browser.
 */
async function usedHeap() {
  for (let i = 0; i < 2; i++) await cdp().send('HeapProfiler.collectGarbage');
  return (await cdp().send('Runtime.getHeapUsage')).usedSize;
}
