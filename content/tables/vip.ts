/*
 * Sets out what each VIP level costs, gives and allows, and turns the allowances into the text
 * shown for it. A level has no number of its own: its place in vipLevels is its number, and the
 * same number picks from each list in privileges and becomes the key in vipRows. The level list
 * and the seven privilege lists therefore all have 16 entries, for levels 0 to 15, and must grow
 * together.
 */
import { Currency, ItemId, type RewardId } from '../../src/constants/items';
import type { Table, VipRow } from '../../src/data/rows';
import { jewelId } from './items';

interface Privilege {
  /** Around the number. */
  text: [before: string, after: string];
  /** How much more than others, by VIP level from 0 on. */
  more: readonly number[];
}

/** What the VIP screen promises, and the server keeps. */
// biome-ignore format: one a line
export const privileges = {
  idleHours: { text: ['离线收益时长', '小时'], more: [0, 1, 2, 3, 4, 4, 5, 6, 6, 7, 8, 8, 9, 10, 11, 12] },
  quickBattles: { text: ['每日快速战斗', '次'], more: [0, 1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 6, 6, 7, 7, 8] },
  freeQuickBattles: { text: ['每日免费快速战斗', '次'], more: [0, 0, 1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 4, 4] },
  digs: { text: ['每日挖宝', '次'], more: [0, 0, 0, 1, 1, 1, 2, 2, 2, 3, 3, 3, 4, 4, 5, 5] },
  copyPurchases: { text: ['每日副本购买', '次'], more: [0, 0, 0, 0, 1, 1, 1, 1, 2, 2, 2, 3, 3, 4, 4, 5] },
  skyDice: { text: ['每日天阶骰子', '枚'], more: [0, 0, 0, 0, 0, 1, 1, 2, 2, 2, 3, 3, 4, 4, 5, 6] },
  rings: { text: ['每日环任务', '环'], more: [0, 0, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 2, 2, 2] },
} satisfies Record<string, Privilege>;

/**
 * Because privileges uses satisfies rather than a type annotation, its exact keys survive and this
 * is a union of the seven names, not plain string.
 */
export type PrivilegeName = keyof typeof privileges;

type Gift = [id: RewardId, num: number][];

/**
 * The sums are totals, not steps: level 2 stands at 30, which is 24 beyond the 6 of level 1.
 */
interface Level {
  /** The money that the player must have spent in all. */
  yuan: number;
  /** Once. */
  gift: Gift;
  daily: Gift;
}

const level = (yuan: number, gift: Gift, daily: Gift): Level => ({ yuan, gift, daily });
const { gold, diamond } = Currency;
const { staminaPotion: potion, largeStaminaPotion: largePotion, mysteryChest: chest, mazeKey, ink, goldenInk } = ItemId;
const { ore, silver, crystal, luckyStone: lucky, washStone: wash, blessedStone: blessed } = ItemId;

// biome-ignore format: one level a line
export const vipLevels: Level[] = [
  level(0, [[gold, 3000], [potion, 1]], [[gold, 1000]]),
  level(6, [[diamond, 60], [gold, 10_000], [potion, 5], [ore, 10]], [[gold, 3000], [potion, 1]]),
  level(30, [[diamond, 120], [gold, 20_000], [lucky, 5], [wash, 5]], [[gold, 5000], [potion, 2]]),
  level(68, [[diamond, 180], [gold, 30_000], [largePotion, 3], [jewelId(0, 2), 1]], [[gold, 8000], [potion, 2], [ore, 2]]),
  level(120, [[diamond, 240], [gold, 50_000], [mazeKey, 2], [jewelId(1, 2), 2]], [[gold, 10_000], [largePotion, 1], [ore, 3]]),
  level(200, [[diamond, 300], [gold, 80_000], [silver, 10], [jewelId(2, 3), 1]], [[gold, 12_000], [largePotion, 1], [ore, 4]]),
  level(320, [[diamond, 400], [gold, 100_000], [blessed, 2], [ink, 200]], [[gold, 15_000], [largePotion, 1], [wash, 1]]),
  level(500, [[diamond, 500], [gold, 150_000], [chest, 3], [jewelId(0, 3), 2]], [[gold, 20_000], [largePotion, 2], [wash, 1]]),
  level(800, [[diamond, 600], [gold, 200_000], [crystal, 20], [jewelId(5, 3), 2]], [[gold, 25_000], [largePotion, 2], [wash, 2]]),
  level(1200, [[diamond, 800], [gold, 250_000], [blessed, 4], [jewelId(3, 4), 1]], [[gold, 30_000], [largePotion, 2], [silver, 1]]),
  level(1800, [[diamond, 1000], [gold, 300_000], [chest, 6], [goldenInk, 150]], [[gold, 35_000], [largePotion, 2], [silver, 2]]),
  level(2600, [[diamond, 1300], [gold, 400_000], [silver, 40], [jewelId(4, 4), 2]], [[gold, 40_000], [largePotion, 3], [silver, 2]]),
  level(3600, [[diamond, 1600], [gold, 500_000], [blessed, 8], [jewelId(6, 4), 3]], [[gold, 50_000], [largePotion, 3], [chest, 1]]),
  level(5000, [[diamond, 2000], [gold, 600_000], [goldenInk, 400], [jewelId(1, 5), 1]], [[gold, 60_000], [largePotion, 3], [chest, 1]]),
  level(7000, [[diamond, 2500], [gold, 800_000], [chest, 15], [jewelId(0, 5), 2]], [[gold, 80_000], [largePotion, 4], [chest, 1]]),
  level(10_000, [[diamond, 3000], [gold, 1_000_000], [blessed, 15], [jewelId(0, 6), 1]], [[gold, 100_000], [largePotion, 5], [chest, 2]]),
];

const grown = '#2f8f4e';

/** What this level adds to the one before stands out. */
function explain(_: Level, lv: number): VipRow {
  // Level 0 has no level before it to compare with, and all its extras are 0, so the list would
  // come out empty. It gets a welcome instead.
  if (lv === 0) return { explain: '海湾欢迎每一位冒险者。\n每天都来领一份见面礼吧！' };
  // Lines follow the order of the keys in privileges. Those still at 0 on this level are left out.
  const lines = Object.values<Privilege>(privileges)
    .filter(({ more }) => more[lv] > 0)
    .map(({ text: [before, after], more }) => {
      const line = `${before} +${more[lv]}${after}`;
      // At level 5 quick battles go from 2 to 3 and are coloured, while idle hours stay at 4 and
      // are plain. The lists must never fall, or a loss would look like an unchanged line.
      return more[lv] > more[lv - 1] ? `[color=${grown}]${line}[/color]` : line;
    });
  return { explain: lines.join('\n') };
}

/**
 * The index that map passes becomes lv, and entries() pairs each row with that same index, giving
 * keys 0 to 15. The money and gifts do not enter the rows.
 */
export const vipRows: Table<VipRow> = Object.fromEntries(vipLevels.map(explain).entries());
