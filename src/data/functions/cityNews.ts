/*
 * Stores which NPCs are marked and the state of the world boss, then dispatches a event without a
 * payload; listeners read the fields.
 */
import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** The main city's marked NPCs, and the world boss. */
export class DataMain extends BaseData {
  static readonly onNPCRedPointsRefresh = 'onNPCRedPointsRefresh';
  static readonly onWorldBossOpen = 'wbo';

  npcRedPoints: number[] = [];
  worldBossOpen = 0;

  onMapRedPoing(msg: Msg.clickMapBtnRet) {
    // Copied, so later changes to this list leave the message alone.
    this.npcRedPoints = [...msg.arr];
    this.event.dispatch(DataMain.onNPCRedPointsRefresh);
  }

  onWorldBossOpenMsg(msg: Msg.shijiebosskaiqzhuantai) {
    this.worldBossOpen = msg.type;
    this.event.dispatch(DataMain.onWorldBossOpen);
  }

  clear() {
    this.worldBossOpen = 0;
  }
}
