/** Paintings behind the first screens, as large as the widest stage. */
import {
  curve,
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
  transform,
  tuples,
} from '../draw';
import { fighterClips } from '../human/clips';
import { drawHuman } from '../human/human';
import { armoury, heroLook, type JobName, type Sex } from '../human/people';
import { poseAt } from '../human/pose';
import { battlefields, otherHours } from './battlefields';
import { battleView, cloud, paintLandscape, paintSky, place, view } from './landscape';
import type { Still } from './still';

/**
 * The middle, x 768, is written out as a number in the sun, rays, cliff and steps, so another
 * width would not move them.
 */
const { width, height } = view;

/** Morning over the bay: the heroes are about to set out, and leave the middle to the login. */
function paintDeparture() {
  const random = seeded(4);
  // Painted from back to front. The sky, town, cliff and petals draw from one random sequence in
  // this order, so an extra draw in one of them changes all that follow; the far shore and the sea
  // have seeds of their own.
  return [
    paintSky(['#4f94dc', '#9fd4f2', '#ffe6c0', '#ffd8a8', '#ffd8a8'], '#fff6d0', [768, 250], random),
    rays([768, 250], '#fff6d0'),
    farShore(),
    sea(330),
    townHill(random),
    island(),
    cliff(random),
    hero('sheshou', 2, [446, 574], 1.75),
    hero('zhanshi', 1, [322, 600], 2.05),
    hero('fashi', 1, [1066, 574], -1.75),
    hero('fashi', 2, [1240, 602], -2.05, 1),
    petals(random, 46),
  ].join('');
}

/** The terrace on which a new hero shows himself. */
function paintTerrace() {
  const random = seeded(11);
  const floor = 440;
  const lanterns = [90, 400, 1136, 1446].map((x) => place('lamp', x, floor + 26, 1.5));
  // The peach trees come before the floor, which hides the lowest 6 points of them, while the
  // lamps come after it and stand on the paving.
  return [
    paintSky(['#34408c', '#8a6ac0', '#f0a0b8', '#ffd8b0', '#ffd8b0'], '#fff0d0', [768, 230], random, '#ffd8dc'),
    rays([768, 230], '#ffe8c8'),
    light(768, 230, 330, '#fff0d0', 0.7),
    farShore(),
    ...range(9, (i) => cloud(i * 200 - 20, 380 + random() * 24, 2 + random(), '#ffe4e8')),
    ...points`40,0.95 250,0.8 1300,0.8 1500,0.95`.map(([x, size]) => place('peach', x, floor + 6, size)),
    terraceFloor(floor),
    ...lanterns,
    petals(random, 60),
  ].join('');
}

function rays([x, y]: Point, color: string) {
  // Twelve wedges, 30 degrees apart, the first at 9 degrees. Half their opening goes round through
  // 0.05, 0.07 and 0.09 radians, so that neighbours differ in breadth without touching.
  const beams = range(12, (i) => {
    const angle = (Math.PI * (i + 0.3)) / 6;
    const spread = 0.05 + (i % 3) * 0.02;
    const end = (way: number): Point => [
      x + 1300 * Math.cos(angle + way * spread),
      y + 1300 * Math.sin(angle + way * spread),
    ];
    return polygon([[x, y], end(-1), end(1)]);
  });
  return fill(beams.join(''), color, 0.16);
}

function farShore() {
  // Peaks stand 96 apart from x -40 to 1592, each between base - rise and base: the first ridge
  // lies between y 220 and 330. The two added ends close the shape at y 420 outside the picture,
  // and the right one has to stay beyond 1592 or the outline folds back.
  const ridge = (base: number, rise: number, seed: number): Point[] => {
    const random = seeded(seed);
    return [[-60, 420], ...range(18, (i): Point => [i * 96 - 40, base - rise * random()]), [width + 60, 420]];
  };
  return fill(curve(ridge(330, 110, 2)), '#c4c8e4') + fill(curve(ridge(334, 60, 8)), '#a4b8d4');
}

function sea(top: number) {
  const id = newId();
  const random = seeded(19);
  const waves = range(70, () => {
    // The power pushes values towards 0, so more waves lie far off. The same number sets height,
    // length and thickness, which keeps the perspective: a draw of 0.5 gives about 0.38, so with
    // top at 330 the wave lies near y 418, 47 long and 2.6 thick.
    const near = random() ** 1.4;
    const x = random() * width;
    const length = 20 + near * 70;
    return stroke(`M${round(x)} ${round(top + 8 + near * 210)}h${round(length)}`, '#ffffff', 1.5 + near * 3, 0.5);
  });
  // The sun's reflection, broader towards the viewer. A line starts 0.4 to 1.4 spreads left of x
  // 768 and is 1.5 spreads long, so it always crosses the line below the sun.
  const glitter = range(26, (i) => {
    const spread = 16 + i * 5;
    return stroke(
      `M${round(768 - spread * (0.4 + random()))} ${round(top + 5 + i * 9)}h${round(spread * 1.5)}`,
      '#fff6d0',
      3,
      0.75,
    );
  });
  const water = fill(`M0 ${top}h${width}v${height - top}H0z`, `url(#${id})`);
  return gradient(id, ['#ffe0b4', '#8fd0e4', '#3f96c8', '#2f78b0']) + water + waves.join('') + glitter.join('');
}

/** Roofs between blossoming trees, down to the water. */
function townHill(random: () => number) {
  const hill = curve(points`980,440 1080,360 1200,300 1340,262 1480,252 1620,270 1640,470 1300,470`);
  const houses: [string, number, number, number][] = [
    ['inn', 1330, 282, 0.36],
    ['peach', 1240, 300, 0.34],
    ['home', 1440, 276, 0.32],
    ['inn', 1500, 300, 0.4],
    ['peach', 1395, 300, 0.36],
    ['oak', 1180, 330, 0.34],
    ['cottage', 1260, 330, 0.36],
    ['shop', 1380, 344, 0.4],
    ['peach', 1150, 366, 0.4],
    ['home', 1210, 378, 0.4],
    ['peach', 1300, 384, 0.44],
    ['oak', 1460, 372, 0.46],
  ];
  const boats = tuples`1030,452,1 930,372,0.5 560,360,0.45`.map(([x, y, size]) => boat(x, y, size));
  // The random number shifts the quay by less than one point, but it is also a step in the shared
  // sequence: without it the flowers on the cliff and the petals would fall elsewhere.
  const quay = fill(oval(1300 + random(), 452, 330, 22), '#e8d0a0');
  return [
    quay,
    fill(hill, '#8fc468') + stroke(hill, lighter('#8fc468', 0.5), 4),
    ...houses.map(([name, x, y, size]) => place(name, x, y, size)),
    ...boats,
  ].join('');
}

/**
 * The point x, y is the middle of the hull's upper edge, about which the boat is scaled; the keel
 * lies 22 * size below it.
 */
function boat(x: number, y: number, size: number) {
  const hull = fill('M-46 0h92l-16 22h-60z', '#8a4a3a') + stroke('M-46 0h92l-16 22h-60z', '#3a2230', 3);
  const sails =
    fill('M-2-6v-84q44 34 40 84zM-8-6v-66q-30 30-32 66z', '#fff4dc') +
    stroke('M-2-6v-84q44 34 40 84zM-8-6v-66q-30 30-32 66z', '#3a2230', 3);
  return transform(sails + hull, `translate(${x} ${y}) scale(${size})`);
}

function island() {
  const rock = curve(points`-20,470 20,350 120,296 230,330 330,392 400,452 200,480`);
  // The constant assertion keeps each row a tuple, so that name and numbers have their own types
  // when they are handed to place.
  const trees = [
    ['pine', 60, 352, 0.5],
    ['peach', 140, 322, 0.52],
    ['pine', 215, 346, 0.46],
    ['oak', 290, 392, 0.42],
  ] as const;
  return (
    fill(rock, '#7fb46a') +
    stroke(rock, '#c8e49a', 4) +
    trees.map(([name, x, y, size]) => place(name, x, y, size)).join('')
  );
}

/** The grass on which the heroes stand, lower in the middle. */
function cliff(random: () => number) {
  const edge: Point[] = points`-60,520 120,506 330,520 520,572 768,600 1020,574 1210,520 1420,506 1600,520`;
  const shape = curve([...edge, [1600, 720], [-60, 720]], true, 0.12);
  const id = newId();
  const tufts = range(70, () => {
    const x = random() * width;
    // Follows the dip of the edge roughly: 604 at x 768, rising to 520 from 420 points away.
    // Plants then start 14 below this rim and end above y 654 wherever they stand.
    const rim = 520 + 84 * (1 - Math.min(1, Math.abs(x - 768) / 420));
    const name = ['tuft', 'redFlowers', 'tuft', 'whiteFlowers', 'yellowFlowers'][Math.floor(random() * 5)];
    return { x, y: rim + 14 + random() * (640 - rim), name };
  });
  // Sorting by y paints the nearer plants over the farther ones.
  return [
    gradient(id, ['#c4e884', '#7fb850']),
    fill(shape, `url(#${id})`),
    stroke(shape, '#eaffb8', 6),
    ...tufts.sort((a, b) => a.y - b.y).map(({ x, y, name }) => place(name, x, y, 0.8)),
  ].join('');
}

/**
 * The feet are at x, y. A negative size mirrors the hero so that he faces the other way, while the
 * absolute value keeps him upright. The number for clothes picks both the look and the weapon from
 * the armoury, so it has to be valid for both.
 */
function hero(job: JobName, sex: Sex, [x, y]: Point, size: number, clothes = 0) {
  const pose = poseAt(fighterClips(job).stand, 0);
  const person = drawHuman(heroLook(job, sex, clothes), armoury[job][clothes], pose, { heading: 44, pitch: 6 }, 4);
  const shadow = fill(oval(0, 2, 40, 9), '#2f5a3a', 0.35);
  return transform(shadow + person.clothes + person.weapon, `translate(${x} ${y}) scale(${size} ${Math.abs(size)})`);
}

/**
 * Each petal takes six random numbers, five for its oval and one for its colour. Both paintings
 * call this last, so the count can change without moving anything else.
 */
function petals(random: () => number, count: number) {
  return range(count, () => {
    const shape = oval(random() * width, random() * height, 4 + random() * 5, 2 + random() * 2, random() * 180);
    return fill(shape, random() > 0.4 ? '#ffc4d4' : '#fff0f4', 0.9);
  }).join('');
}

/** Round stone steps in the middle of a paved floor. */
function terraceFloor(top: number) {
  const id = newId();
  // Joints fan out from the middle, 84 apart at the far edge and 230 at the near one. The rows
  // below widen likewise, with gaps of 24, 38, 54 and 64.
  const joints = range(17, (i) =>
    stroke(`M${768 + (i - 8) * 84} ${top}L${768 + (i - 8) * 230} ${height}`, '#a88aa8', 2.5, 0.5),
  );
  const rows = [24, 62, 116, 180].map((down) => stroke(`M0 ${top + down}h${width}`, '#a88aa8', 2.5, 0.5));
  // The side is the same oval 16 lower, painted first, so only its front rim shows under the face.
  // The heights given to the steps, the emblem and the light are fixed and do not follow top.
  const step = (y: number, radius: number, face: string, side: string) =>
    fill(oval(768, y + 16, radius, radius * 0.2), side) +
    fill(oval(768, y, radius, radius * 0.2), face) +
    stroke(oval(768, y, radius, radius * 0.2), '#fff6e4', 3);
  const emblem = stroke(oval(768, 501, 160, 32), '#f0b95a', 5) + stroke(oval(768, 501, 138, 26), '#f0b95a', 2.5);
  return [
    gradient(id, ['#f4dce0', '#c4a4c4']),
    fill(`M0 ${top}h${width}v${height - top}H0z`, `url(#${id})`),
    stroke(`M0 ${top}h${width}`, '#fff6e4', 5),
    ...joints,
    ...rows,
    step(534, 340, '#f0d8d8', '#a07a9a'),
    step(502, 250, '#fff0e4', '#b08aa4'),
    emblem,
    light(768, 496, 220, '#fff4d0', 0.7),
  ].join('');
}

/**
 * Nothing is painted until draw is called. Where both sets of battle landscapes have the same id,
 * the one from otherHours wins.
 */
export const paintings: Still[] = [
  { address: 'res/login/background.jpg', ...view, draw: paintDeparture },
  { address: 'res/login/stage.jpg', ...view, draw: paintTerrace },
  ...Object.entries({ ...battlefields, ...otherHours }).map(([id, look]) => ({
    address: `sprites/BG/${id}.jpg`,
    ...battleView,
    draw: () => paintLandscape(look),
  })),
];
