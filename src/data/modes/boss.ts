import { BaseData, model } from '../../framework/data';
import type { Msg } from '../../net/messages';
import { DataPlayer } from '../player/player';

/** The world boss as the server last told, and the player's choices for fighting automatically. */
export class DataBoss extends BaseData {
  static readonly bossDataRefreshed = 'bossDataRefreshed';
  /** The player has been defeated and can fight again. */
  static readonly cdZero = 'cdZero';

  msg?: Msg.shijiebossmapmianban;
  private readonly wishes = new Map<string, { autoFight: boolean; autoRelive: boolean }>();

  /** Each hero has choices of their own, as one of them costs diamonds. They are kept at a relogin. */
  private get own() {
    const { onlyID } = model(DataPlayer);
    const known = this.wishes.get(onlyID) ?? { autoFight: false, autoRelive: false };
    this.wishes.set(onlyID, known);
    return known;
  }

  get autoFight() {
    return this.own.autoFight;
  }

  set autoFight(on) {
    this.own.autoFight = on;
  }

  get autoRelive() {
    return this.own.autoRelive;
  }

  set autoRelive(on) {
    this.own.autoRelive = on;
  }

  updateData(msg: Msg.shijiebossmapmianban) {
    this.msg = msg;
    this.event.dispatch(DataBoss.bossDataRefreshed);
  }

  clear() {
    this.msg = undefined;
  }
}
