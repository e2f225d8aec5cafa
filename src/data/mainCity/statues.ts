import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** Who leads the rankings and stands in the main city in stone. */
export class DataQiansi extends BaseData {
  private data?: Msg.sidatianwangRet;

  setData(msg: Msg.sidatianwangRet) {
    this.data = msg;
    raise(GameEventType.sidatianwangshuju, msg);
  }

  getData() {
    return this.data;
  }

  /** The same for every player of a server, who tells when it changes. */
  clear() {}
}
