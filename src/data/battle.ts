import { lastLeftPlace } from '../constants/battles';
import { GameEventType } from '../constants/events';
import { BaseData, model } from '../framework/data';
import { raise } from '../framework/events';
import type { Msg } from '../net/messages';
import type { Waiting } from '../net/requests';
import { ClientData } from './clientData';
import { DataPlayer } from './player/player';

/** The fight under way, and what the player has set for fights. */
export class DataBattle extends BaseData {
  /** The fight's result, in case it comes before the battle screen is open. */
  battleResult?: Msg.tiaozhanguankajiegou;
  mazeResult?: Msg.dixiamigongtiaozhanjieshu;
  /** 1: the map has a button for higher speed, or for automatic fights. */
  isCanSppedUpBattle = 0;
  isCanAutoBattle = 0;
  currentAutoBattleState = false;

  /** Which side the player fights from: 1 the left, as most do, 2 the right. */
  positionType = 1;
  myZhenYing?: number;
  isNvshenBattle = false;

  /**
   * The companion that the hero has brought (its actor, 0 for none), and the hero's skills while transformed into it.
   */
  ylID = 0;
  ylBSSkills: number[] = [];
  petState = false;

  /** After a campaign fight the screen of its stages opens again. */
  showDialogGuanQia = false;

  private lvFightData?: Msg.tiaozhanguankaRet;
  private battleSpeed = 1;

  setData(msg: Msg.tiaozhanguankaRet) {
    this.lvFightData = msg;
  }

  getFightData() {
    return this.lvFightData;
  }

  /** Resets all that the last fight has left. */
  begin(msg: Msg.tiaozhanguankaRet) {
    this.setData(msg);
    this.positionType = msg.weizhi > lastLeftPlace ? 2 : 1;
    this.myZhenYing = msg.shujutab.find(({ position }) => position === msg.weizhi)?.zy;
    this.isNvshenBattle = false;
    this.ylID = 0;
    this.ylBSSkills = [];
    this.petState = false;
  }

  /** Ignores a speed of 0, which a message may leave out: it would stop the game's clock. */
  setBattleSpeed(speed: number) {
    if (![1, 2, 3].includes(speed) || speed === this.battleSpeed) return;
    this.battleSpeed = speed;
    raise(GameEventType.changeBattleSpeed, speed);
  }

  getBattleSpeed() {
    return this.battleSpeed;
  }

  battleSpeedRet(msg?: Msg.zhandousudufanhui) {
    if (msg) this.setBattleSpeed(msg.sudu);
  }

  getSecondRolePos() {
    return this.lvFightData?.shujutab.findLast(({ istoplay, zy }) => istoplay === 1 && zy === this.myZhenYing)
      ?.position;
  }

  /** The tavern's cards that help the hero. */
  getPlayerCardData() {
    return this.lvFightData?.shujutab.findLast(({ position }) => position === this.lvFightData?.weizhi)?.kapai ?? [];
  }

  getDataHeadIdStr() {
    const { roleName, job, sex } = model(DataPlayer);
    return `${roleName}_${job}_${sex}autoBattleState`;
  }

  /** `button` takes no taps until then: the answer would undo them. */
  getAutoBattleState(button?: Waiting) {
    ClientData.read(this.getDataHeadIdStr(), button);
  }

  setAutoBattleState() {
    ClientData.write(this.getDataHeadIdStr(), this.currentAutoBattleState ? '1' : '0');
  }

  autoBattleStateRet(text: string) {
    this.currentAutoBattleState = !!Number(text);
    raise(GameEventType.refreshAutoBattleStateRet, this.currentAutoBattleState);
  }

  clear() {
    this.ylBSSkills = [];
    this.lvFightData = undefined;
  }
}
