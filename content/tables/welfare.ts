import { Currency, ItemId, type RewardId } from '../../src/constants/items';
import type { Doing } from './doings';
import { shardOfGoddess } from './goddessGoods';
import { jewelId } from './items';

/** Gifts for days, levels and seasons. */
export type Gifts = [id: RewardId, num: number][];

const { gold, diamond, stamina, soul } = Currency;
const { ore, silver, crystal, luckyStone, blessedStone, washStone, goldBag, expScroll, mysteryChest, mazeKey } = ItemId;

/** For each day of the month, one thing; the tenth, the twentieth and the last days are better. */
export function giftOfDay(day: number): Gifts {
  const round: Gifts = [[goldBag, 2], [ore, 6], [ItemId.staminaPotion, 2], [expScroll, 3], [luckyStone, 2], [soul, 80], [washStone, 6], [crystal, 5], [diamond, 40]];
  if (day % 10 === 0) return [[diamond, 100 * (day / 10)]];
  if (day === 15 || day === 28) return [[mysteryChest, 2]];
  return [round[day % round.length]];
}

/** Seven days, one after the other, whichever they are. */
export const weekGifts: Gifts = [
  [goldBag, 3], [ItemId.staminaPotion, 2], [ore, 8], [luckyStone, 3], [diamond, 60], [silver, 5], [mysteryChest, 1],
];
/** On top of that on the third day and on the seventh. */
export const luxuryGifts: Record<number, Gifts> = {
  3: [[diamond, 80], [ItemId.boxTicket, 1]],
  7: [[diamond, 200], [blessedStone, 2], [ItemId.legendScroll, 10]],
};

export const levelGifts: { lv: number; gifts: Gifts }[] = [10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60, 66].map((lv, i) => ({
  lv,
  gifts: [
    [diamond, 40 + 20 * i], [gold, 5000 * (i + 1)], [ItemId.largeStaminaPotion, 1 + Math.floor(i / 4)], lv === 30 ? [ItemId.redHorseCard, 1] : [jewelId(i % 8, 1 + Math.floor(i / 4)), 1],
    // Enough to wake the first of them when her trials open.
    ...(lv >= 20 && lv <= 35 ? ([[shardOfGoddess(0), 5]] as Gifts) : []),
  ],
}));

/** The pass: a level for every hundred points, for as long as the month lasts. */
export const passLevels = 40;
export const passPoints = 100;
/** In a day; who plays every day gets to the end with some to spare. */
export const mostPassPoints = 160;
export const passPrice = 3400;
export const pointsFor: Partial<Record<Doing, number>> = {
  enter: 10, clearStage: 6, quickBattle: 8, openDailyChest: 5, campaignLevel: 8, dailyCopy: 12, petCopy: 12, mazeFloor: 3, towerFloor: 4,
  dig: 6, skyRoll: 4, strikeBoss: 8, bounty: 12, ringQuest: 4, strengthen: 3, wash: 3, drawStar: 2, digRelic: 8, collectTax: 5, chat: 2,
};

const silverRound: Gifts = [[gold, 8000], [ore, 6], [soul, 60], [ItemId.staminaPotion, 1], [luckyStone, 2]];
const goldRound: Gifts = [[diamond, 60], [silver, 6], [blessedStone, 1], [mysteryChest, 1], [ItemId.fineScroll, 20]];
const finest: Record<number, Gifts> = {
  10: [[diamond, 200], [ItemId.epicScroll, 40]],
  20: [[diamond, 300], [jewelId(0, 4), 1]],
  30: [[diamond, 400], [ItemId.boxTicket, 3]],
  40: [[diamond, 800], [ItemId.legendScroll, 80]],
};
export const passTrack = Array.from({ length: passLevels }, (_, i) => {
  const level = i + 1;
  return {
    silver: level % 10 === 0 ? ([diamond, 50] as Gifts[number]) : silverRound[i % silverRound.length],
    gold: finest[level] ?? [goldRound[i % goldRound.length], ...(level % 2 === 0 ? ([[goldBag, 2]] as Gifts) : [])],
  };
});

/** Stamina for players who come during the meal. */
export const banquetHours = [
  [12, 14],
  [18, 20],
];
export const banquetGift: Gifts = [[stamina, 40]];

interface Code {
  code: string;
  gifts: Gifts;
}
/** What the publisher hands out; each hero has each of them once. */
export const followersCode = '微信礼包';
export const giftCodes: Code[] = [
  { code: followersCode, gifts: [[gold, 30_000], [stamina, 30_000], [ItemId.followersBox, 3]] },
  { code: '破晓之湾', gifts: [[diamond, 188], [goldBag, 5], [mazeKey, 1]] },
  { code: '史莱姆万岁', gifts: [[ItemId.staminaPotion, 3], [expScroll, 5]] },
];

/** What a player may have missed on a day. Its worth grows with the hero's level. */
export const offersOfDay: { does: Doing; name: string; times: number; diamonds: number; worth(lv: number): Gifts }[] = [
  { does: 'quickBattle', name: '快速战斗', times: 2, diamonds: 10, worth: (lv) => [[gold, 1500 + 120 * lv], [Currency.experience, 60 * lv]] },
  { does: 'openDailyChest', name: '每日宝箱', times: 4, diamonds: 5, worth: (lv) => [[gold, 400 + 30 * lv], [ore, 1]] },
  { does: 'dailyCopy', name: '每日副本', times: 3, diamonds: 15, worth: (lv) => [[gold, 800 + 60 * lv], [ore, 2]] },
  { does: 'petCopy', name: '英灵试炼', times: 3, diamonds: 15, worth: () => [[ItemId.beastFruit, 2]] },
  { does: 'dig', name: '寻宝', times: 5, diamonds: 8, worth: (lv) => [[gold, 500 + 40 * lv], [ItemId.powerScroll, 6]] },
  { does: 'skyRoll', name: '天界探险', times: 8, diamonds: 4, worth: (lv) => [[soul, 5 + Math.floor(lv / 3)]] },
];
