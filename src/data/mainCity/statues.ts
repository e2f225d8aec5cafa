import { GameEventType } from '../../constants/events';
import { LastMessage } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** The leaders of the rankings, who have statues in the main city. */
export class DataQiansi extends LastMessage<Msg.sidatianwangRet> {
  protected readonly news = GameEventType.sidatianwangshuju;

  /** Kept at a relogin: they are the same for all players, and the server tells when they change. */
  clear() {}
}
