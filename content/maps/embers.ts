// biome-ignore-all format: points belong in pairs

/** A mountain that only pretends to sleep: what it has thrown out, and what glows in the cracks. The origin is the middle of the foot. */
import { cos, curve, darker, fill, light, lighter, limb, oval, type Point, polygon, range, round, seeded, sin, stroke } from '../art/draw';
import { Ink } from '../art/ink';
import { airs } from './air';
import type { Layout } from './layout';
import { rock, tuft } from './plants';
import { type Scenery, scenery } from './scenery';
import { shadow } from './shapes';

const slag = '#7c6470';
const ember = '#ff8a3a';

/** Nobody has cut these. They only look as if somebody had counted the corners. */
export function basalt(size: number) {
  const ink = new Ink();
  // x and height are multiplied by size, while depth goes unscaled to ink.at. The columns at depth
  // 1 are the shorter ones, at most 84 high, so the tall ones still show behind them.
  [[-52, 92, 0], [-24, 150, 0], [10, 186, 0], [44, 132, 0], [-38, 52, 1], [-6, 84, 1], [28, 64, 1], [58, 42, 1]].forEach(([x, height, depth]) => {
    // left is really the middle of the column and wide half its breadth: at size 1 the first one
    // runs from -69 to -35.
    const [left, top, wide] = [x * size, -height * size, 17 * size];
    const face = polygon([[left - wide, 0], [left - wide, top], [left + wide, top], [left + wide, 0]]);
    // The lid has six corners and is centred on the top of the face, so its lower half hides the
    // face's edge and its upper half stands 9 * size above. At size 1 the tallest column thus ends
    // at 186 + 9 = 195.
    const lid = polygon([[left - wide, top], [left - wide * 0.5, top - 9 * size], [left + wide * 0.5, top - 9 * size], [left + wide, top], [left + wide * 0.5, top + 9 * size], [left - wide * 0.5, top + 9 * size]]);
    ink.at(depth).shape(face, slag, { line: 2.4, shade: [-9 * size, 0] }).shape(lid, lighter(slag, 0.3), { line: 2.2, shade: 0 });
  });
  return shadow(84 * size, 20 * size) + ink.svg(7);
}

/** Glass that was fire. */
export const obsidian = () => {
  const blade = (points: Point[], color: string, edge: Point[]) => ({ path: polygon(points), color, edge: polygon(edge) });
  // The place in this list becomes the layer in ink.at(i), so reordering the blades changes which
  // one overlaps its neighbours.
  const blades = [
    blade([[-44, 2], [-38, -50], [-24, -74], [-8, -30], [-6, 4]], '#3f3450', [[-38, -50], [-24, -74], [-20, -20]]),
    blade([[-14, 4], [-8, -72], [12, -112], [26, -54], [24, 4]], '#4c3f62', [[-8, -72], [12, -112], [10, -30]]),
    blade([[18, 4], [28, -44], [44, -62], [52, -20], [48, 4]], '#3f3450', [[28, -44], [44, -62], [40, -14]]),
  ];
  const ink = new Ink();
  blades.forEach(({ path, color, edge }, i) => { ink.at(i).shape(path, color, { line: 2.4, shade: [-5, 0], inside: fill(edge, '#b49cd8', 0.7) }); });
  return shadow(58, 16) + ink.svg(6);
};

/** It burned, and never stopped altogether. */
export function charredTree() {
  // The crack is stroked twice along one path, 5 wide in ember and then 2 wide in pale yellow,
  // which leaves a glowing border about a bright core. Change both paths together.
  const ink = new Ink().at(0).shape(curve([[-20, 2], [-12, -60], [-4, -120], [-22, -186], [-12, -190], [12, -128], [14, -56], [22, 3]], true, 0.14), '#54404c', { line: 2.4, shade: [-6, 0], inside: stroke('M-4-10l6-26-8-22 8-30-4-26', ember, 5) + stroke('M-4-10l6-26-8-22 8-30-4-26', '#ffe08a', 2) });
  for (const points of [[[4, -96], [34, -122], [44, -160]], [[-8, -78], [-38, -100], [-52, -134]], [[0, -134], [24, -164], [22, -196]]] as Point[][]) ink.at(-1).shape(limb(points, [13, 9, 4]), '#5f4854', { line: 2.2, shade: [-2, 0] });
  return shadow(56, 15) + ink.svg(6) + [[40, -166], [-54, -140], [-18, -196]].map(([x, y]) => light(x, y, 20, ember, 0.9) + fill(oval(x, y, 3.4), '#ffe08a')).join('');
}

/** Where the mountain breathes out. */
export const vent = () => {
  const cone = curve([[-66, 4], [-34, -36], [-20, -48], [20, -48], [36, -34], [66, 4]], true, 0.1);
  const steam = [[-6, -74, 20, 0.5], [12, -102, 27, 0.4], [-8, -136, 33, 0.3], [16, -172, 38, 0.2]].map(([x, y, size, alpha]) => fill(oval(x, y, size, size * 0.8), '#f4dcd4', alpha)).join('');
  return shadow(74, 20) + new Ink().at(0).shape(cone, slag, { line: 2.6, shade: [-9, -6], inside: stroke('M-14-44q-10 20-26 40M8-46q6 22 22 46', ember, 5) }).svg(6) + fill(oval(0, -48, 20, 7), '#c8401c') + fill(oval(0, -47, 13, 4), '#ffd06a') + steam;
};

/** The mouth itself: three rims, and inside a lake that is awake. */
export function crater() {
  // The fixed seed gives the same mouth each time. rim takes the first 22 numbers and crusts the
  // ones after, so another count of rim points would move the crusts too.
  const random = seeded(12);
  // One set of factors between 0.93 and 1.07 serves all the rings, so a bulge in the outer rim
  // returns in the inner ones and they nest instead of crossing. 22 steps of 16.36 degrees make
  // 359.92, a full turn.
  const rim = range(22, () => 0.93 + random() * 0.14);
  const ring = (size: number, down: number) => curve(rim.map((reach, i): Point => [430 * size * reach * cos(i * 16.36), -80 + down + 230 * size * reach * sin(i * 16.36)]));
  // A dark ring comes first, then the same ring 0.02 smaller and 12 higher. The dark strip left
  // uncovered below looks like the wall of the step.
  const step = (size: number, down: number, color: string) => fill(ring(size, down), darker(color, 0.4)) + fill(ring(size - 0.02, down - 12), color) + stroke(ring(size - 0.02, down - 12), lighter(color, 0.25), 5, 0.6);
  const crusts = range(15, (i) => {
    const [x, y, size] = [230 * random() * cos(i * 47), -96 + 112 * random() * sin(i * 47), 16 + random() * 26];
    return fill(curve(range(6, (corner): Point => [x + size * 1.4 * cos(corner * 60), y + size * 0.6 * sin(corner * 60)])), '#a8301c', 0.75);
  }).join('');
  const gullies = range(16, (i) => stroke(`M${round(300 * cos(i * 22.5))} ${round(-86 + 160 * sin(i * 22.5))}L${round(392 * cos(i * 22.5 + 3))} ${round(-74 + 208 * sin(i * 22.5 + 3))}`, '#4a3440', 6, 0.5)).join('');
  // Painted from the outside in. The gullies must come before step(0.76, ...): its narrowest
  // points reach 430 * 0.76 * 0.93, about 304, and so cover the gullies' inner ends at 300.
  return step(1.12, 30, '#765a62') + step(0.98, 4, '#84646a') + gullies + step(0.76, -6, '#5f444e') + fill(ring(0.64, -14), '#c8381c') + fill(ring(0.6, -16), '#ff7a2c') + fill(ring(0.42, -18), '#ffb83c') + fill(ring(0.2, -20), '#fff0a0') + crusts;
}

const crack = (wide: number) => {
  // Sideways moves grow with wide, up and down moves do not. The main line's moves add up to 2 *
  // wide, so with 40 it runs from -40 to 40.
  const path = `M${-wide} 4l${wide * 0.4}-12 ${wide * 0.3} 10 ${wide * 0.5}-14 ${wide * 0.3} 12 ${wide * 0.5}-6M${-wide * 0.3} 2l${wide * 0.16} 18M${wide * 0.2}-12l${wide * 0.2}-16`;
  return stroke(path, '#3c2430', 12, 0.8) + stroke(path, ember, 5) + stroke(path, '#ffe08a', 2);
};
const cinders = () => [[-20, 0, 7], [0, -12, 5], [18, 2, 6], [34, -8, 4]].map(([x, y, size], i) => fill(oval(x, y, size * 1.3, size), '#4a3440') + (i % 2 ? fill(oval(x, y - 1, size * 0.6, size * 0.45), ember) : '')).join('');

const lights: Record<string, [height: number, reach: number, alpha: number]> = { crater: [90, 900, 0.8], brazier: [90, 380, 0.7], vent: [48, 240, 0.6], charredTree: [70, 130, 0.35], forge: [60, 340, 0.7], cracks: [0, 110, 0.4], longCracks: [0, 150, 0.4] };

/** An evening that is lit from below. */
function drawEmbers({ width, height, plan, things, paths }: Layout) {
  const random = seeded(plan.seed + 7);
  const shining = things.flatMap(({ kind, x, y }) => {
    if (!(kind in lights)) return [];
    const [up, reach, alpha] = lights[kind];
    return light(x, y - up, reach, '#ff7a3a', alpha);
  });
  const streams = paths.filter(({ kind }) => kind === 'water').flatMap((line) => line.steps.filter((_, i) => i % 5 === 0).map(([x, y]) => light(x, y, line.width * 1.7, '#ff7a2a', 0.55)));
  // One spark to 36,000 square units keeps small and large maps equally dense: 3600 by 2400 gives
  // 240.
  const sparks = range(Math.round((width * height) / 36_000), (i) => {
    const [x, y, size] = [random() * width, random() * height, 2 + random() * 3];
    return light(x, y, size * 4, ember, 0.8) + fill(oval(x, y, size * 0.8), i % 3 ? '#ffd06a' : '#fff4c0');
  });
  // The multiply layer dims what is already painted, so it has to come before the lights. The
  // sparks stand outside both blend groups and keep their own colours.
  return [
    `<g style="mix-blend-mode:multiply">${fill(`M0 0h${width}v${height}H0z`, '#d4b0c0')}</g>`,
    `<g style="mix-blend-mode:overlay">${streams.join('')}${shining.join('')}</g>`,
    ...sparks,
  ].join('');
}

Object.assign(airs, { embers: drawEmbers });

// The pictures are built once, at import. ground.ts copies scenery into its definitions when it
// loads, so these kinds have to be in the table by then, or place would refer to an id that does
// not exist.
Object.assign(scenery, {
  basalt: { svg: basalt(1), solid: [70, 18], cover: [70, 180] },
  smallBasalt: { svg: basalt(0.62), solid: [44, 14], cover: [44, 100] },
  obsidian: { svg: obsidian(), solid: [48, 14] },
  charredTree: { svg: charredTree(), solid: [24, 12], cover: [50, 180] },
  vent: { svg: vent(), solid: [60, 22] },
  crater: { svg: crater(), solid: [420, 210], room: 480 },
  cinderRock: { svg: rock(1, '#6c5464'), solid: [46, 18] },
  cinders: { svg: cinders() },
  ashTuft: { svg: tuft('#4f3a44') },
  cracks: { svg: crack(40) },
  longCracks: { svg: crack(66) },
} satisfies Record<string, Scenery>);
