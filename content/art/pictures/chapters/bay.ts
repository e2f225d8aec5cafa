/*
 * Paints a moonlit sea chapter as one string of SVG. Strings are joined from back to front, so
 * what is listed later covers what came before: sky, mountains, water, isles, planks, road,
 * standing things, then light and dark corners. One seeded generator is handed from step to step,
 * so an added or removed draw shifts the random places of what follows it. The levels decide only
 * where the planks and the road run; isles and scenery have fixed places.
 */
import type { Level } from '../../campaign';
import {
  curve,
  darker,
  fill,
  gradient,
  light,
  lighter,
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
import { cloud } from '../landscape';
import { corners, inOrder, type Piece, peaks, type Random, road, sizeAt, sky, stand } from './panorama';

const path = { edge: '#6a5a6c', face: '#e4cca4', from: [990, 470] as Point };
/**
 * Shared by the disc in the sky and the glitter in the water, so moving its x moves both.
 */
const moon: Point = [420, 62];

/** The full moon draws a bridge of light across the water. */
export function bay(levels: Level[]) {
  const random = seeded(77);
  return [
    sky(['#101848', '#284c94', '#74a8d0']),
    range(70, () => fill(oval(random() * 960, random() * 110, 0.7 + random() * 1.2), '#ffffff', 0.85)).join(''),
    light(...moon, 230, '#dcecff', 0.9) +
      fill(oval(...moon, 34), '#fdfaea') +
      fill(oval(moon[0] - 10, moon[1] - 6, 8), '#e4e4dc') +
      fill(oval(moon[0] + 12, moon[1] + 9, 5), '#e4e4dc'),
    ...tuples`110,50,0.7 640,40,0.6 820,72,0.8`.map(([x, y, size]) => cloud(x, y, size, '#5c84c0')),
    peaks(132, 50, ['#5078b0', '#34588c'], random, 8),
    water(random),
    ...islands.map((island) => isle(island)),
    planks(levels),
    road(levels, path),
    inOrder([
      ...tuples`60,250,1 230,262,0.8 470,200,0.8 352,202,0.9 215,395,1 365,408,0.9 600,362,1 730,380,1 915,400,1 935,440,1.1 765,430,0.9`.map(
        ([x, y, size]) => stand('pine', x, y, size),
      ),
      stand('lighthouse', 96, 232, 1.5),
      stand('cottage', 925, 372, 0.8),
      stand('home', 780, 372, 0.7),
      stand('nets', 590, 392, 1),
      stand('lanterns', 845, 462, 0.9),
      stand('rock', 200, 424, 1.2),
      stand('rock', 385, 380, 1),
      stand('ship', 585, 268, 0.7),
      stand('dinghy', 700, 468, 1.2),
      stand('boat', 130, 470, 1),
      stand('dinghy', 290, 272, 1),
      ...lanterns(random),
    ]),
    beam(),
    corners('#080c30', 0.6),
  ].join('');
}

function water(random: Random) {
  const id = newId();
  // The power 1.2 pulls values towards 0, which crowds the waves near the horizon. At near 0 a
  // wave lies at y 138, 10 long and 1 thick; towards 1 it nears y 498, 54 long and 3 thick.
  const waves = range(120, () => {
    const near = random() ** 1.2;
    const y = 138 + near * 360;
    return stroke(`M${round(random() * 960)} ${round(y)}h${round(10 + near * 44)}`, '#a4d4f0', 1 + near * 2, 0.3);
  });
  // Rows run 8 apart from y 136 to 496 while `wide` grows from 16 to 92.5. A row starts at the
  // moon's x or left of it and runs right for 0.6 to 1.6 times `wide`.
  const glitter = range(46, (i) => {
    const y = 136 + i * 8;
    const wide = 16 + i * 1.7;
    return stroke(
      `M${round(moon[0] - wide * random() * 1.4)} ${y}h${round(wide * (0.6 + random()))}`,
      '#fffbe0',
      1.6 + i * 0.05,
      0.8,
    );
  });
  // Starts at y 130, just above the mountains' foot at 132, so the water hides their base line.
  return (
    gradient(id, ['#7cb0d4', '#3c74ac', '#1c4484', '#14306c']) +
    fill('M0 130h960v370H0z', `url(#${id})`) +
    waves.join('') +
    glitter.join('')
  );
}

/** Its place, width and depth. */
type Isle = number[];
/**
 * The last two numbers reach out from the middle, so the first isle spans about x 310 to 530.
 */
const islands: Isle[] = tuples`420,232,110,26 150,280,140,36 290,402,120,30 470,442,104,28 660,398,120,30 880,436,170,56`;

/** Sand, then grass, above a dark wet foot. */
function isle([x, y, wide, deep]: Isle) {
  // Ten steps of 0.628 close one full turn. Even points are pulled in to 0.92 for an uneven coast,
  // and x serves as the starting angle, so the bumps sit differently from isle to isle.
  const shore = (share: number, down: number) =>
    curve(
      range(10, (i): Point => {
        const reach = share * (i % 2 ? 1 : 0.92);
        return [x + wide * reach * Math.cos(i * 0.628 + x), y + down + deep * reach * Math.sin(i * 0.628 + x)];
      }),
    );
  return (
    stroke(shore(1.06, 7), '#c4ecff', 3, 0.7) +
    fill(shore(1, 9), '#2c3c64') +
    fill(shore(1, 0), '#ccb494') +
    fill(shore(0.86, -2), '#4c8c7c') +
    fill(shore(0.62, -5), lighter('#4c8c7c', 0.16))
  );
}

/** From isle to isle one walks over the water. */
function planks(levels: Level[]) {
  return levels
    .slice(1)
    .map((to, i) => {
      const from = levels[i];
      // A gap of 90 gives 10 planks, 9 apart. The last stops one step short of the next level, and
      // the added 34 matches the height at which the road passes a level.
      const steps = Math.round(Math.hypot(to.x - from.x, to.y - from.y) / 9);
      return range(steps, (step) => {
        const [x, y] = [from.x + ((to.x - from.x) * step) / steps, from.y + 34 + ((to.y - from.y) * step) / steps];
        return fill(oval(x, y + 7, 3, 6), darker('#8a5a3a'));
      }).join('');
    })
    .join('');
}

const lanterns = (random: Random): Piece[] =>
  range(26, () => {
    const [x, y] = [random() * 960, 180 + random() * 310];
    const size = sizeAt(y) * 3;
    return {
      x,
      y,
      svg:
        light(x, y, 18 * size, '#ffb45a', 0.8) +
        fill(
          `M${round(x - 4 * size)} ${round(y)}h${round(8 * size)}v${round(-8 * size)}h${round(-8 * size)}z`,
          '#ffe4a0',
        ),
    };
  });

/** Of the lighthouse. */
const beam = () =>
  fill(polygon(points`96,152 980,60 980,190`), '#fff4c0', 0.16) +
  fill(polygon(points`96,152 980,100 980,150`), '#fff4c0', 0.16) +
  light(96, 152, 46, '#fff4c0', 1);
