import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** What can be done with a star; its tips offer some of it. */
export enum AstrologTipsType {
  sell = 0,
  getStar = 1,
  eat = 2,
  lock = 3,
  unLock = 4,
  equip = 5,
  equipOut = 6,
}

const labels = ['卖出', '领取', '吞噬', '锁定', '解锁', '装备', '卸下'];

/** The hero's stars as the server last told, and the player's choices for drawing stars automatically. */
export class DataAstrolog extends BaseData {
  readonly arrayGoldNum = [100_000, 1_000_000, 10_000_000];
  readonly arrayAutoSale = [1, 2, 3];
  readonly arrayAutoCompose = [4, 5, 6];

  starBagData?: Msg.zhanxingxingyunmianban;
  dataEquipStar: readonly Msg.zhanxingxinghunDB[] = [];
  currentScore?: number;
  currentEatingStar?: Msg.zhanxingxinghunDB;

  /** Places in the three lists above. They are kept until the client is closed. */
  autoAstrologGold = 0;
  autoAstrologSale = 0;
  autoAstrologCompose = 0;

  setStarBagData(msg: Msg.zhanxingxingyunmianban) {
    this.starBagData = msg;
    raise(GameEventType.starBagDataChange);
  }

  getStarBagData() {
    return this.starBagData;
  }

  getGoldNumSetting() {
    return this.arrayGoldNum[this.autoAstrologGold];
  }

  getAstrologSellSetting() {
    return this.arrayAutoSale[this.autoAstrologSale];
  }

  getAstrologComposeSetting() {
    return this.arrayAutoCompose[this.autoAstrologCompose];
  }

  getTipsBtnName(type: AstrologTipsType) {
    return labels[type] ?? '';
  }

  clear() {
    this.starBagData = undefined;
    this.dataEquipStar = [];
    this.currentScore = undefined;
    this.currentEatingStar = undefined;
  }
}
