/*
 * Stores the latest message before raising the event, so a listener that calls `getData` instead
 * of using the payload gets the same message.
 */
import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** What the dragon's box has brought last. */
export class DataChouJiang extends BaseData {
  private prizes?: Msg.molongbaoxiangret;

  setData(msg: Msg.molongbaoxiangret) {
    this.prizes = msg;
    raise(GameEventType.dataChouJiang, msg);
  }

  getData() {
    return this.prizes;
  }

  clear() {
    this.prizes = undefined;
  }
}
