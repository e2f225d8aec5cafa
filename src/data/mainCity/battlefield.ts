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

  /** Called when the player enters, so that nothing shows of the last visit. */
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

  /** Otherwise a settlement that waits to be shown would open over the login. */
  clear() {
    gameClock.clearAll(this);
    this.forgetMainData();
  }
}
