import { GameEventType } from '../../constants/events';
import { LastMessage } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** What the server told last about a page of goods, and about the month cards. */
export class DataShop extends LastMessage<Msg.shangchengmianbanret> {
  protected readonly news = GameEventType.getShopData;

  private yuekaData?: Msg.yuekagoumaiRet;

  setYuekaData(msg: Msg.yuekagoumaiRet) {
    this.yuekaData = msg;
    raise(GameEventType.getyuekaData, msg);
  }

  getYuekaData() {
    return this.yuekaData;
  }

  clear() {
    super.clear();
    this.yuekaData = undefined;
  }
}
