import type { ScreenName } from '../../framework/dialogs';
import type { SceneName } from '../../framework/scenes';

/** Quests, tasks, and what is said on the way. */
export interface QuestTables {
  questJson: QuestRow;
  poltJson: PlotRow;
  tiaozhanBox: ChallengeChestRow;
  dailyweeklyquest: DailyWeeklyQuestRow;
  chengjiuTaskJson: AchievementRow;
  xuanShang: WantedRow;
  huanRenwu: RingQuestRow;
  huanrenwuChoujiangJson: RingLotteryRow;
  guideJson: GuideRow;
}

export interface QuestRow {
  name: string;
  target: string;
  shuliang: number;
  proceedtype: number;
  proceed: string;
  dialogID: number;
  /** Function ids joined by "|", or "0". */
  FuncOpenId: string;
}

export interface PlotRow {
  /** JSON text: a list of {pos, text}. */
  ShowText: string;
  LeftRes: string;
  RightRes: string;
  Rightname: string;
  /** The picture behind the talk. Without one the player still sees the scene. */
  Scene?: string;
}

export interface ChallengeChestRow {
  target: string;
  reward: string;
  thread: number;
  proceedtype: number;
}

export interface DailyWeeklyQuestRow {
  /** 2 daily, 3 weekly. */
  type: number;
  target: string;
  Activity: number;
  number: number;
  proceedtype: number;
}

export interface AchievementRow {
  target: string;
}

export interface WantedRow {
  Discription: string;
  goto: string;
}

export interface RingQuestRow {
  ID: number;
  name: string;
  target: string;
  type: number;
  dialogue: string;
  proceed: string;
}

export interface RingLotteryRow {
  itemid: string;
  jilv: number;
}

/** When a guide step may start; every condition that is there must hold. */
export interface GuideConditions {
  Lv?: number;
  Dlg?: ScreenName;
  Panel?: string;
  Element?: string;
  ItemCount?: number;
  Guide?: number;
  TaskID?: number;
  MazeLv?: number;
  scene?: SceneName;
  ItemID?: number[];
  itemchecktype?: number;
  GuanQia?: number;
}

export interface GuideRow {
  ID: number;
  Type: number;
  /** JSON text, replaced by `conditions` at the first look-up. */
  Condition?: string;
  conditions?: GuideConditions;
  Target: string;
  UIRes: string;
  Top: number;
  ShowText: string;
  PosX: number;
  PosY: number;
  /** 1: a tap doesn't end the step. It is shown each time its screen opens, until the server says that it is done. */
  Again?: number;
}
