/*
 * Times one frame of the same town scene built in two ways, from the engine's own nodes and from
 * bare PixiJS objects. Each builder loads and places everything first, then returns a closure that
 * moves walkers and camera and renders once, so loading stays out of the measured work. Both take
 * their tiles, places and step sizes from the constants here and draw with one renderer, which has
 * to be initialised before either closure runs.
 */
import { Container, Sprite, type Texture, WebGLRenderer } from 'pixi.js';
import { bench } from '../../tools/bench/page';
import { FrameAnimation } from './animation';
import type { Atlas } from './atlas';
import { gameClock } from './clock';
import { loader } from './loader';
import { Node } from './node';
import { Picture } from './picture';

const people = 60;
const look = 'sceneactor/1/zhanshi_yifu1/zhanshi_yifu1';
const clip = 'run_you';
/**
 * Eight columns by six rows. Index 10 gives column 14, row 10, which both scenes place at 3584,
 * 2560.
 */
const tiles = Array.from({ length: 48 }, (_, i) => ({ column: 12 + (i % 8), row: 9 + Math.floor(i / 8) }));
/**
 * File names count from 1, so column 12, row 9 is "13-10.jpg".
 */
const tileAddress = ({ column, row }: { column: number; row: number }) => `map/1000/${column + 1}-${row + 1}.jpg`;
const placeOf = (i: number) => ({ x: 3300 + (i % 10) * 110, y: 2500 + Math.floor(i / 10) * 100 });
const frameTime = 1000 / 60;

const renderer = new WebGLRenderer();
await renderer.init({ width: 1136, height: 640, resolution: 0.1 });
document.body.append(renderer.canvas);

bench('a frame of the town with 60 walkers under a moving camera', {
  limit: 1.5,
  bytes: 500,
  ours: await engineScene(),
  bare: await bareScene(),
});

async function engineScene(): Promise<() => void> {
  const scene = new Node();
  const ground = scene.addChild(new Node());
  const actors = scene.addChild(new Node());
  for (const tile of tiles) {
    const picture = ground.addChild(new Picture(tileAddress(tile)));
    picture.position.set(tile.column * 256, tile.row * 256);
    picture.scale.set(1.6);
  }
  for (let i = 0; i < people; i++) {
    const walker = actors.addChild(new FrameAnimation());
    walker.position.copyFrom(placeOf(i));
    await walker.load(`${look}.json`);
    walker.play(clip, i % 8);
  }
  const view = { x: 3200, y: 2400, width: 1136, height: 640 };
  return () => {
    gameClock.advance(frameTime);
    // Walkers and view advance by the same half point, so the walkers keep their place on the
    // screen while the ground slides past.
    for (const walker of actors.children) walker.x += 0.5;
    view.x += 0.5;
    scene.scrollRect = view;
    renderer.render(scene);
  };
}

/** The same scene in plain PixiJS. */
async function bareScene(): Promise<() => void> {
  await loader.loadGroup([...tiles.map(tileAddress), `${look}.atlas`]);
  const atlas = loader.get<Atlas>(`${look}.atlas`)!;
  const frames = Array.from({ length: 8 }, (_, i) => atlas.find(`${clip}_0000${i + 1}.png`)!);
  const scene = new Container();
  for (const tile of tiles) {
    const sprite = scene.addChild(new Sprite(loader.get<Texture>(tileAddress(tile))));
    sprite.position.set(tile.column * 256, tile.row * 256);
    sprite.scale.set(1.6);
  }
  const walkers = Array.from({ length: people }, (_, i) => {
    const sprite = scene.addChild(new Sprite({ texture: frames[i % 8], anchor: 0.5 }));
    sprite.position.copyFrom(placeOf(i));
    return sprite;
  });
  let time = 0;
  let left = 3200;
  return () => {
    time += frameTime;
    // A picture lasts 60 ms. At 16.7 ms a call, the step first rises on the fourth, at 66.7 ms.
    const step = Math.floor(time / 60);
    for (let i = 0; i < people; i++) {
      walkers[i].x += 0.5;
      walkers[i].texture = frames[(i + step) % frames.length];
    }
    left += 0.5;
    // The whole scene moves against the camera: this puts map point `left`, 2400 at the screen's
    // top left corner.
    scene.position.set(-left, -2400);
    renderer.render(scene);
  };
}
