import { drawQuadruped, type Gait, type Quadruped } from '../animals/quadruped';
import { allRound } from '../characters';
import { range, transform } from '../draw';
import type { View } from '../human/human';
import { reel } from '../sheets';
import { type Craft, drawCraft } from './crafts';

export type Steed = Quadruped | Craft;

const drawSteed = (steed: Steed, gait: Gait, view: View) =>
  'craft' in steed ? drawCraft(steed, gait, view) : drawQuadruped(steed, gait, view);

/** Large enough for its rider. */
const size = (steed: Steed) => ('craft' in steed ? 1 : 1.15);

/** Mounts play the riders' clip names, in step with them. */
export const mount = (address: string, steed: Steed) =>
  allRound(
    address,
    'zq_',
    (phase, pace, view) => transform(drawSteed(steed, { phase, pace }, view), `scale(${size(steed)})`),
    { stand: 6, run: 6 },
  );

/** By itself on a screen, on 420 by 340 points: it paws the ground, or whatever its kind does. */
export function mountAtRest(address: string, steed: Steed) {
  const gait = (phase: number): Gait => ('craft' in steed ? { phase, pace: 0.35 } : { phase, pace: 0, scrapes: true });
  const draw = (frame: number) => () =>
    transform(drawSteed(steed, gait(frame * 45), { heading: 28, pitch: 10 }), 'scale(2.25)');
  const canvas = { width: 420, height: 340, originX: 190, originY: 310 };
  return reel(address, canvas, range(8, draw), { scale: 1.25 });
}
