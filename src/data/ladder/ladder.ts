import { gameClock } from '../../engine/clock';
import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** The player's military rank, and a promotion that hasn't been shown yet. */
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

  /** Runs `go` after `ms`, whatever screen is open then. A later call replaces it, and a relogin cancels it. */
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
