import { allRound } from '../characters';
import { range, transform } from '../draw';
import type { View } from '../human/human';
import { drawQuadruped, type Gait, type Quadruped } from '../monsters/quadruped';
import { reel } from '../sheets';
import { type Craft, drawCraft } from './crafts';

export type Steed = Quadruped | Craft;

const drawSteed = (steed: Steed, gait: Gait, view: View) =>
  'craft' in steed ? drawCraft(steed, gait, view) : drawQuadruped(steed, gait, view);

/** Mounts play the riders' clip names. */
export const mount = (address: string, steed: Steed) =>
  allRound(address, 'zq_', (phase, pace, view) => drawSteed(steed, { phase, pace }, view));

/** By itself on a screen, on 420 by 340 points: it paws the ground, or whatever its kind does. */
export function mountAtRest(address: string, steed: Steed) {
  const draw = (frame: number) => () =>
    transform(drawSteed(steed, { phase: frame * 45, pace: 0.35 }, { heading: 28, pitch: 10 }), 'scale(2.25)');
  const canvas = { width: 420, height: 340, originX: 190, originY: 310 };
  return reel(address, canvas, range(8, draw), { scale: 1.25 });
}
