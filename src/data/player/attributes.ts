import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** The total bonus of one kind of building or collection, as asked for last. */
export class DataZongShuXing extends BaseData {
  private data?: Msg.zongshuxing_ret;

  setData(msg: Msg.zongshuxing_ret) {
    this.data = msg;
    raise(GameEventType.totalShuxing, msg);
  }

  getData() {
    return this.data;
  }

  /** The sheet stays until the next one is asked for. */
  clear() {}
}
