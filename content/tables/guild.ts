// biome-ignore-all format: one thing a line
import { GuildActivity } from '../../src/constants/guild';
import { AttributeType, Currency, ItemId, type RewardId } from '../../src/constants/items';
import type { GuildActivityRow } from '../../src/data/rows';
import { rows } from './rows';

/**
 * IDs come from the GuildActivity enum, so the order of these lines does not decide which activity
 * is which. The required levels rise from 1 to 3.
 */
export const guildActivityRows = rows<GuildActivityRow>([
  { ID: GuildActivity.prayer, Name: '许愿炉火', NeedLevel: 1 },
  { ID: GuildActivity.technology, Name: '公会工坊', NeedLevel: 2 },
  { ID: GuildActivity.boss, Name: '讨伐首领', NeedLevel: 3 },
]);

/** What members have taught each other. The name says what it is good for. */
export const technologies = [
  { name: '磨刀石·物攻', attribute: AttributeType.physicalAttack, more: 12, glyph: 'crossed-swords', family: 'steel' },
  { name: '星图·魔攻', attribute: AttributeType.magicAttack, more: 12, glyph: 'star-swirl', family: 'lilac' },
  { name: '厚围裙·物防', attribute: AttributeType.physicalDefense, more: 9, glyph: 'shoulder-armor', family: 'hide' },
  { name: '护身符·魔防', attribute: AttributeType.magicDefense, more: 9, glyph: 'gem-pendant', family: 'sky' },
  { name: '大锅炖·生命', attribute: AttributeType.hp, more: 90, glyph: 'camp-cooking-pot', family: 'rose' },
  { name: '飞镖靶·暴击', attribute: AttributeType.criticalStrike, more: 5, glyph: 'archery-target', family: 'amber' },
  { name: '旧沙袋·格挡', attribute: AttributeType.block, more: 5, glyph: 'punching-bag', family: 'jade' },
  { name: '开锁课·穿透', attribute: AttributeType.pierceThrough, more: 5, glyph: 'unlocking', family: 'gold' },
];

/**
 * The price formula knows no cap, so callers must stop here: at level 20 it would still ask 630.
 * The first level costs 30 and the last, from 19 to 20, costs 600; one technology taken all the
 * way comes to 6300.
 */
export const highestTechnology = 20;
/** In contribution, for the next level. */
export const priceOfTechnology = (lv: number) => 30 * (lv + 1);

/**
 * Within each size the parts add up to exactly 1000, so raising one means lowering another.
 * Diamonds have 5 parts at price 10, a chance of 0.5%, and 20 parts at price 80, a chance of 2%.
 */
type Wish = [id: RewardId, num: number, part: number];

/** Three sizes of wish, with what may come of them. Parts are of a thousand. */
export const prayers: { price: number; wishes: Wish[] }[] = [
  {
    price: 10,
    wishes: [
      [Currency.wood, 300, 220], [Currency.stone, 300, 220], [Currency.gold, 800, 200], [Currency.soul, 30, 150],
      [ItemId.ore, 1, 120], [ItemId.staminaPotion, 1, 60], [ItemId.luckyStone, 1, 25], [Currency.diamond, 20, 5],
    ],
  },
  {
    price: 30,
    wishes: [
      [Currency.gold, 2400, 220], [Currency.soul, 100, 200], [ItemId.ore, 3, 180], [ItemId.ink, 5, 150],
      [ItemId.luckyStone, 1, 120], [ItemId.silver, 1, 80], [ItemId.washStone, 1, 40], [Currency.diamond, 50, 10],
    ],
  },
  {
    price: 80,
    wishes: [
      [Currency.gold, 6000, 200], [ItemId.silver, 2, 190], [ItemId.washStone, 2, 170], [ItemId.crystal, 4, 150],
      [ItemId.largeStaminaPotion, 1, 120], [ItemId.goldenInk, 4, 90], [ItemId.mysteryChest, 1, 60], [Currency.diamond, 200, 20],
    ],
  },
];
/**
 * A multiple of ten, so two tens use it up exactly. At price 80, twenty single wishes cost 1600,
 * while two tens with the discount cost 1440.
 */
export const prayersADay = 20;
/** Ten at once cost as much as nine. */
export const discountForTen = 0.9;
