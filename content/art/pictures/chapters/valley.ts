import type { Level } from '../../campaign';
import { fill, light, lighter, type Point, points, polygon, range, round, seeded, stroke, tuples } from '../../draw';
import { cloud } from '../landscape';
import {
  bridges,
  corners,
  down,
  groves,
  haze,
  inOrder,
  peaks,
  type Random,
  road,
  shafts,
  sky,
  stand,
  stream,
} from './panorama';

const path = { edge: '#8a4a34', face: '#f4cc8c', from: [-30, 490] as Point };
const brook: Point[] = points`560,130 600,190 540,260 400,330 420,420 560,460 700,540`;

/** The sun goes down at the end of the valley and sets the maples alight. */
export function valley(levels: Level[]) {
  const random = seeded(45);
  return [
    sky(['#4c4a94', '#c8648a', '#ffa868', '#ffe4a0']),
    light(560, 118, 320, '#fff0b0', 1) + fill('M530 118a30 30 0 0 1 60 0z', '#fffbe0'),
    ...tuples`150,44,0.8 400,26,0.5 760,50,0.7 920,24,0.5`.map(([x, y, size]) => cloud(x, y, size, '#ffc0b0')),
    peaks(130, 74, ['#e89a84', '#b0688a'], random, 9),
    down(128, 12, ['#f8c088', '#d88a64'], random),
    cliffs(-1, 250, 96, ['#c87858', '#8a4a5c'], random),
    cliffs(1, 690, 84, ['#d88a5c', '#944e5c'], random),
    down(206, 30, ['#f0b46c', '#b86c4c'], random, 6),
    down(300, 44, ['#ecac5c', '#a85c44'], random, 5),
    down(395, 44, ['#e8a850', '#8a4a44'], random, 4),
    haze(560, 170, 760, 150, '#ffe4a0', 0.6),
    stream(brook, 66, '#8c7cb8', '#ffdcb0'),
    road(levels, path),
    bridges(levels, path, brook, 66),
    inOrder([
      ...groves(
        levels,
        path,
        { names: ['maple', 'redMaple', 'maple', 'redMaple', 'pine'], count: 80, water: brook },
        random,
      ),
      stand('redTent', 395, 415, 1),
      stand('tent', 365, 300, 1),
      stand('campfire', 370, 432, 1),
      ...points`860,250 705,262 880,300`.map(([x, y]) => stand('monolith', x, y, 1.3)),
    ]),
    leaves(random),
    shafts([560, 118], '#ffe8a8', 0.1, -0.1, 3.2, 11),
    corners('#4a1c44', 0.55),
  ].join('');
}

/** A wall of rock from one edge, in steps. */
function cliffs(side: number, to: number, height: number, [face, shade]: string[], random: Random) {
  const start = side < 0 ? -20 : 980;
  const tops: Point[] = range(
    7,
    (i): Point => [start + ((to - start) * i) / 6, 190 - height * (1 - i / 7) * (0.8 + random() * 0.35)],
  );
  const edges = tops.flatMap(([x, y], i): Point[] =>
    i
      ? [
          [x, tops[i - 1][1]],
          [x, y],
        ]
      : [[x, y]],
  );
  const wall = polygon([...edges, [to, 240], [start, 240]]);
  const clefts = tops.map(([x, y], i) =>
    fill(
      polygon([
        [x, y + 4],
        [x - side * 12, y + 4],
        [x - side * (20 + i * 3), 240],
        [x + side * 6, 240],
      ]),
      shade,
      0.7,
    ),
  );
  return fill(wall, face) + clefts.join('') + stroke(polygon(edges, false), lighter(face, 0.6), 4);
}

const leaves = (random: Random) =>
  range(44, () => {
    const [x, y, size] = [round(random() * 960), round(random() * 500), 3 + random() * 4];
    return fill(
      `M${x} ${y}q${size}-${size} ${size * 2} 0q-${size} ${size} -${size * 2} 0z`,
      random() < 0.5 ? '#ff8a4a' : '#ffd05a',
      0.9,
    );
  }).join('');
