/** A long table in the garden, laid for everybody who is hungry. */
import {
  darker,
  fill,
  gradient,
  light,
  lighter,
  newId,
  outlineColor,
  oval,
  range,
  seeded,
  stroke,
  transform,
} from '../draw';
import { place } from './landscape';

/**
 * The garden's lowest fills reach y 340, a little past this height, so no gap shows at the bottom
 * edge.
 */
export const feastSize = { width: 780, height: 336 };

/** The garden in the evening, behind whoever sits there. */
export function feastGarden() {
  // References like url(#id) search the whole document, so each drawing of the garden takes an id
  // of its own for its sky.
  const id = newId();
  // A fixed seed keeps the stars in place from one drawing to the next. They alone use it, three
  // numbers a star: across, down and size.
  const random = seeded(17);
  // Drawn around its own centre and then moved and scaled, so its line widths shrink with it: at
  // size 0.74 the 2.4 outline becomes about 1.8.
  const lantern = (x: number, y: number, size: number) =>
    transform(
      stroke('M0-60V-24', outlineColor, 2.4) +
        light(0, 0, 70, '#ffb45a', 0.7) +
        fill(oval(0, 0, 25, 22), '#ff6a48') +
        fill(oval(-3, 0, 14, 21), '#ff9a60') +
        stroke(oval(0, 0, 25, 22) + oval(0, 0, 11, 22), outlineColor, 2.4) +
        fill('M-12-26h24v6h-24zM-12 20h24v6h-24z', '#ffd070') +
        stroke('M-12-26h24v6h-24zM-12 20h24v6h-24zM0 26v16M-5 26v12M5 26v12', outlineColor, 2),
      `translate(${x} ${y}) scale(${size})`,
    );
  // Twelve rays with a spark beyond each. With x 214 and reach 44 the first ray runs from 229.4 to
  // 258, and its spark sits at about 265.
  const burst = (x: number, y: number, reach: number, color: string) =>
    light(x, y, reach * 1.3, color, 0.5) +
    range(12, (i) => {
      // Steps of 30 degrees. As y grows downwards, i = 3 points straight down.
      const [dx, dy] = [Math.cos((i * Math.PI) / 6), Math.sin((i * Math.PI) / 6)];
      // Starting at 35 percent of the reach leaves the middle open for the glow.
      const ray = `M${x + dx * reach * 0.35} ${y + dy * reach * 0.35}L${x + dx * reach} ${y + dy * reach}`;
      return (
        stroke(ray, lighter(color, 0.3), 3, 0.9) + fill(oval(x + dx * reach * 1.16, y + dy * reach * 1.16, 2.4), color)
      );
    }).join('');
  // Painted from back to front. The lawn, whose edge runs near y 230, comes after the inn and the
  // trees set at 242 to 250, and so covers whatever of them reaches below that edge. Bushes and
  // rose beds follow it, 60 points apart, and the lanterns hang in front of everything.
  return [
    gradient(id, ['#251d56', '#5c3f86', '#e08a78', '#ffcf94']),
    fill('M0 0h780v340H0z', `url(#${id})`),
    range(40, () => fill(oval(random() * 780, random() * 110, 0.8 + random() * 1.4), '#fff6dc', 0.85)).join(''),
    burst(214, 74, 44, '#ffd070'),
    burst(560, 58, 36, '#ff9ac0'),
    burst(642, 106, 24, '#8ae0ff'),
    fill('M0 210Q120 150 250 190T520 176T780 200V340H0z', '#6a4a80'),
    place('inn', 392, 246, 0.4),
    place('peach', 60, 250, 0.84),
    place('peach', 206, 242, 0.62),
    place('maple', 594, 242, 0.64),
    place('peach', 726, 250, 0.88),
    fill('M0 236Q200 222 400 232T780 230V340H0z', '#5c7a50'),
    range(14, (i) => place(i % 2 ? 'bush' : 'roseBed', i * 60 + 6, 262, i % 2 ? 0.42 : 0.3)).join(''),
    stroke('M-10 18Q195 66 390 22T790 18', outlineColor, 2.6),
    [70, 176, 300, 486, 610, 716].map((x, i) => lantern(x, 66 + (i % 2) * 8, 0.74)).join(''),
  ].join('');
}

/**
 * The width is a radius, not the full breadth: the roast's 84 at x 390 makes a plate from 306 to
 * 474. Heights follow from it, so a plate keeps its slant at any size.
 */
const dish = (x: number, y: number, width: number, color = '#fff8ec') =>
  fill(oval(x, y + 4, width, width * 0.27), '#7a3040', 0.35) +
  fill(oval(x, y, width, width * 0.26), color) +
  stroke(oval(x, y, width, width * 0.26), outlineColor, 2.6) +
  stroke(oval(x, y - 1, width * 0.78, width * 0.17), '#8ab8d8', 2.4);

/**
 * The plate stands at the given point, and the meat is drawn around zero and moved there, 4 points
 * higher. Legs come before the body, which hides their inner ends. The nine leaves sink from -2 at
 * the sides to 4 in the middle, following the front of the plate.
 */
const roast = (x: number, y: number) =>
  dish(x, y, 84) +
  transform(
    [-1, 1]
      .map((side) => {
        // The side mirrors the leg by its sign. The minus of -12 also parts it from the number
        // before, so a positive value there would need a space.
        const leg = `M${side * 48}-12q${side * 20} 0 ${side * 34}-12`;
        // One line stroked twice, 17 wide and then 10, leaves a dark border of 3.5 on both sides.
        return (
          stroke(leg, outlineColor, 17) +
          stroke(leg, '#fff2dc', 10) +
          fill(oval(side * 85, -28, 8), '#fff2dc') +
          stroke(oval(side * 85, -28, 8), outlineColor, 2.4)
        );
      })
      .join('') +
      fill('M-62-2q-4-54 62-56q66 2 62 56q-62 18-124 0z', '#d07a34') +
      fill('M-50-14q2-36 50-38q30 0 42 16q-50-6-92 22z', '#f4ae5c') +
      stroke('M-34-34q16-12 34-12M-24-22q10-7 22-8', '#ffe0a0', 4, 0.9) +
      stroke('M-62-2q-4-54 62-56q66 2 62 56q-62 18-124 0z', outlineColor, 3) +
      range(9, (i) => fill(oval(-64 + i * 16, 4 + Math.abs(i - 4) * -1.5, 9, 6), i % 2 ? '#7cc060' : '#5ca048')).join(
        '',
      ) +
      [-44, 0, 46].map((at) => fill(oval(at, 3, 6), '#ff6a5a') + stroke(oval(at, 3, 6), outlineColor, 1.8)).join(''),
    `translate(${x} ${y - 4})`,
  );

/**
 * The list runs from the back to the front, as later dumplings overlap earlier ones. Each pair is
 * the middle and height of one: -24, -20 gives a base from -39 to -9 and a tip at y -35, where its
 * three folds begin.
 */
const dumplings = (x: number, y: number) => {
  const tray = 'M-50-16v22q50 20 100 0v-22z';
  return transform(
    fill(tray, '#d8a060') +
      stroke(`${tray}M-50-4q50 20 100 0`, outlineColor, 2.8) +
      fill(oval(0, -16, 50, 14), '#f0c888') +
      stroke(oval(0, -16, 50, 14), outlineColor, 2.6) +
      [
        [-24, -20],
        [24, -20],
        [0, -27],
        [-8, -14],
        [14, -13],
      ]
        .map(
          ([at, high]) =>
            fill(`M${at - 15} ${high + 5}q0-19 15-20q15 1 15 20q-15 7-30 0z`, '#fffaf0') +
            stroke(
              `M${at - 15} ${high + 5}q0-19 15-20q15 1 15 20q-15 7-30 0zM${at} ${high - 15}l-5 9M${at} ${high - 15}l5 9M${at} ${high - 15}v9`,
              outlineColor,
              2,
            ),
        )
        .join(''),
    `translate(${x} ${y})`,
  );
};

/**
 * The body is one closed path with the head to the left and the tail to the right. Stripes go on
 * before the outline, and the greens last, so they lie across the fish.
 */
const fish = (x: number, y: number) =>
  dish(x, y, 66) +
  transform(
    fill('M-50-8q22-26 64-16l24-14q-2 18 2 34l-26-8q-40 16-64 4z', '#ff9a6a') +
      stroke('M-18-24q10 10 0 24M0-24q10 10 0 20', '#d8603c', 2.6) +
      stroke('M-50-8q22-26 64-16l24-14q-2 18 2 34l-26-8q-40 16-64 4z', outlineColor, 2.8) +
      fill(oval(-36, -11, 3), outlineColor) +
      stroke('M-6 4q10-8 22-2M16 4q8-6 16-2', '#5ca048', 4),
    `translate(${x} ${y})`,
  );

/**
 * Spout and handle are open lines in the same stroke as the body, so they share its width. The lid
 * is painted afterwards and covers the body's upper edge at y -26.
 */
const pot = (x: number, y: number) =>
  transform(
    fill('M-30-26q-18 30 8 38h44q26-8 8-38z', '#7ab8d8') +
      fill('M-22-22q-12 20 0 28h10q-10-14-2-28z', '#c8ecf8', 0.9) +
      stroke('M-30-26q-18 30 8 38h44q26-8 8-38zM36-20q24-4 20 14q-4 12-16 10M-38-10q-18-2-24-20', outlineColor, 3) +
      fill('M-32-32h64v8h-64z', '#f4e0b0') +
      stroke('M-32-32h64v8h-64z', outlineColor, 2.6) +
      fill(oval(0, -37, 6), '#ffc850') +
      stroke(oval(0, -37, 6), outlineColor, 2.2),
    `translate(${x} ${y})`,
  );

/**
 * Three, two and one, the lowest row first. A peach is 29 points high and the rows are only 18 to
 * 20 apart, so the upper ones must be painted later to rest on those below.
 */
const peaches = (x: number, y: number) =>
  dish(x, y, 54) +
  [
    [-22, -10],
    [22, -10],
    [0, -12],
    [-11, -30],
    [12, -30],
    [0, -48],
  ]
    .map(
      ([dx, dy]) =>
        fill(`M${x + dx} ${y + dy - 15}q18 4 13 18q-5 11-13 11t-13-11q-5-14 13-18z`, '#ffb0a8') +
        fill(oval(x + dx + 4, y + dy, 6, 7), '#ff7a88', 0.7) +
        stroke(`M${x + dx} ${y + dy - 15}q18 4 13 18q-5 11-13 11t-13-11q-5-14 13-18z`, outlineColor, 2.2),
    )
    .join('');

/**
 * The point given is near the foot: the cup reaches from 14 above it to 3 below.
 */
const cup = (x: number, y: number) =>
  fill(`M${x - 10} ${y - 14}h20l-4 17h-12z`, '#fffaf0') +
  stroke(`M${x - 10} ${y - 14}h20l-4 17h-12zM${x - 9} ${y - 8}h18`, outlineColor, 2.2);

/** The table stands before the guests. */
export function feastTable() {
  const cloth = newId();
  // Thirteen bows of 62 points, starting at -14, end at 792 and so cover the full 780.
  const hem = range(13, (i) => `M${i * 62 - 14} 116h62q-4 22-31 22t-31-22z`).join('');
  // The hem's outline is drawn as separate open bows, since stroking the filled shapes would also
  // draw their straight tops. The yellow band from 108 to 120 then hides where the hem begins at
  // 116. Food comes last, to stand on the cloth.
  return [
    gradient(cloth, ['#e8586a', '#b8324c']),
    fill('M0 78Q390 58 780 78V150H0z', '#7a2038'),
    fill('M0 60Q390 38 780 60V118Q390 104 0 118z', `url(#${cloth})`),
    stroke('M0 60Q390 38 780 60', outlineColor, 4),
    fill('M0 118h780v40H0z', darker('#b8324c', 0.25)),
    fill(hem, '#ffe0a0'),
    stroke(range(13, (i) => `M${i * 62 - 14} 116q4 22 31 22t31-22`).join(''), outlineColor, 2.4),
    fill('M0 108h780v12H0z', '#ffd070'),
    stroke('M0 108h780M0 120h780', outlineColor, 2.2),
    peaches(72, 84),
    dumplings(206, 82),
    cup(274, 88),
    roast(390, 80),
    cup(506, 88),
    fish(584, 84),
    pot(704, 84),
  ].join('');
}
/**
 * The height is where the lowest fold ends, 118 + 40. The tallest heap, the peaches, starts near y
 * 21, so it fits below the upper edge.
 */
export const tableSize = { width: 780, height: 158 };
