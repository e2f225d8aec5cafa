import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** What the seminary reported last. */
export class DataSeminary extends BaseData {
  private data?: Msg.shenxueyuanhuoquRet;

  setData(data: Msg.shenxueyuanhuoquRet) {
    this.data = data;
  }

  getData() {
    return this.data;
  }

  clear() {
    this.data = undefined;
  }
}
