import type { Point } from '../art/draw';

export type LineKind = 'stone' | 'dirt' | 'water';

export interface Line {
  kind: LineKind;
  width: number;
  points: Point[];
}

/** A round place that stays open: centre and radius, lower than wide. */
export type Clearing = [x: number, y: number, radius: number];

/** What a map looks like. Everything on it follows from this and its seed. */
export interface Plan {
  id: number;
  name: string;
  /** Size in tiles of 256 points. */
  columns: number;
  rows: number;
  /** Size in cells, where it doesn't end on whole tiles. */
  cells?: [number, number];
  seed: number;
  grass: string;
  trees: string[];
  small: string[];
  ground: string[];
  /** How much of the land is wood, from -2 (all) to 2 (none). */
  wood: number;
  town?: boolean;
  lines: Line[];
  clearings: Clearing[];
  /** Cells (56 by 40 points) that must be open and within reach of each other. */
  open: Point[];
  /** Monsters, boxes and routes: maps that the hero roams by himself. */
  roamed?: boolean;
}

const meadow = {
  trees: ['oak', 'apple', 'peach', 'oak', 'bamboo'],
  small: ['bush', 'berries', 'rock', 'pebble', 'bush'],
  ground: ['redFlowers', 'whiteFlowers', 'yellowFlowers', 'tuft', 'tuft', 'tuft'],
};
const forest = { ...meadow, trees: ['oak', 'pine', 'youngPine', 'apple', 'pine', 'oak', 'maple', 'bamboo'] };
const autumn = {
  trees: ['maple', 'redMaple', 'maple', 'pine', 'apple'],
  small: ['bush', 'rock', 'pebble', 'rock'],
  ground: ['yellowFlowers', 'dryTuft', 'dryTuft', 'redFlowers'],
};
const winter = {
  trees: ['snowPine', 'snowPine', 'snowPine', 'darkRock'],
  small: ['snowBush', 'rock', 'pebble'],
  ground: ['pebble', 'dryTuft', 'whiteFlowers'],
};
const camp = {
  trees: ['pine', 'darkRock', 'maple', 'tent', 'redTent'],
  small: ['rock', 'darkRock', 'pebble', 'bush'],
  ground: ['dryTuft', 'pebble', 'dryTuft', 'tuft'],
};

// biome-ignore format: cells belong in pairs
const cityCells: Point[] = [
  [61, 47], [79, 63], [85, 80], [152, 58], [107, 73], [64, 41], [54, 30], [130, 108], [120, 140], [44, 47], [56, 40], [61, 24], [75, 61],
  [59, 48], [62, 48], [63, 46], [59, 46], [57, 47], [36, 56], [63, 35], [64, 35], [67, 64], [71, 23], [85, 88], [85, 89], [110, 82], [110, 84],
];

export const plans: Plan[] = [
  {
    ...meadow, id: 1000, name: '晨曦城', columns: 35, rows: 25, seed: 7, grass: '#a9d06c', wood: 0.2, town: true,
    clearings: [[4480, 3250, 780], [3450, 1880, 420]],
    lines: [
      { kind: 'water', width: 360, points: [[8150, -200], [7920, 1300], [8060, 2600], [7900, 3900], [8120, 5200], [7980, 6600]] },
      { kind: 'dirt', width: 150, points: [[2300, 3200], [2500, 1900], [4480, 1350], [6300, 1800], [6350, 3200], [6200, 4700], [4480, 5050], [2600, 4750], [2300, 3200]] },
      { kind: 'stone', width: 230, points: [[-200, 3400], [2000, 3180], [4480, 3250], [6400, 3230], [9200, 3260]] },
      { kind: 'stone', width: 230, points: [[4380, -200], [4520, 1500], [4480, 3250], [4420, 4900], [4560, 6600]] },
      { kind: 'dirt', width: 150, points: [[2500, 1900], [3450, 1880], [4500, 2100]] },
      { kind: 'dirt', width: 130, points: [[8560, 3260], [8500, 2400], [8580, 1500], [8500, 600]] },
    ],
    open: cityCells,
  },
  {
    ...camp, id: 2000, name: '讨伐营地', columns: 14, rows: 10, seed: 31, grass: '#b9b46a', wood: 0.3,
    clearings: [[1568, 1000, 620], [1232, 1760, 360]],
    lines: [{ kind: 'dirt', width: 190, points: [[-200, 2000], [1232, 1760], [1568, 1000], [2400, 700], [3900, 500]] }],
    open: [[22, 44], [28, 25]],
  },
  {
    ...autumn, id: 60001, name: '金叶矿谷', columns: 24, rows: 17, cells: [109, 108], seed: 43, grass: '#c9c070', wood: 0.1,
    clearings: [[3000, 2100, 620], [1300, 1000, 380], [4700, 3200, 400]],
    lines: [
      { kind: 'dirt', width: 170, points: [[-200, 700], [1300, 1000], [3000, 2100], [4700, 3200], [6400, 3500]] },
      { kind: 'dirt', width: 150, points: [[3000, 2100], [4100, 1100], [5900, 600]] },
      { kind: 'water', width: 240, points: [[-200, 3100], [1500, 3200], [2500, 3900], [2700, 4600]] },
    ],
    open: [[54, 52], [23, 25], [84, 80]],
  },
  {
    ...camp, id: 300001, name: '古战场', columns: 14, rows: 10, seed: 57, grass: '#a8a878', wood: 0.5,
    clearings: [[2130, 1400, 560], [1000, 1300, 360]],
    lines: [{ kind: 'dirt', width: 220, points: [[-200, 1200], [1000, 1300], [2130, 1400], [3900, 1300]] }],
    open: [[33, 31], [33, 34], [33, 37], [33, 40], [43, 33], [43, 37], [43, 40]],
  },
  {
    ...winter, id: 1000001, name: '天阶雪境', columns: 14, rows: 10, seed: 61, grass: '#e4eef6', wood: 0.2,
    clearings: [[1800, 1280, 420]],
    lines: [{ kind: 'stone', width: 170, points: [[500, 2200], [900, 1500], [1800, 1280], [2700, 1100], [3100, 420]] }],
    open: [[32, 32]],
  },
  {
    ...forest, id: 2000001, name: '怪怪森林', columns: 21, rows: 15, seed: 21, grass: '#8fc063', wood: -1,
    clearings: [[1700, 1300, 420], [3900, 2600, 480], [2700, 1950, 380]],
    lines: [
      { kind: 'dirt', width: 170, points: [[-200, 1100], [1700, 1300], [2700, 1950], [3900, 2600], [5600, 2900]] },
      { kind: 'water', width: 220, points: [[-200, 2900], [1300, 2800], [2300, 3300], [2500, 4100]] },
    ],
    open: [[30, 32], [48, 49], [69, 65]],
  },
  {
    ...meadow, id: 1, name: '微风草原', columns: 20, rows: 14, seed: 5, grass: '#a4cf68', wood: -0.1, roamed: true,
    clearings: [[1500, 1000, 380], [3400, 2500, 420], [2500, 1750, 300]],
    lines: [
      { kind: 'dirt', width: 190, points: [[-200, 900], [700, 800], [1500, 1000], [2500, 1750], [3400, 2500], [4400, 2700], [5400, 2500]] },
      { kind: 'dirt', width: 160, points: [[1500, 1000], [2400, 800], [3500, 700], [4300, 1200], [4400, 2700]] },
      { kind: 'dirt', width: 160, points: [[600, 3800], [900, 2800], [1700, 2300], [2500, 1750]] },
      { kind: 'water', width: 220, points: [[2900, -200], [2900, 300], [3600, 1500], [3700, 1800], [5400, 1700]] },
    ],
    open: [],
  },
  {
    ...forest, id: 2, name: '低语森林', columns: 20, rows: 14, seed: 12, grass: '#8fc063', wood: -1.1, roamed: true,
    clearings: [[1400, 2500, 360], [2600, 1700, 380], [3900, 900, 360]],
    lines: [
      { kind: 'dirt', width: 180, points: [[-200, 2900], [700, 2700], [1400, 2500], [2600, 1700], [3900, 900], [5400, 700]] },
      { kind: 'dirt', width: 160, points: [[2600, 1700], [3300, 2300], [4200, 2800], [5400, 3000]] },
      { kind: 'dirt', width: 160, points: [[300, -200], [800, 800], [1700, 1200], [2600, 1700]] },
      { kind: 'water', width: 230, points: [[-200, 1900], [900, 1700], [1500, 1800], [2000, 2700], [2600, 3200], [2700, 3800]] },
    ],
    open: [],
  },
  {
    ...autumn, id: 3, name: '枫红山谷', columns: 20, rows: 14, seed: 19, grass: '#c6c672', wood: -0.5, roamed: true,
    clearings: [[1200, 1200, 380], [2900, 1500, 400], [3900, 2700, 360]],
    lines: [
      { kind: 'dirt', width: 190, points: [[-200, 1500], [1200, 1200], [2000, 1100], [2900, 1500], [3900, 2700], [5400, 3100]] },
      { kind: 'dirt', width: 160, points: [[2900, 1500], [3900, 1000], [5400, 900]] },
      { kind: 'dirt', width: 160, points: [[800, 3800], [1500, 2900], [2200, 2300], [2900, 1500]] },
    ],
    open: [],
  },
  {
    ...winter, id: 4, name: '初雪高原', columns: 20, rows: 14, seed: 27, grass: '#e6eff7', wood: -0.2, roamed: true,
    clearings: [[1500, 1900, 420], [3200, 1500, 380]],
    lines: [
      { kind: 'dirt', width: 190, points: [[-200, 2200], [700, 2100], [1500, 1900], [2400, 1600], [3200, 1500], [4200, 1900], [5400, 1800]] },
      { kind: 'dirt', width: 160, points: [[1500, 1900], [1900, 2900], [3000, 3100], [4100, 2900], [4200, 1900]] },
      { kind: 'water', width: 240, points: [[600, -200], [900, 700], [2200, 800], [3300, 500], [4100, -200]] },
    ],
    open: [],
  },
];
