import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** What the packs cost and bring, and which of them were bought before. */
export class DataChongzhi extends BaseData {
  private data?: Msg.huoqushouchongsys;
  private dataChongzhi?: Msg.chongzhiRet;

  setData(msg: Msg.huoqushouchongsys) {
    this.data = msg;
    raise(GameEventType.shifoushouchong, msg);
  }

  getData() {
    return this.data;
  }

  setChongzhiData(msg: Msg.chongzhiRet) {
    this.dataChongzhi = msg;
    raise(GameEventType.dataChongzhi, msg);
  }

  getChongzhiData() {
    return this.dataChongzhi;
  }

  clear() {
    this.data = undefined;
    this.dataChongzhi = undefined;
  }
}

export class DataVIP extends BaseData {
  private datavipRet?: Msg.vipmianbanret;

  setData(msg: Msg.vipmianbanret) {
    this.datavipRet = msg;
    raise(GameEventType.refreshVIP, msg);
  }

  getData() {
    return this.datavipRet;
  }

  /** Each screen asks anew. */
  clear() {}
}
