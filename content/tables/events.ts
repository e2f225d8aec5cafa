import { Currency, ItemId, type RewardId } from '../../src/constants/items';
import type { ProductRow, Table } from '../../src/data/rows';
import type { Doing } from './doings';
import { shardOfGoddess } from './goddessGoods';
import { jewelId } from './items';
import type { Gifts } from './welfare';

const { diamond, soul } = Currency;
const { ore, silver, luckyStone, blessedStone, washStone, goldBag, expScroll, mysteryChest } = ItemId;

/** For each day in a row on which a hero has recharged, from Monday on. */
export const streakGifts: Gifts[] = [
  [[diamond, 60], [goldBag, 3]],
  [[diamond, 80], [luckyStone, 4]],
  [[diamond, 100], [silver, 10]],
  [[diamond, 120], [blessedStone, 2]],
  [[diamond, 150], [jewelId(0, 4), 1]],
  [[diamond, 180], [ItemId.epicScroll, 40]],
  [[diamond, 300], [ItemId.boxTicket, 3], [ItemId.legendScroll, 40]],
];

/** For any recharge of the day. */
export const rechargeGift: Gifts = [[diamond, 60], [mysteryChest, 1], [ItemId.largeStaminaPotion, 1], [goldBag, 4]];

interface Parcel {
  id: number;
  /** What it is paid in; 26 stands for money. */
  currency: RewardId;
  price: number;
  item: Gifts[number];
  /** So often a day. */
  most: number;
}

/** Paid in money, a parcel's number is also its product's. */
export const parcels: Parcel[] = [
  { id: 101, currency: ItemId.money, price: 6, item: [diamond, 180], most: 1 },
  { id: 102, currency: ItemId.money, price: 12, item: [ItemId.boxTicket, 2], most: 1 },
  { id: 103, currency: ItemId.money, price: 30, item: [jewelId(0, 5), 1], most: 1 },
  { id: 104, currency: diamond, price: 30, item: [ore, 5], most: 5 },
  { id: 105, currency: diamond, price: 60, item: [ItemId.fineScroll, 40], most: 3 },
  { id: 106, currency: diamond, price: 88, item: [blessedStone, 2], most: 3 },
];
export const parcelProducts: Table<ProductRow> = Object.fromEntries(
  parcels
    .filter(({ currency }) => currency === ItemId.money)
    .map(({ id, price }) => [
      id,
      { Key: `dawnbay.parcel.${price}`, ProductName: `${price}元直购礼包`, ProductDesc: '当天有效，付款后立刻送达。', ProductPrice: price, ProductCount: 1 },
    ]),
);
/** For that many days on which something was bought there. */
export const customerGifts: [days: number, gift: Gifts[number]][] = [
  [1, [diamond, 50]], [2, [luckyStone, 5]], [3, [mysteryChest, 3]], [5, [diamond, 200]], [7, [jewelId(5, 4), 1]], [10, [ItemId.boxTicket, 5]],
];

export interface Pack {
  price: number;
  most: number;
  gifts: Gifts;
}

/** Three parcels a week that bear the names of goddesses, with something of theirs in each. */
export const goddessPacks: Pack[] = [
  { price: 280, most: 3, gifts: [[shardOfGoddess(3), 5], [soul, 1500], [silver, 20], [goldBag, 20]] },
  { price: 680, most: 2, gifts: [[shardOfGoddess(1), 10], [diamond, 900], [ItemId.epicScroll, 80], [jewelId(3, 4), 1]] },
  { price: 1280, most: 1, gifts: [[shardOfGoddess(2), 20], [diamond, 1600], [ItemId.legendScroll, 120], [jewelId(0, 5), 1], [blessedStone, 8]] },
];

/** For a hero's first weeks: twice what they cost. */
export const openingDays = 21;
export const openingPacks: (Pack & { id: number })[] = [
  { id: 1, price: 30, most: 2, gifts: [[goldBag, 4], [ItemId.staminaPotion, 2]] },
  { id: 2, price: 98, most: 2, gifts: [[ore, 12], [luckyStone, 6], [washStone, 12]] },
  { id: 3, price: 198, most: 1, gifts: [[jewelId(0, 3), 2], [expScroll, 12], [goldBag, 12]] },
  { id: 4, price: 388, most: 1, gifts: [[blessedStone, 6], [silver, 16], [mysteryChest, 5]] },
];

interface Goal {
  id: number;
  text: string;
  does: Doing;
  times: number;
  gift: Gifts[number];
}

let lastGoal = 0;
const goal = (text: string, does: Doing, times: number, gift: Gifts[number]): Goal => ({ id: ++lastGoal, text, does, times, gift });

/** Tasks of a hero's first seven days; they can be caught up on later. */
export const goalsOfDay: Goal[][] = [
  [goal('通过10关', 'clearStage', 10, [diamond, 30]), goal('强化装备5次', 'strengthen', 5, [ore, 5]), goal('和大家聊一句', 'chat', 1, [goldBag, 1])],
  [goal('通过20关', 'clearStage', 20, [diamond, 40]), goal('快速战斗3次', 'quickBattle', 3, [ItemId.staminaPotion, 2]), goal('开启每日宝箱6个', 'openDailyChest', 6, [goldBag, 2])],
  [goal('通过28关', 'clearStage', 28, [diamond, 50]), goal('镶嵌宝石2颗', 'setJewel', 2, [jewelId(0, 2), 1]), goal('招募士兵300名', 'recruit', 300, [soul, 100])],
  [goal('通过36关', 'clearStage', 36, [diamond, 60]), goal('挑战世界首领3次', 'strikeBoss', 3, [goldBag, 4]), goal('学习技能12次', 'learnSkill', 12, [expScroll, 3])],
  [goal('通过44关', 'clearStage', 44, [diamond, 70]), goal('完成悬赏6个', 'bounty', 6, [ore, 10]), goal('寻宝10次', 'dig', 10, [ItemId.powerScroll, 40])],
  [goal('通过50关', 'clearStage', 50, [diamond, 80]), goal('每日副本获胜8次', 'dailyCopy', 8, [silver, 6]), goal('洗炼装备6次', 'wash', 6, [washStone, 8])],
  [goal('通过56关', 'clearStage', 56, [diamond, 120]), goal('占星20次', 'drawStar', 20, [ItemId.boxTicket, 1]), goal('登上通天塔10层', 'towerFloor', 10, [blessedStone, 2])],
];
/** For the first three of each day. */
export const raceGifts: Gifts = [[diamond, 200], [diamond, 120], [diamond, 80]];
