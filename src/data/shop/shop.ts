import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** What the server told last about a page of goods, and about the month cards. */
export class DataShop extends BaseData {
  private data?: Msg.shangchengmianbanret;
  private yuekaData?: Msg.yuekagoumaiRet;

  setData(msg: Msg.shangchengmianbanret) {
    this.data = msg;
    raise(GameEventType.getShopData, msg);
  }

  getData() {
    return this.data;
  }

  setYuekaData(msg: Msg.yuekagoumaiRet) {
    this.yuekaData = msg;
    raise(GameEventType.getyuekaData, msg);
  }

  getYuekaData() {
    return this.yuekaData;
  }

  clear() {
    this.data = undefined;
    this.yuekaData = undefined;
  }
}
