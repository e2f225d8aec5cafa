// biome-ignore-all format: points belong in pairs

/** Where a star came down: its pit, the shards that grow there, and what two camps have built to carry them home. */
import { camps } from '../../src/constants/battleground';
import { cos, curve, darker, fill, light, lighter, outlineColor, oval, type Point, polygon, range, round, seeded, sin, stroke } from '../art/draw';
import { Ink } from '../art/ink';
import type { Layout } from './layout';
import { shadow } from './shapes';

const slate = '#8d84a0';
const shine = '#7fe6ff';
const frost = '#e2fbff';

/** Half width and depth of its floor. */
const floor = { x: 600, y: 400 };

/** Steps cut into the ground, a floor with the mines, and in its middle the star itself. */
export function starPit() {
  const random = seeded(9);
  // The unevenness is drawn once and shared, so that all rings bulge at the same places. 26 points
  // at 13.85 degrees make one full turn.
  const rim = range(26, () => 0.97 + random() * 0.06);
  const ring = (size: number, down: number) =>
    curve(rim.map((reach, i): Point => [floor.x * size * reach * cos(i * 13.85), down + floor.y * size * reach * sin(i * 13.85)]));
  // A dark ring with the ground laid over it, slightly smaller and 16 lower. At the far edge the
  // ground begins about 16 + 0.015 * 400 = 22 below the dark and leaves a wall to see; at the near
  // edge it covers the dark wholly.
  const step = (size: number, down: number, ground: string) => [
    fill(ring(size, down), darker(ground, 0.5)), fill(ring(size - 0.015, down + 16), ground), stroke(ring(size - 0.015, down + 16), lighter(ground, 0.22), 5, 0.6),
  ].join('');
  const ray = (angle: number, length: number) =>
    polygon([0, 3, -1, 2.4, -1.2, 0.6].map((turn, i): Point => {
      const reach = 84 + (length * i) / 5;
      return [reach * cos(angle + turn), 10 + reach * 0.66 * sin(angle + turn)];
    }), false);
  const rays = range(11, (i) => ray(i * 32.7 + 8, 120 + (i % 3) * 70)).join('');
  // What lies lower comes first. The three strokes of the same rays narrow from 16 to 2.4 and so
  // turn into glowing cracks with a dark rim. The rails start at 330, where the inner floor ends,
  // and run to 330 + 34 * 12 = 738, out over the outermost step at about 708.
  return [
    fill(ring(1.26, -6), '#4a4062', 0.35), step(1.18, -14, '#a79cae'), step(1.09, -4, '#978ca4'), step(1, 6, '#85799a'),
    fill(oval(0, 12, 330, 216), '#776b8e', 0.7), stroke(rays, '#3f3560', 16), stroke(rays, shine, 6.5), stroke(rays, frost, 2.4),
    ...[-1, 1].map((side) => rails(range(35, (i) => [side * (330 + i * 12), 12 + sin(i * 11) * 4]))),
    light(0, 8, 210, shine, 0.75), star(),
  ].join('');
}

/** Sunk in to its chest, and still warm. */
function star() {
  // Ten corners, by turns at full reach and at 0.52 of it, make five points; -90 puts the first
  // one at the top.
  const outline = (size: number) => polygon(range(10, (i): Point => {
    const reach = size * (i % 2 ? 0.52 : 1);
    return [reach * cos(i * 36 - 90), 4 + reach * 0.72 * sin(i * 36 - 90)];
  }));
  // The outline is stroked first, and the fill then covers its inner half: of 13 about 6.5 stays
  // visible.
  return fill(oval(0, 14, 104, 70), '#3f3560', 0.75) + stroke(outline(74), outlineColor, 13) + fill(outline(74), '#58c8f0') + fill(outline(56), '#a5efff') + fill(outline(32), '#ffffff');
}

/**
 * The order of the points matters: `crystals` takes the second as the left shoulder and the third
 * as the tip. `width` is half the width at the foot, and `lean` moves the tip fully but the
 * shoulders by 0.7.
 */
const blade = (x: number, height: number, width: number, lean: number): Point[] => [
  [x - width, 0], [x - width * 0.8 + lean * 0.7, -height * 0.74], [x + lean, -height], [x + width * 0.9 + lean * 0.7, -height * 0.68], [x + width, 0],
];

/** Grown out of a splinter of the star. */
export function crystals(color: string, size = 1) {
  const ink = new Ink();
  [[-34, 62, 13, -20], [30, 74, 14, 16], [-6, 112, 17, -4], [12, 46, 12, 10]].forEach(([x, height, width, lean], i) => {
    const path = blade(x * size, height * size, width * size, lean * size);
    const edge = polygon([path[1], path[2], [path[2][0], 0]], false);
    ink.at(i).shape(polygon(path), i % 2 ? lighter(color, 0.2) : color, { line: 2.4, shade: [-5 * size, 0], inside: stroke(edge, '#ffffff', 2.4, 0.7) });
  });
  return shadow(58 * size, 17 * size) + light(0, -50 * size, 96 * size, color, 0.5) + ink.svg(6);
}

/** The blast has left nothing but wood, all of it bent the same way. */
export function blastedTree() {
  const ink = new Ink().at(0).shape(curve([[-17, 2], [-10, -58], [4, -120], [38, -186], [46, -182], [20, -112], [14, -52], [19, 3]]), '#8a7890', { line: 2.4, shade: [-5, 0] });
  for (const path of ['M2-92q-24-16-38-48l6-3q14 24 38 34zM14-126q26-6 52-34l6 5q-24 34-54 40z', 'M-4-54q22-2 42-26l5 5q-20 28-48 34z']) ink.shape(path, '#9c8aa2', { line: 2.2, shade: 0 });
  return shadow(58, 16) + ink.svg(6);
}

/** A standing slab of glassy slate. */
export function shardRock() {
  const face = polygon([[-44, 0], [-36, -66], [-6, -104], [24, -84], [46, -20], [40, 2]]);
  return shadow(54, 18) + new Ink().at(0).shape(face, slate, { line: 2.6, shade: [-10, -8], inside: fill(polygon([[-6, -104], [24, -84], [8, -40], [-14, -58]]), '#c9c2d8', 0.8) }).svg(7);
}

function cartBody(x: number, heap: string) {
  const ink = new Ink().at(0).shape(`M${x - 44}-50h88l-12 38h-64z`, '#a8703f', { line: 2.6, shade: [-6, -4], inside: stroke(`M${x - 40}-36h80M${x - 36}-22h72`, '#7a4a30', 4) });
  // The lumps hang down to about -43, below the cart's rim at -50, so they need a level under that
  // of the body though they are drawn after it.
  ink.at(-1);
  for (const [dx, dy, size] of [[-24, -58, 15], [2, -64, 19], [25, -57, 14]]) ink.shape(polygon(range(6, (i): Point => [x + dx + size * cos(i * 60 + dx), dy + size * sin(i * 60 + dx)])), heap, { line: 2, shade: [-3, -4] });
  ink.at(1).shape(oval(x - 24, -8, 12), '#5a4660', { line: 2.4, shade: 0 }).shape(oval(x + 24, -8, 12), '#5a4660', { line: 2.4, shade: 0 });
  return ink.detail(fill(oval(x - 24, -8, 4), '#e0b070') + fill(oval(x + 24, -8, 4), '#e0b070')).svg(6);
}

export const oreCart = () => shadow(60, 14) + light(0, -60, 70, shine, 0.4) + cartBody(0, '#8fdcf6');

/** Where carts are emptied: a heap behind boards in the colour of the camp. */
export function oreHeap(color: string) {
  const random = seeded(4);
  const ink = new Ink();
  range(17, (i) => {
    // Eight lumps at the bottom, then six, then three. Number 9 falls in row 1, so x is -86 + 34 =
    // -52 and y is -26 - 26 = -52; lower rows get the higher level.
    const row = i < 8 ? 0 : i < 14 ? 1 : 2;
    const [x, y] = [[-112 + i * 32, -86 + (i - 8) * 34, -34 + (i - 14) * 34][row], -26 - row * 26];
    const size = 21 + random() * 6;
    return ink.at(2 - row).shape(polygon(range(6, (side): Point => [x + size * cos(side * 60 + i * 19), y + size * 0.9 * sin(side * 60 + i * 19)])), ['#9a90ac', '#8fdcf6', '#b3aac2', '#6fc4ea'][i % 4], { line: 2.2, shade: [-4, -5] });
  });
  // The boards have an ink of their own, whose markup comes after the heap, so they stand before
  // it whatever its levels.
  const board = new Ink().at(0).shape('M-146 4v-40h292v40z', '#b98452', { line: 3, shade: [0, -8], inside: stroke('M-146-16h292M-74-36v40M0-36v40M74-36v40', '#8a5a3a', 4) });
  for (const x of [-146, 146]) board.at(1).shape(`M${x - 10} 8v-76h20v76z`, color, { line: 2.6, shade: [-4, 0] });
  return shadow(160, 34) + light(0, -60, 170, shine, 0.35) + ink.svg(6) + board.svg(6);
}

/** Beams, a wheel and a bucket on its rope. */
export function hoist() {
  const ink = new Ink().at(0).shape('M-70 0l52-196h16l-48 196zM70 0l-52-196h-16l48 196z', '#a8703f', { line: 2.6, shade: [-4, 0] });
  ink.at(1).shape('M-62-58h124v13h-124zM-44-120h88v12h-88z', '#8a5a3a', { line: 2.4, shade: 0 });
  ink.at(2).shape(oval(0, -198, 35), '#8a5a3a', { line: 3, shade: 0 }).shape(oval(0, -198, 23), '#5a3f4a', { line: 2, shade: 0 });
  ink.detail(stroke('M-22-198h44M0-220v44', '#d8a870', 6) + stroke('M34-190v106', '#e8dcc4', 3.5));
  return shadow(84, 20) + ink.at(3).shape('M16-84h38l-6 36h-26z', '#7f8aa4', { line: 2.6, shade: [-4, 0] }).svg(6);
}

/** Sleepers and rails along a line. */
export function rails(steps: readonly Point[]) {
  const way = steps.filter((_, i) => i % 2 === 0);
  // Each point is pushed sideways, square to the line between its neighbours; the ends use
  // themselves as the missing neighbour. On a line to the right, 22 lands below and -22 above.
  const aside = (side: number) => way.map(([x, y], i): Point => {
    const [[fromX, fromY], [toX, toY]] = [way[Math.max(i - 1, 0)], way[Math.min(i + 1, way.length - 1)]];
    // Neighbours on the same spot, or a single point, would give 0 and a division by it; 1 leaves
    // the point where it is.
    const length = Math.hypot(toX - fromX, toY - fromY) || 1;
    return [x - ((toY - fromY) / length) * side, y + ((toX - fromX) / length) * side];
  });
  const [near, far] = [aside(22), aside(-22)].map((rail) => curve(rail, false));
  const sleepers: string[] = [];
  let walked = 0;
  steps.forEach(([x, y], i) => {
    const [lastX, lastY] = steps[Math.max(i - 1, 0)];
    walked += Math.hypot(x - lastX, y - lastY);
    // A sleeper lies at the first step that completes 36, not exactly at 36: with steps of 12, at
    // each third. As `walked` was below 36 before, this last step has a length above 0, and the
    // division that follows holds.
    if (walked < 36) return;
    walked = 0;
    const [dx, dy] = [x - lastX, y - lastY].map((part) => (part / Math.hypot(x - lastX, y - lastY)) * 36);
    sleepers.push(`M${round(x - dy)} ${round(y + dx)}L${round(x + dy)} ${round(y - dx)}`);
  });
  const path = sleepers.join('');
  return [stroke(path, '#4a3448', 19), stroke(path, '#9a6a48', 13), stroke(near + far, '#4a4058', 11), stroke(near + far, '#b9b4cc', 5)].join('');
}

/** What shines at night, with the height, reach and colour of its light. */
const lights: Record<string, [height: number, reach: number, color: string, alpha: number]> = {
  starPit: [0, 760, '#7fe6ff', 0.75],
  crystals: [50, 260, '#9aeaff', 0.85],
  violetCrystals: [40, 190, '#e0b8ff', 0.55],
  moonHeap: [50, 380, '#a8ffe4', 0.6],
  sunHeap: [50, 380, '#ffe0a0', 0.6],
  brazier: [90, 440, '#ffd08a', 0.95],
  campfire: [30, 480, '#ffd08a', 0.95],
  lamp: [130, 330, '#ffd08a', 0.9],
  moonTent: [50, 260, '#b0ffe8', 0.6],
  sunTent: [50, 260, '#ffe0a0', 0.6],
};

/** A clear night: the sky's dust still comes down, and each camp keeps its own colour of light. */
export function drawNight({ width, height, plan, things }: Layout) {
  const random = seeded(plan.seed + 7);
  const glows = things.flatMap(({ kind, x, y }) => {
    if (!(kind in lights)) return [];
    const [up, reach, color, alpha] = lights[kind];
    return light(x, y - up, reach, color, alpha);
  });
  // Camps are counted in cells of 56 by 40, the map in points.
  const camp = (side: number, color: string) => light(camps[side].x * 56, camps[side].y * 40, 1050, color, 0.6);
  // One speck to 42,000 square points: a map of 6000 by 4000 gets 571. Trails lean back up to the
  // right, as the dust falls to the left.
  const dust = range(Math.round((width * height) / 42_000), (i) => {
    const [x, y, size] = [random() * width, random() * height, 2 + random() * 3];
    return stroke(`M${round(x)} ${round(y)}l${round(size * 4)} ${round(-size * 6)}`, '#c8f2ff', 1.6, 0.35) + light(x, y, size * 3.4, i % 5 ? '#bff0ff' : '#ffd9f2', 0.95);
  });
  // The order makes the night: first the whole picture is darkened, then the lights work on the
  // dark picture, and the dust comes last without blending, so that it isn't dimmed.
  return [
    `<g style="mix-blend-mode:multiply">${fill(`M0 0h${width}v${height}H0z`, '#8f8cc4')}</g>`,
    `<g style="mix-blend-mode:overlay">${camp(1, '#3ad8b4')}${camp(2, '#ffb040')}${glows.join('')}</g>`,
    ...dust,
  ].join('');
}

