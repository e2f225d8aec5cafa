import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** The last ranking that the server sent, and the leaders of all rankings. Both are kept at a relogin. */
export class DataPaihang extends BaseData {
  private dataTop?: Msg.openPhbRet;
  private dataAll?: Msg.rankingTotalRet;

  setTopData(data: Msg.openPhbRet) {
    this.dataTop = data;
    raise(GameEventType.rankTopFive, data);
  }

  getTopData() {
    return this.dataTop;
  }

  setAllData(data: Msg.rankingTotalRet) {
    this.dataAll = data;
    raise(GameEventType.rankAll, data);
  }

  getAllData() {
    return this.dataAll;
  }

  clear() {}
}
