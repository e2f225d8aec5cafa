/** Where the copies of each weekday are fought, on 300 by 210 points. */
import {
  darker,
  fill,
  gradient,
  light,
  lighter,
  mix,
  newId,
  oval,
  points,
  polygon,
  range,
  round,
  seeded,
  stroke,
  transform,
  tuples,
} from '../draw';
import { place } from './landscape';

function land(sky: string[], ground: string[], horizon = 120) {
  const [above, below] = [newId(), newId()];
  const edge = `M0 ${horizon}Q150 ${horizon - 14} 300 ${horizon}`;
  return [
    gradient(above, sky) + gradient(below, ground),
    fill('M0 0h300v240H0z', `url(#${above})`),
    fill(`${edge}V240H0z`, `url(#${below})`) + stroke(edge, lighter(ground[0], 0.5), 2.5),
  ].join('');
}

/** Rough walls, darker towards the mouth in the middle, where the light comes from. */
function cave(stone: string, glow: string, seed: number) {
  const random = seeded(seed);
  const ring = (reach: number, color: string) => {
    const edge = range(13, (i) => {
      const angle = Math.PI + (i * Math.PI) / 12;
      const far = reach * (0.86 + random() * 0.26);
      return [150 + far * Math.cos(angle), 176 + far * 0.95 * Math.sin(angle)];
    });
    return (
      fill(polygon([...edge, [150 + reach, 215], [150 - reach, 215]]), color) +
      stroke(polygon(edge, false), lighter(color, 0.25), 2.5, 0.7)
    );
  };
  return [
    fill('M0 0h300v240H0z', stone),
    ...range(16, () =>
      fill(
        polygon(points`0,0 ${20 + random() * 30},${random() * 14} ${10 + random() * 20},${16 + random() * 20}`),
        lighter(stone, 0.14),
        0.7,
      ),
    ).map((rock) => transform(rock, `translate(${round(random() * 300)} ${round(random() * 120)})`)),
    ring(150, darker(stone, 0.25)),
    ring(116, darker(stone, 0.45)),
    ring(84, darker(stone, 0.62)),
    light(150, 130, 110, glow, 0.75),
    fill('M0 172Q150 152 300 172V240H0z', mix(stone, '#3a2a34', 0.4)) +
      stroke('M0 172Q150 152 300 172', lighter(stone, 0.2), 2.5),
  ].join('');
}

const rails = () =>
  range(7, (i) =>
    fill(`M${120 - i * 9} ${166 + i * 7}h${60 + i * 18}v${2 + i * 0.5}h${-60 - i * 18}z`, '#7a4a34'),
  ).join('') +
  stroke('M136 162L66 240M164 162L234 240', '#3a2230', 6) +
  stroke('M136 162L66 240M164 162L234 240', '#b4b0c0', 3);

/** A mine cart from the front with its heap. */
function cart(x: number, y: number, size: number, ore: string) {
  const heap = tuples`-26,-44,13 -8,-50,15 12,-52,14 28,-44,12 2,-42,14`.map(([dx, dy, reach]) => {
    const lump = polygon([
      [dx - reach, dy + 6],
      [dx - reach * 0.5, dy - reach * 0.8],
      [dx + reach * 0.5, dy - reach],
      [dx + reach, dy + 4],
      [dx, dy + reach],
    ]);
    return (
      fill(lump, ore) +
      fill(
        polygon([
          [dx - reach, dy + 6],
          [dx - reach * 0.5, dy - reach * 0.8],
          [dx, dy],
        ]),
        lighter(ore, 0.6),
      ) +
      stroke(lump, '#3a2230', 2.5)
    );
  });
  const box = 'M-44-42h88l-9 38h-70z';
  const wheels = [-26, 26].map(
    (dx) => fill(oval(dx, 0, 10), '#3a2230') + fill(oval(dx, 0, 6.5), '#a8a4b8') + fill(oval(dx, 0, 2.5), '#3a2230'),
  );
  return transform(
    [
      light(0, -50, 70, lighter(ore, 0.3), 0.7),
      ...heap,
      fill(box, '#a8693f') + fill('M0-42h44l-9 38h-35z', '#7d4a34') + stroke(`${box}M-40-26h80`, '#3a2230', 3),
      fill('M-48-46h96v8h-96z', '#8f8a9c') + stroke('M-48-46h96v8h-96z', '#3a2230', 2.5),
      ...wheels,
    ].join(''),
    `translate(${x} ${y}) scale(${size})`,
  );
}

const veins = (places: number[][], ore: string) =>
  places
    .map(([x, y, size]) =>
      transform(
        light(0, 0, 24, ore, 0.8) +
          fill(polygon(points`-10,4 -4,-8 6,-10 12,0 4,9`), ore) +
          fill(polygon(points`-10,4 -4,-8 2,0`), lighter(ore, 0.7)) +
          stroke(polygon(points`-10,4 -4,-8 6,-10 12,0 4,9`), '#3a2230', 2),
        `translate(${x} ${y}) scale(${size})`,
      ),
    )
    .join('');

const timber = () => {
  const frame = 'M84 176v-104h14v104zM202 176v-104h14v104zM72 58h156v16H72z';
  return (
    fill(frame, '#a8693f') +
    stroke(frame, '#3a2230', 3) +
    stroke('M98 92l18-18M202 92l-18-18', '#3a2230', 9) +
    stroke('M98 92l18-18M202 92l-18-18', '#b87c4c', 5) +
    place('lamp', 70, 186, 0.36) +
    place('lamp', 236, 186, 0.36)
  );
};

const crystal = (x: number, y: number, size: number, color: string) => {
  const shards = tuples`-15,40,-12 16,44,12 0,68,0`.map(([dx, high, lean]) => {
    const shape = polygon([
      [dx - 9, 0],
      [dx - 11 + lean, -high * 0.7],
      [dx + lean, -high],
      [dx + 11 + lean, -high * 0.7],
      [dx + 9, 0],
    ]);
    return (
      fill(shape, color) +
      fill(
        polygon([
          [dx - 9, 0],
          [dx - 11 + lean, -high * 0.7],
          [dx + lean, -high],
          [dx, 0],
        ]),
        lighter(color, 0.6),
      ) +
      stroke(shape, '#3a2230', 2.8)
    );
  });
  return transform(light(0, -26, 64, color, 0.7) + shards.join(''), `translate(${x} ${y}) scale(${size})`);
};

const soul = (x: number, y: number, size: number) =>
  transform(
    light(0, -16, 40, '#8affe4', 0.8) +
      fill('M0-40q16 16 13 30q-2 12-13 12t-13-12q-3-14 13-30z', '#c4fff0', 0.95) +
      fill(oval(-4.5, -10, 2.2, 3.4) + oval(4.5, -10, 2.2, 3.4), '#2a6a74'),
    `translate(${x} ${y}) scale(${size})`,
  );

const goldMine = () =>
  [
    cave('#8a6458', '#ffc84a', 3),
    timber(),
    veins(tuples`30,60,1.1 52,108,0.8 270,54,1 250,104,0.9 150,26,1 24,138,0.7 284,142,0.8`, '#ffc62e'),
    rails(),
    cart(150, 196, 1.05, '#ffc62e'),
  ].join('');

const trainingYard = () =>
  [
    land(['#6cb8ec', '#cfeaf4', '#fff0cc'], ['#ecd9a8', '#c8a46c'], 112),
    light(220, 40, 90, '#fffbe0', 0.9),
    ...range(7, (i) => place('palisade', i * 52 - 6, 122, 0.26)),
    place('redTent', 52, 138, 0.42),
    place('banner', 108, 134, 0.4),
    place('banner', 268, 134, 0.4),
    place('weaponRack', 226, 148, 0.56),
    place('dummy', 100, 182, 0.62),
    place('dummy', 158, 194, 0.78),
    place('dummy', 222, 186, 0.62),
  ].join('');

const ironMine = () =>
  [
    land(['#7c5a94', '#e08a74', '#ffd49a'], ['#a88a84', '#6c5464'], 122),
    light(238, 96, 110, '#ffe4a8', 0.9),
    fill(polygon(points`0,150 0,44 34,30 62,46 92,22 132,40 160,88 186,130 170,160`), '#8c7c94') +
      fill(polygon(points`92,22 132,40 160,88 186,130 170,160 112,160 104,70`), '#5f5070') +
      stroke(polygon(points`0,44 34,30 62,46 92,22 132,40 160,88 186,130`, false), '#c4b4c4', 3),
    fill('M40 160v-44q26-34 54 0v44z', '#2a1c2c') +
      light(67, 150, 34, '#ffb04a', 0.6) +
      stroke('M40 160v-44q26-34 54 0v44', '#3a2230', 11) +
      stroke('M40 160v-44q26-34 54 0v44', '#a8693f', 6),
    place('forge', 236, 156, 0.5),
    cart(132, 194, 0.9, '#9cb4d0'),
    place('crates', 40, 194, 0.5),
    veins(tuples`24,80,0.8 118,62,0.7 130,110,0.8`, '#a4c4e4'),
  ].join('');

const sawmill = () => {
  const log = (x: number, y: number) =>
    fill(oval(x, y, 14), '#a8693f') +
    fill(oval(x, y, 10.5), '#ecc48c') +
    stroke(oval(x, y, 6.5) + oval(x, y, 2.5), '#c08a54', 2) +
    stroke(oval(x, y, 14), '#3a2230', 2.8);
  const blade = polygon(
    range(32, (i) => [212 + (i % 2 ? 34 : 28) * Math.cos(i * 0.196), 140 + (i % 2 ? 34 : 28) * Math.sin(i * 0.196)]),
  );
  return [
    land(['#7cc4d4', '#d4f0d8', '#f8ffd8'], ['#a8d478', '#6ca04c'], 112),
    ...tuples`18,124,0.44 56,118,0.36 250,118,0.36 286,126,0.46 120,116,0.3 176,116,0.3`.map(([x, y, size]) =>
      place('pine', x, y, size),
    ),
    place('rock', 36, 182, 0.8),
    place('rock', 70, 196, 0.6),
    fill(blade, '#d4dcec') + stroke(blade, '#3a2230', 2.8) + fill(oval(212, 140, 6), '#3a2230'),
    fill('M150 142h128v16H150z', '#c98f5a') +
      stroke('M150 142h128v16H150z', '#3a2230', 3) +
      fill('M160 158h10v34h-10zM258 158h10v34h-10z', '#94603f') +
      stroke('M160 158h10v34h-10zM258 158h10v34h-10z', '#3a2230', 2.5),
    ...points`100,188 128,188 156,188 114,163 142,163 128,138`.map(([x, y]) => log(x, y)),
  ].join('');
};

const altar = () =>
  [
    land(['#181438', '#3c3474', '#7c64a8'], ['#5c5484', '#2c2850'], 118),
    fill(oval(226, 42, 20), '#f4f0e0') + light(226, 42, 74, '#c4d0ff', 0.6),
    ...tuples`50,128,0.42 96,120,0.36 204,120,0.36 250,128,0.42`.map(([x, y, size]) => place('monolith', x, y, size)),
    light(150, 150, 120, '#5affd8', 0.55),
    place('arena', 150, 172, 0.2),
    place('brazier', 78, 188, 0.6),
    place('brazier', 222, 188, 0.6),
    fill('M120 178l8-26h44l8 26z', '#8c84b4') +
      stroke('M120 178l8-26h44l8 26z', '#241a34', 3) +
      fill('M114 146h72v9h-72z', '#b4acd4') +
      stroke('M114 146h72v9h-72z', '#241a34', 3),
    soul(150, 138, 1.5),
    soul(104, 96, 0.8),
    soul(196, 88, 0.7),
    soul(62, 70, 0.55),
    soul(242, 104, 0.6),
  ].join('');

const gemCave = () =>
  [
    cave('#5c4c84', '#e08aff', 8),
    crystal(54, 184, 1.2, '#ff6a9c'),
    crystal(246, 186, 1.25, '#5ac8ff'),
    crystal(104, 172, 0.7, '#ffc94a'),
    crystal(198, 172, 0.72, '#7ae08a'),
    crystal(150, 190, 1.3, '#b47cff'),
    transform(crystal(70, 0, 0.6, '#7ae0ff') + crystal(216, 0, 0.7, '#ff8ac4'), 'scale(1 -1)'),
  ].join('');

const silverWell = () =>
  [
    land(['#1c2c5c', '#4c6ca4', '#b4c8e0'], ['#a4b8d4', '#54709c'], 116),
    fill(oval(76, 44, 24), '#fbfdf4') + light(76, 44, 100, '#dcecff', 0.8),
    ...tuples`22,128,0.44 262,124,0.46 292,134,0.5 214,116,0.3 122,116,0.3`.map(([x, y, size]) =>
      place('snowPine', x, y, size),
    ),
    light(150, 140, 120, '#e4f4ff', 0.9),
    place('well', 150, 190, 0.96),
    ...range(18, (i) => light(150 + 66 * Math.sin(i * 2.3), 130 - ((i * 29) % 100), 7, '#ffffff', 1)),
    place('whiteFlowers', 74, 184, 0.7),
    place('whiteFlowers', 226, 190, 0.7),
  ].join('');

/** From Monday on. The lowest part lies under a caption. */
export const dayPictures = [goldMine, trainingYard, ironMine, sawmill, altar, gemCave, silverWell].map(
  (paint) => () => transform(paint(), 'translate(0 -26)'),
);
