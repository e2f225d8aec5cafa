/*
 * Composes a misty forest as SVG text, back to front. Hills follow the old tree, haze lies both
 * behind and before the standing trees, and the shafts fall over all of them. The levels and the
 * brook steer the planting: `groves` keeps its trees off both, while `bridges` finds where the
 * road meets the water. All random steps share one generator, in the order of the list.
 */
import type { Level } from '../../campaign';
import { curve, fill, light, lighter, oval, type Point, points, range, seeded, stroke, tuples } from '../../draw';
import {
  bridges,
  corners,
  down,
  groves,
  haze,
  inOrder,
  type Piece,
  put,
  type Random,
  road,
  shafts,
  sizeAt,
  sky,
  stand,
  stream,
} from './panorama';

const path = { edge: '#4a5a3c', face: '#c8c890', from: [990, 500] as Point };
/**
 * Stream, bridges and groves all take these same points; a separate copy for one of them could put
 * bridges or trees in the wrong place. The last point lies below the picture.
 */
const brook: Point[] = points`120,120 250,190 400,290 560,300 740,410 760,540`;

/** Mist and shafts of light; in the middle stands the oldest of all trees. */
export function forest(levels: Level[]) {
  const random = seeded(33);
  return [
    sky(['#8ed0c0', '#d8f4cc', '#f4ffd8']),
    light(470, 70, 330, '#fbffdc', 1),
    woods(150, 60, '#9cd0b4', random),
    woods(168, 74, '#74b498', random),
    ancientTree(468, 168),
    down(158, 14, ['#a4d49c', '#6cae78'], random),
    down(215, 34, ['#94cc84', '#4c9460'], random, 6),
    down(300, 44, ['#88c470', '#3a8050'], random, 5),
    down(390, 44, ['#80bc62', '#2c6c44'], random, 4),
    haze(460, 200, 800, 150, '#f4ffd8', 0.55),
    stream(brook, 60, '#5ab4b8', '#c4f4e4'),
    road(levels, path),
    bridges(levels, path, brook, 60),
    inOrder([
      ...groves(
        levels,
        path,
        { names: ['pine', 'oak', 'youngPine', 'pine'], count: 110, top: 165, water: brook },
        random,
      ),
      ...points`250,420 610,270 390,250 760,300`.map(([x, y]) => stand('mushrooms', x, y, 1.2)),
      ...fireflies(random),
    ]),
    haze(180, 330, 700, 120, '#e4ffe4', 0.3),
    haze(800, 260, 620, 110, '#e4ffe4', 0.35),
    shafts([430, -60], '#fbffd0', 0.16, 0.7, 2.5, 8),
    corners('#0c3a34', 0.6),
  ].join('');
}

/** Crowns one behind the other. */
function woods(foot: number, height: number, color: string, random: Random) {
  // Crowns stand 30 apart from x -20 to 970, past both edges. For a foot of 150 and a height of 60
  // their tops lie between y 90 and 126.
  const tops = range(34, (i): Point => [i * 30 - 20, foot - height * (0.4 + random() * 0.6)]);
  return fill(`${curve([[-40, foot + 60], ...tops, [1000, foot + 60]], true, 0.22)}`, color);
}

function ancientTree(x: number, y: number) {
  const trunk =
    'M-34 20q22-30 18-84q-14-18-50-30q40-2 56 14q2-22-8-44q22 14 24 40q18-24 52-26q-30 16-38 48q-2 50 26 82q-20-10-26-4q-10-8-18 2q-8-8-16 0q-10-8-20 2z';
  // Offsets from the tree's foot and a radius. Both the dark clumps and the lit ones come from
  // these rows, so they stay together.
  const crown = tuples`-78,-92,40 70,-96,44 -34,-128,48 34,-134,50 0,-164,42 -104,-72,26 104,-74,28`;
  const clumps = crown.map(([dx, dy, size]) => fill(oval(dx, dy + 5, size, size * 0.72), '#2f7a5c')).join('');
  const lit = crown
    .map(
      ([dx, dy, size]) =>
        fill(oval(dx - size * 0.1, dy - size * 0.08, size * 0.84, size * 0.56), '#58ac70') +
        fill(oval(dx - size * 0.25, dy - size * 0.24, size * 0.46, size * 0.26), '#a4e08c'),
    )
    .join('');
  // Sine and cosine scatter the lights without touching the shared generator, so changing their
  // number leaves the rest of the forest as it is.
  const lights = range(16, (i) =>
    light(Math.sin(i * 2.4) * (30 + i * 5), -100 - Math.cos(i * 1.7) * 50, 8, '#fbffb0', 1),
  );
  // Dark clumps go behind the trunk and lit ones before it, so the branches seem to reach into the
  // crown.
  return put(
    light(0, -80, 170, '#f4ffc0', 0.8) +
      clumps +
      fill(trunk, '#7a5a48') +
      stroke(trunk, lighter('#7a5a48', 0.4), 2, 0.6) +
      lit +
      light(-2, -30, 34, '#d8ff9a', 1) +
      lights.join(''),
    x,
    y,
    0.86,
  );
}

const fireflies = (random: Random): Piece[] =>
  range(40, () => {
    const [x, y] = [random() * 960, 190 + random() * 300];
    // Sorted as if 30 lower than it shines, so a firefly is painted over trees standing up to 30
    // nearer. Its radius grows from about 6.5 at y 190 to 9.6 near y 490.
    return { x, y: y + 30, svg: light(x, y, 14 * sizeAt(y) + 4, '#f4ff9a', 0.95) };
  });
