import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';
import { drawOne } from '../draw';
import { GameDBCfg } from '../tables';

export enum TalkKind {
  hurt = 1,
  attack = 2,
}

/** In seconds, for the two better grades. */
const timesOfGrades = [300, 180];

/** The campaign: chapters of levels, each with a dungeon whose stages are fought one after the other. */
export class DataCampaign extends BaseData {
  /** A dungeon is under way: the main screen hides the buttons that would lead out of it. */
  isBattling = false;
  /** The dungeon entered last. */
  currentSelectBigGuanQiaId = 0;

  highestCommonLvId = 0;
  highestHeroLvId = 0;
  currentHighestChapterId = 0;
  private newestLevelId = 0;

  private readonly dicLevelData = new Map<number, Msg.zhanyizhengjieDB>();
  private enterGuanQiaRetData?: Msg.zhanyijinruguankaRet;
  /** The stages of that dungeon, in their order, and whether they are passed. */
  private readonly dicSmallGuanQiaData = new Map<number, boolean>();

  /** The levels of a chapter in their order. */
  getChapterCfg(chapterId: number): number[] | null {
    return GameDBCfg.Instance.getChapterCfg(chapterId)?.Contain.split('|').map(Number) ?? null;
  }

  setHighestLevel({ idpt, idyx }: Msg.zhanyizuigaoguankaRet) {
    this.setHighestCommonLvId(idpt);
    this.highestHeroLvId = idyx;
    const newest = GameDBCfg.Instance.getCampaignCfg(this.newestLevelId);
    if (newest) this.currentHighestChapterId = newest.DungeonId;
  }

  setHighestCommonLvId(levelId: number) {
    this.highestCommonLvId = levelId;
    this.newestLevelId = this.levelAfter(levelId) ?? this.newestLevelId;
  }

  /** The next one to play; once the last one is cleared, that one. */
  getNewestLevelId() {
    return this.newestLevelId;
  }

  private levelAfter(levelId: number): number | undefined {
    const tables = GameDBCfg.Instance;
    const firstOf = (chapterId?: number) => (chapterId ? this.getChapterCfg(chapterId)?.[0] : undefined);
    if (levelId === 0) return firstOf(tables.getFirstChapterCfg()?.ID);
    const chapter = tables.getChapterCfg(tables.getCampaignCfg(levelId)?.DungeonId ?? 0);
    const levels = (chapter && this.getChapterCfg(chapter.ID)) ?? [];
    const at = levels.indexOf(levelId);
    if (!chapter || at < 0) return undefined;
    return levels[at + 1] ?? firstOf(chapter.NextID) ?? levelId;
  }

  /** Up to the chapter of the newest level. */
  getOpendChapters() {
    const chapters = [...GameDBCfg.Instance.getAllChapterDic().values()];
    const newest = GameDBCfg.Instance.getCampaignCfg(this.newestLevelId);
    const at = chapters.findIndex(({ ID }) => ID === newest?.DungeonId);
    return chapters.slice(0, Math.max(at, 0) + 1);
  }

  setDicLevelData({ zhangjie, sj }: Msg.zhanyizhangjieRet) {
    for (const record of sj) this.dicLevelData.set(record.guanka, record);
    raise(GameEventType.guanqiaDataComplete, zhangjie);
  }

  getDicLevelData(levelId: number) {
    return this.dicLevelData.get(levelId) ?? null;
  }

  setGuanQiaRet(data: Msg.zhanyijinruguankaRet) {
    this.clearGuanQiaData();
    this.enterGuanQiaRetData = data;
    this.currentSelectBigGuanQiaId = data.guankaidda;
    for (const id of data.xiaoguan) this.dicSmallGuanQiaData.set(id, false);
  }

  getGuanQiaRet() {
    return this.enterGuanQiaRetData;
  }

  getDicData() {
    return this.dicSmallGuanQiaData;
  }

  addPassedLevel(id: number) {
    if (this.dicSmallGuanQiaData.has(id)) this.dicSmallGuanQiaData.set(id, true);
  }

  clearGuanQiaData() {
    this.enterGuanQiaRetData = undefined;
    this.dicSmallGuanQiaData.clear();
  }

  /** 3 is the best, 0 means not cleared. */
  getPassLevel(seconds: number) {
    return seconds > 0 ? 1 + timesOfGrades.filter((time) => seconds <= time).length : 0;
  }

  /** "7,8" */
  getIdDic(text = '') {
    return text ? text.split(',') : [];
  }

  /** "10,20|30,40" */
  getPosDic(text = '') {
    return text ? text.split('|').map((pair) => pair.split(',').map(Number)) : [];
  }

  /** What a monster says when it hits or is hit, if anything: the text, "#" and the font size. */
  getMonsterInjureTalkContent(kind: TalkKind, skill = 0): string | undefined {
    if (kind === TalkKind.attack) {
      const { TalkProbability = 0, Talkcontent = '' } = GameDBCfg.Instance.getSkillCfg(skill) ?? {};
      return Math.random() * 100 < TalkProbability ? drawOne(Talkcontent.split('+')) : undefined;
    }
    const dungeon = this.currentSelectBigGuanQiaId && GameDBCfg.Instance.getCampaignCfg(this.currentSelectBigGuanQiaId);
    if (!dungeon || Math.random() * 100 > dungeon.InjuredTalkProbability) return undefined;
    return drawOne(dungeon.InjureTalkContent.split('+'));
  }

  /** The dungeon is forgotten, too: at the next login its stages would be taken for those of another. */
  clear() {
    this.isBattling = false;
    this.dicLevelData.clear();
    this.clearGuanQiaData();
  }
}
