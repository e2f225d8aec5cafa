/*
 * Draws the ancient swords, staffs and bows, each varied by its origin. A form reckons in the
 * weapon's own measure, far along it and aside from its middle line, and the place it is handed
 * turns such a pair into a spot in the picture. So the same numbers serve however the weapon is
 * held. Parts are laid one over another, so moving a call changes what covers what.
 */
import {
  cos,
  darker,
  fill,
  light,
  lighter,
  limb,
  oval,
  type Point,
  points,
  polygon,
  range,
  sin,
  stroke,
} from '../draw';
import type { Place } from '../human/look';
import type { Ink } from '../ink';

/** Whose work an ancient weapon is: the mountains', the moon's, the dragons' or the sun's. */
export type Origin = 'mountain' | 'moon' | 'dragon' | 'sun';

interface Paint {
  color: string;
  glow: string;
}

type Form = (ink: Ink, at: Place, paint: Paint, origin: Origin) => void;

const along = (at: Place, places: Point[]) => places.map(([far, aside]) => at(far, aside));
const gold = '#f2c04a';

const blades: Record<Origin, Point[]> = {
  mountain: points`8,-8 16,-12 60,-14 78,-10 86,0 78,10 60,14 16,12 8,8`,
  moon: points`8,-5 26,-12 31,-6 50,-14 55,-6 90,0 57,7 52,14 35,6 28,12 8,5`,
  dragon: points`8,-6 40,-11 66,-7 92,-18 80,2 64,11 58,6 48,14 43,7 31,14 27,7 8,7`,
  sun: points`8,-5 20,-11 32,-5 46,-12 58,-5 70,-10 92,0 70,10 58,5 46,12 32,5 20,11 8,5`,
};
/** How far the tips of the guard reach to the blade. */
const guards = { mountain: 4, moon: 16, dragon: -8 };

/** A light runs through the blade. */
export const sword: Form = (ink, at, { color, glow }, origin) => {
  const core = polygon(along(at, points`12,0 74,0`), false);
  // This strip lies on one side of the middle line and reaches out to 15, while the blades' edges
  // on that side stay within 14. It is handed over as the inside of the blade, whose outline
  // bounds it.
  const shade = polygon(along(at, points`8,0 90,0 66,15 8,15`));
  const inside = fill(shade, darker(color, 0.3)) + stroke(core, glow, 6, 0.8) + stroke(core, lighter(glow, 0.8), 2.4);
  ink.detail(light(...at(48, 0), 46, glow, 0.55));
  ink.shape(polygon(along(at, blades[origin])), color, { shade: 0, inside });
  ink.shape(limb([at(-15, 0), at(7, 0)], [6, 6]), darker(glow, 0.5), { shade: 0 });
  if (origin === 'sun') ink.shape(rays(at, 5, 17, 9), glow, { shade: [-1, -1] });
  else {
    // The middle of the guard sits at 5, so 16 sweeps the tips 11 towards the blade and -8 sweeps
    // them 13 back along the grip. The sun has no entry, as rays take the guard's place there. In
    // this block the name hides the exported form.
    const bow = guards[origin];
    const guard = [at(bow, -18), at(6, -8), at(5, 0), at(6, 8), at(bow, 18)];
    ink.shape(limb(guard, [3, 8, 11, 8, 3]), glow, { shade: [-1, -1] });
  }
  ink.shape(oval(...at(5, 0), 5.5), lighter(glow, 0.7), { shade: 0 }).shape(oval(...at(-16, 0), 5), glow, { shade: 0 });
};

/**
 * Sixteen corners at steps of 22.5 degrees close the circle, long and short by turns, which gives
 * eight points. With 70, 27 and 15 the first corner lies at 97 and the next at about 84.
 */
const rays = (at: Place, far: number, long: number, short: number) =>
  polygon(range(16, (i) => at(far + (i % 2 ? short : long) * cos(i * 22.5), (i % 2 ? short : long) * sin(i * 22.5))));

const orbs: Record<Origin, number> = { mountain: 10, moon: 8.5, dragon: 12, sun: 12 };

/** The head holds an orb: in a forked branch, a crescent, a claw or a sun. */
export const staff: Form = (ink, at, { color, glow }, origin) => {
  ink.detail(light(...at(70, 0), 40, glow, 0.7));
  for (const side of [-1, 1]) {
    if (origin === 'mountain') {
      const branch = [at(50, 0), at(62, side * 15), at(80, side * 13), at(94, side * 20)];
      ink.shape(limb(branch, [8, 8, 6, 2]), color).shape(oval(...at(84, side * 20), 6, 4), '#8fd06a', { shade: 0 });
    }
    if (origin === 'dragon') {
      const claw = [at(50, side * 3), at(62, side * 19), at(82, side * 19), at(96, side * 6)];
      ink.shape(limb(claw, [9, 10, 8, 2]), color);
    }
  }
  if (origin === 'moon') {
    // The outer arc runs from -140 to 140 degrees and the inner one back again, so the joined
    // outline does not cross itself. It opens towards the tip: its back lies at 48 and its hollow
    // at 61, just clear of an orb of 8.5 round 70.
    const outer = range(11, (i) => at(70 - 22 * cos(i * 28 - 140), 22 * sin(i * 28 - 140)));
    const inner = range(11, (i) => at(75 - 14 * cos(140 - i * 28), 14 * sin(140 - i * 28)));
    ink.shape(polygon([...outer, ...inner]), gold, { shade: [-1, -1] });
  }
  if (origin === 'sun') ink.shape(rays(at, 70, 27, 15), gold, { shade: [-1, -2] });
  const [x, y] = at(70, 0);
  const size = orbs[origin];
  ink.shape(oval(x, y, size), glow, { shade: [-2.5, -2.5] });
  if (origin === 'dragon') ink.detail(stroke(polygon([at(61, 0), at(79, 0)], false), '#3a2230', 3.6));
  ink.detail(fill(oval(x - size * 0.35, y - size * 0.4, size * 0.28), '#ffffff'));
};

/** Each half of the wood bears antlers, a crescent, spikes or feathers of fire. */
export const bow: Form = (ink, at, { color, glow }, origin) => {
  for (const side of [-1, 1]) {
    // The side is multiplied in here, so each list of places is written for one half and mirrored
    // for the other.
    const branch = (places: Point[], widths: number[], paint = color) => {
      const line = places.map(([far, aside]) => at(far, side * aside));
      ink.shape(limb(line, widths), paint, { shade: [-1, -1] });
    };
    if (origin === 'mountain') {
      branch(points`5,20 16,27 18,38`, [6, 6, 2]);
      branch(points`-4,40 8,46 8,56`, [5, 5, 2]);
    }
    if (origin === 'moon') branch(points`7,3 15,18 10,36 -8,52`, [4, 9, 8, 2], glow);
    if (origin === 'dragon') {
      for (const [far, aside] of points`8,12 6,24 1,35`)
        branch([[far, aside], [far + 12, aside + 5]], [8, 1], lighter(glow)); // biome-ignore format: one spike a line
      branch(points`-8,42 -2,54 -14,64`, [7, 7, 2]);
    }
    if (origin === 'sun') {
      branch(points`3,18 13,26 18,30`, [6, 8, 1], glow);
      branch(points`1,27 15,36 20,43`, [6, 8, 1], lighter(glow, 0.5));
      branch(points`-1,36 13,46 12,56`, [6, 8, 1], glow);
    }
    ink.shape(oval(...at(5, side * 20), 4.6), lighter(glow, 0.4), { shade: 0 });
  }
  ink.detail(light(...at(6, 0), 26, glow, 0.8)).shape(oval(...at(8, 0), 5.5), glow, { shade: [-1, -1] });
};
