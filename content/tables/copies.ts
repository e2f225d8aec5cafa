/*
 * Makes the short fights for goods and the floors of the tower. The themes of the days and of the
 * pets go through copiesOf, which turns each theme into one fight per grade. Those full lists keep
 * guards, land and reward, while the copies table takes only the name and the opening columns from
 * them, under the same ids. The tower needs no themes: a floor's number and level follow from its
 * place in towerGuards.
 */
import { Currency, ItemId, type RewardId } from '../../src/constants/items';
import type { DailyCopyRow, Table, TowerRow } from '../../src/data/rows';
import { monsters } from '../art/catalogue';
import { jewelId } from './items';
import { shardOf } from './petGoods';

/** A short fight for a certain thing. */
export interface Copy extends DailyCopyRow {
  /**
   * Hundreds for the list, tens for the group, units for the grade: 132 is the second grade of the
   * third day. An eleventh daily theme would reach 211, the first id of the pets.
   */
  id: number;
  /** The day of the week, or the tab, from 1. */
  group: number;
  /**
   * One array shared by all grades of a theme, so changing it for one changes it for the others.
   */
  guards: string[];
  /** The battlefield on which they stand. */
  land: number;
  reward: { id: RewardId; num: number }[];
}

interface Theme {
  name: string;
  guards: string[];
  land: number;
  /** What each grade yields, of each thing; 0 for nothing yet. */
  yields: [id: RewardId, ...nums: number[]][];
}

const days = ['周一', '周二', '周三', '周四', '周五', '周六', '周日'];

// biome-ignore format: one day a line
const dailyThemes: Theme[] = [
  { name: '黄金矿洞', guards: ['bat', 'bandit', 'golem'], land: 7, yields: [[Currency.gold, 8000, 20_000, 45_000, 80_000]] },
  { name: '历练之径', guards: ['wolf', 'bandit', 'skeleton'], land: 5, yields: [[Currency.experience, 800, 2400, 6000, 11_000], [ItemId.mountSoul, 0, 4, 7, 10]] },
  { name: '精铁矿坑', guards: ['slime', 'spider', 'lavaGolem'], land: 7, yields: [[ItemId.ore, 4, 7, 11, 16], [ItemId.gauntletShard, 0, 0, 4, 7]] },
  { name: '石木工场', guards: ['boar', 'treant', 'treant'], land: 2, yields: [[Currency.wood, 800, 1800, 3500, 6000], [Currency.stone, 800, 1800, 3500, 6000], [ItemId.plateShard, 0, 0, 4, 7]] },
  { name: '战魂祭坛', guards: ['ghost', 'ghost', 'boneGeneral'], land: 6, yields: [[Currency.soul, 80, 180, 340, 560], [ItemId.starTear, 0, 0, 4, 7]] },
  { name: '宝石洞窟', guards: ['snake', 'spider', 'slimeKing'], land: 7, yields: [[jewelId(0, 1), 2, 4, 8, 14], [jewelId(1, 1), 1, 3, 6, 12], [ItemId.bootShard, 0, 0, 4, 7]] },
  { name: '秘银深井', guards: ['bee', 'fox', 'foxSpirit'], land: 4, yields: [[ItemId.silver, 2, 4, 7, 11], [ItemId.armsEssence, 0, 0, 5, 9]] },
];

// biome-ignore format: one tab a line
const petThemes: Theme[] = [
  { name: '火绒之径', guards: ['bee', 'fox', 'fox'], land: 3, yields: [[shardOf(0), 2, 4, 7], [ItemId.beastFruit, 3, 6, 10], [ItemId.spiritBead, 2, 4, 7]] },
  { name: '霜牙雪原', guards: ['wolf', 'wolf', 'foxSpirit'], land: 4, yields: [[shardOf(1), 2, 4, 7], [ItemId.spiritBook, 1, 1, 2], [ItemId.spiritBead, 2, 4, 7]] },
  { name: '小叶密林', guards: ['snake', 'boar', 'treant'], land: 2, yields: [[shardOf(2), 2, 4, 7], [ItemId.spiritPearl, 1, 2, 4], [ItemId.spiritBead, 2, 4, 7]] },
];

const grades = ['初级', '中级', '高级', '大师'];

/**
 * The number of levels decides how many grades there are. Each yield needs a number for each of
 * them: a missing one is undefined, fails the test for more than 0 and drops out without an error,
 * just as a 0 does. So the first grade of 历练之径 gives 800 experience and no mountSoul. The opening
 * text gets the index from 0, though group counts from 1.
 */
const copiesOf = (themes: Theme[], base: number, levels: number[], opening: (group: number) => string): Copy[] =>
  themes.flatMap(({ name, guards, land, yields }, i) =>
    levels.map((OpenLv, grade) => ({
      id: base + (i + 1) * 10 + grade + 1,
      group: i + 1,
      guards,
      land,
      reward: yields.map(([id, ...nums]) => ({ id, num: nums[grade] })).filter(({ num }) => num > 0),
      TabName: `${name}·${grades[grade]}`,
      OpenLv,
      OpenStr: opening(i),
    })),
  );

export const dailyCopies = copiesOf(dailyThemes, 100, [18, 30, 45, 60], (day) => `${days[day]}全天开放`);
export const petCopies = copiesOf(petThemes, 200, [16, 32, 48], () => '每日开放');

export const copies: Table<DailyCopyRow> = Object.fromEntries(
  [...dailyCopies, ...petCopies].map(({ id, TabName, OpenLv, OpenStr }) => [id, { TabName, OpenLv, OpenStr }]),
);

/** From floor to floor; each fifth one belongs to a lord. */
export const towerGuards = [
  ...['greenSlime', 'bee', 'mushroom', 'fox', 'slimeKing'],
  ...['boar', 'snake', 'bat', 'wolf', 'foxSpirit'],
  ...['spider', 'bandit', 'slime', 'ghost', 'boneGeneral'],
  ...['treant', 'skeleton', 'golem', 'bat', 'lavaGolem'],
  ...['wolf', 'spider', 'ghost', 'bandit', 'foxSpirit'],
  ...['skeleton', 'treant', 'golem', 'boneGeneral', 'lavaGolem'],
];
const levelOfFirst = 24;
const levelsAFloor = 2;

/**
 * Floor 5 opens at 24 + 2 * 4 = 32, floor 30 at 82. A guard that isn't among the monsters makes
 * this throw while the module loads.
 */
export const tower: Table<TowerRow> = Object.fromEntries(
  towerGuards.map((art, i) => [
    i + 1,
    {
      Level: i + 1,
      boss: `ui://babieta/boss_${art}`,
      TabName: `${i + 1}层·${monsters.find((monster) => monster.art === art)!.name}`,
      OpenLv: levelOfFirst + levelsAFloor * i,
    },
  ]),
);
