/** The ways to fight and to explore. */
export interface ModeTables {
  /**
   * These keys are merged into `Rows` with those of the other subjects, so a key used twice with
   * different row types doesn't compile.
   */
  lvDataJson: StageRow;
  autoFightJson: AutoFightRow;
  autoFightLvJson: AutoFightLevelRow;
  chaptersJson: ChapterRow;
  campaignJson: CampaignRow;
  campaignDataJson: CampaignDataRow;
  DailyCopyJson: DailyCopyRow;
  BaBieTaJson: TowerRow;
  WabaoDati: QuizRow;
}

export interface StageRow {
  featureID: number;
}

export interface AutoFightRow {
  /** Actor ids joined by "+". */
  MonsterID: string;
}

/**
 * `MonsterID` is a single number here, but in `AutoFightRow` it is text that has to be split
 * first.
 */
export interface AutoFightLevelRow {
  ID: number;
  name: string;
  /** The function that the stage opens, 0 for none. */
  funcid: number;
  /** The strongest monster of the stage. */
  MonsterID: number;
}

export interface ChapterRow {
  ID: number;
  Name: string;
  /** Campaign levels joined by "|". */
  Contain: string;
  NextID: number;
  MinLevel: number;
  MaxLevel: number;
  Image: string;
}

export interface CampaignRow {
  ID: number;
  DungeonId: number;
  Name: string;
  IconStr: string;
  PosX: number;
  PosY: number;
  JinruIcon: string;
  Item: string;
  /**
   * Spelled with a "d", unlike `InjureTalkContent`; the names have to match the table's columns.
   */
  InjuredTalkProbability: number;
  InjureTalkContent: string;
}

export interface CampaignDataRow {
  /**
   * A number, while the columns after it are text, even the ids and sizes, and need parsing before
   * any arithmetic.
   */
  MonsterNum: number;
  PillarID: string;
  PillarPosition: string;
  MonsterID: string;
  MonsterPosition: string;
  MonsterSize: string;
  NlevelSequence: string;
  HlevelSequence: string;
}

export interface DailyCopyRow {
  TabName: string;
  OpenLv: number;
  OpenStr: string;
}

export interface TowerRow {
  Level: number;
  boss: string;
  TabName: string;
  OpenLv: number;
}

export interface QuizRow {
  name: string;
  content: string;
  lujing: string;
  anwser1: string;
  anwser2: string;
  anwser3: string;
  anwser4: string;
  /**
   * A number, while the four choices are text, so it can't be compared with a choice's wording.
   */
  correctanwser: number;
}
