import type { Level } from '../../campaign';
import { fill, light, oval, type Point, points, polygon, range, round, seeded, stroke, tuples } from '../../draw';
import { corners, down, groves, haze, inOrder, peak, peaks, type Random, road, sky, stand } from './panorama';

const path = { edge: '#6c84bc', face: '#cfdcf4', from: [990, 495] as Point };
const ice: Point[] = points`390,306 490,314 600,314 700,306`;

/** Northern lights over the general's fortress; the lake is frozen. */
export function snow(levels: Level[]) {
  const random = seeded(52);
  return [
    sky(['#1c2c6c', '#4a6cb4', '#a8b8e4', '#f4d8e4']),
    stars(random),
    aurora(),
    peaks(142, 92, ['#f0dcec', '#8a9cd0', '#ffffff'], random, 7),
    peak(672, 172, 210, 150, '#e8e4f8', '#7c8cc8', '#ffffff'),
    fortress(672, 70),
    down(150, 14, ['#e4ecfc', '#b4c4ec'], random),
    down(215, 34, ['#eef4ff', '#a4b8e4'], random, 6),
    down(300, 44, ['#f4f8ff', '#9cb0e0'], random, 5),
    lake(545, 306),
    down(398, 40, ['#ffffff', '#a4b8e8'], random, 4),
    haze(672, 190, 620, 110, '#ffe8f4', 0.6),
    road(levels, path),
    inOrder([
      ...groves(
        levels,
        path,
        { names: ['snowPine', 'snowPine', 'snowPine', 'snowBush'], count: 76, water: ice },
        random,
      ),
      ...points`180,372 200,340 352,376 345,340`.map(([x, y]) => stand('lamp', x, y, 1.2)),
      ...points`720,420 905,300`.map(([x, y]) => stand('blueTent', x, y, 0.9)),
    ]),
    range(90, () => fill(oval(random() * 960, random() * 500, 1.4 + random() * 2.4), '#ffffff', 0.85)).join(''),
    corners('#1c2c6c', 0.5),
  ].join('');
}

const stars = (random: Random) =>
  range(60, () => fill(oval(random() * 960, random() ** 2 * 110, 0.7 + random() * 1.1), '#ffffff', 0.8)).join('');

/** Curtains of light, each thread brighter at its foot. */
function aurora() {
  const threads = range(150, (i) => {
    const x = i * 6.4;
    const foot = 74 + 22 * Math.sin(i / 13) + 9 * Math.sin(i / 4.1);
    const high = 46 + 20 * Math.sin(i / 9 + 2);
    const tint = i % 50 < 25 ? '#7cf4c4' : '#84e0f8';
    return (
      stroke(`M${round(x)} ${round(foot)}v${round(-high * 0.5)}`, tint, 7, 0.26) +
      stroke(`M${round(x + 5)} ${round(foot - 4)}v${round(-high)}`, '#b49cf8', 7, 0.12)
    );
  });
  return threads.join('');
}

function fortress(x: number, y: number) {
  const towers = tuples`-56,58,26,14 -34,34,36,15 -10,20,62,19 18,34,42,16 42,52,32,14`;
  const drawn = towers.map(
    ([dx, down, high, wide]) =>
      fill(`M${x + dx - wide / 2} ${y + down + 30}v${-high - 30}h${wide}v${high + 30}z`, '#6c78b4') +
      fill(`M${x + dx - wide / 2} ${y + down + 30}v${-high - 30}h${wide * 0.45}v${high + 30}z`, '#a4acdc') +
      fill(
        polygon([
          [x + dx - wide * 0.7, y + down - high],
          [x + dx, y + down - high - wide * 1.5],
          [x + dx + wide * 0.7, y + down - high],
        ]),
        '#4c5a9c',
      ) +
      fill(
        polygon([
          [x + dx - wide * 0.5, y + down - high - wide * 0.4],
          [x + dx, y + down - high - wide * 1.5],
          [x + dx + wide * 0.3, y + down - high - wide * 0.6],
        ]),
        '#ffffff',
      ) +
      fill(`M${x + dx - 2} ${y + down - high + 12}h4v8h-4z`, '#ffe08a') +
      light(x + dx, y + down - high + 16, 12, '#ffd87a', 0.9),
  );
  return drawn.join('');
}

function lake(x: number, y: number) {
  const cracks = stroke(
    `M${x - 120} ${y + 4}l60-12 34 14 50-10 44 16M${x - 30} ${y + 6}l-12 20M${x + 30} ${y - 4}l10-14`,
    '#ffffff',
    2.2,
    0.9,
  );
  return (
    fill(oval(x, y, 190, 34), '#7ca4dc') +
    fill(oval(x + 4, y + 3, 180, 29), '#a4d0f4') +
    fill(oval(x - 40, y - 4, 90, 11), '#e0f4ff', 0.8) +
    cracks
  );
}
