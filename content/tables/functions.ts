/*
 * Builds the tables of features that open as the hero grows, of a seven-day programme with awards,
 * and of buffs. Each opening gives only an id and its wording; rowOf looks the id up among quests
 * and idle stages to find its level and condition. The rows are then sorted by level and quest
 * order, and the keyed table holds those same row objects. All of it is computed once, as the
 * module loads.
 */
import { FuncOpen } from '../../src/constants/functions';
import { Currency, ItemId, type RewardId } from '../../src/constants/items';
import type { BuffRow, FuncOpenByDayRow, FuncOpenRow, Table } from '../../src/data/rows';
import { fightBuffs } from './deeds';
import { items } from './items';
import { announcer, mainQuests } from './quests';
import { rows } from './rows';
import { idleStages } from './world';

/** Beside its name and what is said of it, the level from which it is open if no quest opens it. */
type Opening = [id: FuncOpen, name: string, text: string, level?: number];

/**
 * An entry without a level relies on a quest to supply one; if no quest does, it counts as level
 * 1. Order here matters only where level and quest place are equal, since the sort is stable.
 */
const openings: Opening[] = [
  [FuncOpen.bag, '背包', '收好你的战利品。', 1],
  [FuncOpen.shop, '商城', '应有尽有。', 1],
  [FuncOpen.battle, '战备', '学习技能，整顿部队。'],
  [FuncOpen.quickBattle, '快速战斗', '立刻获得半小时的挂机收益。'],
  [FuncOpen.barracks, '兵营', '招募士兵，壮大部队。'],
  [FuncOpen.weekSign, '七日签到', '每天都有好礼。', 2],
  [FuncOpen.monthSign, '每月签到', '天天签到，礼物不断。'],
  [FuncOpen.make, '锻造', '强化你的装备。'],
  [FuncOpen.challageBox, '挑战宝箱', '完成挑战，打开宝箱。'],
  [FuncOpen.homeOffice, '市政厅', '治理你的城镇。'],
  [FuncOpen.battleSpeedUp, '战斗加速', '战斗更加痛快。'],
  [FuncOpen.abilityUnlock, '能力解锁', '每天解锁新的能力。'],
  [FuncOpen.campaign, '战役', '踏上讨伐魔物的征途。'],
  [FuncOpen.levelGift, '等级礼包', '升级就有奖励。'],
  [FuncOpen.rewardQuest, '悬赏榜', '完成委托，换取赏金。'],
  [FuncOpen.activityRili, '活动日历', '不错过每一场盛会。'],
  [FuncOpen.home, '家园', '耕种放牧，悠然自得。'],
  [FuncOpen.shengYan, '盛宴', '每天12点和18点开席，吃饱再上路。'],
  [FuncOpen.guild, '公会', '结识志同道合的伙伴。'],
  [FuncOpen.soloArena, '竞技场', '与其他勇士一较高下。'],
  [FuncOpen.pet, '英灵', '与英灵并肩作战。'],
  [FuncOpen.petCopy, '英灵试炼', '英灵也需要历练。'],
  [FuncOpen.dailyCopy, '每日副本', '每日试炼等你挑战。'],
  [FuncOpen.magicBar, '酒馆', '听听旅人的故事。'],
  [FuncOpen.zhanling, '战令', '完成任务，领取战令奖励。'],
  [FuncOpen.undergroundMaze, '地下迷宫', '越深越危险。'],
  [FuncOpen.playerRank, '排行榜', '看看谁是最强。'],
  [FuncOpen.ord, '寻宝', '按图寻宝。'],
  [FuncOpen.babieta, '通天塔', '一层更比一层高。'],
  [FuncOpen.godCollegre, '神学院', '研究古老的学问。'],
  [FuncOpen.runes, '符文', '符文之力，为你所用。'],
  [FuncOpen.mount, '坐骑', '骑上坐骑，日行千里。'],
  [FuncOpen.astrolog, '星运', '星辰会指引你。'],
  [FuncOpen.catHouse, '猫之屋', '喵。'],
  [FuncOpen.factory, '白金实验室', '熬制纹身染料，也提防邻居。'],
  [FuncOpen.guaiguaiForest, '怪怪森林', '捕捉可爱的伙伴。'],
  [FuncOpen.archaeological, '考古', '唤醒沉睡的神器。'],
  [FuncOpen.molongBox, '魔龙宝箱', '巨龙守护的宝藏。'],
  [FuncOpen.skyAdventure, '天阶探险', '掷出骰子，登上天阶。'],
  [FuncOpen.nvshenfuben, '女神试炼', '获得女神的认可。'],
  [FuncOpen.bingzhuang, '兵装', '华丽的兵装。'],
  [FuncOpen.resTransport, '物资押运', '护送物资。'],
  [FuncOpen.qianrendi, '千人敌', '军衔之争。'],
  [FuncOpen.resMap, '荒原争夺', '在风中的废墟上争夺木材与石材。'],
];

/**
 * Gives -1 when no main quest opens the id, so among rows of one level those come first.
 */
const placeOnRoad = (id: FuncOpen) => mainQuests.findIndex(({ opens }) => opens.includes(id));

/** Opened by a quest, by a level, or by a stage shortly before its quest is done. */
function rowOf([id, name, describe, from = 1]: Opening): FuncOpenRow {
  const quest = announcer(id);
  const stage = Object.values(idleStages).find(({ funcid }) => funcid === id);
  // A stage wins over a quest: if both match, the text names the stage, though the level is still
  // the quest's. With neither it stays '0'.
  const tiaojian = stage ? `通关征战第${stage.ID}关开启` : quest ? `完成主线【${quest.name}】开启` : '0';
  // The quest's level overrides one written in openings; a row with a stage but no quest falls
  // back to its own level or 1.
  return { templateld: id, name, Icon: `ui://Main/func_${id}`, describe, isShowInDialog: 1, Level: quest?.lv ?? from, tiaojian };
}

/** What opens as the hero grows, in that order. */
export const openingRows = openings
  .map(rowOf)
  .sort((a, b) => a.Level - b.Level || placeOnRoad(a.templateld) - placeOnRoad(b.templateld));

/**
 * Objects list integer keys in ascending order, so whoever needs the order of opening must read
 * openingRows instead.
 */
export const functions: Table<FuncOpenRow> = Object.fromEntries(openingRows.map((row) => [row.templateld, row]));

const byDays: [title: string, des: string, day: number, award: [id: RewardId, num: number], icon: string][] = [
  ['部队', '招募士兵，与你并肩作战。他们认旗子，也认得你的声音。', 1, [Currency.gold, 5000], `Main/func_${FuncOpen.barracks}`],
  ['怪怪', '森林里的小伙伴等着你。带上点心，脚步放轻。', 2, [ItemId.herb, 10], `Main/func_${FuncOpen.guaiguaiForest}`],
  ['英灵', '古代英雄听从你的召唤。他们睡了很久，见到你很高兴。', 3, [ItemId.beastFruit, 5], `Main/func_${FuncOpen.pet}`],
  ['怪怪助战', '两位伙伴一起出战，一位冲在前面，一位守在身后。', 4, [ItemId.herb, 20], `Main/func_${FuncOpen.guaiguaiForest}`],
  ['女神', '获得女神的祝福。从此每一场战斗，都有她看着你。', 5, [Currency.diamond, 100], `Main/func_${FuncOpen.nvshenfuben}`],
  ['兵装', '披上华丽的兵装。古老的金属，会记住新的主人。', 6, [ItemId.armsEssence, 5], `Main/func_${FuncOpen.bingzhuang}`],
  ['第二主角', '与另一位英雄同行。路还是那么长，话却多了起来。', 7, [Currency.diamond, 200], 'ICON/double-face-mask.gold'],
];

/**
 * Pictures are numbered by place in the list, not by day, so the two must stay in step. An award
 * becomes one string, its id and number parted by a comma.
 */
export const functionsByDay: Table<FuncOpenByDayRow> = rows(
  byDays.map(([title, des, OpenDay, award, icon], i) => ({
    OpenDay, title, des, award: award.join(), Icon: `ui://${icon}`, ImgFunc: `ui://gongnengjiefang/func_${i + 1}`,
    ImgFunName: `ui://gongnengjiefang/name_${i + 1}`, ImgDay: `ui://gongnengjiefang/day_${i + 1}`,
  })),
);

/**
 * The spread comes last, so an entry 1 in fightBuffs would replace this one.
 */
export const buffs: Table<BuffRow> = {
  1: { Effect: 0, Type: 1, ICON: String(items[ItemId.luckyStone].Icon), Discription: '好运连连：宝箱里的金币翻倍' },
  ...fightBuffs,
};
