import { GameEventType } from '../../constants/events';
import { LastMessage } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** The hero's wardrobe as the server last told of it. */
export class DataShiZhuang extends LastMessage<Msg.shizhuangRet> {
  protected readonly news = GameEventType.refreshCloth;
}
