import { gameClock } from '../../engine/clock';
import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** The military ranks: how the player stands, and a promotion that he has yet to be told of. */
export class DataQianren extends BaseData {
  /** Where the box stood when it was last tapped. */
  positionX = 0;
  positionY = 0;

  private dataOpen?: Msg.QRZopenRet;
  private datashengji?: Msg.QRZsj;

  getOpenData = () => this.dataOpen;
  setOpenData(state: Msg.QRZopenRet) {
    this.dataOpen = state;
  }

  getshengjiData = () => this.datashengji;
  setshengjiData(promotion?: Msg.QRZsj) {
    this.datashengji = promotion;
  }

  /** One at a time, in a moment: whatever screen is open then, but never for another hero. */
  challenge(ms: number, go: () => void) {
    gameClock.clearAll(this);
    gameClock.once(ms, this, go);
  }

  clear() {
    gameClock.clearAll(this);
    this.positionX = 0;
    this.positionY = 0;
    this.dataOpen = undefined;
    this.datashengji = undefined;
  }
}
