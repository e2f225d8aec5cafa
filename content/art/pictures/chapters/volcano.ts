import type { Level } from '../../campaign';
import { fill, light, oval, type Point, points, polygon, range, round, seeded, stroke } from '../../draw';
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
  sky,
  stand,
  stream,
} from './panorama';

const path = { edge: '#2c1824', face: '#a07870', from: [-30, 490] as Point };
const fire: Point[] = points`560,150 640,230 600,300 430,330 400,430 460,540`;
const sidestream: Point[] = points`600,300 860,330 900,420 1000,460`;

/** Fire runs from the mountain's mouth down to the viewer's feet. */
export function volcano(levels: Level[]) {
  const random = seeded(88);
  return [
    sky(['#1c1028', '#5c2038', '#c4482c', '#ffa048']),
    light(505, 60, 330, '#ff9a3c', 0.9),
    ...range(13, (i) =>
      cloud(
        500 + Math.sin(i * 2.1) * (30 + i * 34),
        44 - i * 2 + (i % 3) * 12,
        0.7 + i * 0.07,
        i % 2 ? '#6c3444' : '#4c2438',
      ),
    ),
    peaks(150, 60, ['#6c3044', '#3c1c34'], random, 9),
    cone(505, 190),
    down(172, 18, ['#7c404c', '#4c2838'], random),
    down(228, 40, ['#744450', '#3c2234'], random, 6),
    down(310, 44, ['#6c4450', '#341e30'], random, 5),
    down(400, 44, ['#644450', '#2a1828'], random, 4),
    haze(505, 210, 760, 170, '#ff7a3c', 0.5),
    glow(fire),
    glow(sidestream),
    stream(sidestream, 42, '#ff7a28', '#fff0a0'),
    stream(fire, 64, '#ff7a28', '#fff0a0'),
    road(levels, path),
    bridges(levels, path, fire, 64),
    bridges(levels, path, sidestream, 42),
    inOrder([
      ...groves(
        levels,
        path,
        { names: ['darkRock', 'darkRock', 'rock'], count: 70, water: [...fire, ...sidestream.slice(1).reverse()] },
        random,
      ),
      ...points`60,330 225,330 235,470 620,460 930,300 660,190 370,190 850,480`.map(([x, y]) =>
        stand('brazier', x, y, 1.3),
      ),
      ...points`870,262 700,250`.map(([x, y]) => stand('bones', x, y, 1.5)),
      stand('skull', 335, 250, 1.2),
      stand('palisade', 40, 420, 1),
      stand('palisade', 205, 440, 1),
    ]),
    sparks(random),
    corners('#12060f', 0.65),
  ].join('');
}

export function cone(x: number, foot: number) {
  const side = (way: number): Point[] => [
    [x + way * 44, foot - 132],
    [x + way * 80, foot - 92],
    [x + way * 150, foot - 40],
    [x + way * 260, foot],
  ];
  const veins = points`-30,120 -4,150 26,130 12,90`.map(
    ([dx, long], i) =>
      stroke(
        `M${x + dx} ${foot - 130}q${dx * 0.4} ${long * 0.3} ${dx * 0.9 + (i % 2 ? 8 : -8)} ${long * 0.6}t${dx * 0.6} ${long * 0.4}`,
        '#ff6a28',
        8,
        0.9,
      ) +
      stroke(
        `M${x + dx} ${foot - 130}q${dx * 0.4} ${long * 0.3} ${dx * 0.9 + (i % 2 ? 8 : -8)} ${long * 0.6}t${dx * 0.6} ${long * 0.4}`,
        '#ffe27a',
        3,
      ),
  );
  return [
    fill(polygon([...side(-1).reverse(), ...side(1)]), '#3c1c30'),
    fill(polygon([...side(-1).reverse(), [x, foot - 128], [x - 10, foot - 70], [x + 20, foot]]), '#74384a'),
    ...veins,
    fill(oval(x, foot - 132, 46, 11), '#ffe27a') + light(x, foot - 140, 110, '#ffc84a', 1),
    ...range(16, (i) =>
      stroke(
        `M${round(x + Math.sin(i * 3) * 26)} ${foot - 140}q${round(Math.sin(i * 3) * 30)}-50 ${round(Math.sin(i * 3) * 70)} ${round(-30 - (i % 4) * 9)}`,
        i % 2 ? '#ffb43c' : '#ffe890',
        3,
        0.9,
      ),
    ),
  ].join('');
}

const glow = (points: Point[]) => points.map(([x, y]) => haze(x, y, 260, 120, '#ff6a28', 0.55)).join('');

const sparks = (random: Random) =>
  range(80, () => {
    const [x, y, size] = [random() * 960, random() * 490, 1 + random() * 2.4];
    return light(x, y, size * 5, '#ff8a3c', 0.6) + fill(oval(x, y, size), '#ffe08a');
  }).join('');
