/*
 * Builds the desert picture as a string of SVG, from the far sky to the near palms. The dunes are
 * painted from the highest on the picture to the lowest, so a nearer one covers the foot of the
 * one behind. Ruins, palms and cacti are drawn around their own foot at 0,0, then scaled and moved
 * by `put`, and `inOrder` sorts them by y. Only the dunes draw from the seeded generator, so their
 * order decides their shapes.
 */
import type { Level } from '../../campaign';
import {
  curve,
  darker,
  fill,
  gradient,
  light,
  lighter,
  limb,
  newId,
  oval,
  type Point,
  points,
  polygon,
  range,
  round,
  seeded,
  stroke,
  tuples,
} from '../../draw';
import { corners, haze, inOrder, type Piece, put, type Random, road, sizeAt, sky, stand } from './panorama';

/**
 * Starts left of the picture, so the road's beginning is out of sight.
 */
const path = { edge: '#b07c44', face: '#ffeebc', from: [-30, 480] as Point };

/** Noon: the dunes burn, and half of an old city looks out of the sand. */
export function desert(levels: Level[]) {
  const random = seeded(61);
  return [
    sky(['#2a8cc8', '#7cccdc', '#fff0c0']),
    light(420, 60, 300, '#fffbe0', 1) + fill(oval(420, 56, 24), '#ffffff'),
    ...tuples`860,130,70 930,132,50`.map(([x, y, size]) => pyramid(x, y, size, '#ecc894', '#c89c84')),
    pyramid(602, 176, 168, '#ffdc94', '#c4885c'),
    dune(142, 24, '#ffe0a0', '#eab878', random, 5),
    dune(200, 40, '#ffdc94', '#dca060', random, 4),
    dune(282, 60, '#ffd484', '#d08c50', random, 3),
    dune(372, 60, '#ffd07c', '#c47c44', random, 3),
    haze(600, 190, 560, 100, '#fff4cc', 0.6),
    oasis(868, 408),
    road(levels, path),
    inOrder([
      ...points`395,262 225,250 180,280 372,300`.map(([x, y], i) => ruin(x, y, i)),
      ...points`640,350 772,446 588,456`.map(([x, y]) => stand('monolith', x, y, 1.1)),
      ...points`930,385 905,472 945,450 60,330 40,350 234,480`.map(([x, y], i) => palm(x, y, i % 2 ? -1 : 1)),
      ...points`390,470 700,262 930,210 60,230 420,205 765,205`.map(([x, y]) => cactus(x, y)),
      ...points`30,440 320,440 900,350`.map(([x, y]) => stand('rock', x, y, 1)),
      ...points`470,232 505,228 540,222`.map(([x, y]) => stand('horse', x, y, 0.9)),
    ]),
    corners('#a04c24', 0.45),
  ].join('');
}

/** Its crest divides the sunny side from the shady one. */
function dune(y: number, rise: number, lit: string, shade: string, random: Random, count: number) {
  const id = newId();
  const wide = 960 / count;
  // One hill more than `count`, so that both edges are covered. With a count of 4, `wide` is 240:
  // the first peak falls between x -120 and 0, the last between 840 and 960.
  const hills = range(count + 1, (i) => {
    const [x, top] = [(i + random() * 0.5) * wide - wide * 0.5, y - rise * (0.4 + random() * 0.6)];
    // Nearer dunes reach farther down: y 142 gives 240.4, y 372 gives 516.4, which is below the
    // picture.
    const foot = y + 70 + y * 0.2;
    // Winds from the peak down to the foot; this line parts light from shade.
    const ridge: Point[] = [
      [x, top],
      [x + wide * 0.1, top + rise * 0.7],
      [x + wide * 0.06, top + rise * 1.5],
      [x + wide * 0.24, foot],
    ];
    // Runs upwards, from the right foot back to the peak, so that it can close the shady side
    // begun by `ridge`.
    const back: Point[] = [
      [x + wide * 1.1, foot],
      [x + wide * 0.55, y + rise * 0.5],
      [x, top],
    ];
    // Left foot, peak, right foot. The slice leaves out the peak, which is already listed, and
    // makes a copy, so `reverse` does not disturb `back`, which is needed again below.
    const hill = curve(
      [[x - wide * 0.8, foot], [x - wide * 0.4, y + rise * 0.4], [x, top], ...back.slice(0, 2).reverse()],
      false,
      0.13,
    );
    // Two open curves become one outline: the leading move command of the second is cut off and
    // replaced by L, so the path goes on from the ridge instead of starting anew.
    const dark = `${curve(ridge, false, 0.13)}L${curve(back, false, 0.13).slice(1)}Z`;
    return (
      fill(hill, lit) +
      fill(dark, shade, 0.6) +
      stroke(curve(ridge.slice(0, 3), false, 0.13), lighter(lit, 0.6), 2.5, 0.7)
    );
  });
  // Points lie half a hill apart, in turn a little below and above y. The ends at -100 and 1060
  // keep the edges of the sand out of view.
  const crest = curve(
    [
      [-100, y + 10],
      ...range(count * 2 + 1, (i): Point => [(i * wide) / 2, y + (i % 2 ? -rise * 0.3 : rise * 0.2)]),
      [1060, y + 10],
    ],
    false,
  );
  const ripples = range(count * 5, () => {
    const [x, down] = [random() * 940, y + 26 + random() * 70];
    return stroke(`M${round(x)} ${round(down)}q20-6 40 0t40 0`, darker(lit, 0.2), 1.8, 0.35);
  });
  // The body of sand comes first and hills lie upon it; the ripples must be last or the hills
  // would hide them.
  return (
    gradient(id, [lighter(lit, 0.2), lit, shade]) +
    fill(`${crest}V520H-100z`, `url(#${id})`) +
    hills.join('') +
    ripples.join('')
  );
}

/**
 * `x` is the middle and `foot` the ground line. The sides reach 0.66 of `wide` to left and right,
 * so a `wide` of 168 gives a base of about 222 and a height of 131.
 */
export function pyramid(x: number, foot: number, wide: number, lit: string, shade: string) {
  const top = foot - wide * 0.78;
  // Seven courses at eighths of the height. Their half width grows with the same share as the
  // depth, so the ends stay on the slopes: halfway down it is 0.33 of `wide`.
  const rows = range(7, (i) => {
    const share = (i + 1) / 8;
    return stroke(
      `M${round(x - wide * 0.66 * share)} ${round(top + (foot - top) * share)}H${round(x + wide * 0.66 * share)}`,
      shade,
      1.6,
      0.5,
    );
  });
  // The whole triangle is painted in shade and the sunny face laid over it. The cap's lower
  // corners meet the slopes, because 0.66 * 0.12 / 0.78 is about 0.1.
  return (
    fill(
      polygon([
        [x - wide * 0.66, foot],
        [x, top],
        [x + wide * 0.66, foot],
      ]),
      shade,
    ) +
    fill(
      polygon([
        [x - wide * 0.66, foot],
        [x, top],
        [x + wide * 0.2, foot],
      ]),
      lit,
    ) +
    rows.join('') +
    fill(
      polygon([
        [x - wide * 0.1, top + wide * 0.12],
        [x, top],
        [x + wide * 0.1, top + wide * 0.12],
      ]),
      '#fff6c0',
    )
  );
}

function ruin(x: number, y: number, kind: number): Piece {
  // `tilt` moves only the top and its slab; the foot stays at `at`, so the column leans.
  const column = (at: number, high: number, tilt: number) => {
    const shaft = polygon([
      [at - 11, 4],
      [at - 9 + tilt, -high],
      [at + 9 + tilt, -high],
      [at + 11, 4],
    ]);
    return (
      fill(shaft, '#f4dcb4') +
      fill(
        polygon([
          [at + 2, 4],
          [at + 2 + tilt, -high],
          [at + 9 + tilt, -high],
          [at + 11, 4],
        ]),
        '#c89c74',
      ) +
      stroke(shaft, '#5a3430', 3) +
      fill(`M${at - 15 + tilt} ${-high - 9}h30v10h-30z`, '#e8c898') +
      stroke(`M${at - 15 + tilt} ${-high - 9}h30v10h-30z`, '#5a3430', 3)
    );
  };
  // An odd `kind` has a short middle column and no beam; an even one has it 96 high, with a beam
  // across the first two columns. The sand comes last to bury the feet.
  const svg = [
    column(-50, 84, 0),
    column(0, kind % 2 ? 52 : 96, 4),
    column(48, 70, -3),
    kind % 2 ? '' : fill('M-70-106h92v14h-92z', '#f4dcb4') + stroke('M-70-106h92v14h-92z', '#5a3430', 3),
    fill(oval(0, 4, 84, 12), '#ffd890'),
  ].join('');
  return { x, y, svg: put(svg, x, y, sizeAt(y) * 1.5) };
}

/**
 * With `side` at -1 the whole palm is mirrored about its foot, shadow included.
 */
export function palm(x: number, y: number, side: number): Piece {
  const trunk = limb(points`0,0 6,-50 22,-104`, [17, 12, 10], false);
  // Leaves turn about a point just above the trunk's tip and are painted after the trunk, which
  // hides its cut end.
  const leaf = (angle: number) =>
    `<g transform="translate(22 -106) rotate(${angle})">${fill('M0 0q40-26 82 16q-44-10-82 0z', '#4ca45c')}${stroke('M0 0q40-26 82 16q-44-10-82 0z', '#2a3a34', 3)}${stroke('M6-3q34-12 60 8', '#9cdc7c', 3)}</g>`;
  const svg =
    fill(oval(14, 0, 50, 11), '#8a4a34', 0.3) +
    fill(trunk, '#b57a4a') +
    stroke(trunk, '#4a2a2a', 3) +
    [200, 235, -55, -20, 160, 20].map(leaf).join('');
  return { x, y, svg: put(svg, x, y, sizeAt(y) * 1.7, side) };
}

function cactus(x: number, y: number): Piece {
  // One path stroked three times: 22 wide in dark, 15 in green, 3 in light. What remains of the
  // first is an outline of 3.5 on either side.
  const arms = 'M0 2v-74M0-28h-22v-22M0-40h22v-24';
  return {
    x,
    y,
    svg: put(
      fill(oval(6, 0, 26, 7), '#8a4a34', 0.3) +
        stroke(arms, '#2a3a34', 22) +
        stroke(arms, '#5cac64', 15) +
        stroke(arms, '#a8dc84', 3),
      x,
      y,
      sizeAt(y) * 1.2,
    ),
  };
}

/**
 * The lighter water is shifted by 3 and 2 but smaller by 8 and 4, so it stays within the darker
 * rim.
 */
const oasis = (x: number, y: number) =>
  fill(oval(x, y, 84, 26), '#7cac5c') +
  fill(oval(x, y, 70, 19), '#2f94b4') +
  fill(oval(x + 3, y + 2, 62, 15), '#5cc8dc') +
  stroke(`M${x - 34} ${y}h26M${x + 4} ${y + 7}h30`, '#ffffff', 2, 0.8);
