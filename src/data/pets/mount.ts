import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** The player's mount, as the server told of it last. */
export class DataMount extends BaseData {
  data?: Msg.zuoqimianbanret;

  setData(msg: Msg.zuoqimianbanret) {
    this.data = msg;
    raise(GameEventType.mountDataRet, msg);
  }

  clear() {
    this.data = undefined;
  }
}
