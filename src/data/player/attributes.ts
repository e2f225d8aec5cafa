import { GameEventType } from '../../constants/events';
import { LastMessage } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** The total bonus of one kind of building or collection, as asked for last. */
export class DataZongShuXing extends LastMessage<Msg.zongshuxing_ret> {
  protected readonly news = GameEventType.totalShuxing;

  /** The sheet stays until the next one is asked for. */
  clear() {}
}
