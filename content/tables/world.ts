import { FuncOpen } from '../../src/constants/functions';
import { MapId } from '../../src/constants/maps';
import type { AutoFightLevelRow, AutoFightRow, MapRow, StatuePlaceRow, Table } from '../../src/data/rows';
import { monsters } from '../art/catalogue';
import { bosses } from '../art/monsters/monsters';
import { plans } from '../maps/plans';
import { statues } from '../maps/townPlaces';
import { rows } from './rows';

export const maps: Table<MapRow> = {
  ...Object.fromEntries(
    plans.map(({ id, roamed }) => [
      id,
      { featureID: id, MusicID: id === MapId.mainCity ? '2' : roamed ? '3+2' : '3', speedup: 1, autofight: 1 },
    ]),
  ),
  // There is nothing yet to speed up.
  [MapId.story]: { featureID: 1, MusicID: '3', speedup: 0, autofight: 0 },
  [MapId.homeTown]: { featureID: 0, MusicID: '2+3', speedup: 0, autofight: 0 },
};

export const monsterId = (art: string) => monsters.find((monster) => monster.art === art)!.id;

/** The monsters of the idle map. */
export const inhabitants: Record<number, string[]> = {
  1: ['greenSlime', 'slime', 'bee', 'mushroom'],
  2: ['mushroom', 'fox', 'boar', 'snake'],
  3: ['wolf', 'bandit', 'spider', 'treant'],
  4: ['ghost', 'skeleton', 'wolf', 'golem'],
  5: ['fennec', 'sandSnake', 'scorpion', 'sandGolem'],
  6: ['crab', 'seaSlime', 'eel', 'moonBat'],
  7: ['lavaSlime', 'ashBat', 'cinderWolf', 'obsidianGolem'],
};

export const idleMaps: Table<AutoFightRow> = Object.fromEntries(
  Object.entries(inhabitants).map(([map, names]) => [map, { MonsterID: names.map(monsterId).join('+') }]),
);

/** Stages of the idle battle: twenty on each map. Some open a function. Before the first there is the way to it. */
export const stagesPerMap = 20;
const opening: Record<number, FuncOpen> = {
  5: FuncOpen.quickBattle,
  10: FuncOpen.make,
  15: FuncOpen.battleSpeedUp,
  18: FuncOpen.campaign,
  30: FuncOpen.pet,
  48: FuncOpen.astrolog,
  60: FuncOpen.archaeological,
};

const areas = Object.keys(inhabitants).map(Number);
export const mapOf = (stage: number) =>
  areas[Math.min(Math.floor(Math.max(stage - 1, 0) / stagesPerMap), areas.length - 1)];

const stagesUntilLord = 10;
const lords = ['slimeKing', 'foxSpirit', 'boneGeneral', 'lavaGolem', 'sandKing', 'moonFox', 'fireBeast'];
export const isLords = (stage: number) => stage % stagesUntilLord === 0;

/** The monsters beside the main one at each stage of the first lands, as its quest tells. Later stages take those of the land, in turns. */
// biome-ignore format: five stages a line
const companies: Record<number, [string, string][]> = {
  1: [
    ['greenSlime', 'slime'], ['mushroom', 'greenSlime'], ['slime', 'bat'], ['snake', 'mushroom'], ['bee', 'bee'],
    ['boar', 'bee'], ['snake', 'slime'], ['bat', 'mushroom'], ['slime', 'greenSlime'], ['greenSlime', 'slime'],
    ['mushroom', 'boar'], ['snake', 'bee'], ['greenSlime', 'bat'], ['boar', 'snake'], ['boar', 'wolf'],
    ['bee', 'mushroom'], ['bat', 'wolf'], ['fox', 'wolf'], ['mushroom', 'fox'], ['bee', 'boar'],
  ],
  2: [
    ['snake', 'mushroom'], ['fox', 'fox'], ['mushroom', 'spider'], ['boar', 'snake'], ['mushroom', 'treant'],
    ['ghost', 'bat'], ['snake', 'spider'], ['fox', 'bat'], ['fox', 'boar'], ['fox', 'fox'],
    ['snake', 'treant'], ['boar', 'mushroom'], ['fox', 'ghost'], ['spider', 'bat'], ['boar', 'bandit'],
    ['bandit', 'bandit'], ['wolf', 'bandit'], ['treant', 'spider'], ['ghost', 'wolf'], ['ghost', 'fox'],
  ],
  3: [
    ['wolf', 'bandit'], ['boneGeneral', 'skeleton'], ['wolf', 'golem'], ['spider', 'bandit'], ['fox', 'treant'],
    ['skeleton', 'bat'], ['golem', 'bandit'], ['spider', 'bat'], ['wolf', 'skeleton'], ['skeleton', 'bandit'],
    ['golem', 'treant'], ['wolf', 'fox'], ['treant', 'spider'], ['ghost', 'ghost'], ['wolf', 'bandit'],
    ['golem', 'skeleton'], ['spider', 'treant'], ['ghost', 'wolf'], ['golem', 'skeleton'], ['skeleton', 'ghost'],
  ],
};

function companyAt(land: number, within: number): [string, string] {
  const names = inhabitants[land];
  const first = Math.floor(within / 5);
  return companies[land]?.[within] ?? [names[first], names[(first + 1) % names.length]];
}

/** More and more of them; each tenth stage has a lord. */
export function enemiesOf(stage: number): string[] {
  const land = mapOf(stage);
  const within = (stage - 1) % stagesPerMap;
  const company = companyAt(land, within);
  if (isLords(stage)) return [lords[land - 1], ...company];
  return Array.from({ length: within < 2 ? 2 : 3 + (within % 2) }, (_, i) => company[i % 2]);
}

/** Without a lord it is the one in the middle of three, or the first. */
function leaderOf(stage: number): string {
  const enemies = enemiesOf(stage);
  return enemies.find((art) => bosses.includes(art)) ?? enemies[stage % 2];
}

const planOf = (map: number) => plans.find((plan) => plan.id === map)!;

export const idleStages: Table<AutoFightLevelRow> = rows([
  { ID: 0, name: planOf(1).name, funcid: 0, MonsterID: 0 },
  ...areas.flatMap((map, area) =>
    Array.from({ length: stagesPerMap }, (_, i) => {
      const ID = area * stagesPerMap + i + 1;
      return { ID, name: `${planOf(map).name} ${area + 1}-${i + 1}`, funcid: opening[ID] ?? 0, MonsterID: monsterId(leaderOf(ID)) };
    }),
  ),
]);

/** In the order of the rankings, at the market place. */
export const statuePlaces: Table<StatuePlaceRow> = rows(
  statues.map(([x, y]) => {
    const [Xaxis, Yaxis] = [Math.round(x / 56), Math.round(y / 40)];
    return { Xaxis, Yaxis, Xoffset: x - Xaxis * 56, Yoffset: y - Yaxis * 40 };
  }),
);
