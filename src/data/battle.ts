import { GameEventType } from '../constants/events';
import { BaseData, model } from '../framework/data';
import { raise } from '../framework/events';
import type { Msg } from '../net/messages';
import { ClientData } from './clientData';
import { DataPlayer } from './player/player';

/** What the player has set for battles. */
export class DataBattle extends BaseData {
  isAutoBattle = false;
  private speed = 1;

  get battleSpeed() {
    return this.speed;
  }

  battleSpeedRet(msg: Msg.zhandousudufanhui) {
    // A speed that is not filled in would stop the game's clock.
    if (msg.sudu < 1 || msg.sudu > 3 || msg.sudu === this.speed) return;
    this.speed = msg.sudu;
    raise(GameEventType.changeBattleSpeed, this.speed);
  }

  getDataHeadIdStr() {
    const { roleName, job, sex } = model(DataPlayer);
    return `${roleName}_${job}_${sex}autoBattleState`;
  }

  getAutoBattleState() {
    ClientData.read(this.getDataHeadIdStr());
  }

  setAutoBattleState() {
    ClientData.write(this.getDataHeadIdStr(), this.isAutoBattle ? '1' : '0');
  }

  autoBattleStateRet(text: string) {
    this.isAutoBattle = !!Number(text);
    raise(GameEventType.refreshAutoBattleStateRet, this.isAutoBattle);
  }

  clear() {
    this.isAutoBattle = false;
    this.speed = 1;
  }
}
