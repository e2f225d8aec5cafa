/** What carries goods to the harbour, from a handcart to a golden coach. */
import {
  cos,
  curve,
  darker,
  fill,
  lighter,
  newId,
  outlineColor,
  oval,
  points,
  polygon,
  range,
  round,
  sin,
  stroke,
  transform,
} from '../draw';
import { place } from '../pictures/landscape';

export const carSize = { width: 142, height: 92 };
/**
 * Must equal the number of entries in cars, since drawCar takes levels from 1 up to this and finds
 * nothing beyond them.
 */
export const carLevels = 5;

/**
 * The line on which wheels and shadow rest, 6 above the lower edge of the picture, so that the
 * shadow, 4.5 deep, still fits. The teams are placed at a literal 86 and have to move with it.
 */
const ground = 86;
/**
 * The outline goes on after the fill, which would otherwise cover its inner half.
 */
const edged = (path: string, color: string, line = 2.2) => fill(path, color) + stroke(path, outlineColor, line);

function wheel(x: number, size: number, color: string, turn: number) {
  // The centre follows from the size, so wheels of any size touch the ground: size 15 puts it at
  // 71, size 17 at 69.
  const y = ground - size;
  // Three strokes straight through the hub make six spokes, 60 degrees apart. A wheel turned by 60
  // therefore looks the same as before, and drawCar builds its loop on that.
  const spokes = range(3, (i) => {
    const angle = turn + i * 60;
    const [dx, dy] = [size * 0.8 * cos(angle), size * 0.8 * sin(angle)];
    return stroke(
      polygon(
        [
          [x - dx, y - dy],
          [x + dx, y + dy],
        ],
        false,
      ),
      darker(color, 0.3),
      2.4,
    );
  });
  // The same circle twice: the dark stroke of 6.4 shows 1.5 on either side of the coloured one of
  // 3.4.
  const rim = stroke(oval(x, y, size - 2), outlineColor, 6.4) + stroke(oval(x, y, size - 2), color, 3.4);
  // The rim follows the spokes to hide their ends, and the hub comes last to cover their crossing.
  return (
    fill(oval(x, y, size - 2), '#4a3030', 0.35) + spokes.join('') + rim + edged(oval(x, y, 3.6), lighter(color), 1.4)
  );
}

/**
 * x is the middle and y the bottom, with the sack rising 17 above it. The cart's body is painted
 * later and hides the lower edge.
 */
const sack = (x: number, y: number, color: string) =>
  edged(
    curve(
      [
        [x - 11, y],
        [x - 12, y - 10],
        [x - 4, y - 17],
        [x + 4, y - 17],
        [x + 12, y - 10],
        [x + 11, y],
      ],
      true,
      0.16,
    ),
    color,
  ) +
  stroke(
    polygon(
      [
        [x - 5, y - 15],
        [x + 5, y - 15],
      ],
      false,
    ),
    '#a8503f',
    2.6,
  );

/**
 * Here x and y are the lower left corner, not the middle as for a sack: crate(14, 46, 26) covers x
 * 14 to 40 and y 20 to 46.
 */
const crate = (x: number, y: number, size: number, color: string) => {
  const box = polygon([
    [x, y],
    [x, y - size],
    [x + size, y - size],
    [x + size, y],
  ]);
  return (
    edged(box, color) +
    stroke(
      polygon(
        [
          [x + 2, y - 2],
          [x + size - 2, y - size + 2],
        ],
        false,
      ),
      darker(color, 0.4),
      2.4,
    )
  );
};

/**
 * y is the widest line, not the bottom. gem(45, 31, 13) reaches from 18 down to about 45, so its
 * tip vanishes behind a body whose top is 44.
 */
const gem = (x: number, y: number, size: number, color: string) =>
  edged(
    polygon([
      [x - size, y],
      [x - size * 0.5, y - size],
      [x + size * 0.5, y - size],
      [x + size, y],
      [x, y + size * 1.1],
    ]),
    color,
    1.8,
  ) +
  fill(
    polygon([
      [x - size * 0.4, y - size * 0.7],
      [x + size * 0.1, y - size * 0.7],
      [x - size * 0.2, y],
    ]),
    '#ffffff',
    0.75,
  );

/** A box on wheels, wider at its rim. */
const body = (color: string, top: number, trim: string) => {
  // The lowest plank lies 24 below top, and the floor is at 74: a top of 48 puts it at 72, and a
  // much larger one would push it out of the box. The length of 66 is that of the floor, the
  // narrowest part, so the lines never stick out at the sides.
  const planks = range(3, (i) => stroke(`M12 ${top + 8 + i * 8}h66`, darker(color, 0.35), 1.4, 0.8));
  return (
    edged(
      polygon([
        [6, top],
        [84, top],
        [78, 74],
        [12, 74],
      ]),
      color,
    ) +
    planks.join('') +
    edged(
      polygon([
        [3, top - 3],
        [87, top - 3],
        [87, top + 4],
        [3, top + 4],
      ]),
      trim,
      1.8,
    )
  );
};

const shaft = (color: string) =>
  stroke(polygon(points`80,68 108,64`, false), outlineColor, 6) +
  stroke(polygon(points`80,68 108,64`, false), color, 3.2);

const bows = (color: string, stripe: string) => {
  // Ids count for the whole page, so two covers with the same one could end up clipped by the
  // wrong path.
  const id = newId();
  const cover = curve(points`7,50 6,28 16,12 45,7 74,12 84,28 83,50`, true, 0.13);
  const hoops = [24, 45, 66].map((x) => stroke(`M${x} 4v50`, stripe, 5, 0.9));
  // Hoops and gloss reach past the cover and are cut by the clip. The outline stays outside the
  // clipped group, as it would lose its outer half there.
  return `<clipPath id="${id}"><path d="${cover}"/></clipPath>${fill(cover, color)}<g clip-path="url(#${id})">${hoops.join('')}${fill(oval(30, 12, 40, 8), '#ffffff', 0.45)}</g>${stroke(cover, outlineColor, 2.4)}`;
};

/**
 * The two corners at the pole stay fixed, while neighbouring points along the edges move in
 * opposite directions, which makes the cloth ripple. With wave at 2 the upper edge goes from 8
 * over 8 to 8, with -2 from 8 over 4 to 12.
 */
const flag = (x: number, color: string, wave: number) =>
  stroke(`M${x} 44V8`, outlineColor, 4) +
  stroke(`M${x} 44V8`, '#c9a05a', 2) +
  edged(
    curve(
      [
        [x, 8],
        [x - 12, 6 + wave],
        [x - 25, 10 - wave],
        [x - 18, 15],
        [x - 25, 21 - wave],
        [x - 12, 19 + wave],
        [x, 21],
      ],
      true,
      0.1,
    ),
    color,
    1.8,
  );

/** What is drawn on the axles, and who draws it. */
const cars: ((
  bounce: number,
  turn: number,
) => { load: string; team: string; wheels: [color: string, size: number] })[] = [
  () => ({
    load: sack(26, 46, '#e8cf9a') + sack(62, 46, '#dcc08a') + sack(44, 42, '#f0dcae') + body('#b47a48', 46, '#d9a066'),
    team: place('sheep', 108, 86, 0.5),
    wheels: ['#c08a54', 15],
  }),
  () => ({
    load:
      crate(14, 46, 26, '#d9a05a') +
      crate(48, 46, 30, '#c98a48') +
      crate(28, 24, 20, '#e8b878') +
      body('#7f9a58', 46, '#c9d88a'),
    team: place('horse', 106, 86, 0.42),
    wheels: ['#a8703f', 15],
  }),
  () => ({
    load: bows('#fff6e4', '#7ab4e0') + body('#4f86b8', 48, '#a8d4f0'),
    team: place('horse', 106, 86, 0.42),
    wheels: ['#8a5a3a', 16],
  }),
  (_, turn) => ({
    load:
      flag(40, '#8a5ad0', 2 * sin(turn * 6)) +
      gem(26, 36, 10, '#c49aff') +
      gem(62, 36, 11, '#8fd4ff') +
      gem(45, 31, 13, '#ff9ae0') +
      body('#6f6a94', 44, '#c9d2e8') +
      points`18,52 32,52 46,52 60,52 74,52 24,68 45,68 66,68`
        .map(([x, y]) => fill(oval(x, y, 1.9), '#e8eef8'))
        .join(''),
    team: place('greyHorse', 106, 86, 0.42),
    wheels: ['#9aa4c4', 17],
  }),
  (_, turn) => ({
    load:
      edged(curve(points`8,46 10,22 24,10 66,10 80,22 82,46`, true, 0.08), '#c2385a') +
      edged(curve(points`18,44 19,26 28,20 40,20 40,44`, true, 0.06), '#bfe8ff', 1.8) +
      edged(curve(points`50,44 50,20 62,20 71,26 72,44`, true, 0.06), '#bfe8ff', 1.8) +
      edged(polygon(points`30,10 26,-1 37,5 45,-4 53,5 64,-1 60,10`), '#ffd75a', 1.8) +
      body('#f2b83c', 46, '#fff0a8') +
      gem(45, 60, 7, '#ff6a8a') +
      range(3, (i) =>
        fill(oval(16 + i * 29 + 6 * sin(turn * 6 + i * 90), 6 + 5 * cos(turn * 6 + i * 70), 1.8), '#fffbe0'),
      ).join(''),
    team: place('greyHorse', 106, 86, 0.42),
    wheels: ['#ffd04a', 17],
  }),
];

/** Bound for the right, with its feet or wheels at the lower edge; `phase` goes from 0 to 1 between two equal moments. */
export function drawCar(level: number, phase: number): string {
  // One sixth of a turn for each cycle, which six spokes make look like a full one. The cars
  // multiply it by 6, so flags and sparks run through 360 degrees and close the loop, too.
  const turn = phase * 60;
  // Without its sign the sine gives two hops for each cycle: 1.4 at phase 0.25, 0 at 0.5 and 1.4
  // again at 0.75.
  const bounce = 1.4 * Math.abs(sin(phase * 360));
  const { load, team, wheels } = cars[level - 1](bounce, turn);
  // Shifted by 90 degrees against the bounce, so the team is at its highest, 2.4 up, when the load
  // is at its lowest.
  const trot = transform(team, `translate(0 ${round(-2.4 * Math.abs(sin(phase * 360 + 90)))})`);
  // The shaft rises with the load, but the wheels are left out and stay on the ground.
  const lifted = transform(shaft(wheels[0]) + load, `translate(0 ${round(-bounce)})`);
  return (
    fill(oval(68, ground, 66, 4.5), '#3a2230', 0.22) +
    trot +
    lifted +
    wheel(24, wheels[1], wheels[0], turn) +
    wheel(67, wheels[1], wheels[0], turn)
  );
}
