// biome-ignore-all format: points belong in pairs

/** The golden sea of sand: what stands up out of it, and the little that grows there. The origin is the middle of the foot. */
import { curve, darker, fill, lighter, limb, outlineColor, oval, type Point, polygon, range, round, stroke, transform } from '../art/draw';
import { Ink } from '../art/ink';
import { bones } from './lair';
import { rock } from './plants';
import { column, ruinWall } from './ruins';
import { type Scenery, scenery } from './scenery';
import { shadow } from './shapes';

const sandstone = '#dfa06a';

/** It leans towards the water, wherever that is. */
export function palm(leaf: string, lean = 1, fruit?: string) {
  // A `lean` of 1 or -1 mirrors the trunk and carries the crown to x 34 or -34. Fronds and fruit
  // are all placed from `top`, so they follow by themselves.
  const top: Point = [lean * 34, -176];
  // The rings climb from y -16 to -152 and move sideways with the trunk. Their steps are set apart
  // from the points of the limb below, so a new bend in the trunk needs new numbers here.
  const rings = range(9, (i) => stroke(`M${round(lean * (i * 3.4 - 3) - 14)} ${-16 - i * 17}q14 9 28 0`, '#8a5a3c', 3)).join('');
  const ink = new Ink().at(0).shape(limb([[0, 0], [lean * 5, -60], [lean * 16, -120], top], [30, 21, 18, 17], false), '#bd8654', { shade: [-5, 0], inside: rings });
  const frond = (angle: number, depth: number, color: string) => {
    const turned = (x: number, y: number): Point => {
      // A point along the frond is turned about the crown, and then sinks by x * x / 260 whatever
      // the angle, so that each frond droops towards the ground. At -12 degrees the tip (112, 6)
      // would be 17 above the crown, but sinks 48 and ends 31 below it.
      const [s, c] = [Math.sin((angle * Math.PI) / 180), Math.cos((angle * Math.PI) / 180)];
      return [top[0] + x * c - y * s, top[1] + x * s + y * c + (x * x) / 260];
    };
    const outline = [turned(0, -5), turned(38, -17), turned(78, -12), turned(112, 6), turned(74, 9), turned(34, 10)];
    ink.at(depth).shape(curve(outline), color, { line: 2.4, shade: [0, -5], inside: stroke(curve([turned(0, 0), turned(50, -4), turned(104, 4)], false), lighter(color, 0.45), 3) });
  };
  // The darker fronds have the smaller depth and so lie behind the others. Both sets are
  // symmetrical about the vertical, as -168 is to -12, so the crown looks alike for either lean.
  [-168, -12, -142, -38].forEach((angle) => { frond(angle, 1, darker(leaf, 0.12)); });
  [-112, -68, -190, 10].forEach((angle) => { frond(angle, 2, leaf); });
  if (fruit) ink.at(3).shape(oval(top[0] - 11, top[1] + 12, 11), fruit, { line: 2 }).shape(oval(top[0] + 11, top[1] + 14, 11), fruit, { line: 2 });
  return shadow(62, 17, 16) + ink.svg(7);
}

/** Somebody has put a flower on its head, or it did so itself. */
export function cactus(flower: string) {
  // One path is stroked four times, each time narrower: arms of 20 get an outline of 28, then 20,
  // 11 and a gleam of 3. The arms are drawn before the trunk, which hides where they join.
  const body = (path: string, width: number) => stroke(path, outlineColor, width + 8) + stroke(path, '#4f9a5c', width) + stroke(path, '#74bd6c', width * 0.55) + stroke(path, '#b4e08c', 3, 0.8);
  const arms = 'M-2-46q-38 4-38-22v-24M2-62q36 2 36-22v-18';
  const spines = range(7, (i) => stroke(`M${i % 2 ? -9 : 7} ${-24 - i * 14}l6-4`, '#fff6d0', 2.4)).join('');
  const bloom = range(5, (i) => fill(oval(9 * Math.cos(i * 1.257), -136 + 7 * Math.sin(i * 1.257), 8), flower)).join('');
  return shadow(40, 12) + body(arms, 20) + body('M0-2v-118', 30) + spines + bloom + fill(oval(0, -136, 5), '#fff0a0');
}

/** The wind takes from below, so that each year its hat is larger. */
export function windStone() {
  // Stalk and hat are both given these same lines: the two upper ones fall on the hat, the two
  // lower ones on the stalk.
  const layers = stroke('M-90-112q90 18 180 0M-78-140q80 16 158 0M-30-30h60M-36-60h70', darker(sandstone, 0.22), 5);
  const hat = curve([[-84, -96], [-98, -124], [-70, -156], [-10, -172], [58, -160], [98, -128], [82, -98], [30, -84], [-30, -82]]);
  return shadow(70, 20) + new Ink().at(0).shape(curve([[-46, 2], [-30, -40], [-42, -92], [40, -92], [26, -44], [44, 2]], true, 0.12), sandstone, { line: 3, shade: [-10, 0], inside: layers })
    .at(1).shape(hat, lighter(sandstone, 0.16), { line: 3, shade: [-8, -10], inside: layers }).svg(8);
}

/** Of a great king nobody remembers but the sand. Half of it is still above. */
export function tomb() {
  // Both faces share these courses, so the lines meet at the edge between them. That edge, from
  // (-14, -320) to (130, 10), stands in both polygons and must be changed in both.
  const courses = range(8, (i) => stroke(`M-320 ${-30 - i * 36}h640`, '#c98e58', 4, 0.8)).join('');
  const front = polygon([[-270, 10], [-14, -320], [130, 10]]);
  const side = polygon([[130, 10], [-14, -320], [286, 4]]);
  const ink = new Ink().at(0).shape(side, '#c98558', { line: 3.5, shade: 0, inside: courses }).at(1).shape(front, '#f4cc8a', { line: 3.5, shade: 0, inside: courses })
    .at(2).shape(polygon([[-44, -282], [-14, -320], [10, -264], [-18, -256]]), '#ffe9a0', { line: 3, shade: 0 })
    .shape('M-118 8v-74h74v74z', '#e4b474', { line: 3, shade: [-6, -5] }).shape('M-102 8v-52h42v52z', '#5a3430', { line: 2.5, shade: 0 });
  // The drift is added after everything else, since it has to bury the foot of the walls.
  const drift = fill(curve([[-310, 14], [-210, -14], [-130, 6], [-40, 12], [60, -10], [190, -26], [320, 14], [180, 26], [-160, 28]]), '#f3d594');
  return fill(oval(60, -6, 330, 48), '#8a4a34', 0.28) + ink.svg(8) + drift;
}

/** Where the sand has a heart. */
export function oasis() {
  // Twelve points stand 30 degrees apart, and the reach swings between 0.79 and 1.05 of `size`.
  // The swing depends on the point alone, not on the size, so all rings have the same outline and
  // never cross.
  const ring = (size: number, color: string, alpha = 1) => fill(curve(range(12, (i): Point => {
    const reach = size * (0.92 + 0.13 * Math.sin(i * 2.6));
    return [reach * 1.5 * Math.cos(i * 0.5236), -40 + reach * 0.72 * Math.sin(i * 0.5236)];
  })), color, alpha);
  const gleams = [[-90, -60, 60], [10, -20, 80], [40, -74, 44], [-40, 0, 50]].map(([x, y, wide]) => stroke(`M${x} ${y}q${wide / 4}-9 ${wide / 2} 0t${wide / 2} 0`, '#e4fbff', 5, 0.85)).join('');
  // The rings go from the outer green to the bright middle of the water, each covering the inside
  // of the one before, and the gleams lie on top.
  return ring(186, '#c8c070', 0.7) + ring(166, '#9cbf5e') + ring(144, '#e8d494') + ring(134, '#3f94b4') + ring(124, '#58c0d4') + ring(84, '#84dce4', 0.8) + gleams;
}

/** A fold in the sand, as the last wind left it. */
const ripple = (wide: number) => range(3, (i) =>
  stroke(`M${-wide + i * 16} ${i * 15}q${wide / 2}-13 ${wide} 0t${wide - i * 22} 0`, '#c9944e', 4.5, 0.36) + stroke(`M${-wide + i * 16} ${i * 15 + 5}q${wide / 2}-13 ${wide} 0t${wide - i * 22} 0`, '#fff3c8', 3.5, 0.6)).join('');

/** Who sold water here, and to whom? */
export const jars = () => new Ink().at(0).shape('M-50 0q-20-36 6-62l-3-12h28l-3 12q26 26 6 62z', '#c9764a', { line: 2.6, inside: stroke('M-60-34h50', '#f0c080', 6) })
  .at(1).shape('M18 4q-18-28 4-50l-2-10h26l-2 10q22 22 4 50z', '#5f9aa4', { line: 2.6, inside: stroke('M6-24h60', '#f4e0b0', 5) }).svg(7);

/**
 * The three palms share these bounds. `content/maps/bay.ts` has a helper of its own with the same
 * numbers, so a change here does not reach the palms there.
 */
const grown = (svg: string): Scenery => ({ svg, solid: [26, 16], cover: [58, 200] });

// Importing `palm` from this file, as the bay does, also runs this registration. The golden cactus
// is mirrored and shrunk to 0.8 in its picture only, so its bounds are written smaller by hand.
Object.assign(scenery, {
  palm: grown(palm('#5aae58')),
  leaningPalm: grown(palm('#74b850', -1)),
  datePalm: grown(palm('#4f9e5a', 1, '#e08a3c')),
  cactus: { svg: cactus('#f47a9a'), solid: [34, 14], cover: [40, 130] },
  goldenCactus: { svg: transform(cactus('#ffc24a'), 'scale(-.8 .8)'), solid: [28, 12], cover: [32, 100] },
  windStone: { svg: windStone(), solid: [56, 20], cover: [86, 160] },
  sandRock: { svg: rock(1.15, sandstone), solid: [52, 20] },
  sandPebble: { svg: rock(0.5, '#d09868') },
  tomb: { svg: tomb(), solid: [290, 50], cover: [200, 250], room: 360 },
  oasis: { svg: oasis(), solid: [206, 100], room: 290 },
  jars: { svg: jars(), solid: [58, 12] },
  ripples: { svg: ripple(84) },
  longRipples: { svg: ripple(130) },
  sunkenColumn: { svg: column(96), solid: [40, 16], cover: [40, 90] },
  tallColumn: { svg: column(190), solid: [40, 16], cover: [40, 180] },
  cityWall: { svg: ruinWall(), solid: [128, 16], cover: [128, 150] },
  ribs: { svg: bones(), solid: [90, 14] },
} satisfies Record<string, Scenery>);
