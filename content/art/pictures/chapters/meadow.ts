/*
 * Puts together a green morning landscape as SVG text, from the sky down to the near fields. The
 * town is painted before the hills, so the first crest covers its base. Stream, bridges and groves
 * work from the same brook, and road, bridges and groves from the same levels and `path`, which
 * keeps crossings and trees in step. Mills and sheep join the planted trees in `inOrder`, so
 * nearer ones cover farther ones.
 */
import type { Level } from '../../campaign';
import { fill, light, oval, type Point, points, polygon, range, seeded, stroke, transform, tuples } from '../../draw';
import { cloud } from '../landscape';
import {
  bridges,
  corners,
  down,
  groves,
  haze,
  inOrder,
  type Piece,
  peaks,
  put,
  road,
  shafts,
  sizeAt,
  sky,
  stand,
  stream,
} from './panorama';

const path = { edge: '#a88a4c', face: '#f4e2a8', from: [-30, 500] as Point };
/**
 * Enters beyond the right edge and leaves below the picture, so neither end shows. The width 66 is
 * given to both `stream` and `bridges` and must agree, as it decides where the road counts as over
 * water.
 */
const brook: Point[] = points`980,215 870,262 700,250 590,300 420,300 330,420 380,540`;

/** Morning over green hills; far off the white walls of the town. */
export function meadow(levels: Level[]) {
  const random = seeded(21);
  return [
    sky(['#58b0e8', '#b8e4f4', '#fff2cc']),
    light(770, 95, 260, '#fff8d0', 1),
    ...tuples`90,40,0.7 330,26,0.5 560,58,0.55 900,34,0.6`.map(([x, y, size]) => cloud(x, y, size)),
    peaks(128, 66, ['#c4dce8', '#a8c8dc'], random, 8),
    town(770, 120),
    down(122, 16, ['#cdeaa8', '#a4d488'], random),
    down(158, 26, ['#c0e690', '#84c468'], random, 6),
    down(225, 44, ['#b8e27c', '#6cb452'], random, 5),
    down(320, 60, ['#b8e274', '#60a844'], random, 4),
    haze(760, 150, 620, 130, '#fff6c8', 0.6),
    stream(brook, 66, '#6cc4e8', '#c8f2fa'),
    road(levels, path),
    bridges(levels, path, brook, 66),
    inOrder([
      ...groves(levels, path, { names: ['oak', 'apple', 'peach', 'oak'], count: 46, water: brook }, random),
      mill(585, 292),
      mill(655, 205, 0.9),
      ...points`70,300 120,312 95,322`.map(([x, y]) => stand('sheep', x, y, 1.3)),
      stand('wheat', 905, 350, 0.9),
      stand('wheat', 905, 372, 0.9),
      stand('cottage', 860, 330, 0.8),
    ]),
    shafts([800, 40], '#fffbe0', 0.1, 0.5, 2.7),
    corners('#2f6a3a', 0.4),
  ].join('');
}

/** Its sails turn against the morning sky. */
function mill(x: number, y: number, size = 1): Piece {
  // Four copies of one sail, a quarter turn apart; the added 20 degrees keep them off the upright
  // cross.
  const sails = range(4, (i) =>
    transform(
      fill('M-2 0v-58h16v46z', '#fff8e4') + stroke('M0 0v-60M0-58h14v46H0M0-44h14M0-30h14', '#7a4a36', 2.5),
      `rotate(${i * 90 + 20})`,
    ),
  ).join('');
  // The sails are built around 0,0 and only then moved to the hub at -74. Moving them first would
  // swing them around the mill's foot.
  const svg = [
    fill(oval(6, 0, 34, 9), '#2c4a3a', 0.3),
    fill('M-24 0l8-70h32l8 70z', '#f4e4c8') +
      fill('M2 0v-70h14l8 70z', '#d8bc98') +
      stroke('M-24 0l8-70h32l8 70z', '#3a2230', 3),
    fill('M-21-68q21-40 42 0z', '#c9604a') + stroke('M-21-68q21-40 42 0z', '#3a2230', 3),
    fill('M-6 0v-18q6-7 12 0v18z', '#7a4a36'),
    transform(sails, 'translate(0 -74)') + fill(oval(0, -74, 4), '#3a2230'),
  ].join('');
  // At y 292 `sizeAt` gives about 0.25, so the mill stands near its drawn size; at y 205 with 0.9
  // it shrinks to about 0.68.
  return { x, y, svg: put(svg, x, y, sizeAt(y) * 4 * size) };
}

/** The white walls of the town, pale in the light. */
function town(x: number, y: number) {
  // Offset from the middle, height and width of each tower.
  const towers = tuples`-70,26,15 -48,44,13 -28,34,20 -4,76,18 20,48,16 42,36,20 68,24,15`;
  // The shaft starts 8 below y and rises by `high` + 8, so it ends exactly where the roof begins.
  const drawn = towers.map(
    ([dx, high, wide]) =>
      fill(`M${x + dx - wide / 2} ${y + 8}v${-high - 8}h${wide}v${high + 8}z`, '#fff8ec') +
      fill(`M${x + dx + wide * 0.1} ${y + 8}v${-high - 8}h${wide * 0.4}v${high + 8}z`, '#d4c4dc') +
      fill(
        polygon([
          [x + dx - wide * 0.75, y - high],
          [x + dx, y - high - wide * 1.1],
          [x + dx + wide * 0.75, y - high],
        ]),
        '#d8806c',
      ) +
      fill(
        polygon([
          [x + dx + wide * 0.1, y - high],
          [x + dx, y - high - wide * 1.1],
          [x + dx + wide * 0.75, y - high],
        ]),
        '#a8607c',
      ),
  );
  // The wall comes last because it hides the towers' feet.
  return (
    drawn.join('') +
    fill(`M${x - 84} ${y - 12}h168v30h-168z`, '#f4e8e0') +
    fill(`M${x - 84} ${y - 12}h168v5h-168z`, '#ffffff')
  );
}
