/*
 * Builds the same crowded map twice: once by feeding the game's scene the messages of a server,
 * once as bare sprites. Both end up as functions that advance one frame and render, so that a
 * bench can call them in turn. The game's map has to be finished first, as the bare one copies its
 * tiles and things. They share one renderer but not the time: the game's map follows `gameClock`,
 * the bare one counts its own.
 */
import { Container, Sprite, Text, type Texture, WebGLRenderer } from 'pixi.js';
import { MoveCom } from '../../src/actors/move';
import type { WalkableScene } from '../../src/actors/walkableScene';
import { Job, Sex } from '../../src/constants/figures';
import { GameDBCfg } from '../../src/data/tables';
import type { Atlas } from '../../src/engine/atlas';
import { gameClock } from '../../src/engine/clock';
import { loader } from '../../src/engine/loader';
import type { Point } from '../../src/engine/point';
import { NetEngine } from '../../src/net/engine';
import { Msg } from '../../src/net/messages';
import { spritesOf } from './alike';

const frameTime = 1000 / 60;
const shadow = 'sprites/Public/shadow.png';
const clothes = 'sceneactor/1/zhanshi_yifu1/zhanshi_yifu1';
const weapon = 'sceneactor/1/zhanshi_wuqi1/zhanshi_wuqi1';
const mount = 'sceneactor/zuoqi/400001/400001';
const looks = { yifu: 1001, wuqi: 1101, ma: 400001 };
/** Walkers in a row. */
const inARow = 10;
/** Points that all walkers go to and fro. So short that no new tiles have to load. */
const stroll = 100;
/**
 * A stroll one way lasts 200 frames, about 3.3 seconds.
 */
const strollTime = 200 * frameTime;
/**
 * Returns how far a walker is from its start. After one and a half strolls `part` is 1.5, so it is
 * on its way back at 100 * 0.5 = 50 points.
 */
const strolled = (time: number) => {
  const part = (time / strollTime) % 2;
  return stroll * (part < 1 ? part : 2 - part);
};

interface Crowd {
  /** The map's id. */
  id: number;
  /**
   * At least six, as the player's own walker is number 5 or higher. With 60 it is number 35.
   */
  people: number;
  /** The cell of the first walker. The others stand in rows of ten behind it. */
  corner: Point;
  /** Whether every second walker rides. */
  ride?: boolean;
  /** Adds whatever else the map contains. */
  furnish?: () => void;
}

const renderer = new WebGLRenderer();

/** Prepares a frame of a map full of walkers, and the same picture in plain PixiJS. */
export async function gather(scene: WalkableScene, { id, people, corner, ride = false, furnish }: Crowd) {
  // The scene keeps its 1136 by 640 points, but the canvas has only about 114 by 64 pixels to
  // fill.
  await renderer.init({ width: 1136, height: 640, resolution: 0.1 });
  document.body.append(renderer.canvas);
  // Loaded ahead, as `bareMap` takes the shadow and the atlases from the loader without waiting.
  await loader.loadGroup([shadow, ...[clothes, weapon, mount].flatMap((look) => [`${look}.json`, `${look}.atlas`])]);
  await GameDBCfg.Instance.initAllCfg(0);
  /** The player's own walker, which the camera follows. It stands in the middle. */
  const own = Math.floor(people / inARow / 2) * inARow + inARow / 2;
  // Walkers stand two cells apart: number 23 is 6 cells to the right of the corner and 4 below it.
  const cellOf = (i: number) => ({ x: corner.x + (i % inARow) * 2, y: corner.y + Math.floor(i / inARow) * 2 });
  // A cell is 56 points wide and 40 high.
  const placeOf = (i: number) => ({ x: cellOf(i).x * 56, y: cellOf(i).y * 40 });
  // Even numbers ride. The player's own number ends in 5, so that walker is on foot.
  const rides = (i: number) => ride && i % 2 === 0;
  // Relies on the order of the scene's children: tiles first, then the layer with walkers and
  // things.
  const tiles = () => scene.children[0].children as Sprite[];
  // Leaves out the walkers, as `bareMap` makes its own and would show them twice.
  const things = () => {
    const walkers = new Set<unknown>([...scene.palyerDictionary.values()].map(({ gameObject }) => gameObject));
    return scene.children[1].children.filter((thing) => thing.visible && !walkers.has(thing));
  };
  return { ours: await ourMap(), bare: bareMap() };

  async function ourMap(): Promise<() => void> {
    await scene.preload(new Msg.mapmoveRet({ oid: String(own), mapid: id }));
    for (let i = 0; i < people; i++) meet(i);
    furnish?.();
    // Moves the clock by hand, so that each call is exactly one frame, however long it really
    // takes.
    const frame = () => {
      gameClock.advance(frameTime);
      renderer.render(scene);
    };
    // After some frames walkers outside the view are hidden.
    for (let i = 0; i < 10; i++) frame();
    // `bareMap` copies the textures as they are at that moment, so every tile needs its picture by
    // then.
    while (!tiles().every((tile) => tile.width > 0)) await new Promise((next) => setTimeout(next, 50));
    return frame;
  }

  function meet(i: number) {
    // `ma` comes after `looks` to replace its value: 0 for those on foot.
    const look = { job: Job.ZhanShi, sex: Sex.Male, ...looks, ma: rides(i) ? looks.ma : 0 };
    const mubiao = new Msg.fanweimubiao({ oid: String(i), name: `旅人${i}`, sudu: 100, ...cellOf(i), ...look });
    NetEngine.Instance.dispatcher.dispatch(new Msg.playmoveRet({ leixing: 1, mubiao }));
    const { x, y } = placeOf(i);
    // Even legs lead 100 points to the right and odd ones back, as in `strolled`.
    const way = Array.from({ length: 1000 }, (_, leg) => ({ x: leg % 2 === 0 ? x + stroll : x, y }));
    // The walker must exist as soon as `dispatch` returns, otherwise this throws.
    scene.palyerDictionary.get(String(i))!.getCom(MoveCom)!.moveToPosWithByArray(way, strollTime, true);
  }

  function bareMap(): () => void {
    const frames = (look: string, clip: string) => {
      const atlas = loader.get<Atlas>(`${look}.atlas`)!;
      // Six pictures per clip, from `run_you_00001.png` to `run_you_00006.png`.
      return Array.from({ length: 6 }, (_, i) => atlas.find(`${clip}_0000${i + 1}.png`)!);
    };
    const bare = new Container();
    // Children are drawn in order: tiles at the back, then things, and the walkers added below on
    // top.
    bare.addChild(
      ...tiles()
        .filter(({ visible }) => visible)
        .map(copy),
      ...things().flatMap((thing) => spritesOf(thing).map((sprite) => still(thing, sprite))),
    );
    // One flat list of all animated sprites, so that a frame needn't search the walkers for them.
    const layers: { sprite: Sprite; frames: Texture[] }[] = [];
    const walkers = Array.from({ length: people }, (_, i) => {
      const walker = bare.addChild(new Container());
      walker.position.copyFrom(placeOf(i));
      walker.addChild(
        new Text({ text: `旅人${i}`, style: { fontSize: 16, fill: 'white', stroke: { width: 4 } }, y: -130 }),
      );
      walker.addChild(new Sprite({ texture: loader.get<Texture>(shadow)!, anchor: 0.5 }));
      // Two layers either way, the rear one first: the mount below its rider, or the clothes below
      // the weapon.
      const pictures = rides(i)
        ? [frames(mount, 'zq_run_you'), frames(clothes, 'zq_run_you')]
        : [frames(clothes, 'run_you'), frames(weapon, 'run_you')];
      for (const clip of pictures) {
        layers.push({ sprite: walker.addChild(new Sprite({ texture: clip[0], anchor: 0.5 })), frames: clip });
      }
      return walker;
    });
    let time = 0;
    return () => {
      time += frameTime;
      // Each picture stays for 60 ms, so a clip repeats after 360 ms. At 200 ms the fourth is
      // shown.
      const shown = Math.floor(time / 60) % 6;
      walkers.forEach((walker, i) => {
        walker.x = placeOf(i).x + strolled(time);
      });
      for (const { sprite, frames: pictures } of layers) sprite.texture = pictures[shown];
      // Shifts the map against the player's own walker, which so stays in the middle of the view,
      // at 568, 320.
      bare.position.set(568 - placeOf(own).x - strolled(time), 320 - placeOf(own).y);
      renderer.render(bare);
    };
  }
}

/** Copies a sprite to the same position on the map. */
function still(thing: Container, sprite: Sprite) {
  // The sprite's origin in the coordinates of the thing. Adding the thing's position gives the
  // place on the map, provided the thing is neither scaled nor turned.
  const { x, y } = thing.toLocal({ x: 0, y: 0 }, sprite);
  return Object.assign(new Sprite({ texture: sprite.texture, anchor: sprite.anchor }), {
    x: thing.x + x,
    y: thing.y + y,
  });
}

function copy({ texture, position, scale }: Sprite) {
  // PixiJS copies the values of both points, so the new sprite doesn't move with the old one.
  return Object.assign(new Sprite(texture), { position, scale });
}
