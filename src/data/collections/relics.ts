/*
 * Keeps five kinds of message side by side. Each setter replaces its own field and then raises its
 * own event with the message, so listeners can use either the payload or the getter. A getter
 * returns undefined until its message has come, and again after `clear`.
 */
import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** The last message of each kind about artifacts. */
export class DataKaoGu extends BaseData {
  private dataShuju?: Msg.shengqisuoyoushujuret;
  private dataBag?: Msg.shenqisuipianbaoguoret;
  private dataSingle?: Msg.shengqishujudange;
  private dataChoujiang?: Msg.shenqidancichoujiang;
  private dataMax?: Msg.shengqizuizhongshuxing;

  setShuJuData(msg: Msg.shengqisuoyoushujuret) {
    this.dataShuju = msg;
    raise(GameEventType.getShengqiData, msg);
  }

  setBagData(msg: Msg.shenqisuipianbaoguoret) {
    this.dataBag = msg;
    raise(GameEventType.getShengqiBagData, msg);
  }

  setSingleData(msg: Msg.shengqishujudange) {
    this.dataSingle = msg;
    raise(GameEventType.getShengqiSingleData, msg);
  }

  setbetData(msg: Msg.shenqidancichoujiang) {
    this.dataChoujiang = msg;
    raise(GameEventType.choujiangShengqiData, msg);
  }

  setMaxData(msg: Msg.shengqizuizhongshuxing) {
    this.dataMax = msg;
    raise(GameEventType.maxShengqiData, msg);
  }

  /**
   * Arrow functions keep `this`, so these getters can be handed on as plain callbacks.
   */
  getShuJuData = () => this.dataShuju;
  getBagData = () => this.dataBag;
  getSingleData = () => this.dataSingle;
  getbetData = () => this.dataChoujiang;
  getMaxData = () => this.dataMax;

  clear() {
    // No event is raised here, so listeners learn nothing until the next message.
    this.dataShuju = this.dataBag = this.dataSingle = this.dataChoujiang = this.dataMax = undefined;
  }
}
