/** Eight places to dig, as the scrolls tell of them. */
import {
  curve,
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
import { cloud, place } from './landscape';

export const siteSize = { width: 204, height: 124 };

interface Site {
  sky: string[];
  hills: string;
  ground: [far: string, near: string];
  /** What stands there, the farthest first. */
  things: string[];
}

const chip = (x: number, y: number, size: number, color: string) =>
  fill(`M${x} ${y}l${size} ${-size * 1.5}l${size * 1.2} ${size * 0.4}l${size * 0.4} ${size * 1.1}z`, color) +
  stroke(
    `M${x} ${y}l${size} ${-size * 1.5}l${size * 1.2} ${size * 0.4}l${size * 0.4} ${size * 1.1}z`,
    outlineColor,
    1.8,
  );

/** Steps of stone, with the print of a fist as high as a house. */
const quarry = () => {
  const face = 'M96 92V30l22-10 30 6 20-12 44 8v70z';
  return (
    fill(face, '#d8a070') +
    fill('M118 20l30 6 20-12 44 8v16l-44-6-20 10-30-4z', '#f0c898') +
    stroke('M96 54l22 4 30-6 22 8 40-4M96 76l40 2 30-6 46 6', '#a86c44', 2.2) +
    stroke(face, outlineColor, 2.6) +
    fill('M140 44q0-8 7-8q3-4 8-2q6-2 9 2q8 0 8 8v12q0 10-16 10t-16-10z', '#a86c44') +
    stroke('M150 38v10M157 37v11M165 39v9', '#7a4a2c', 1.8)
  );
};

/** Half of a study: its books never noticed that the roof had gone. */
const study = () => {
  const wall = 'M40 96V26l18-8 12 10 20-14 24 4 10 14 22-6 18 12v58z';
  const books = range(3, (row) =>
    range(8, (i) => {
      const height = 11 + ((i * 5 + row * 3) % 5);
      const color = ['#e8705a', '#ffd070', '#7ac0a0', '#a890f0', '#f0a0b0'][(i * 3 + row) % 5];
      return fill(`M${62 + i * 6} ${50 + row * 18}v-${height}h5v${height}z`, color);
    }).join(''),
  );
  return (
    fill(wall, '#8a90c8') +
    stroke(wall, outlineColor, 2.6) +
    fill('M58 32h54v58h-54z', '#4a4070') +
    books.join('') +
    stroke('M58 50h54M58 68h54M58 86h54', '#c89a60', 2.6) +
    stroke('M58 32h54v58h-54z', '#b07a48', 3.4) +
    light(138, 62, 40, '#ffe08a', 0.95) +
    fill('M130 74h16l-3-22h-10z', '#fff2b0') +
    stroke('M130 74h16l-3-22h-10zM138 52v-7', outlineColor, 2.2) +
    fill('M122 74h32v5h-32z', '#b07a48')
  );
};

const grave = () =>
  fill('M86 112q8-14 22-12q16-2 20 12z', '#7a5238') +
  light(108, 100, 22, '#fff0a0', 0.95) +
  fill('M98 104l4-12h12l5 12z', '#ffc850') +
  stroke('M98 104l4-12h12l5 12z', outlineColor, 1.8) +
  fill(oval(108, 97, 2.6), '#ff6a6a');

const rampart = () => {
  const bricks = range(5, (row) =>
    range(11, (i) => {
      if (row === 2 && i === 5) return '';
      const [x, y] = [i * 20 - (row % 2) * 10, 44 + row * 11];
      return fill(`M${x + 1} ${y + 1}h18v9h-18z`, (i * 3 + row) % 3 ? '#b8c0cc' : '#a4aebe');
    }).join(''),
  );
  return (
    fill('M0 42h204v58H0z', '#7c8698') +
    bricks.join('') +
    range(
      9,
      (i) => fill(`M${i * 24 + 2} 32h15v11h-15z`, '#c4ccd8') + stroke(`M${i * 24 + 2} 43v-11h15v11`, outlineColor, 2),
    ).join('') +
    stroke('M0 43h204M0 100h204', outlineColor, 2.4) +
    light(110, 71, 20, '#ffe690', 0.9) +
    fill('M101 67h18v9h-18z', '#3a3448') +
    stroke('M101 67h18v9h-18z', outlineColor, 1.6)
  );
};

/** Houses lean together over it; at its end something shines. */
const alley = () => {
  const house = (side: number) => {
    const shape = 'M0-6h70l-6 34 8 8v62l-22 30H0z';
    const windows = [
      [14, 22],
      [38, 24],
      [16, 56],
    ];
    return transform(
      fill(shape, '#4c3f74') +
        fill('M0 22h66l10 12H0z', '#7a4a6a') +
        stroke(shape, outlineColor, 2.6) +
        windows
          .map(
            ([x, y], i) =>
              fill(`M${x} ${y + 16}h13v17h-13z`, i === 1 ? '#2c2450' : '#ffd070') +
              stroke(`M${x} ${y + 16}h13v17h-13z`, outlineColor, 1.8),
          )
          .join(''),
      side > 0 ? '' : 'translate(204 0) scale(-1 1)',
    );
  };
  const glint = 'M102 62l4 13 13 4-13 4-4 13-4-13-13-4 13-4z';
  return (
    fill('M74 124l18-34h20l18 34z', '#6a5c90') +
    house(1) +
    house(-1) +
    light(102, 79, 40, '#fff0a8', 0.95) +
    fill(glint, '#fff8d0') +
    stroke(glint, '#e0a030', 1.4)
  );
};

const temple = () =>
  light(102, 60, 80, '#ffe8ff', 0.8) +
  [52, 76, 128, 152]
    .map((x, i) => {
      const top = [34, 30, 30, 52][i];
      return (
        fill(`M${x - 6} 98V${top}h12V98z`, '#e8dcf8') +
        fill(`M${x + 1} 98V${top}h5V98z`, '#b8a0dc') +
        stroke(`M${x - 6} 98V${top}h12V98zM${x - 8} ${top}h16`, outlineColor, 2.2)
      );
    })
    .join('') +
  fill('M42 32L102 8L142 22L138 32z', '#d8c8f0') +
  stroke('M42 32L102 8L142 22L138 32z', outlineColor, 2.4) +
  fill('M36 98h132v7H36z', '#f0e8ff') +
  stroke('M36 98h132v7H36z', outlineColor, 2.2);

/** It hangs in the air, roots and all. */
const island = () => {
  const rock = curve(
    [
      [44, 74],
      [102, 66],
      [162, 74],
      [140, 96],
      [112, 120],
      [92, 116],
      [64, 96],
    ],
    true,
    0.12,
  );
  return (
    light(102, 46, 70, '#fff4b0', 1) +
    fill(rock, '#b08a68') +
    stroke(rock, outlineColor, 2.6) +
    stroke('M76 92l10 14M112 88l-4 20M134 84l-8 12', '#7c5a44', 2) +
    fill(oval(103, 73, 60, 9), '#9ad870') +
    stroke(oval(103, 73, 60, 9), outlineColor, 2.4) +
    place('skyGate', 102, 74, 0.125) +
    place('peach', 62, 76, 0.24) +
    place('apple', 146, 76, 0.24)
  );
};

const dust = '#f4c890';

/** By the names of their pictures. */
const sites: Record<string, Site> = {
  Liliang: {
    sky: ['#ffcf94', '#fff0d0'],
    hills: '#eab07c',
    ground: [dust, '#d8965c'],
    things: [
      quarry(),
      place('crane', 40, 98, 0.34),
      place('oreCart', 84, 110, 0.44),
      chip(122, 112, 7, '#e8c098'),
      chip(158, 116, 9, '#c88c60'),
    ],
  },
  Zhili: {
    sky: ['#5c68b8', '#c8b0e8'],
    hills: '#7c80c0',
    ground: ['#a0a0d8', '#6c70b0'],
    things: [
      study(),
      place('blastedTree', 178, 104, 0.42),
      chip(24, 112, 8, '#a0a4d8'),
      place('mushrooms', 166, 114, 0.44),
    ],
  },
  Tizhi: {
    sky: ['#a8e0b8', '#f0f8c8'],
    hills: '#7cc080',
    ground: ['#a8d870', '#64a848'],
    things: [
      place('oak', 36, 98, 0.5),
      place('oak', 172, 96, 0.46),
      place('pine', 106, 82, 0.24),
      place('pine', 126, 84, 0.28),
      place('pine', 86, 84, 0.28),
      grave(),
      place('mushrooms', 56, 114, 0.5),
      place('berries', 164, 114, 0.4),
    ],
  },
  Hujia: {
    sky: ['#9cc0e8', '#f0f6fa'],
    hills: '#b0c4d8',
    ground: ['#b8d890', '#88b468'],
    things: [
      rampart(),
      place('bush', 20, 110, 0.4),
      place('rock', 150, 116, 0.46),
      place('whiteFlowers', 90, 114, 0.5),
    ],
  },
  Baoji: {
    sky: ['#242050', '#5c4a8c'],
    hills: '#3c3468',
    ground: ['#5c5088', '#403868'],
    things: [alley(), place('greyCat', 128, 116, 0.6)],
  },
  Jingliang: {
    sky: ['#8cd0f4', '#f4fae8'],
    hills: '#a8d4b0',
    ground: ['#e8dca0', '#c8ac68'],
    things: [
      cloud(40, 26, 0.3),
      place('starTent', 56, 98, 0.46),
      place('mapTable', 128, 102, 0.5),
      place('moonBanner', 176, 96, 0.36),
      place('crates', 164, 112, 0.44),
      place('campfire', 96, 114, 0.34),
    ],
  },
  Shishi: {
    sky: ['#8c5cc8', '#f8c8f0'],
    hills: '#a884d8',
    ground: ['#c8b0ec', '#8c6cc0'],
    things: [
      temple(),
      place('violetCrystals', 26, 112, 0.46),
      place('crystals', 184, 112, 0.42),
      chip(120, 114, 8, '#d8c8f0'),
    ],
  },
  Chuanshuo: {
    sky: ['#ff9c5c', '#ffe8a0'],
    hills: '#ffc884',
    ground: ['#fff0c8', '#ffdca0'],
    things: [cloud(26, 104, 0.4), cloud(176, 112, 0.46), island(), cloud(120, 122, 0.3)],
  },
};

function paintSite({ sky, hills, ground, things }: Site, seed: number) {
  const random = seeded(seed + 3);
  const [air, soil, frame] = [newId(), newId(), newId()];
  const edge = 'M2 2h200v120H2z';
  const dots = range(12, () =>
    fill(oval(random() * 204, 98 + random() * 26, 4 + random() * 12, 1.5 + random() * 2), lighter(ground[0], 0.3), 0.6),
  );
  return [
    gradient(air, sky),
    gradient(soil, ground),
    `<clipPath id="${frame}"><rect x="2" y="2" width="200" height="120" rx="11"/></clipPath><g clip-path="url(#${frame})">`,
    fill(edge, `url(#${air})`),
    fill('M0 96Q30 50 74 70T150 58T204 74V124H0z', hills, 0.8),
    fill('M0 92Q60 82 110 90T204 88V124H0z', `url(#${soil})`),
    ...dots,
    ...things,
    '</g>',
    `<rect x="2" y="2" width="200" height="120" rx="11" fill="none" stroke="${darker('#86500f', 0.3)}" stroke-width="4"/>`,
    '<rect x="3" y="3" width="198" height="118" rx="10" fill="none" stroke="#f0c45a" stroke-width="2"/>',
  ].join('');
}

export const digSites = () =>
  Object.entries(sites).map(([name, site], i) => [`site-${name}`, () => paintSite(site, i)] as const);
