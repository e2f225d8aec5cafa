// biome-ignore-all format: one task a line

import { Currency, ItemId, type RewardId } from '../../src/constants/items';
import type { ChallengeChestRow, DailyWeeklyQuestRow, Table, WantedRow } from '../../src/data/rows';
import type { Doing } from './doings';
import { items, jewelId } from './items';

type Reward = [id: RewardId, num: number];
const { gold, diamond, soul } = Currency;
/**
 * Short names for the items that the lists below use often; rarer ones are written out as
 * `ItemId`. Here `wash` is the stone, while the string 'wash' among the bounties is a doing.
 */
const { drill, washStone: wash, ore, ink, staminaPotion: potion, luckyStone: clover } = ItemId;

/**
 * The numbers go into the rows as `type`, so they are part of the table's data and not free to be
 * renumbered.
 */
export enum Period {
  day = 2,
  week = 3,
}

/**
 * What remains of a line once its words and its `goTo` are left to `taskRows`. Both are built from
 * `numbered`, so a task and its row meet under the same id.
 */
interface Task {
  id: number;
  period: Period;
  does: Doing;
  /**
   * How often the doing has to happen. The sentence shown to the player spells the same number out
   * by hand, so the two must be changed together.
   */
  times: number;
  activity: number;
  reward: Reward;
}

/** The way to it by the numbers that the client knows. */
type Line = [target: string, does: Doing, times: number, goTo: number, activity: number, reward: Reward];

/**
 * Ids follow the order of the lines, from 201 to 228 now, so a line put in the middle renumbers
 * those after it. Times, `goTo` and activity are three plain numbers side by side, and the
 * compiler won't notice if two are swapped. All lines together are worth 320 activity.
 */
const daily: Line[] = [
  ['登录游戏', 'enter', 1, 0, 10, [gold, 2000]],
  ['开启3个挂机宝箱', 'openIdleBox', 3, 22, 10, [gold, 3000]],
  ['进行2次快速战斗', 'quickBattle', 2, 7, 15, [potion, 1]],
  ['强化3次装备', 'strengthen', 3, 3, 15, [ore, 4]],
  ['招募10名士兵', 'recruit', 10, 10, 10, [soul, 20]],
  ['挑战1次世界首领', 'strikeBoss', 1, 13, 15, [diamond, 10]],
  ['通过2个战役关卡', 'campaignLevel', 2, 5, 15, [wash, 2]],
  ['完成2个悬赏', 'bounty', 2, 2, 15, [ore, 6]],
  ['完成2次每日副本', 'dailyCopy', 2, 18, 15, [gold, 8000]],
  ['通过3层地下迷宫', 'mazeFloor', 3, 6, 15, [soul, 40]],
  ['寻宝3次', 'dig', 3, 14, 10, [diamond, 10]],
  ['通过1层通天塔', 'towerFloor', 1, 20, 10, [ink, 10]],
  ['掷2次天阶骰子', 'skyRoll', 2, 28, 10, [clover, 1]],
  ['征收1次税', 'collectTax', 1, 11, 10, [ore, 3]],
  ['和酒馆客人聊2次天', 'guestTalk', 2, 8, 10, [ItemId.tea, 1]],
  ['收获1次实验室', 'harvestLab', 1, 9, 10, [ItemId.lightCrystal, 3]],
  ['喂养2次怪怪', 'feedCompanion', 2, 24, 10, [ItemId.cookie, 2]],
  ['捕捉1只怪怪', 'catchCompanion', 1, 25, 10, [ItemId.cookie, 3]],
  ['在公会的炉火前许愿3次', 'pray', 3, 23, 10, [soul, 30]],
  ['在竞技场切磋2次', 'duel', 2, 16, 15, [Currency.honour, 10]],
  ['把1车货物送到港口', 'transport', 1, 27, 10, [ItemId.permit, 2]],
  ['在聊天里打个招呼', 'chat', 1, 15, 10, [potion, 1]],
  ['给好友送3份礼物', 'giveGift', 3, 12, 10, [ore, 3]],
  ['通过1次女神试炼', 'goddessTrial', 1, 26, 10, [ItemId.prayerFlower, 5]],
  ['在千人敌挑战2次', 'ladderFight', 2, 21, 10, [Currency.honour, 30]],
  ['占星3次', 'drawStar', 3, 1, 10, [ItemId.starSand, 1]],
  ['赢下2次英灵试炼', 'petCopy', 2, 19, 10, [ItemId.beastFruit, 2]],
  ['在家园收获4株作物', 'harvest', 4, 4, 10, [ItemId.herb, 3]],
];
/**
 * Numbered by place as well, from 301 to 325, and worth 375 activity in all. A doing that stands
 * in both lists makes two separate tasks with the same `goTo`: `strengthen` is 204 with 3 times by
 * day and 303 with 20 times by week, and both lead to 3.
 */
const weekly: Line[] = [
  ['登录游戏', 'enter', 1, 0, 10, [gold, 10000]],
  ['进行10次快速战斗', 'quickBattle', 10, 7, 20, [potion, 5]],
  ['强化20次装备', 'strengthen', 20, 3, 20, [ore, 20]],
  ['招募60名士兵', 'recruit', 60, 10, 10, [soul, 120]],
  ['挑战5次世界首领', 'strikeBoss', 5, 13, 20, [diamond, 50]],
  ['通过10个战役关卡', 'campaignLevel', 10, 5, 20, [drill, 1]],
  ['完成10个悬赏', 'bounty', 10, 2, 20, [diamond, 30]],
  ['完成10次每日副本', 'dailyCopy', 10, 18, 20, [wash, 10]],
  ['通过15层地下迷宫', 'mazeFloor', 15, 6, 20, [soul, 200]],
  ['寻宝15次', 'dig', 15, 14, 15, [diamond, 40]],
  ['讨伐公会首领5次', 'strikeGuildBoss', 5, 23, 15, [diamond, 40]],
  ['在竞技场切磋10次', 'duel', 10, 16, 15, [Currency.honour, 60]],
  ['和酒馆客人聊8次天', 'guestTalk', 8, 8, 10, [ItemId.honeyCake, 2]],
  ['征收6次税', 'collectTax', 6, 11, 10, [ItemId.shortSpeedCard, 2]],
  ['赢下8次英灵试炼', 'petCopy', 8, 19, 15, [ItemId.spiritBead, 4]],
  ['通过10层通天塔', 'towerFloor', 10, 20, 15, [ink, 60]],
  ['在家园收获20株作物', 'harvest', 20, 4, 10, [ItemId.milkTea, 2]],
  ['占星15次', 'drawStar', 15, 1, 15, [ItemId.starSand, 5]],
  ['收获4次实验室', 'harvestLab', 4, 9, 10, [ItemId.goldenInk, 20]],
  ['捕捉5只怪怪', 'catchCompanion', 5, 25, 15, [ItemId.cookie, 12]],
  ['打开1次魔龙宝箱', 'dragonBox', 1, 17, 10, [ItemId.legendScroll, 4]],
  ['掷10次天阶骰子', 'skyRoll', 10, 28, 15, [clover, 4]],
  ['通过5次女神试炼', 'goddessTrial', 5, 26, 15, [ItemId.prayerFlower, 20]],
  ['把5车货物送到港口', 'transport', 5, 27, 15, [ItemId.permit, 4]],
  ['在千人敌取胜5场', 'ladderWin', 5, 21, 15, [Currency.honour, 120]],
];

/**
 * Joins both lists with their period and id, so that the two exports below can't number them
 * differently. The days have room for 100 lines, 201 to 300. One more would take 301 as well, and
 * `taskRows` would keep only the week's row for it.
 */
const numbered = [...daily.map((line, i) => [Period.day, 201 + i, line] as const), ...weekly.map((line, i) => [Period.week, 301 + i, line] as const)];

/**
 * The half with the doing and the reward; the gaps in the pattern skip the sentence and `goTo`.
 * Line three of the days becomes id 203: `quickBattle`, 2 times, 15 activity, one stamina potion.
 */
export const tasks: Task[] = numbered.map(
  ([period, id, [, does, times, , activity, reward]]) => ({ id, period, does, times, activity, reward }),
);
/**
 * The half with the words and the way to the task. Row 203 has type 2, number 2, `proceedtype` 7
 * and Activity 15. Doing and reward are not in it, so a change of reward shows up in `tasks`
 * alone.
 */
export const taskRows: Table<DailyWeeklyQuestRow> = Object.fromEntries(
  numbered.map(([type, id, [target, , number, proceedtype, Activity]]) => [id, { type, target, Activity, number, proceedtype }]),
);

/** What the five chests of a period hold; a week's hold five times as much. */
export const activityChests: Reward[][] = [
  [[gold, 3000], [ore, 2]],
  [[gold, 5000], [potion, 1]],
  [[soul, 40], [wash, 2]],
  [[diamond, 20], [ore, 6]],
  [[diamond, 50], [clover, 1], [jewelId(0, 1), 1]],
];

/** Counted from a hero's first day on, like the main quests. */
type Goal = [target: string, does: Doing, times: number, goTo: number, reward: Reward];

/** New ones go to the end, since a hero's chests are only counted. */
const goals: Goal[] = [
  ['强化5次装备', 'strengthen', 5, 3, [ore, 5]], ['进行3次快速战斗', 'quickBattle', 3, 14, [potion, 2]],
  ['招募40名士兵', 'recruit', 40, 1, [soul, 60]], ['把部队升级2次', 'trainTroop', 2, 7, [diamond, 30]],
  ['通过3个战役关卡', 'campaignLevel', 3, 10, [wash, 4]],
  ['完成3个悬赏', 'bounty', 3, 12, [jewelId(0, 2), 1]], ['强化20次装备', 'strengthen', 20, 3, [ore, 12]],
  ['通过5层地下迷宫', 'mazeFloor', 5, 2, [soul, 120]], ['招募120名士兵', 'recruit', 120, 1, [diamond, 60]],
  ['进行20次快速战斗', 'quickBattle', 20, 14, [potion, 5]], ['通过12个战役关卡', 'campaignLevel', 12, 10, [drill, 1]],
  ['把部队升级8次', 'trainTroop', 8, 7, [soul, 200]], ['完成15个悬赏', 'bounty', 15, 12, [wash, 12]],
  ['通过20层地下迷宫', 'mazeFloor', 20, 2, [diamond, 120]], ['强化60次装备', 'strengthen', 60, 3, [jewelId(1, 3), 1]],
  ['在商城购物1次', 'buy', 1, 6, [gold, 12000]],
  ['和酒馆客人聊10次天', 'guestTalk', 10, 4, [ItemId.honeyCake, 3]], ['征收10次税', 'collectTax', 10, 13, [ItemId.shortSpeedCard, 4]],
  ['给好友送10份礼物', 'giveGift', 10, 0, [potion, 5]], ['收获30株作物', 'harvest', 30, 5, [ItemId.milkTea, 3]],
  ['收获3次实验室', 'harvestLab', 3, 9, [ink, 60]], ['占星20次', 'drawStar', 20, 11, [ItemId.starSand, 8]],
  ['通过40个战役关卡', 'campaignLevel', 40, 10, [diamond, 150]], ['完成40个悬赏', 'bounty', 40, 12, [jewelId(2, 3), 2]],
  ['通过60层地下迷宫', 'mazeFloor', 60, 2, [ItemId.mazeKey, 3]], ['强化200次装备', 'strengthen', 200, 3, [ItemId.blessedStone, 3]],
  ['把部队升级40次', 'trainTroop', 40, 7, [soul, 600]], ['收获12次实验室', 'harvestLab', 12, 9, [ItemId.goldenInk, 60]],
  ['占星100次', 'drawStar', 100, 11, [ItemId.starSand, 20]], ['进行100次快速战斗', 'quickBattle', 100, 14, [ItemId.largeStaminaPotion, 5]],
  ['通过90个战役关卡', 'campaignLevel', 90, 10, [jewelId(0, 4), 1]], ['收获200株作物', 'harvest', 200, 5, [ItemId.moonBox, 1]],
  ['完成120个悬赏', 'bounty', 120, 12, [ItemId.blessedStone, 6]], ['通过150层地下迷宫', 'mazeFloor', 150, 2, [ItemId.boxTicket, 3]],
  ['招募3000名士兵', 'recruit', 3000, 1, [diamond, 300]], ['在商城购物30次', 'buy', 30, 6, [ItemId.mysteryChest, 5]],
  ['强化800次装备', 'strengthen', 800, 3, [jewelId(0, 5), 1]], ['占星500次', 'drawStar', 500, 11, [ItemId.legendScroll, 40]],
  ['完成300个悬赏', 'bounty', 300, 12, [ItemId.boxTicket, 5]], ['通过300层地下迷宫', 'mazeFloor', 300, 2, [diamond, 800]],
];

/**
 * The id is the place in `goals`, counted from 1, and `challengeRows` counts the same way; the 40
 * goals have ids 1 to 40. Taking one out would move the later ones just as an insertion would.
 */
export const challenges = goals.map(([, does, times, , reward], i) => ({ id: i + 1, does, times, reward }));
/**
 * The reward is only text here, its name looked up in `items`; goal 1 shows the name of the ore
 * and ×5. Currencies are looked up the same way, so an id without an entry there throws as soon as
 * the module loads. `goTo` follows another numbering than the daily and weekly lists:
 * `quickBattle` is 14 here and 7 there.
 */
export const challengeRows: Table<ChallengeChestRow> = Object.fromEntries(
  goals.map(([target, , , proceedtype, [id, num]], i) => [i + 1, { target, reward: `${items[id].name}×${num}`, thread: 1, proceedtype }]),
);

/** Errands for money; the way to them by the numbers of the board. */
export const bounties: { id: number; text: string; does: Doing; times: number; goTo: 1 | 2 | 3 }[] = [
  { id: 1, text: '城外的脚印越来越近，去战役里清一清路', does: 'campaignLevel', times: 1, goTo: 1 },
  { id: 2, text: '商队被困住了，打通两个战役关卡', does: 'campaignLevel', times: 2, goTo: 1 },
  { id: 3, text: '铁匠铺的炉子不能凉，去强化一件装备', does: 'strengthen', times: 1, goTo: 2 },
  { id: 4, text: '巴朗和人打赌，请你连敲三锤', does: 'strengthen', times: 3, goTo: 2 },
  { id: 5, text: '没人要的旧装备，去【分解】拆掉两件', does: 'decompose', times: 2, goTo: 2 },
  { id: 6, text: '城墙缺人手，招募十名士兵', does: 'recruit', times: 10, goTo: 3 },
  { id: 7, text: '新兵们步子还不齐，把部队升一级', does: 'trainTroop', times: 1, goTo: 3 },
  { id: 8, text: '三处烽火同时亮了，一处也不能漏', does: 'campaignLevel', times: 3, goTo: 1 },
  { id: 9, text: '伯爵的佩剑沾了蜂蜜，请示范一次【洗炼】', does: 'wash', times: 1, goTo: 2 },
  { id: 10, text: '学徒想看真正的手艺，在【合成】打一件东西', does: 'compose', times: 1, goTo: 2 },
  { id: 11, text: '仓库又塞不下了，去【分解】再拆四件旧装备', does: 'decompose', times: 4, goTo: 2 },
  { id: 12, text: '夜里要敲五下，全城才睡得着——去强化五次', does: 'strengthen', times: 5, goTo: 2 },
  { id: 13, text: '码头要人搬船，招募二十五名士兵', does: 'recruit', times: 25, goTo: 3 },
  { id: 14, text: '阅兵那天不许顺拐，把部队升两级', does: 'trainTroop', times: 2, goTo: 3 },
];
/**
 * Carries only the words and the way, with the number turned into a string: bounty 6 gets `goto`
 * '3'. `does` and `times` stay in `bounties`, so a count named in the text has to be kept equal to
 * `times` by hand.
 */
export const bountyRows: Table<WantedRow> = Object.fromEntries(bounties.map(({ id, text, goTo }) => [id, { Discription: text, goto: String(goTo) }]));

/** What the second role has to prove: floors of the maze, or a campaign level cleared. */
export const trials: { id: number; text: string; floors?: number; chapter?: number; level?: number; reward: Reward }[] = [
  { id: 1, text: '两人同行，通过战役【蜂鸣花田】', chapter: 101, level: 10102, reward: [diamond, 30] },
  { id: 2, text: '在地下迷宫里背靠背走过5层', floors: 5, reward: [soul, 80] },
  { id: 3, text: '一起打通第一章的最后一关', chapter: 101, level: 10106, reward: [ore, 15] },
  { id: 4, text: '在地下迷宫里一共走过20层', floors: 20, reward: [diamond, 80] },
  { id: 5, text: '并肩走完第二章', chapter: 102, level: 10206, reward: [jewelId(0, 2), 2] },
];
