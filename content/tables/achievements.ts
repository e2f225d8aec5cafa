// biome-ignore-all format: one kind a line

import { Currency, ItemId, type RewardId } from '../../src/constants/items';
import type { AchievementRow, Table } from '../../src/data/rows';
import type { Doing } from './doings';
import { shardOfGoddess } from './goddessGoods';

/**
 * The id comes first and the amount second, and both are read by position: rewardsOf takes gift[0]
 * as the thing and multiplies gift[1]. So [soul, 40] stands for forty of it before the step raises
 * the number.
 */
type Reward = [id: RewardId, num: number];
const { gold, diamond, soul } = Currency;

/** What a hero does all his life, in steps. */
interface Kind {
  /**
   * The count that the goals are held against, copied unchanged into every entry of achievements.
   * Each kind has one of its own. The test of the aims looks for this very word in the server's
   * source, as did('…') or as : '…', so a kind whose doing is counted nowhere there makes it fail.
   */
  does: Doing;
  /**
   * Needs {n} exactly once: replace with a plain string changes only the first match, so a second
   * {n} would reach the player as it stands. With the goal 10, '英雄达到{n}级' becomes '英雄达到10级'.
   */
  text: string;
  /**
   * Each list rises, and the place in it decides both the id and the size of the reward. A goal
   * put in the middle would therefore move the later ones to other ids. A kind has room for ten:
   * an eleventh goal of the first kind would get the row key 1 * 10 + 11 = 21, which already
   * belongs to the first goal of the second kind.
   */
  goals: number[];
  /** What comes with the diamonds in place of gold, more with each step. */
  gift?: Reward;
}

/** New ones go to the end: what is claimed is kept by the places of kind and goal. */
const kinds: Kind[] = [
  { does: 'levelUp', text: '英雄达到{n}级', goals: [10, 20, 30, 45, 60, 66] },
  { does: 'clearStage', text: '通关征战第{n}关', goals: [10, 30, 60, 90, 120, 140] },
  { does: 'strengthen', text: '累计强化装备{n}次', goals: [10, 50, 150, 400, 1000, 2500] },
  { does: 'wear', text: '累计穿戴装备{n}次', goals: [5, 20, 60, 120, 240] },
  { does: 'recruit', text: '累计招募士兵{n}名', goals: [50, 200, 600, 1500, 4000, 10_000] },
  { does: 'campaignLevel', text: '累计通过战役关卡{n}次', goals: [3, 12, 30, 60, 120], gift: [shardOfGoddess(2), 2] },
  { does: 'mazeFloor', text: '累计通过迷宫{n}层', goals: [5, 20, 60, 150, 300, 800], gift: [shardOfGoddess(1), 2] },
  { does: 'towerFloor', text: '累计通过通天塔{n}层', goals: [3, 10, 30, 60, 120, 400], gift: [shardOfGoddess(3), 2] },
  { does: 'dig', text: '累计寻宝{n}次', goals: [5, 20, 60, 150, 300], gift: [shardOfGoddess(4), 2] },
  { does: 'strikeBoss', text: '累计挑战世界首领{n}次', goals: [3, 15, 50, 120, 300] },
  { does: 'bounty', text: '累计完成悬赏{n}个', goals: [5, 20, 60, 150, 300] },
  { does: 'ringQuest', text: '累计跑腿{n}趟', goals: [8, 40, 120, 300, 600] },
  { does: 'build', text: '累计建造或升级建筑{n}次', goals: [3, 20, 60, 120, 240] },
  { does: 'robLab', text: '累计掠夺实验室{n}次', goals: [3, 15, 50, 120, 300] },
  { does: 'catchCompanion', text: '累计捕捉怪怪{n}只', goals: [3, 10, 30, 80, 200] },
  { does: 'duel', text: '累计在竞技场切磋{n}次', goals: [3, 15, 50, 120, 300] },
  { does: 'raiseMount', text: '坐骑累计提升{n}级', goals: [3, 9, 19, 34, 49] },
  { does: 'raiseWeapon', text: '古代兵装累计提升{n}级', goals: [2, 8, 16, 27, 39] },
  { does: 'wakeGoddess', text: '唤醒{n}位女神', goals: [1, 2, 3, 4, 5] },
  { does: 'ladderWin', text: '千人敌累计取胜{n}场', goals: [3, 15, 50, 120, 300] },

  { does: 'defeat', text: '累计击倒{n}个敌人', goals: [50, 300, 1000, 3000, 6000, 12_000], gift: [ItemId.luckyStone, 1] },
  { does: 'quest', text: '累计完成主线任务{n}个', goals: [10, 25, 45, 70, 100], gift: [ItemId.staminaPotion, 1] },
  { does: 'quickBattle', text: '累计快速战斗{n}次', goals: [10, 60, 180, 400, 800], gift: [ItemId.expScroll, 3] },
  { does: 'openIdleBox', text: '累计打开挂机宝箱{n}个', goals: [20, 150, 600, 1500, 4000], gift: [ItemId.goldBag, 1] },
  { does: 'trainTroop', text: '部队累计升级{n}次', goals: [5, 40, 150, 400, 800], gift: [soul, 40] },
  { does: 'refine', text: '装备部位累计精炼{n}次', goals: [5, 30, 90, 180, 300], gift: [ItemId.crystal, 4] },
  { does: 'wash', text: '累计洗炼装备{n}次', goals: [5, 30, 100, 300, 800], gift: [ItemId.washStone, 3] },
  { does: 'dailyCopy', text: '累计完成每日副本{n}次', goals: [5, 30, 90, 180, 360], gift: [ItemId.ore, 5] },
  { does: 'petCopy', text: '累计赢下英灵试炼{n}次', goals: [5, 30, 90, 180, 360], gift: [ItemId.beastFruit, 2] },
  { does: 'guestTalk', text: '和酒馆客人聊天{n}次', goals: [5, 30, 90, 180, 360], gift: [ItemId.tea, 2] },
  { does: 'upgradeCard', text: '酒馆卡牌累计升级{n}次', goals: [3, 10, 25, 45, 70], gift: [ItemId.magicDust, 5] },
  { does: 'collectTax', text: '累计征税{n}次', goals: [5, 40, 120, 300, 600], gift: [ItemId.shortSpeedCard, 1] },
  { does: 'research', text: '神学院累计研究{n}次', goals: [5, 25, 80, 200, 400], gift: [ItemId.lightCrystal, 10] },
  { does: 'harvest', text: '累计收获作物{n}株', goals: [10, 60, 200, 600, 1500], gift: [ItemId.milkTea, 1] },
  { does: 'collectAnimal', text: '累计收取牧场产出{n}次', goals: [5, 30, 100, 300, 600], gift: [ItemId.herb, 3] },
  { does: 'welcomeCat', text: '招待{n}位猫客人', goals: [3, 15, 50, 120, 240], gift: [ItemId.honeyCake, 1] },
  { does: 'harvestLab', text: '累计收获实验室{n}次', goals: [3, 20, 60, 150, 300], gift: [ItemId.ink, 20] },
  { does: 'pray', text: '在公会的炉火前许愿{n}次', goals: [10, 60, 200, 500, 1000], gift: [soul, 30] },
  { does: 'strikeGuildBoss', text: '累计讨伐公会首领{n}次', goals: [3, 20, 60, 150, 300], gift: [ItemId.silver, 2] },
  { does: 'giveGift', text: '给好友送礼物{n}份', goals: [10, 60, 200, 500, 1000], gift: [Currency.friendship, 20] },
  { does: 'drawStar', text: '累计占星{n}次', goals: [10, 60, 200, 600, 1500], gift: [ItemId.starSand, 1] },
  { does: 'digRelic', text: '累计考古挖掘{n}次', goals: [1, 5, 20, 50, 100], gift: [ItemId.fineScroll, 10] },
  { does: 'raiseRelic', text: '神器累计合成或提升{n}次', goals: [1, 5, 20, 50, 90], gift: [ItemId.epicScroll, 8] },
  { does: 'dragonBox', text: '累计打开魔龙宝箱{n}次', goals: [1, 5, 20, 50, 100], gift: [ItemId.legendScroll, 4] },
  { does: 'feedCompanion', text: '累计喂养怪怪{n}次', goals: [5, 40, 150, 400, 1000], gift: [ItemId.cookie, 3] },
  { does: 'skyRoll', text: '累计掷出天阶骰子{n}次', goals: [10, 60, 200, 500, 1000], gift: [ItemId.arenaCoin, 20] },
  { does: 'goddessTrial', text: '累计通过女神试炼{n}次', goals: [3, 20, 60, 120, 240], gift: [ItemId.prayerFlower, 5] },
  { does: 'transport', text: '把{n}车货物送到港口', goals: [3, 15, 45, 90, 180], gift: [ItemId.permit, 1] },
  { does: 'feedRune', text: '符文累计吞噬{n}次', goals: [5, 30, 100, 300, 600], gift: [ItemId.starSand, 1] },
  { does: 'raisePet', text: '累计强化英灵{n}次', goals: [5, 40, 150, 400, 1000], gift: [ItemId.beastFruit, 2] },
  { does: 'gather', text: '从荒原运回木材或石材{n}趟', goals: [3, 15, 50, 120, 300], gift: [Currency.honour, 20] },
  { does: 'gainFashion', text: '拥有{n}套时装', goals: [1, 3, 5, 8, 10], gift: [ItemId.brocade, 1] },
  { does: 'gainTitle', text: '获得{n}个称号', goals: [2, 5, 8, 12, 16], gift: [Currency.honour, 20] },
];

/**
 * Step counts from 1 here, not from 0. Diamonds grow evenly, gold with the square of the step, and
 * a gift is multiplied by one more than the step, so even the first goal brings it twice. Step 3
 * gives 30 diamonds with 2000 * 9 = 18000 gold, or with a gift of 2 shards, 2 * 4 = 8 of them.
 */
const rewardsOf = ({ gift }: Kind, step: number): Reward[] => [
  [diamond, 10 * step], gift ? [gift[0], gift[1] * (step + 1)] : [gold, 2000 * step ** 2],
];

/**
 * One flat entry for each goal. leibie is the place of the kind and id the place of the goal
 * within it, both from 1, so id repeats from kind to kind and only the two together name an
 * achievement. The second goal of clearStage becomes leibie 2, id 2, goal 30, with 20 diamonds and
 * 8000 gold.
 */
export const achievements = kinds.flatMap((kind, i) =>
  kind.goals.map((goal, step) => ({
    leibie: i + 1, id: step + 1, does: kind.does, goal, rewards: rewardsOf(kind, step + 1),
  })),
);
/**
 * The key joins the two numbers of an achievement as leibie * 10 + id, so this must walk kinds and
 * goals in the same order as achievements does. The entry with leibie 2 and id 2 finds its text
 * under 22: '通关征战第30关'. Only the text is kept here; goal and rewards stay in achievements.
 */
export const achievementRows: Table<AchievementRow> = Object.fromEntries(
  kinds.flatMap(({ text, goals }, i) => goals.map((goal, step) => [(i + 1) * 10 + step + 1, { target: text.replace('{n}', String(goal)) }])),
);
