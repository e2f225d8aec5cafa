import { BaseData } from '../../framework/data';
import { GameDBCfg } from '../tables';

export enum TalkKind {
  hurt = 1,
  attack = 2,
}

/** The campaign's dungeons. */
export class DataCampaign extends BaseData {
  /** While a dungeon runs, the main screen offers no way out of it. */
  isBattling = false;
  /** The dungeon entered last. */
  currentSelectBigGuanQiaId = 0;

  /** The stages of that dungeon, in their order, and whether they are passed. */
  private readonly dicSmallGuanQiaData = new Map<number, boolean>();

  getDicData() {
    return this.dicSmallGuanQiaData;
  }

  addPassedLevel(id: number) {
    if (this.dicSmallGuanQiaData.has(id)) this.dicSmallGuanQiaData.set(id, true);
  }

  /** What a monster says, now and then, about a blow that it takes or strikes: its text, "#" and the size of the letters. */
  getMonsterInjureTalkContent(kind: TalkKind, skill = 0): string | undefined {
    if (kind === TalkKind.attack) {
      const { TalkProbability = 0, Talkcontent = '' } = GameDBCfg.Instance.getSkillCfg(skill) ?? {};
      return Math.random() * 100 < TalkProbability ? pickLine(Talkcontent) : undefined;
    }
    const dungeon = this.currentSelectBigGuanQiaId && GameDBCfg.Instance.getCampaignCfg(this.currentSelectBigGuanQiaId);
    if (!dungeon || Math.random() * 100 > dungeon.InjuredTalkProbability) return undefined;
    return pickLine(dungeon.InjureTalkContent);
  }

  clear() {
    this.isBattling = false;
  }
}

/** The first and the last line come up half as often as the others. */
function pickLine(lines: string): string {
  const all = lines.split('+');
  return all[Math.round(Math.random() * (all.length - 1))];
}
