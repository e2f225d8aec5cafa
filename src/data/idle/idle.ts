import { BaseData, LastMessage, model } from '../../framework/data';
import type { Msg } from '../../net/messages';
import { DataPlayer } from '../player/player';

/** The idle battle: its stage and income, the quick battle, and whether stages are challenged automatically. */
export class DataAutoFight extends BaseData {
  static readonly refreshQuickBattleInfo = 'refreshQuickBattleInfo';

  lvData?: Msg.guanqiajiangliRet;
  /** The rates that the main screen showed last. They are amounts a minute, whatever their names say. */
  per10SecondsGold = 0;
  per10SecondsExp = 0;
  isAutoEnterFight = false;
  quickBattleInfo?: Msg.kuaisuzhaodouRet;
  quickBattleReward?: Msg.kuaisizhandouitemRet;

  constructor() {
    super();
    model(DataPlayer).event.addListener(DataPlayer.roleChanged, this.stopChallenging, this);
  }

  /** The choice is kept at a relogin, but not for another hero. */
  private stopChallenging() {
    this.isAutoEnterFight = false;
  }

  clear() {
    this.lvData = undefined;
    this.quickBattleInfo = undefined;
    this.quickBattleReward = undefined;
    this.per10SecondsGold = 0;
    this.per10SecondsExp = 0;
  }
}

/** What was earned while the player was away. */
export class DataLiXianJiangLi extends LastMessage<Msg.guajijiangliRet> {}
