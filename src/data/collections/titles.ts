import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** The list of titles that came last, and the last title that was won. */
export class DataChenghao extends BaseData {
  private ret?: Msg.title_ret;
  private gained?: Msg.title_getRet;

  setretData(msg: Msg.title_ret) {
    this.ret = msg;
    raise(GameEventType.chenghao, msg);
  }

  setgetData(msg: Msg.title_getRet) {
    this.gained = msg;
    raise(GameEventType.chenghaoChange, msg);
  }

  getretData() {
    return this.ret;
  }

  getgetData() {
    return this.gained;
  }

  clear() {
    this.ret = undefined;
    this.gained = undefined;
  }
}
