/*
 * Paints the bay at sunrise as one SVG string, from the sky and the sun's rays through the sea to
 * the village, the cliff and the lit tower, with petals over everything. The sun's point is shared
 * by its glow, the rays and the glitter on the water, so moving it moves all three sideways. The
 * lamp's beams are drawn just before the tower, whose glass then covers the point where they
 * start.
 */
import { scenery } from '../../../maps/scenery';
import {
  curve,
  fill,
  gradient,
  light,
  newId,
  oval,
  type Point,
  points,
  polygon,
  range,
  round,
  seeded,
  stroke,
  transform,
  tuples,
} from '../../draw';
import { cliff, put, sky, tower } from './parts';

/** The whole bay in the first sun, and the lamp is lit. */
export function paintDawn() {
  const random = seeded(40);
  const sun: Point = [620, 300];
  // Twenty-two rays stand a twenty-second of a turn apart, each 0.1 radians wide. Their length of
  // 1600 carries them past the farthest corner, which is about 977 from the sun.
  const beams = range(22, (i) => {
    const end = (way: number): Point => [
      sun[0] + 1600 * Math.cos((i * Math.PI) / 11 + way),
      sun[1] + 1600 * Math.sin((i * Math.PI) / 11 + way),
    ];
    return polygon([sun, end(-0.05), end(0.05)]);
  });
  const id = newId();
  // Name, place and size, roughly from far to near, since a later house is painted over an earlier
  // one. The names are plain strings used as keys of scenery, so the compiler won't catch a wrong
  // one.
  const houses: [string, number, number, number][] = [
    ['peach', 40, 300, 0.4],
    ['pagoda', 250, 290, 0.36],
    ['inn', 120, 306, 0.34],
    ['home', 300, 300, 0.34],
    ['tower', 20, 330, 0.4],
    ['peach', 262, 318, 0.4],
    ['shop', 180, 344, 0.42],
    ['home', 70, 352, 0.42],
    ['oak', 330, 340, 0.4],
    ['cottage', 300, 368, 0.4],
    ['peach', 400, 372, 0.44],
    ['inn', 190, 396, 0.46],
    ['peach', 90, 402, 0.5],
  ];
  return [
    sky(['#5c8cd8', '#b4c8ec', '#ffd8c0', '#ffeab0'], 360),
    light(...sun, 560, '#fff4c0', 1) + fill(beams.join(''), '#fffbe0', 0.16) + fill(oval(...sun, 46), '#fffdf0'),
    ...range(9, (i) =>
      transform(
        light(0, 0, 100, i % 2 ? '#ffffff' : '#ffd0c8', 0.8),
        `translate(${round(random() * 1536)} ${round(40 + random() * 130)}) scale(${round(1.4 + random())} .22)`,
      ),
    ),
    fill(
      curve(points`-60,400 0,300 200,262 420,300 560,318 760,300 940,312 1100,296 1600,310 1600,400`, true, 0.16),
      '#c4b4d4',
    ),
    gradient(id, ['#ffe4a8', '#8cd0e0', '#3c94c4', '#2c70a8']) + fill('M0 316h1536v330H0z', `url(#${id})`),
    ...range(90, () => {
      // The power crowds the waves towards the horizon, where they are also shorter and thinner: a
      // draw of 0.5 gives about 0.41, so y is 448, the length 44 and the stroke 2.7.
      const near = random() ** 1.3;
      return stroke(
        `M${round(random() * 1536)} ${round(322 + near * 310)}h${round(16 + near * 70)}`,
        '#ffffff',
        1.5 + near * 3,
        0.45,
      );
    }),
    ...range(30, (i) => {
      // The sun's path widens towards the viewer. In the last row wide is 136, so a streak about
      // 190 long starts somewhere from 204 left of the sun up to the sun's own x.
      const wide = 20 + i * 4;
      return stroke(`M${round(sun[0] - wide * random() * 1.5)} ${320 + i * 8}h${round(wide * 1.4)}`, '#fffbe0', 3, 0.8);
    }),
    fill(curve(points`-60,470 -40,320 120,282 300,290 430,350 520,410 400,446 160,470`, true, 0.16), '#9ccc74'),
    ...houses.map(([name, x, y, size]) => put(scenery[name].svg, x, y, size)),
    put(scenery.ship.svg, 690, 384, 0.36),
    put(scenery.ship.svg, 520, 348, 0.2),
    put(scenery.boat.svg, 560, 440, 0.5),
    put(scenery.dinghy.svg, 1250, 440, 0.7),
    cliff(
      points`796,436 826,372 876,330 950,308 1030,306 1100,332 1150,376 1184,436`,
      446,
      { lit: '#ecc8a8', shade: '#a8809c', top: '#8ccc6c' },
      random,
    ),
    stroke('M784 450q100 14 200 6t214-8', '#ffffff', 4, 0.7),
    polygonBeam(976, 82),
    put(tower(true, ['#fffaf0', '#e0c4cc', '#e8705c']), 976, 314, 0.74),
    ...tuples`884,346,0.46 1066,330,0.5`.map(([x, y, size]) => put(scenery.peach.svg, x, y, size)),
    ...range(7, (i) => stroke(`M${540 + i * 58} ${130 + (i % 3) * 24}q10-10 18 0q8-10 18 0`, '#4c4c74', 4)),
    ...range(44, () =>
      fill(
        oval(random() * 1536, random() * 640, 3 + random() * 5, 2 + random() * 2, random() * 180),
        random() < 0.5 ? '#ffc4d4' : '#ffffff',
        0.85,
      ),
    ),
  ].join('');
}

/** Over the whole bay. */
const polygonBeam = (x: number, y: number) =>
  fill(
    polygon([
      [x, y + 16],
      [0, -60],
      [0, 120],
    ]),
    '#fff8c8',
    0.4,
  ) +
  fill(
    polygon([
      [x, y + 16],
      [1536, -40],
      [1536, 60],
    ]),
    '#fff8c8',
    0.4,
  );
