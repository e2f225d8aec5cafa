import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** The tavern: its cards, its guests, and what the player could give them. */
export class DataPub extends BaseData {
  kapaiData?: Msg.jiuguankapaiminabanRet;
  jiuguanData?: Msg.jiuguannpcmianbanRet;
  /** The cards of the set that was shown last, by their places. */
  readonly dicCardData = new Map<number, Msg.jiuguankapaiDB>();
  /** Gifts by their items, in the order in which they came. */
  readonly dicRewardItem = new Map<number, number>();
  /** The guest with whom the player is about to talk. */
  currentNPCMsg?: Msg.jiuguannpcDB;

  setKapaiData(data: Msg.jiuguankapaiminabanRet) {
    this.kapaiData = data;
    this.dicCardData.clear();
    data.kapai.forEach((card, i) => this.dicCardData.set(i, card));
  }

  getKapaiData(index: number) {
    return this.dicCardData.get(index);
  }

  setjiuguanData(data: Msg.jiuguannpcmianbanRet) {
    this.jiuguanData = data;
    this.dicRewardItem.clear();
    for (const { id, num } of data.item) this.dicRewardItem.set(id, num);
  }

  getjiuguanData() {
    return this.jiuguanData;
  }

  getDicRewardItem() {
    return this.dicRewardItem;
  }

  addhRewardItem(id: number, num: number) {
    if (num > 0) this.dicRewardItem.set(id, (this.dicRewardItem.get(id) ?? 0) + num);
  }

  reducehRewardItem(id: number, num: number) {
    const before = this.dicRewardItem.get(id);
    if (before === undefined || num <= 0) return;
    if (before > num) this.dicRewardItem.set(id, before - num);
    else this.dicRewardItem.delete(id);
  }

  clear() {
    this.kapaiData = undefined;
    this.jiuguanData = undefined;
    this.currentNPCMsg = undefined;
    this.dicCardData.clear();
    this.dicRewardItem.clear();
  }
}
