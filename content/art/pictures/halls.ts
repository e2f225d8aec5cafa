/** Halls of the maze under the town, each deeper than the last. In the middle a gate leads farther down. */
import { scenery } from '../../maps/scenery';
import {
  curve,
  darker,
  fill,
  gradient,
  lerp,
  light,
  lighter,
  mix,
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

/**
 * What sets one hall apart from another. The painter does the rest, and hands both functions the
 * same generator it uses itself.
 */
interface Hall {
  /**
   * Fixes all that is scattered by chance, such as the shades of the blocks and the joints of the
   * pillars.
   */
  seed: number;
  /** Of the stones, lit and in the dark. */
  stone: string;
  dark: string;
  /** Out of the gate, and of the fires. */
  depth: string;
  fire: string;
  /** What only this hall has: on the walls, and on the floor. */
  walls(random: () => number): string;
  /**
   * Painted after the ground and the gate but before the pillars, which may therefore hide parts
   * of it.
   */
  floor(random: () => number): string;
}

/**
 * The gate and all pairs are laid out from here; it is half the width of the view.
 */
const middle = 768;
/**
 * Ground, vault and shade write these numbers out in their own paths, so another size has to be
 * changed there as well.
 */
const view = { width: 1536, height: 640 };
/** Distance from the middle, foot, width and top, the farthest pair first. */
const pillars = tuples`318,432,56,40 470,486,84,-30 690,590,130,-120`;

function paintHall(hall: Hall) {
  // One generator serves the whole hall, and its numbers are used up in the order of the list
  // below. One more draw in the back wall would change the vines, slabs and pillars after it.
  const random = seeded(hall.seed);
  const { stone, dark, depth, fire } = hall;
  // From back to front: wall, ground, gate, then the pairs of pillars from far to near. Nearer
  // pairs are mixed with less of the dark, 0.5, 0.4 and 0.3, and the two farther ones carry
  // torches, the first at y 267 and the second at 301. The shade must come last to darken the
  // nearest pillars too.
  return [
    fill(`M0 0h${view.width}v${view.height}H0z`, dark),
    backWall(stone, dark, random),
    light(middle, 300, 420, depth, 0.5),
    hall.walls(random),
    ground(stone, dark, random),
    gate(stone, dark, depth),
    hall.floor(random),
    ...pillars.flatMap(([beside, foot, width, top], i) => [
      vault(beside, top, width, stone, dark, i),
      ...[-1, 1].map((side) =>
        pillar(middle + side * beside, foot, width, top, side, mix(stone, dark, 0.5 - i * 0.1), dark, random),
      ),
      ...(i < 2 ? [-1, 1].map((side) => torch(middle + side * beside, foot - 165 - i * 20, 0.8 + i * 0.3, fire)) : []),
    ]),
    light(middle, 440, 360, depth, 0.28),
    shade(dark),
  ].join('');
}

function backWall(stone: string, dark: string, random: () => number) {
  const wall = mix(stone, dark, 0.45);
  const blocks = range(11, (row) =>
    range(12, (i) => {
      // Odd rows move left by 29, half a block, so the joints don't line up.
      const [x, y] = [440 + i * 58 - (row % 2) * 29, 20 + row * 38];
      // Blocks of 54 by 34 at steps of 58 by 38 leave gaps of 4, where the darker fill behind
      // shows as mortar.
      return fill(`M${x + 2} ${y + 2}h54v34h-54z`, mix(wall, random() < 0.5 ? dark : stone, random() * 0.3));
    }).join(''),
  );
  return fill(`M400 0h736v440H400z`, darker(wall, 0.4)) + blocks.join('');
}

function ground(stone: string, dark: string, random: () => number) {
  const id = newId();
  // The rows grow from 14 to 68 points towards the viewer, which gives the floor its depth. The
  // last one ends at 650, just outside the picture.
  const rows = [432, 446, 466, 494, 532, 582, 650];
  const slabs = rows.slice(1).flatMap((foot, row) => {
    const top = rows[row];
    // A column is 62 wide at y 432 and gains 0.62 with each point down, so at 532 it measures 124.
    // All the seams thus aim at one spot, y 332 in the middle, behind the gate.
    const at = (column: number, y: number) => middle + column * (62 + (y - 432) * 0.62);
    return range(30, (i) => {
      // Columns run from -15 to 14, and odd rows are shifted by half a slab. Even in the narrowest
      // row that is 930 points to the left of the middle, more than the 768 needed.
      const column = i - 15 + (row % 2) * 0.5;
      // The corners are drawn in a little, so the dark ground shows through as seams.
      const slab = polygon([
        [at(column, top) + 1.5, top + 1],
        [at(column + 1, top) - 1.5, top + 1],
        [at(column + 1, foot) - 2, foot - 1.5],
        [at(column, foot) + 2, foot - 1.5],
      ]);
      return fill(slab, mix(stone, dark, 0.25 + random() * 0.25), 0.9);
    });
  });
  return gradient(id, [dark, darker(dark, 0.3)]) + fill('M0 432h1536v208H0z', `url(#${id})`) + slabs.join('');
}

/** Its steps go down into the light of whatever is there. */
function gate(stone: string, dark: string, depth: string) {
  const door = 'M648 436V270q0-110 120-136q120 26 120 136v166z';
  // Bows of the passage are moved down by as much as 102 points; without the clip they would spill
  // over the floor below the doorway.
  const clip = newId();
  // Each bow of the passage lies lower than the one before it.
  const passage = range(7, (i) => {
    // Each bow is 13 percent of the first one's size smaller, down to 0.22.
    const size = 1 - i * 0.13;
    const bow = `M${-120 * size} 40V${-166 * size}q0-${110 * size} ${120 * size}-${136 * size}q${120 * size} ${26 * size} ${120 * size} ${136 * size}V40z`;
    // The power keeps the front of the passage dark for longer: halfway, at i = 3, the light's
    // share is about 0.38 and not 0.5.
    const color = mix(darker(dark, 0.45), depth, (i / 6) ** 1.4);
    return transform(fill(bow, color) + stroke(bow, lighter(color, 0.18), 3), `translate(${middle} ${436 + i * 17})`);
  });
  // Farther steps lie higher and take more of the dark: y 436, 427 and 418 with shares of 0.2,
  // 0.45 and 0.7.
  const steps = range(3, (i) => fill(`M648 ${436 - i * 9}h240v-6h-240z`, mix(stone, dark, 0.2 + i * 0.25)));
  // Thirteen stones from the left foot over the crown to the right. With i = 0 the angle is half a
  // turn and the stone lies at 630, 274; with i = 6 it is at 768, 116.
  const arch = range(13, (i) => {
    const share = i / 12;
    const angle = lerp(Math.PI, 2 * Math.PI, share);
    const [x, y] = [
      middle + 138 * Math.cos(angle),
      274 + 158 * Math.sin(angle) * (1 - 0.06 * Math.abs(Math.cos(angle))),
    ];
    // The extra 90 degrees turn the stone's upper side outwards: at the crown 270 + 90 is a full
    // turn, so that stone stands upright.
    return transform(
      fill('M-19-22h38v44h-38z', i % 2 ? lighter(stone, 0.12) : stone) +
        stroke('M-19-22h38v44h-38z', darker(dark, 0.4), 3) +
        fill('M-19-22h38v6h-38z', lighter(stone, 0.4), 0.5),
      `translate(${round(x)} ${round(y)}) rotate(${round((angle * 180) / Math.PI + 90)})`,
    );
  });
  // They carry the arch's ends down, 138 from the middle like its radius. Their shades begin with
  // the lighter one, as the arch ends on the plain one.
  const posts = [-1, 1].flatMap((side) =>
    range(4, (i) => {
      const block = `M${middle + side * 138 - 24} ${296 + i * 36}h48v34h-48z`;
      return fill(block, i % 2 ? stone : lighter(stone, 0.12)) + stroke(block, darker(dark, 0.4), 3);
    }),
  );
  const key = `M${middle - 30} 92h60l-10 56h-40z`;
  // Passage, light and steps share the clip. The keystone follows the arch because it covers its
  // middle stone, and its two small lights take the colour of the depths.
  return [
    `<clipPath id="${clip}"><path d="${door}"/></clipPath>`,
    `<g clip-path="url(#${clip})">${passage.join('')}${light(middle, 400, 120, lighter(depth, 0.4), 0.85)}${steps.join('')}</g>`,
    ...arch,
    ...posts,
    fill(key, lighter(stone, 0.25)) + stroke(key, darker(dark, 0.4), 3),
    fill(oval(middle - 8, 116, 4.5, 6), depth) +
      fill(oval(middle + 8, 116, 4.5, 6), depth) +
      light(middle, 116, 34, depth, 0.9),
  ].join('');
}

/** Lit on the side of the gate. */
function pillar(
  x: number,
  foot: number,
  width: number,
  top: number,
  side: number,
  stone: string,
  dark: string,
  random: () => number,
) {
  const [left, half] = [x - width / 2, width / 2];
  const block = width * 0.62;
  // As many courses as fit between foot and top, rounded up: the farthest pillar, 56 wide and 392
  // high, gets 12. Each draws one random number, so another size also shifts the chance for what
  // is painted later.
  const joints = range(Math.ceil((foot - top) / block), (i) => {
    const y = foot - width * 0.3 - i * block;
    // Keeps the upright joint between a quarter and three quarters of the width, away from the
    // edges.
    const split = left + width * (0.25 + random() * 0.5);
    return stroke(
      `M${left} ${round(y)}h${width}M${round(split)} ${round(y)}v${round(-block)}`,
      dark,
      width * 0.035,
      0.85,
    );
  });
  const base = `M${left - width * 0.16} ${foot}v${-width * 0.3}h${width * 1.32}v${width * 0.3}z`;
  // A side of 1 stands right of the gate: the thin bright strip goes on its left edge, the broad
  // shadow on its right, and the shadow on the floor leans outwards. The base comes last and
  // covers the lowest stones.
  return [
    fill(oval(x + side * width * 0.3, foot, width, width * 0.18), '#05030a', 0.5),
    fill(`M${left} ${foot}V${top}h${width}V${foot}z`, stone),
    fill(`M${side > 0 ? x + half * 0.1 : left} ${foot}V${top}h${half * 0.9}V${foot}z`, darker(stone, 0.45), 0.75),
    fill(`M${side > 0 ? left : left + width * 0.9} ${foot}V${top}h${width * 0.1}V${foot}z`, lighter(stone, 0.45), 0.6),
    ...joints,
    fill(base, lighter(stone, 0.08)) + stroke(base, darker(dark, 0.4), width * 0.05),
  ].join('');
}

/** The rib between the two pillars of a pair. */
function vault(beside: number, top: number, width: number, stone: string, dark: string, near: number) {
  // Two mirrored curves meet above the middle. For the farthest pair they start at y 80 and rise
  // to -34, outside the picture.
  const rib = `M${middle - beside} ${top + 40}Q${middle - beside * 0.9} ${top - 60} ${middle} ${top - 74}Q${middle + beside * 0.9} ${top - 60} ${middle + beside} ${top + 40}`;
  // The number is the pair's place in the list, so the farthest pair, 0, is the one that gets a
  // rib. Its ends disappear behind the pillars, which are painted after it.
  return near
    ? ''
    : fill(`M0 0h1536v20Q${middle} -60 0 20z`, dark) +
        stroke(rib, darker(dark, 0.3), width * 0.9) +
        stroke(rib, mix(stone, dark, 0.4), width * 0.7);
}

function torch(x: number, y: number, size: number, fire: string) {
  const flame = 'M-11 0q-12-22 4-44q2 12 8 14q-2-20 8-32q2 18 8 28q8 18-6 34z';
  // Drawn around the bowl, with the glow behind. The bright core is the same flame at 0.55.
  const drawn = [
    light(0, -20, 190, fire, 0.55) + light(0, -22, 60, lighter(fire, 0.5), 0.8),
    fill('M-5 0h10l-3 46h-4z', '#5a3a34') +
      stroke('M-5 0h10l-3 46h-4z', '#1a0f1c', 3) +
      fill('M-14-2h28l-5 12h-18z', '#8a7f8a') +
      stroke('M-14-2h28l-5 12h-18z', '#1a0f1c', 3),
    fill(flame, fire) + transform(fill(flame, lighter(fire, 0.75)), 'translate(1 -2) scale(0.55)'),
  ];
  return transform(drawn.join(''), `translate(${x} ${y}) scale(${size})`);
}

/** The corners belong to the dark. */
function shade(dark: string) {
  const id = newId();
  const color = darker(dark, 0.2);
  // Both stops have the same colour and differ in opacity, so the clear middle is not tinted. It
  // stays clear for the first 35 percent and then darkens to 0.92.
  const stops = `<stop offset=".35" stop-color="${color}" stop-opacity="0"/><stop offset="1" stop-color="${color}" stop-opacity=".92"/>`;
  // Centre and radius are shares of the filled box, so the circle becomes an ellipse about 952 by
  // 397 points in radius.
  return `<radialGradient id="${id}" cx=".5" cy=".52" r=".62">${stops}</radialGradient>${fill('M0 0h1536v640H0z', `url(#${id})`)}`;
}

/**
 * A negative size mirrors the piece from left to right; the height takes the size without its
 * sign, so it stays upright.
 */
const put = (name: string, x: number, y: number, size: number) =>
  transform(scenery[name].svg, `translate(${x} ${y}) scale(${size} ${Math.abs(size)})`);

/** Somebody looks out of the dark. */
const eyes = (places: Point[], color: string) =>
  places
    .map(
      ([x, y]) =>
        light(x, y, 26, color, 0.6) +
        fill(oval(x - 7, y, 4, 5.5, 12) + oval(x + 7, y, 4, 5.5, -12), lighter(color, 0.5)),
    )
    .join('');

const vines = (random: () => number) =>
  range(26, () => {
    const [x, long] = [420 + random() * 700, 50 + random() * 150];
    // Keeps the gate free, 150 points to each side. Such a vine has used two random numbers by
    // now, while one that is drawn takes a third for its colour.
    if (Math.abs(x - middle) < 150) return '';
    // One leaf for every 17 points, left and right in turn: a vine of 50 gets 2, one of 190 gets
    // 11.
    const leaves = range(Math.floor(long / 17), (i) =>
      oval(x + (i % 2 ? 7 : -7), i * 17 + 8, 8, 4.5, i % 2 ? 25 : -25),
    );
    return (
      stroke(`M${round(x)} -4v${round(long)}`, '#2f6a4c', 4) +
      fill(leaves.join(''), random() < 0.5 ? '#4c9c60' : '#3a8458')
    );
  }).join('');

const moss = (random: () => number) =>
  range(30, () => {
    const y = 440 + random() * 190;
    const [x, wide] = [random() * 1536, 20 + random() * 60];
    // Leaves out patches near the middle only below y 500; higher up, moss may grow right to the
    // foot of the gate.
    return Math.abs(x - middle) < 170 && y > 500 ? '' : fill(oval(x, y, wide, wide * 0.2), '#5cac6c', 0.45);
  }).join('');

/**
 * Each place gives the candle's foot and its size, so the flame stands above that point: at 452
 * with size 0.8 the wax ends at about y 425.
 */
const candles = (places: number[][]) =>
  places
    .map(([x, y, size]) =>
      transform(
        light(0, -44, 70, '#ffc46a', 0.6) +
          fill('M-7 0v-34h14v34z', '#f4e8d4') +
          stroke('M-7 0v-34h14v34z', '#2c1c34', 2.5) +
          fill('M0-36q-9-10 0-24q9 14 0 24z', '#ffd87a'),
        `translate(${x} ${y}) scale(${size})`,
      ),
    )
    .join('');

/** Threads from a corner, with rounds between them. */
const web = (x: number, y: number, side: number) =>
  stroke(
    range(
      5,
      (i) => `M${x} ${y}L${round(x + side * 170 * Math.cos(i * 0.39))} ${round(y + 170 * Math.sin(i * 0.39))}`,
    ).join('') +
      [50, 90, 130]
        .map((reach) =>
          curve(
            range(5, (i): Point => [x + side * reach * Math.cos(i * 0.39), y + reach * Math.sin(i * 0.39)]),
            false,
            -0.1,
          ),
        )
        .join(''),
    '#e4dcf4',
    2,
    0.4,
  );

const cracks = (random: () => number) =>
  range(13, () => {
    const [x, y] = [180 + random() * 1180, 456 + random() * 150];
    if (Math.abs(x - middle) < 150) return '';
    // Six points about 26 apart, each up to 13 higher or lower than the start. The false leaves
    // the line open, so it doesn't run back to its beginning.
    const line = polygon(
      range(6, (i): Point => [x + i * 26 + random() * 8, y + (random() - 0.5) * 26]),
      false,
    );
    // The same line three times, from a wide faint glow to a thin bright core; in the other order
    // the core would be covered.
    return stroke(line, '#ff5a28', 11, 0.35) + stroke(line, '#ff8a3c', 5) + stroke(line, '#ffe48a', 2);
  }).join('');

const crystals = (places: number[][]) =>
  places
    .map(([x, y, size]) =>
      transform(
        light(0, -40, 110, '#ff3a5a', 0.6) +
          tuples`-24,58,-16 22,66,14 0,100,0`
            .map(([dx, high, lean]) => {
              // The lean moves the shoulders and the tip but not the foot: the first shard stands
              // at -24 and has its tip at -40, -58. The tallest one is last in the list and so
              // stands in front.
              const shape = polygon([
                [dx - 13, 0],
                [dx - 15 + lean, -high * 0.7],
                [dx + lean, -high],
                [dx + 15 + lean, -high * 0.7],
                [dx + 13, 0],
              ]);
              // The lighter face covers the left side from foot to tip, and the outline goes over
              // both.
              return (
                fill(shape, '#d8304c') +
                fill(
                  polygon([
                    [dx - 13, 0],
                    [dx - 15 + lean, -high * 0.7],
                    [dx + lean, -high],
                    [dx, 0],
                  ]),
                  '#ff8a8a',
                ) +
                stroke(shape, '#2c0c1c', 3.5)
              );
            })
            .join(''),
        `translate(${x} ${y}) scale(${size})`,
      ),
    )
    .join('');

/**
 * The second number is the length. Links come every 15 points but are 18 high, so they overlap,
 * and broad and narrow ones alternate as if seen from the front and the side. A length of 190
 * gives 12 links.
 */
const chains = (places: Point[]) =>
  places
    .map(([x, long]) =>
      range(
        Math.floor(long / 15),
        (i) =>
          stroke(oval(x, i * 15, i % 2 ? 3 : 6, 9), '#1c0f18', 6) +
          stroke(oval(x, i * 15, i % 2 ? 3 : 6, 9), '#8c7480', 3),
      ).join(''),
    )
    .join('');

/**
 * The order here is the order of the exported painters. A hall is painted when its painter is
 * called, so loading the module costs little, and each call starts again from the hall's seed.
 */
const halls: Hall[] = [
  {
    seed: 5,
    stone: '#6c9c9c',
    dark: '#12242c',
    depth: '#4cd8b8',
    fire: '#ffa03c',
    walls: (random) => vines(random) + eyes([[540, 250]], '#b4ff9a'),
    floor: (random) =>
      moss(random) + put('mushrooms', 410, 470, 0.9) + put('mushrooms', 1150, 520, -1) + put('barrels', 1010, 462, 0.9),
  },
  {
    seed: 9,
    stone: '#8c78b4',
    dark: '#1c1434',
    depth: '#b47cff',
    fire: '#8cb4ff',
    // Neither this nor the floor below takes random numbers, so here they go to the wall, the
    // slabs and the pillars. The second web has side -1 and spreads to the left from its corner.
    walls: () => web(500, 20, 1) + web(1036, 20, -1) + eyes(points`1000,240 545,300`, '#ff9ae4'),
    floor: () =>
      put('bones', 430, 500, 0.9) +
      put('bones', 1140, 476, -0.7) +
      candles(tuples`600,452,0.8 626,458,0.6 930,454,0.8 1010,486,1.1 1040,496,0.8 520,490,1.1`),
  },
  {
    seed: 14,
    stone: '#9c6068',
    dark: '#240c18',
    depth: '#ff5a34',
    fire: '#ff6a2c',
    walls: () => chains(points`505,190 560,120 985,150 1030,220`) + eyes(points`535,270 1005,290`, '#ffd04a'),
    // The crystals are painted after the cracks, so their glow and shards lie over the embers.
    floor: (random) =>
      cracks(random) + put('bones', 1150, 480, -0.7) + crystals(tuples`405,500,0.9 1012,462,0.7 540,456,0.5`),
  },
];

/** On 1536 by 640 points. */
export const mazeHalls = halls.map((hall) => () => paintHall(hall));
