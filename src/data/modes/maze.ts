import { BaseData, model } from '../../framework/data';
import type { Msg } from '../../net/messages';
import { DataPlayer } from '../player/player';

/** The maze as the server last showed it, and whether floor follows floor by itself. Both outlast a relogin. */
export class DataMaze extends BaseData {
  isAutoFight = false;
  result?: Msg.dixiamigongmianbanRet;

  constructor() {
    super();
    model(DataPlayer).event.addListener(DataPlayer.roleChanged, this.forget, this);
  }

  /** Another hero has neither been there nor asked for it. */
  private forget() {
    this.isAutoFight = false;
    this.result = undefined;
  }

  clear() {}
}
