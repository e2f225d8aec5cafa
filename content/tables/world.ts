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

/** Who is met where the hero roams by himself. */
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

/** More and more of those who live there; each tenth stage has a lord. */
export function enemiesOf(stage: number): string[] {
  const map = mapOf(stage);
  const names = inhabitants[map];
  const within = (stage - 1) % stagesPerMap;
  const first = Math.floor(within / 5);
  const pick = (i: number) => names[(first + i) % names.length];
  if (isLords(stage)) return [lords[map - 1], pick(0), pick(1)];
  return Array.from({ length: within < 2 ? 2 : 3 + (within % 2) }, (_, i) => pick(i % 2));
}

/** Without a lord they are equals, and take turns. */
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
