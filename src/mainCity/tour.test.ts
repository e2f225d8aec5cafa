import { WebGLRenderer } from 'pixi.js';
import { beforeAll, expect, test, vi } from 'vitest';
import { cdp } from 'vitest/browser';
import { GameEventType } from '../constants/events';
import { MapId } from '../constants/maps';
import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import { loader } from '../engine/loader';
import type { Picture } from '../engine/picture';
import { raise } from '../framework/events';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import { MainCityScene } from './city';

const people = 60;
const tours = 5;
/** Of what was there after the first tours. */
const mostGrowth = 1.02;
/** Along the street from the west to the east, in cells. */
const stops = [20, 45, 70, 95, 120, 145].map((x) => ({ x, y: 80 }));

const renderer = new WebGLRenderer();
vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation(() => {});
vi.spyOn(console, 'log').mockImplementation(() => {});

beforeAll(async () => {
  await GameDBCfg.Instance.initAllCfg(0);
  await renderer.init({ width: 1136, height: 640, resolution: 0.1 });
});

test('five more tours of the city leave memory as the first ones did', async () => {
  const textures = countTextures(renderer.gl);
  blindfold(renderer.gl);
  // The first one fills what is kept; during the others the browser goes on compiling, which takes memory too.
  for (let i = 0; i < 3; i++) await tour();
  const before = { heap: await usedHeap(), textures: textures.count };

  for (let i = 0; i < tours; i++) await tour();
  expect(textures.count / before.textures).toBeLessThan(mostGrowth);
  expect((await usedHeap()) / before.heap).toBeLessThan(mostGrowth);
}, 400_000);

/** Enters the city, crosses it and leaves; at each stop some players go and others come. */
async function tour() {
  const scene = new MainCityScene();
  await scene.preload(new Msg.mapmoveRet({ oid: 'me', mapid: MapId.mainCity }));
  tell(1, 'me', 61, 47);
  const tiles = scene.children[0].children as Picture[];
  let met = 0;
  for (const { x, y } of stops) {
    raise(GameEventType.wrapTOPositon, { gridX: x, gridY: y });
    while (scene.palyerDictionary.size <= people) tell(1, `${met}`, x + (met++ % 10) - 5, y + (met % 6) - 3);
    await vi.waitUntil(() => tiles.every((tile) => tile.width > 0));
    gameClock.advance(100);
    renderer.render(scene);
    for (let i = met - people; i < met - people + 12; i++) tell(0, `${i}`);
  }
  scene.onExit();
  scene.destroy();
  loader.sweep();
}

function tell(leixing: number, oid: string, x = 0, y = 0) {
  const look = { job: 1, sex: 1, yifu: 1001, wuqi: 1101, ma: Number(oid) % 2 ? 400001 : 0, ylid: 500001 };
  const mubiao = new Msg.fanweimubiao({ oid, x, y, name: `旅人${oid}`, gname: '晨曦', sudu: 100, ...look });
  NetEngine.Instance.dispatcher.dispatch(new Msg.playmoveRet({ leixing, mubiao }));
}

function countTextures(gl: WebGLRenderingContext) {
  const textures = { count: 0 };
  const { createTexture, deleteTexture } = gl;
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

/** Pictures are only counted: to hand them to the graphics card, and to draw them, would take most of the time. */
function blindfold(gl: WebGLRenderingContext) {
  const nothing = () => {};
  Object.assign(gl, { texImage2D: nothing, texSubImage2D: nothing, drawArrays: nothing, drawElements: nothing });
}

async function usedHeap() {
  for (let i = 0; i < 2; i++) await cdp().send('HeapProfiler.collectGarbage');
  return (await cdp().send('Runtime.getHeapUsage')).usedSize;
}
