import { GameEventType } from '../../constants/events';
import { gameClock } from '../../engine/clock';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** The battlefield's ranking, state and settlement, as the server last told them. */
export class DataZhanchang extends BaseData {
  private dataZhanchangPHRet?: Msg.clickPHBRet;
  private dataZhanchangMain?: Msg.updateZCPanel;
  private dataJiesuan?: Msg.zcEndPanelRet;

  setPHData(msg: Msg.clickPHBRet) {
    this.dataZhanchangPHRet = msg;
    raise(GameEventType.zhanchangpaihangbang, msg);
  }

  getPHData() {
    return this.dataZhanchangPHRet;
  }

  setMainData(msg: Msg.updateZCPanel) {
    this.dataZhanchangMain = msg;
    raise(GameEventType.zhanchangMain, msg);
  }

  /** A visit begins with what the server tells of it, not with what the last one ended with. */
  forgetMainData() {
    this.dataZhanchangMain = undefined;
  }

  getMainData() {
    return this.dataZhanchangMain;
  }

  setJiesuanData(msg: Msg.zcEndPanelRet) {
    this.dataJiesuan = msg;
    raise(GameEventType.zhanchangJiesuan, msg);
  }

  getJiesuanData() {
    return this.dataJiesuan;
  }

  /** Else a settlement that waits to be shown would open over the login. */
  clear() {
    gameClock.clearAll(this);
    this.forgetMainData();
  }
}
