/** Blows given and taken over a little dust, between a hero on the left and a monster on the right; made to repeat. */
import type { Files } from '../../jobs';
import { soundAddress } from '../../sound/address';
import { packAtlas } from '../atlas';
import { cos, fill, lerp, oval, range, round, sin, transform } from '../draw';
import { frameName } from '../sheets';
import { blows } from './blows';
import { during, type Effect } from './shapes';
import { shots } from './shots';
import { spells } from './spells';

const frames = 14;
const interval = 55;
/** Where each is struck: at the side that he turns to the other. */
const struck = { monster: [-4, -26], hero: [-30, -2] } as const;
const hand = [-38, -10] as const;

function play({ draw, frames: count }: Effect, time: number, place: string) {
  return time > 0 && time < 1 ? transform(draw(time, Math.floor(time * count)), place) : '';
}

/** Those that strike somebody at his edge are drawn beside their middle. */
function strike(effect: Effect, time: number, [x, y]: readonly [number, number], size: number) {
  return play(effect, time, `translate(${round(x + 42 * size)} ${round(y - 14 * size)}) scale(${size})`);
}

/** Rises from the hero's hand and comes down on the monster. */
function throwing(missile: Effect, height: number, size: number) {
  const place = (time: number) => {
    const [x, y] = [0, 1].map((axis) => lerp(hand[axis], struck.monster[axis], time));
    return [x, y - height * sin(180 * time)];
  };
  return (time: number) => {
    const [[x, y], [nextX, nextY]] = [place(time), place(time + 0.05)];
    const slope = (Math.atan2(nextY - y, nextX - x) * 180) / Math.PI;
    return play(missile, time, `translate(${round(x)} ${round(y)}) rotate(${round(slope)}) scale(${size})`);
  };
}

interface Way {
  begins(time: number): string;
  lands: Effect;
}

/** By the clips' names. The first is also what anybody else does. */
const ways: Record<string, Way> = {
  zhanshi: { begins: (time) => play(blows.slash, time, 'translate(-26 -14) scale(0.4)'), lands: blows.hit },
  sheshou: { begins: throwing(shots.arrow, 12, 0.4), lands: blows.hit },
  fashi: { begins: throwing(shots.magicBolt, 54, 0.27), lands: spells.magicBurst },
};

function dust(time: number) {
  const puffs = range(7, (i): [number, number, number] => {
    const turn = i * 51 + time * 120;
    return [48 * sin(turn), 34 + 7 * cos(turn), 6 + 4 * sin(i * 97 + time * 360)];
  });
  const layer = (grow: number, lift: number) =>
    puffs.map(([x, y, size]) => oval(x - lift * 0.3, y - lift, size * grow, size * grow * 0.8)).join('');
  return fill(layer(1.25, 0), '#9a8468') + fill(layer(1, 0), '#ead9ba') + fill(layer(0.6, 3), '#fffaf0');
}

const draw = ({ begins, lands }: Way, time: number) =>
  [
    dust(time),
    begins(during(time, 0, 0.36)),
    strike(lands, during(time, 0.3, 0.66), struck.monster, 0.38),
    strike(blows.hit, during(time, 0.62, 0.98), struck.hero, 0.32),
  ].join('');

export async function brawl(address: string): Promise<Files> {
  const atlas = 'res/atlas/sprites/Guaji/zhandou.atlas';
  const canvas = { width: 300, height: 300, originX: 150, originY: 150 };
  const named = Object.entries(ways).flatMap(([clip, way]) =>
    range(frames, (i) => ({ name: frameName(clip, i + 1), draw: () => draw(way, (i + 0.5) / frames) })),
  );
  const clips = Object.keys(ways).map((clip) => ({ clip, loop: false, frames, pre: clip }));
  const description = { interval, ...canvas, atlas: [atlas], clips, sound: soundAddress('hit') };
  return { [address]: JSON.stringify(description), ...(await packAtlas(atlas, canvas, 1, named, true)) };
}
