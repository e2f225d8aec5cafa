// biome-ignore-all format: one task a line

import { FuncOpen } from '../../src/constants/functions';
import { Currency, ItemId, type RewardId } from '../../src/constants/items';
import type { AchievementRow, ChallengeChestRow, DailyWeeklyQuestRow, Table, WantedRow } from '../../src/data/rows';
import type { Doing } from './doings';
import { shardOfGoddess } from './goddessGoods';
import { jewelId } from './items';

type Reward = [id: RewardId, num: number];
const { gold, diamond, soul } = Currency;
const { drill, washStone: wash, ore, ink, staminaPotion: potion, luckyStone: clover } = ItemId;

export enum Period {
  day = 2,
  week = 3,
}

interface Task {
  id: number;
  period: Period;
  does: Doing;
  times: number;
  activity: number;
  reward: Reward;
  /** Must be open before it counts. */
  func: FuncOpen;
}

/** The way to it by the numbers that the client knows. */
type Line = [target: string, does: Doing, times: number, goTo: number, activity: number, reward: Reward, func?: FuncOpen];

const daily: Line[] = [
  ['登录游戏', 'enter', 1, 0, 10, [gold, 2000]],
  ['开启3个挂机宝箱', 'openIdleBox', 3, 22, 10, [gold, 3000]],
  ['进行2次快速战斗', 'quickBattle', 2, 7, 15, [potion, 1], FuncOpen.quickBattle],
  ['强化3次装备', 'strengthen', 3, 3, 15, [ore, 4], FuncOpen.make],
  ['招募10名士兵', 'recruit', 10, 10, 10, [soul, 20], FuncOpen.barracks],
  ['挑战1次世界首领', 'strikeBoss', 1, 13, 15, [diamond, 10]],
  ['通过2个战役关卡', 'campaignLevel', 2, 5, 15, [wash, 2], FuncOpen.campaign],
  ['完成2个悬赏', 'bounty', 2, 2, 15, [ore, 6], FuncOpen.rewardQuest],
  ['完成2次每日副本', 'dailyCopy', 2, 18, 15, [gold, 8000], FuncOpen.dailyCopy],
  ['通过3层地下迷宫', 'mazeFloor', 3, 6, 15, [soul, 40], FuncOpen.undergroundMaze],
  ['寻宝3次', 'dig', 3, 14, 10, [diamond, 10], FuncOpen.ord],
  ['通过1层通天塔', 'towerFloor', 1, 20, 10, [ink, 10], FuncOpen.babieta],
  ['掷2次天阶骰子', 'skyRoll', 2, 28, 10, [clover, 1], FuncOpen.skyAdventure],
  ['征收1次税', 'collectTax', 1, 11, 10, [ore, 3], FuncOpen.homeOffice],
  ['和酒馆客人聊2次天', 'guestTalk', 2, 8, 10, [ItemId.tea, 1], FuncOpen.magicBar],
  ['收获1次实验室', 'harvestLab', 1, 9, 10, [ItemId.lightCrystal, 3], FuncOpen.factory],
  ['喂养2次怪怪', 'feedCompanion', 2, 24, 10, [ItemId.cookie, 2], FuncOpen.guaiguaiForest],
  ['捕捉1只怪怪', 'catchCompanion', 1, 25, 10, [ItemId.cookie, 3], FuncOpen.guaiguaiForest],
  ['在公会的炉火前许愿3次', 'pray', 3, 23, 10, [soul, 30], FuncOpen.guild],
  ['在竞技场切磋2次', 'duel', 2, 16, 15, [Currency.honour, 10], FuncOpen.soloArena],
  ['把1车货物送到港口', 'transport', 1, 27, 10, [ItemId.permit, 2], FuncOpen.resTransport],
  ['在聊天里打个招呼', 'chat', 1, 15, 10, [potion, 1]],
  ['给好友送3份礼物', 'giveGift', 3, 12, 10, [ore, 3]],
  ['通过1次女神试炼', 'goddessTrial', 1, 26, 10, [ItemId.prayerFlower, 5], FuncOpen.nvshenfuben],
  ['在千人敌挑战2次', 'ladderFight', 2, 21, 10, [Currency.honour, 30], FuncOpen.qianrendi],
];
const weekly: Line[] = [
  ['登录游戏', 'enter', 1, 0, 10, [gold, 10000]],
  ['进行10次快速战斗', 'quickBattle', 10, 7, 20, [potion, 5], FuncOpen.quickBattle],
  ['强化20次装备', 'strengthen', 20, 3, 20, [ore, 20], FuncOpen.make],
  ['招募60名士兵', 'recruit', 60, 10, 10, [soul, 120], FuncOpen.barracks],
  ['挑战5次世界首领', 'strikeBoss', 5, 13, 20, [diamond, 50]],
  ['通过10个战役关卡', 'campaignLevel', 10, 5, 20, [drill, 1], FuncOpen.campaign],
  ['完成10个悬赏', 'bounty', 10, 2, 20, [diamond, 30], FuncOpen.rewardQuest],
  ['完成10次每日副本', 'dailyCopy', 10, 18, 20, [wash, 10], FuncOpen.dailyCopy],
  ['通过15层地下迷宫', 'mazeFloor', 15, 6, 20, [soul, 200], FuncOpen.undergroundMaze],
  ['寻宝15次', 'dig', 15, 14, 15, [diamond, 40], FuncOpen.ord],
  ['讨伐公会首领5次', 'strikeGuildBoss', 5, 23, 15, [diamond, 40], FuncOpen.guild],
];

const numbered = [...daily.map((line, i) => [Period.day, 201 + i, line] as const), ...weekly.map((line, i) => [Period.week, 301 + i, line] as const)];

export const tasks: Task[] = numbered.map(
  ([period, id, [, does, times, , activity, reward, func = FuncOpen.bag]]) => ({ id, period, does, times, activity, reward, func }),
);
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

/** Of each kind, one after the other. */
interface Ladder {
  does: Doing;
  text: string;
  goals: number[];
  /** Whose shards come with it, more with each step. */
  goddess?: number;
}

const ladders: Ladder[] = [
  { does: 'levelUp', text: '英雄达到{n}级', goals: [10, 20, 30, 45, 60] },
  { does: 'clearStage', text: '通关征战第{n}关', goals: [10, 30, 60, 90, 120] },
  { does: 'strengthen', text: '累计强化装备{n}次', goals: [10, 50, 150, 400, 1000] },
  { does: 'wear', text: '累计穿戴装备{n}次', goals: [5, 20, 60, 120, 240] },
  { does: 'recruit', text: '累计招募士兵{n}名', goals: [50, 200, 600, 1500, 4000] },
  { does: 'campaignLevel', text: '累计通过战役关卡{n}次', goals: [3, 12, 30, 60, 120], goddess: 2 },
  { does: 'mazeFloor', text: '累计通过迷宫{n}层', goals: [5, 20, 60, 150, 300], goddess: 1 },
  { does: 'towerFloor', text: '累计通过通天塔{n}层', goals: [3, 10, 30, 60, 120], goddess: 3 },
  { does: 'dig', text: '累计寻宝{n}次', goals: [5, 20, 60, 150, 300], goddess: 4 },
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
];

const rewardsOf = ({ goddess }: Ladder, step: number): Reward[] => [
  [diamond, 10 * step], [gold, 2000 * step ** 2], ...(goddess ? ([[shardOfGoddess(goddess), 2 + 2 * step]] as Reward[]) : []),
];

export const achievements = ladders.flatMap((ladder, i) =>
  ladder.goals.map((goal, step) => ({ leibie: i + 1, id: step + 1, does: ladder.does, goal, rewards: rewardsOf(ladder, step + 1) })),
);
export const achievementRows: Table<AchievementRow> = Object.fromEntries(
  ladders.flatMap(({ text, goals }, i) => goals.map((goal, step) => [(i + 1) * 10 + step + 1, { target: text.replace('{n}', String(goal)) }])),
);

/** Counted from a hero's first day on, like the main quests. */
type Goal = [target: string, does: Doing, times: number, goTo: number, reward: Reward, name: string];

const goals: Goal[] = [
  ['进行3次快速战斗', 'quickBattle', 3, 14, [ore, 5], '精铁矿'], ['强化5次装备', 'strengthen', 5, 3, [potion, 2], '体力药水'],
  ['招募40名士兵', 'recruit', 40, 1, [soul, 60], '战魂'], ['训练2次部队', 'trainTroop', 2, 7, [diamond, 30], '钻石'],
  ['通过3个战役关卡', 'campaignLevel', 3, 10, [wash, 4], '洗炼石'],
  ['完成3个悬赏', 'bounty', 3, 12, [jewelId(0, 2), 1], '宝石'], ['强化20次装备', 'strengthen', 20, 3, [ore, 12], '精铁矿'],
  ['通过5层地下迷宫', 'mazeFloor', 5, 2, [soul, 120], '战魂'], ['招募120名士兵', 'recruit', 120, 1, [diamond, 60], '钻石'],
  ['进行20次快速战斗', 'quickBattle', 20, 14, [potion, 5], '体力药水'], ['通过12个战役关卡', 'campaignLevel', 12, 10, [drill, 1], '开孔器'],
  ['训练8次部队', 'trainTroop', 8, 7, [soul, 200], '战魂'], ['完成15个悬赏', 'bounty', 15, 12, [wash, 12], '洗炼石'],
  ['通过20层地下迷宫', 'mazeFloor', 20, 2, [diamond, 120], '钻石'], ['强化60次装备', 'strengthen', 60, 3, [jewelId(1, 3), 1], '宝石'],
  ['在商城购物1次', 'buy', 1, 6, [gold, 12000], '金币'],
];

export const challenges = goals.map(([, does, times, , reward], i) => ({ id: i + 1, does, times, reward }));
export const challengeRows: Table<ChallengeChestRow> = Object.fromEntries(
  goals.map(([target, , , proceedtype, [, num], name], i) => [i + 1, { target, reward: `${name}×${num}`, thread: i % 3 === 0 ? 1 : 2, proceedtype }]),
);

/** Errands for money; the way to them by the numbers of the board. */
export const bounties: { id: number; text: string; does: Doing; times: number; goTo: 1 | 2 | 3 }[] = [
  { id: 1, text: '城外的脚印越来越近，去战役里清一清路', does: 'campaignLevel', times: 1, goTo: 1 },
  { id: 2, text: '商队被困住了，打通两个战役关卡', does: 'campaignLevel', times: 2, goTo: 1 },
  { id: 3, text: '铁匠铺的炉子不能凉，去强化一件装备', does: 'strengthen', times: 1, goTo: 2 },
  { id: 4, text: '巴朗和人打赌，请你连敲三锤', does: 'strengthen', times: 3, goTo: 2 },
  { id: 5, text: '把没人要的旧装备拆掉两件', does: 'decompose', times: 2, goTo: 2 },
  { id: 6, text: '城墙缺人手，招募十名士兵', does: 'recruit', times: 10, goTo: 3 },
  { id: 7, text: '新兵们步子还不齐，训练一次部队', does: 'trainTroop', times: 1, goTo: 3 },
];
export const bountyRows: Table<WantedRow> = Object.fromEntries(bounties.map(({ id, text, goTo }) => [id, { Discription: text, goto: String(goTo) }]));

/** What the second role has to prove: floors of the maze, or a campaign level cleared. */
export const trials: { id: number; text: string; floors?: number; chapter?: number; level?: number; reward: Reward }[] = [
  { id: 1, text: '两人同行，通过战役【蜂鸣花田】', chapter: 101, level: 10102, reward: [diamond, 30] },
  { id: 2, text: '在地下迷宫里背靠背走过5层', floors: 5, reward: [soul, 80] },
  { id: 3, text: '一起打通第一章的最后一关', chapter: 101, level: 10106, reward: [ore, 15] },
  { id: 4, text: '在地下迷宫里一共走过20层', floors: 20, reward: [diamond, 80] },
  { id: 5, text: '并肩走完第二章', chapter: 102, level: 10206, reward: [jewelId(0, 2), 2] },
];
