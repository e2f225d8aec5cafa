// biome-ignore-all format: one drawing a line
import { range } from '../draw';

/** How a monster is moved and stretched as a whole; its own drawing moves legs, wings and mouth by these. */
export interface Motion {
  x: number;
  y: number;
  stretchX: number;
  stretchY: number;
  angle: number;
  /** Degrees through one round of steps or wing beats. */
  phase: number;
  mouth: number;
  /** -1 draws back for a blow, 1 strikes. */
  blow: number;
  /** Legs stretched out in a leap, 1, or drawn up, -1. */
  leap: number;
  /** From 0, still standing, to 1, lying for good. */
  fall: number;
  hurt: boolean;
  /** Runs: the legs step out. */
  lively: boolean;
}

/** How many frames a drawing stays, and how the monster is moved in it. */
type Beat = [frames: number, change: Partial<Motion>];

interface Sequence {
  loop: boolean;
  beats: Beat[];
}

const round = (count: number, frames: number, change: (wave: number, phase: number) => Partial<Motion>): Sequence => ({
  loop: true,
  beats: range(count, (i): Beat => {
    const phase = (i / count) * 360;
    return [frames, { phase, ...change(Math.sin((phase * Math.PI) / 180), phase) }];
  }),
});
const once = (...beats: Beat[]): Sequence => ({ loop: false, beats });

/** A blow falls 6 frames after its clip began, a skill's after 12, as with the heroes. */
const sequences: Record<string, Sequence> = {
  stand: round(8, 3, (wave) => ({ stretchY: 1 + wave * 0.04, stretchX: 1 - wave * 0.03 })),
  hold: round(4, 2, (wave) => ({ stretchY: 0.88 + wave * 0.03, stretchX: 1.08 - wave * 0.02, x: -6 + wave * 1.5, mouth: 0.5, blow: -0.6, leap: -0.4 })),
  run: round(8, 1, (wave) => ({ y: Math.abs(wave) * 10, stretchY: 1 + Math.abs(wave) * 0.07, angle: 5 * wave, lively: true })),
  attack: once(
    [1, { x: -8, stretchX: 1.03, stretchY: 0.97, angle: -3, blow: -0.4 }],
    [4, { x: -24, stretchX: 1.1, stretchY: 0.84, angle: -9, mouth: 0.25, blow: -1, leap: -1 }],
    [1, { x: 16, y: 24, stretchX: 1.2, stretchY: 0.92, angle: -8, mouth: 0.8, blow: 0.2, leap: 1 }],
    [3, { x: 54, y: 5, stretchX: 0.92, stretchY: 1.08, angle: 15, mouth: 1, blow: 1, leap: 0.5 }],
    [2, { x: 46, stretchX: 1.08, stretchY: 0.92, angle: 8, mouth: 0.5, blow: 0.7 }],
    [2, { x: 20, y: 12, stretchX: 0.98, stretchY: 1.03, angle: -5, leap: -0.3 }],
    [2, { x: 3, stretchX: 1.05, stretchY: 0.95 }],
  ),
  skill: once(
    [2, { stretchX: 1.06, stretchY: 0.92, blow: -0.4 }],
    [4, { x: -8, stretchX: 1.2, stretchY: 0.74, mouth: 0.4, blow: -1, leap: -1 }],
    [1, { x: 4, y: 46, stretchX: 0.84, stretchY: 1.24, mouth: 0.7, blow: -1, leap: 0.6 }],
    [4, { x: 12, y: 74, angle: -14, mouth: 1, blow: -1, leap: -0.6 }],
    [1, { x: 26, y: 36, stretchX: 0.86, stretchY: 1.2, angle: 10, mouth: 1, blow: 0.4, leap: 0.8 }],
    [4, { x: 34, stretchX: 1.26, stretchY: 0.72, angle: 4, mouth: 1, blow: 1, leap: 0.6 }],
    [2, { x: 32, y: 5, stretchX: 0.94, stretchY: 1.08, mouth: 0.6, blow: 0.6 }],
    [2, { x: 18, stretchX: 1.05, stretchY: 0.95, mouth: 0.2 }],
    [2, { x: 5 }],
  ),
  beaten: once(
    [3, { x: -18, stretchX: 0.9, stretchY: 1.07, angle: -19, hurt: true, leap: 0.5 }],
    [2, { x: -11, stretchX: 1.04, stretchY: 0.95, angle: -8, hurt: true }],
    [1, { x: -3, stretchX: 1.02, stretchY: 0.98, hurt: true }],
  ),
  die: once(
    [1, { x: -10, angle: -16, fall: 0.05 }],
    [2, { x: -20, y: 30, angle: -56, fall: 0.2, leap: 0.8 }],
    [2, { x: -32, y: 34, angle: -122, fall: 0.45, leap: 0.5 }],
    [2, { x: -38, angle: -184, stretchX: 1.16, stretchY: 0.8, fall: 0.85, leap: 0.8 }],
    [2, { x: -42, y: 12, angle: -172, stretchY: 1.04, fall: 0.92, leap: -0.3 }],
    [1, { x: -44, angle: -182, stretchX: 1.06, stretchY: 0.93, fall: 1, leap: 0.3 }],
    [7, { x: -44, angle: -180, fall: 1 }],
  ),
};
// An entrance with a roar, from drawings that are there already.
const [gathers, crouches, leaps, roars, , lands, rises] = sequences.skill.beats;
sequences.show = once(
  ...[leaps, lands, rises, gathers, crouches, roars, lands, rises].map(([, change]): Beat => [2, change]),
);

export const monsterClips = Object.fromEntries(
  Object.entries(sequences).map(([clip, { loop, beats }]) => [
    clip,
    { loop, frames: beats.length, holds: beats.map(([frames]) => frames) },
  ]),
);

const still: Motion = {
  x: 0, y: 0, stretchX: 1, stretchY: 1, angle: 0, phase: 0, mouth: 0, blow: 0, leap: 0, fall: 0, hurt: false, lively: false,
};

export function motionOf(clip: string, frame: number): Motion {
  const [, change] = sequences[clip].beats[frame];
  return { ...still, hurt: clip === 'die', ...change };
}
