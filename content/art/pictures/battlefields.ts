// biome-ignore-all format: one trait after the other
import { mix } from '../draw';
import { burningMountain, gardensOfHeaven, moonlitSea, pyramids, vaults } from './backdrops';
import type { Landscape } from './landscape';

const flowers = ['redFlowers', 'whiteFlowers', 'yellowFlowers', 'tuft', 'tuft', 'pebble'];

/** Where battles are fought, by the number that the table of stages calls them by. The first four look like the roamed maps. */
export const battlefields: Record<number, Landscape> = {
  1: {
    seed: 3,
    sky: ['#6fc0ea', '#fdf0c8'],
    hills: ['#a8d4cc', '#86c09a', '#6aa96a'],
    ground: ['#b9dd76', '#86b552'],
    patch: '#d3ea90',
    row: ['oak', 'apple', 'oak', 'peach', 'bamboo'],
    small: flowers,
    sun: '#fff6c8',
    blades: '#3f7a4a',
    bushes: true,
  },
  2: {
    seed: 17,
    sky: ['#5fa8b8', '#d9f0c0'],
    hills: ['#8fc4b0', '#5f9f7a', '#4a855f'],
    ground: ['#9fc96a', '#5f9448'],
    patch: '#bfe07f',
    row: ['pine', 'oak', 'youngPine', 'pine', 'oak'],
    small: flowers,
    sun: '#fbffd4',
    blades: '#2f6244',
    bushes: true,
  },
  3: {
    seed: 5,
    sky: ['#5a5a9f', '#f0906a', '#ffd898'],
    hills: ['#b8708a', '#96587a', '#7a4a66'],
    ground: ['#dcaa68', '#a8704a'],
    patch: '#f0c480',
    row: ['maple', 'redMaple', 'maple', 'pine'],
    small: ['pebble', 'rock', 'dryTuft', 'yellowFlowers'],
    sun: '#ffe9a0',
    clouds: '#ffd0b8',
    blades: '#5a3048',
  },
  4: {
    seed: 12,
    sky: ['#84aee0', '#eef6ff'],
    hills: ['#d4e4f4', '#b8d0e8', '#9fbdd8'],
    ground: ['#f7fbff', '#cfe0f0'],
    patch: '#ffffff',
    row: ['snowPine', 'snowPine', 'rock', 'snowPine'],
    small: ['pebble', 'rock', 'snowBush'],
    sun: '#ffffff',
    blades: '#7fa0c4',
  },
  /** The town's square: contests. */
  5: {
    seed: 9,
    sky: ['#84bcec', '#ffe4c4'],
    hills: ['#b8cfe0', '#9fbfae', '#84b070'],
    ground: ['#f0deba', '#d2b284'],
    patch: '#f9efd2',
    row: ['home', 'peach', 'shop', 'oak', 'cottage', 'peach'],
    small: ['pebble', 'tuft', 'yellowFlowers'],
    sun: '#fff0c0',
    blades: '#6f9a4a',
  },
  /** The camp before a great foe. */
  6: {
    seed: 23,
    sky: ['#3f3a68', '#a85a78', '#f0a070'],
    hills: ['#7a5078', '#5f4068', '#4a3458'],
    ground: ['#b08a6a', '#745048'],
    patch: '#c8a07a',
    row: ['darkRock', 'tent', 'redTent', 'pine', 'darkRock'],
    small: ['pebble', 'rock', 'dryTuft'],
    sun: '#ffc890',
    clouds: '#b8788a',
    blades: '#382444',
  },
  /** Below the ground. */
  7: {
    seed: 31,
    sky: ['#1c1a38', '#3a3560', '#5a4f86'],
    hills: ['#453f70', '#38325e', '#2c274c'],
    ground: ['#77689a', '#453b66'],
    patch: '#8e7fb4',
    row: ['darkRock', 'bones', 'darkRock', 'monolith'],
    sight: vaults,
    small: ['pebble', 'darkRock', 'rock'],
    sun: '#7fe0e8',
    clouds: '#4f487c',
    blades: '#1e1836',
  },
  /** Above the clouds. */
  8: {
    seed: 40,
    sky: ['#7a8fe0', '#e8c4f0', '#fff0dc'],
    hills: ['#dcd4f4', '#c4bcec', '#aab0e4'],
    ground: ['#f4ecff', '#c0b8e4'],
    patch: '#ffffff',
    row: ['peach', 'arbour', 'peach', 'lamp', 'peach'],
    sight: gardensOfHeaven,
    small: ['whiteFlowers', 'pebble', 'redFlowers'],
    sun: '#fffbe4',
    blades: '#8a80c4',
  },
  /** Dunes. */
  9: {
    seed: 51,
    sky: ['#3f9ad0', '#a8dcd8', '#fff0c0'],
    hills: ['#f4d49a', '#eebc74', '#dc9c58'],
    ground: ['#fbe2a0', '#dfa860'],
    patch: '#fff2c4',
    row: ['rock', 'darkRock', 'rock', 'dryTuft'],
    sight: pyramids,
    small: ['pebble', 'rock', 'dryTuft', 'dryTuft'],
    sun: '#fffbe0',
    blades: '#a8703a',
  },
  /** A beach under the full moon. */
  10: {
    seed: 66,
    sky: ['#141c4c', '#2c4a8c', '#6a9cc4'],
    hills: ['#4a6ca4', '#34548c', '#284474'],
    ground: ['#ccbcb4', '#6c6690'],
    patch: '#e4d8d0',
    row: ['rock', 'dinghy', 'nets', 'rock', 'reeds', 'lamp'],
    sight: moonlitSea,
    small: ['pebble', 'rock', 'tuft', 'whiteFlowers'],
    sun: '#f4f8ff',
    clouds: '#5a78b0',
    blades: '#1c3058',
  },
  /** Between streams of fire. */
  11: {
    seed: 74,
    sky: ['#2a1830', '#7a2a3a', '#e8703c'],
    hills: ['#6a3040', '#4c2438', '#38192c'],
    ground: ['#7a5058', '#3c2632'],
    patch: '#a8624c',
    row: ['darkRock', 'darkRock', 'brazier', 'darkRock', 'darkRock'],
    sight: burningMountain,
    small: ['pebble', 'darkRock', 'rock'],
    sun: '#ffd08a',
    clouds: '#7a3c48',
    blades: '#1c0f1e',
  },
};

/** The light of an hour: its sky, and how it falls on the land. */
interface Hour {
  sky: string[];
  sun: string;
  clouds: string;
  glow: string;
  share: number;
}

const hours: Hour[] = [
  { sky: ['#6f86d8', '#f4b0b4', '#ffe8bc'], sun: '#fff0c4', clouds: '#ffe0dc', glow: '#f0a0a8', share: 0.16 },
  { sky: ['#3f78b4', '#f0b878', '#ffe29a'], sun: '#ffe08a', clouds: '#ffdcae', glow: '#e89448', share: 0.24 },
];

/** The same land at another hour, a little farther along the road. */
function atHour(look: Landscape, { sky, sun, clouds, glow, share }: Hour, i: number): Landscape {
  // Snow stays white.
  const lit = (color: string) => mix(color, glow, look.row.includes('snowPine') ? share / 3 : share);
  const [ground, hills, row] = [look.ground.map(lit), look.hills.map(lit), [...look.row.slice(i + 1), ...look.row.slice(0, i + 1)]];
  return { ...look, seed: look.seed + 100 * (i + 1), sky, sun, clouds, ground, hills, row, patch: lit(look.patch) };
}

const underTheSky = [1, 2, 3, 4];
const atOtherHours = (land: number) => hours.map((hour, i) => [100 * (i + 1) + land, atHour(battlefields[land], hour, i)] as const);
/** The lands through which the hero roams first, at dawn and at dusk. */
export const otherHours: Record<number, Landscape> = Object.fromEntries(underTheSky.flatMap(atOtherHours));

/** While he goes through a land the day does, too: so many stages at each hour. */
const stagesAnHour = 5;

export function fieldAt(land: number, stage: number): number {
  const hour = Math.floor(stage / stagesAnHour) % (hours.length + 1);
  return underTheSky.includes(land) && hour > 0 ? 100 * hour + land : land;
}
