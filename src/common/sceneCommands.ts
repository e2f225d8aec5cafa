import { CommonCfg } from '../constants/config';
import { GameEventType } from '../constants/events';
import { GuideMgr } from '../data/guide/guide';
import { DataAutoFight, DataLiXianJiangLi } from '../data/idle/idle';
import { DataSetting } from '../data/settings';
import { gameClock } from '../engine/clock';
import { model } from '../framework/data';
import { show } from '../framework/dialogs';
import { raise } from '../framework/events';
import { SceneMgr } from '../framework/scenes';
import type { Msg } from '../net/messages';
import { GameCommonFunc } from './game';
import { hasScene, sceneClass } from './scenes';

const storyEnd = 16;

/** Answers of the server that lead into a scene, or tell what the idle battle brought. */
export class SceneCMD {
  /** The player is in the game: a newcomer sees the story first. */
  static async s2cGameReadyRet() {
    model(DataSetting).getSettingData();
    if (GuideMgr.Instance.guideComplete(storyEnd) || !hasScene('PlotScene')) GameCommonFunc.enterAutoFight();
    else SceneMgr.Instance.changeScene(await sceneClass('PlotScene'));
  }

  static async guanqiajiangliRet(msg: Msg.guanqiajiangliRet) {
    model(DataAutoFight).lvData = msg;
    SceneMgr.Instance.changeScene(await sceneClass('AutoFightScene'), msg);
  }

  static kuaisuzhaodouRet(msg: Msg.kuaisuzhaodouRet) {
    const idle = model(DataAutoFight);
    idle.quickBattleInfo = msg;
    idle.event.dispatch(DataAutoFight.refreshQuickBattleInfo, msg);
  }

  static kuaisizhandouitemRet(msg: Msg.kuaisizhandouitemRet) {
    model(DataAutoFight).quickBattleReward = msg;
    show('DialogQuickBattleResult');
  }

  /** Either what the time away has brought, or items found just now. */
  static guajijiangliRet(msg: Msg.guajijiangliRet) {
    if (msg.leixing !== 1) {
      raise(GameEventType.showGuaJiaReward, msg.jianglib);
      return;
    }
    model(DataLiXianJiangLi).setData(msg);
    gameClock.once(1000, SceneCMD, SceneCMD.showOfflineReward);
  }

  private static showOfflineReward() {
    // The player may have left for the login meanwhile.
    if (!model(DataLiXianJiangLi).getData()) return;
    if (GuideMgr.Instance.guideComplete(CommonCfg.lastGuidID)) show('Dialoglixianguaji');
  }
}
