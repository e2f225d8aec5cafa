/*
 * Draws mane, tail and collar over the places of a body's trunk and neck. Offsets are first
 * reckoned in the animal's own space, forward, right and up, and then projected, while the
 * collar's edge is laid out directly in the picture. Phase makes the hair sway and pace lifts it
 * backwards, so at pace 0 it hangs and only swings.
 */
import { cos, curve, fill, lighter, limb, type Point3, range, sin, tuples } from '../draw';
import type { Ink } from '../ink';
import { drawFlame } from './extras';
import type { Body, Quadruped } from './quadruped';

/** Locks along the crest, that fall to the side of the viewer and fly in a gallop. */
export function drawMane(ink: Ink, mane: string, { neck, at, gait: { phase, pace }, view }: Body) {
  // Math.sign gives 0 for 0, which would lay all locks flat on the crest; the fallback picks the
  // right side instead.
  const side = Math.sign(cos(view.heading) || 1);
  const towards = sin(view.heading);
  const locks = 5;
  ink.at(towards > 0.9 ? 2.4 : 2.2);
  for (const i of range(locks, (lock) => lock)) {
    // Starts at 1, because the place before is needed for the direction of the neck. Of four
    // places the five locks take 1, 2, 2, 3 and 3, and those that share one differ in wave, and
    // some in length.
    const place = 1 + Math.round((i / (locks - 1)) * (neck.length - 2));
    const [[x, y, size], [before, below]] = [neck[place], neck[place - 1]];
    const length = Math.hypot(x - before, y - below) || 1;
    // The direction of the neck turned by a right angle, which points out of the crest. From 24,45
    // to 31,56 it is about 0.84 back and 0.54 up. The length falls back to 1 so that two equal
    // places do not divide by zero.
    const [back, up] = [-(y - below) / length, (x - before) / length];
    const wave = sin(phase + i * 50);
    const fall = (forward: number, right: number, down: number): Point3 =>
      at([x + back * size + forward, side * right, y + up * size * 1.05 - down]);
    const long = Math.min(1, 0.35 + i * 0.3);
    const flies = pace * (6 + 2 * wave);
    const lock = [
      fall(3, 0, -1),
      fall(-1 - flies * 0.3, size * 0.75, 3 - flies * 0.3),
      fall(-1.5 + wave * 0.8 - flies, size * 1.1, 5 + long * 6 - flies),
      fall(-5 + wave * 1.6 - flies * 1.8, size * 1.15, 7 + long * 12 - flies * 1.6),
    ];
    ink.shape(limb(lock, [9, 14, 11, 2]), i % 2 ? mane : lighter(mane, 0.12), { shade: [-1.5, -2], line: 1.2 });
  }
}

/** Down to the hocks, and behind in a gallop. */
export function drawTail(ink: Ink, animal: Quadruped, { trunk, at, gait, view }: Body) {
  const { mane, coat, belly, fire } = animal;
  const { phase, pace } = gait;
  const [x, y, size] = trunk[0];
  const wave = sin(phase);
  /** Behind the croup, to the right, and up. */
  const from = ([back, right, up]: number[]) => at([x - size * 0.8 - back, right, y + size * 0.55 + up]);
  // Seen from behind, the tail has to lie over the croup; from the other sides it goes behind the
  // trunk.
  ink.at(sin(view.heading) > -0.5 ? -0.5 : 1.6);
  if (animal.tail === 'stub') {
    const line = tuples`0,0,-2 5,${wave},1 9,${wave * 2},-3`.map(from);
    ink.shape(limb(line, [8, 9, 3]), coat, { shade: [-1, -1] });
  } else if (animal.tail === 'bush') {
    const line = tuples`-3,0,-2 12,${wave * 2},${pace * 8 - 9} 25,${wave * 4},${pace * 16 - 17} 40,${wave * 6},${pace * 20 - 15}`;
    const places = line.map(from);
    // The pale tip repeats the last two places at nearly the same widths, so it fills the end of
    // the brush and the outline bounds it.
    const tip = fill(limb(places.slice(2), [26, 2]), belly);
    ink.shape(limb(places, [11, 22, 26, 3]), mane, { shade: [-2, -3], inside: tip });
  } else if (animal.tail === 'curl') {
    const line = tuples`0,0,-3 13,${wave * 2},${pace * 6 - 6} 24,${wave * 5},${pace * 4 + 6} ${25 + pace * 8},${wave * 7},23 ${35 + pace * 10},${wave * 8},30`;
    const places = line.map(from);
    const tip = fill(limb(places.slice(3), [11, 11]), mane);
    ink.shape(limb(places, [9, 8.5, 8, 8, 7]), coat, { shade: [-1, -2], inside: tip });
  } else if (animal.tail === 'thin') {
    const line = tuples`0,0,-2 9,${wave * 2},${pace * 7 - 6} ${11 + pace * 10},${wave * 4},${pace * 16 - 22} ${13 + pace * 18},${wave * 6},${pace * 20 - 31}`;
    const places = line.map(from);
    ink.shape(limb(places, [5, 4, 4, 4]), coat, { shade: 0 });
    ink.shape(limb(places.slice(2), [5, 11]), mane, { shade: [-1, -1] });
  } else {
    // Three strands, the last in the middle and thickest, so it covers the others where they meet.
    // For it the end hangs 36 below the root and 19 behind at pace 0; at pace 1 it is 12 below and
    // 49 behind.
    for (const [i, [far, aside, thick]] of tuples`0,-3,0.9 3,3,0.85 1.5,0,1.1`.entries()) {
      const own = 3 * sin(phase + i * 50);
      const line = [
        [0, 0, 0],
        [9 + far + pace * 4, aside * 0.4 + own * 0.3, 2 + pace * 3],
        [15 + far + pace * 14, aside + own, -12 + pace * 11],
        [14 + far + pace * 24, aside * 1.6 + own * 1.6, -26 + pace * 20],
        [19 + far * 1.5 + pace * 30, aside * 2 + own * 2, -36 + pace * 24],
      ].map(from);
      const widths = [7, 11, 13, 10, 2].map((width) => width * thick);
      ink.shape(limb(line, widths), i === 1 ? lighter(mane, 0.12) : mane, { shade: [-2, -2], line: 1.2 });
      // The flame belongs to the last strand, since an earlier one would be painted over.
      if (fire && i === 2) drawFlame(ink, line[3], 1.2, fire, 3);
    }
  }
}

/** It stands off in tufts, the longest of them on the chest. */
export function drawCollar(ink: Ink, color: string, { neck, at, view }: Body) {
  const [forward, up, size] = neck[Math.round(neck.length * 0.4)];
  const [x, y] = at([forward - 1, 0, up - 3]);
  const tufts = 11;
  const edge = range(tufts * 2, (i) => {
    const turn = (i * 180) / tufts + 8;
    // Odd corners are the notches, at the bare size; even ones are the tips. Downwards in the
    // picture the sine is positive, so tips there reach up to 1.76 sizes, and those above stay at
    // 1.26.
    const reach = size * (i % 2 ? 1 : 1.26 + 0.5 * Math.max(0, sin(turn)));
    return [x + reach * 0.95 * cos(turn), y + reach * sin(turn)];
  });
  ink.at(sin(view.heading) < -0.9 ? 0.5 : 1.3).shape(curve(edge, true, 0.06), color, { shade: [-2, -4] });
}
