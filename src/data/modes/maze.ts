import { BaseData, model } from '../../framework/data';
import type { Msg } from '../../net/messages';
import { DataPlayer } from '../player/player';

/** The maze as the server last told, and whether its floors are fought automatically. Both are kept at a relogin. */
export class DataMaze extends BaseData {
  isAutoFight = false;
  result?: Msg.dixiamigongmianbanRet;

  constructor() {
    super();
    model(DataPlayer).event.addListener(DataPlayer.roleChanged, this.forget, this);
  }

  /** Neither holds for another hero. */
  private forget() {
    this.isAutoFight = false;
    this.result = undefined;
  }

  clear() {}
}
