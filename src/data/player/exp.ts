import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

export class DataExp extends BaseData {
  nowExp = 0;
  maxExp = 0;

  expChange(msg: Msg.expgaibian) {
    this.nowExp = msg.num;
    this.maxExp = msg.maxnum;
    raise(GameEventType.expChange, msg);
  }

  clear() {
    this.nowExp = 0;
    this.maxExp = 0;
  }
}
