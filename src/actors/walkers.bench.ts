/*
 * Compares the cost of one frame of a town with 60 players, built twice: from the game's own
 * entities, map, camera and clock, and from plain pixi sprites moved by hand. Each builder
 * resolves to a function that draws one frame and keeps its own time, which grows by a fixed step,
 * so both go through the same movement however fast the machine is. The game's town must be built
 * first: it fills the shared `ground` with tiles, which the bare one then copies.
 */
import { Container, Sprite, Text, type Texture, WebGLRenderer } from 'pixi.js';
import { bench } from '../../tools/bench/page';
import { Job, Sex } from '../constants/enums';
import type { Atlas } from '../engine/atlas';
import { gameClock } from '../engine/clock';
import { loader } from '../engine/loader';
import { Node } from '../engine/node';
import type { Picture } from '../engine/picture';
import { shadowPicture } from './avatar';
import { EntityFactroy } from './factory';
import { GameCamera } from './ground/camera';
import { TileMap } from './ground/tileMap';
import { MoveCom } from './move';
import { HudCom } from './plates';
import { MainCityPlayerRenderCom } from './walker';

const people = 60;
const town = 1000;
const frameTime = 1000 / 60;
const clothes = 'sceneactor/1/zhanshi_yifu1/zhanshi_yifu1';
const weapon = 'sceneactor/1/zhanshi_wuqi1/zhanshi_wuqi1';
const mount = 'sceneactor/zuoqi/400001/400001';
const rides = (i: number) => i % 2 === 0;
/**
 * Ten to a row, 100 apart: player 23 stands at x 3400 + 3 * 100 = 3700 and y 2560 + 2 * 100 =
 * 2760.
 */
const placeOf = (i: number) => ({ x: 3400 + (i % 10) * 100, y: 2560 + Math.floor(i / 10) * 100 });
/** All stroll to and fro, and the camera with them, so that no new tiles have to come. */
const stroll = 100;
const strollTime = 200 * frameTime;
/**
 * Rises evenly from 0 to `stroll` and falls back. After 300 frames `part` is 1.5, so the result is
 * 100 * (2 - 1.5) = 50, on the way back; after 400 frames it starts again.
 */
const strolled = (time: number) => {
  const part = (time / strollTime) % 2;
  return stroll * (part < 1 ? part : 2 - part);
};

const renderer = new WebGLRenderer();
await renderer.init({ width: 1136, height: 640, resolution: 0.1 });
document.body.append(renderer.canvas);
await loader.load(shadowPicture);

const ground = new Node();
const ours = await ourTown();
bench('a frame of the town with 60 players on foot and on horseback', { limit: 1.5, ours, bare: await bareTown() });

async function ourTown(): Promise<() => void> {
  const scene = new Node();
  const actors = new Node();
  scene.addChild(ground, actors);
  const map = new TileMap(town, ground);
  await map.loadMapSetting();
  const camera = new GameCamera(scene, map.mapPixelWidth, map.mapPixelHeight);
  for (let i = 0; i < people; i++) actors.addChild(await traveller(i));
  let time = 0;
  const frame = () => {
    time += frameTime;
    camera.setTarget(3800 + strolled(time), 2800);
    // The tiles depend on where the camera is, so its target has to be set before.
    map.refreshMap(camera.getCameraPos());
    gameClock.advance(frameTime);
    renderer.render(scene);
  };
  frame();
  // Without the wait, the bare town could copy tiles whose pictures haven't come yet. `every` also
  // holds for an empty list, so the first frame has to run before this, as it asks the map for its
  // tiles.
  while (!(ground.children as Picture[]).every((tile) => tile.width > 0))
    await new Promise((next) => setTimeout(next, 50));
  return frame;
}

async function traveller(i: number): Promise<Node> {
  const walker = EntityFactroy.createMainCityPlayer();
  const { x, y } = placeOf(i);
  walker.setPosition(x, y);
  const plate = walker.getCom(HudCom)!;
  plate.setPosition(0, -130);
  plate.setPlayerName(`旅人${i}`);
  const look = walker.getCom(MainCityPlayerRenderCom)!;
  Object.assign(look, { job: Job.ZhanShi, sex: Sex.Male });
  await Promise.all([look.changeFeature(`${clothes}.json`), look.changeWeapon(`${weapon}.json`)]);
  if (rides(i)) await look.changeRider(`${mount}.json`);
  look.setRider(rides(i));
  const way = Array.from({ length: 1000 }, (_, leg) => ({ x: leg % 2 === 0 ? x + stroll : x, y }));
  walker.getCom(MoveCom)!.moveToPosWithByArray(way, strollTime, true);
  return walker.gameObject;
}

/** What can be seen of it, moved and given its pictures by hand. */
async function bareTown(): Promise<() => void> {
  await loader.loadGroup([clothes, weapon, mount].map((look) => `${look}.atlas`));
  const frames = (look: string, clip: string) => {
    const atlas = loader.get<Atlas>(`${look}.atlas`)!;
    return Array.from({ length: 6 }, (_, i) => atlas.find(`${clip}_0000${i + 1}.png`)!);
  };
  const scene = new Container();
  for (const tile of ground.children) copyPictures(tile, scene);
  const layers: { sprite: Sprite; frames: Texture[] }[] = [];
  const walkers = Array.from({ length: people }, (_, i) => {
    const walker = scene.addChild(new Container());
    walker.position.copyFrom(placeOf(i));
    walker.addChild(
      new Text({ text: `旅人${i}`, style: { fontSize: 16, fill: 'white', stroke: { width: 4 } }, y: -130 }),
    );
    walker.addChild(new Sprite({ texture: loader.get<Texture>(shadowPicture)!, anchor: 0.5 }));
    // Two layers each, like those `MainCityPlayerRenderCom` shows: the mount and its rider, or
    // body and weapon.
    const looks = rides(i)
      ? [frames(mount, 'zq_run_you'), frames(clothes, 'zq_run_you')]
      : [frames(clothes, 'run_you'), frames(weapon, 'run_you')];
    for (const pictures of looks) {
      layers.push({ sprite: walker.addChild(new Sprite({ texture: pictures[0], anchor: 0.5 })), frames: pictures });
    }
    return walker;
  });
  let time = 0;
  return function bareFrame() {
    time += frameTime;
    // A picture stays for 60 ms and the six repeat after 360: at 200 ms it is index 3.
    const shown = Math.floor(time / 60) % 6;
    walkers.forEach((walker, i) => {
      walker.x = placeOf(i).x + strolled(time);
    });
    for (const { sprite, frames: pictures } of layers) sprite.texture = pictures[shown];
    // The camera's target less half the view: 3800 - 1136 / 2 = 3232 and 2800 - 640 / 2 = 2480.
    // `copyPictures` adds the same numbers to turn places on the screen back into places on the
    // map.
    scene.position.set(-3232 - strolled(time), -2480);
    renderer.render(scene);
  };
}

function copyPictures(node: Container, target: Container): void {
  if (!node.visible) return;
  if (node instanceof Sprite) {
    const { x, y } = node.getGlobalPosition();
    const copy = target.addChild(new Sprite(node.texture));
    copy.position.set(x + 3232, y + 2480);
    copy.scale.copyFrom(node.scale);
  }
  for (const child of node.children) copyPictures(child, target);
}
