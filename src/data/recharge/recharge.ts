import { GameEventType } from '../../constants/events';
import { LastMessage } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** What the packs cost and bring, and which of them were bought before. */
export class DataChongzhi extends LastMessage<Msg.huoqushouchongsys> {
  protected readonly news = GameEventType.shifoushouchong;

  private dataChongzhi?: Msg.chongzhiRet;

  setChongzhiData(msg: Msg.chongzhiRet) {
    this.dataChongzhi = msg;
    raise(GameEventType.dataChongzhi, msg);
  }

  getChongzhiData() {
    return this.dataChongzhi;
  }

  clear() {
    super.clear();
    this.dataChongzhi = undefined;
  }
}

export class DataVIP extends LastMessage<Msg.vipmianbanret> {
  protected readonly news = GameEventType.refreshVIP;

  /** Kept at a relogin, as each screen asks for it again. */
  clear() {}
}
