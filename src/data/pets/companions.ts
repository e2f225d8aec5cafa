import { BattleSlot } from '../../constants/companions';
import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';
import { GameDBCfg } from '../tables';

/** The monster companions that the player owns, and what was caught in their forest. */
export class DataGuaiGuai extends BaseData {
  static readonly dataMonsterMainRefresh = 'dataMonsterMainRefresh';
  static readonly dataMonsterForestRefresh = 'dataMonsterForestRefresh';

  dataMain?: Msg.guaiguaidakaimianban;
  /** Companions that aren't in a battle slot, the best first. */
  aryMonsterItems: Msg.guaiguaijichudb[] = [];
  currentMainBattleMonster?: Msg.guaiguaijichudb;
  currentAssistantBattleMonster?: Msg.guaiguaijichudb;
  /** 0 for none. */
  mainBattleMonsterID = 0;
  assistantBattleMonsterID = 0;
  /** All about the one that is chosen in the companions' screen. */
  currentSelectMonster?: Msg.guaiguaidb;
  /** The forest as the server last showed it, until the main screen has shown the catch. */
  dataForest?: Msg.guaiguaisenlinjinruret;

  setBattleMonsters({ zid, fid }: Msg.guaiguaishangxian) {
    this.mainBattleMonsterID = zid;
    this.assistantBattleMonsterID = fid;
  }

  refreshMonsterMainData(msg?: Msg.guaiguaidakaimianban) {
    if (!msg) return;
    const inSlot = (slot: BattleSlot) => msg.guai.findLast(({ chuzhan }) => chuzhan === slot);
    this.dataMain = msg;
    this.currentMainBattleMonster = inSlot(BattleSlot.main);
    this.currentAssistantBattleMonster = inSlot(BattleSlot.assistant);
    // Only `setBattleMonsters` can empty a slot.
    this.mainBattleMonsterID = this.currentMainBattleMonster?.id ?? this.mainBattleMonsterID;
    this.assistantBattleMonsterID = this.currentAssistantBattleMonster?.id ?? this.assistantBattleMonsterID;
    this.aryMonsterItems = msg.guai.filter(({ chuzhan }) => chuzhan === BattleSlot.rest).sort(byWorth);
    this.event.dispatch(DataGuaiGuai.dataMonsterMainRefresh);
  }

  refreshForestData(msg: Msg.guaiguaisenlinjinruret) {
    this.dataForest = msg;
    this.event.dispatch(DataGuaiGuai.dataMonsterForestRefresh);
  }

  clear() {
    this.dataMain = undefined;
    this.aryMonsterItems = [];
    this.currentMainBattleMonster = undefined;
    this.currentAssistantBattleMonster = undefined;
    this.mainBattleMonsterID = 0;
    this.assistantBattleMonsterID = 0;
    this.currentSelectMonster = undefined;
    this.dataForest = undefined;
  }
}

/** Stars, then quality, then the higher number. */
function byWorth(a: Msg.guaiguaijichudb, b: Msg.guaiguaijichudb) {
  const [rowA, rowB] = [a, b].map(({ id }) => GameDBCfg.Instance.getGuaiGuaiCfg(id));
  if (!rowA || !rowB) return 0;
  return b.xlv - a.xlv || rowB.Quality - rowA.Quality || b.id - a.id;
}
