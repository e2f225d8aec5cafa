import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** The monster companions that fight along, and what was caught in their forest. */
export class DataGuaiGuai extends BaseData {
  /** 0 for none. */
  mainBattleMonsterID = 0;
  assistantBattleMonsterID = 0;
  /** The forest as it was entered last, until the main screen has shown the catch. */
  dataForest?: Msg.guaiguaisenlinjinruret;

  setBattleMonsters({ zid, fid }: Msg.guaiguaishangxian) {
    this.mainBattleMonsterID = zid;
    this.assistantBattleMonsterID = fid;
  }

  refreshForestData(msg: Msg.guaiguaisenlinjinruret) {
    this.dataForest = msg;
  }

  clear() {
    this.mainBattleMonsterID = 0;
    this.assistantBattleMonsterID = 0;
    this.dataForest = undefined;
  }
}
