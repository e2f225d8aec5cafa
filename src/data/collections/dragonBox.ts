import { GameEventType } from '../../constants/events';
import { LastMessage } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** What the dragon's box has brought last. */
export class DataChouJiang extends LastMessage<Msg.molongbaoxiangret> {
  protected readonly news = GameEventType.dataChouJiang;
}
