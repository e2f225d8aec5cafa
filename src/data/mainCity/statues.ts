import { GameEventType } from '../../constants/events';
import { LastMessage } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** Who leads the rankings and stands in the main city in stone. */
export class DataQiansi extends LastMessage<Msg.sidatianwangRet> {
  protected readonly news = GameEventType.sidatianwangshuju;

  /** The same for every player of a server, who tells when it changes. */
  clear() {}
}
