// biome-ignore-all format: one title a line
import { TitleKind } from '../../src/constants/collections';
import { AttributeType } from '../../src/constants/items';
import type { Doing } from './doings';

/**
 * Short names keep each title below on one line. They are values of the enum, so gives holds
 * attribute ids, not names.
 */
const { hp, physicalAttack: attack, magicAttack: magic, physicalDefense: armour, magicDefense: ward, criticalStrike: strike, pierceThrough: pierce, block, tongshuai: lead } = AttributeType;

/**
 * A title may raise several attributes, one pair for each.
 */
type Gives = readonly (readonly [attribute: AttributeType, more: number])[];

export interface Title {
  id: number;
  /** What it asks for, as the player reads it. */
  how: string;
  /**
   * Several titles may count the same doing with different goals, as levelUp does with 10, 50 and
   * 66.
   */
  does: Doing;
  /** A timed one asks for so many on one day. */
  times: number;
  gives: Gives;
}

/** How long a timed one lasts. */
export const hoursOfFame = 24;

/**
 * The Record type makes the compiler ask for a list for each TitleKind. The number in how is typed
 * by hand and must be changed together with times. By their texts, levelUp and clearStage name a
 * level or stage to reach, while others such as defeat name a count. Title 88001 asks for all the
 * other normal titles, which are 17 here (80001 to 80017), so its times has to grow with each
 * normal title added.
 */
export const titlesOf: Record<TitleKind, Title[]> = {
  [TitleKind.normal]: [
    { id: 80001, how: '升到10级', does: 'levelUp', times: 10, gives: [[hp, 120]] },
    { id: 80002, how: '通过挂机第30关', does: 'clearStage', times: 30, gives: [[attack, 15], [magic, 15]] },
    { id: 80003, how: '升到50级', does: 'levelUp', times: 50, gives: [[hp, 500], [armour, 30], [ward, 30]] },
    { id: 80004, how: '通过60个战役关卡', does: 'campaignLevel', times: 60, gives: [[attack, 40], [magic, 40]] },
    { id: 80005, how: '在竞技场切磋30次', does: 'duel', times: 30, gives: [[strike, 20]] },
    { id: 80006, how: '在城外寻宝50次', does: 'dig', times: 50, gives: [[pierce, 20]] },
    { id: 80007, how: '向世界首领出手40次', does: 'strikeBoss', times: 40, gives: [[attack, 80], [magic, 80], [strike, 20]] },
    { id: 80008, how: '领地里的建筑升级80次', does: 'build', times: 80, gives: [[hp, 1200], [lead, 30]] },
    { id: 80009, how: '领取40个成就奖励', does: 'achieve', times: 40, gives: [[hp, 400], [block, 15]] },
    { id: 80010, how: '拥有5套时装', does: 'gainFashion', times: 5, gives: [[hp, 300], [ward, 40]] },
    { id: 80011, how: '把30车货物送到', does: 'transport', times: 30, gives: [[armour, 60], [block, 15]] },
    { id: 80012, how: '升到66级', does: 'levelUp', times: 66, gives: [[hp, 1500], [attack, 100], [magic, 100]] },
    { id: 80013, how: '通过挂机第120关', does: 'clearStage', times: 120, gives: [[armour, 80], [ward, 80]] },
    { id: 80014, how: '击倒5000个敌人', does: 'defeat', times: 5000, gives: [[attack, 120], [magic, 120], [pierce, 20]] },
    { id: 80015, how: '捕捉60只怪怪', does: 'catchCompanion', times: 60, gives: [[hp, 600]] },
    { id: 80016, how: '占星300次', does: 'drawStar', times: 300, gives: [[strike, 25]] },
    { id: 80017, how: '收获500株作物', does: 'harvest', times: 500, gives: [[hp, 500], [block, 15]] },
    { id: 88001, how: '获得其余所有普通称号', does: 'gainTitle', times: 17, gives: [[hp, 3000], [attack, 200], [magic, 200]] },
  ],
  [TitleKind.timed]: [
    { id: 81001, how: '一天内挑战3次世界首领', does: 'strikeBoss', times: 3, gives: [[attack, 50], [magic, 50]] },
    { id: 81002, how: '一天内走过10层地下迷宫', does: 'mazeFloor', times: 10, gives: [[hp, 600]] },
    { id: 81003, how: '一天内和酒馆客人聊5次天', does: 'guestTalk', times: 5, gives: [[armour, 40], [ward, 40]] },
  ],
};
