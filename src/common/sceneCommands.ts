import { SceneType } from '../constants/battles';
import { CommonCfg } from '../constants/config';
import { GameEventType } from '../constants/events';
import { storyEnd } from '../constants/guide';
import { DataBattle } from '../data/battle';
import { GuideMgr } from '../data/guide/guide';
import { DataAutoFight, DataLiXianJiangLi } from '../data/idle/idle';
import { DataSetting } from '../data/settings';
import { gameClock } from '../engine/clock';
import { model } from '../framework/data';
import { DialogMgr, type ScreenName, show } from '../framework/dialogs';
import { raise } from '../framework/events';
import { Log } from '../framework/log';
import { isAway, Moment, showInTurn } from '../framework/moments';
import { SceneMgr } from '../framework/scenes';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { isAwaited } from '../net/requests';
import { GameCommonFunc } from './game';
import { isFighting, isUnderWay } from './travel';

const shops: ScreenName[] = [
  'DialogShop',
  'Dialogshenmishangdian',
  'Dialogstequanshangdian',
  'DIaloggoumai1',
  'Dialogchongzhi',
  'DialogVip',
];

/** What happens when a fight of each kind begins: these screens close, and a `slow` one starts at speed 1. */
const beginnings: Record<number, { screens?: ScreenName[]; slow?: boolean }> = {
  [SceneType.common]: {},
  // Fights may follow each other by themselves: the last one's rewards must not cover the next.
  [SceneType.autoFight]: { screens: ['DialogChallenge', 'Dialogtongyonghuode'] },
  [SceneType.battleLv]: { screens: ['DIalogguanka'] },
  [SceneType.lab]: { screens: ['DialogShiYanShiRob', 'DialogShiYanShi'], slow: true },
  // The next floor may begin by itself too, while the player has opened a shop.
  [SceneType.maze]: { screens: ['DialogMaze', ...shops, 'Dialogtongyonghuode'] },
  [SceneType.guide]: {},
  [SceneType.arena]: { screens: ['DialogSoloArenaMain'], slow: true },
  [SceneType.boss]: { screens: ['DialogWorldBoss', 'Dialogtongyonghuode'], slow: true },
  [SceneType.wabao]: { screens: ['Dialogwabaoloding'] },
  [SceneType.dailyCopy]: { screens: ['DialogDailyCopy'] },
  [SceneType.petCopy]: { screens: ['DialogPetCopy'] },
  [SceneType.babieTa]: { screens: ['Dialogbabieta'] },
  [SceneType.qianrenDi]: { screens: ['Dialogqianrendi'], slow: true },
  [SceneType.resBattle]: { slow: true },
  [SceneType.huanrenwu]: { screens: ['DialogNPCduihua', 'DialogNpcDuihua'] },
  [SceneType.tianjietanxian]: {},
  [SceneType.nvshenfuben]: {},
  [SceneType.gonghuiBoss]: { screens: ['DialogGuild', 'DialogGonghuiBoss'] },
  [SceneType.resourcesTransport]: { screens: ['DialogRobResources', 'DialogResourcesTransport'] },
  [SceneType.zhanchang]: { screens: ['DIalogzhandouMian'] },
};

/** Answers of the server that lead into a scene, or tell what the idle battle brought. */
export class SceneCMD {
  /** The player is in the game: a newcomer sees the story first. */
  static s2cGameReadyRet() {
    model(DataSetting).getSettingData();
    if (!GuideMgr.Instance.guideComplete(storyEnd)) void SceneMgr.Instance.changeScene('PlotScene');
    else if (GuideMgr.Instance.isArriving) GameCommonFunc.goToMainCityRandom();
    else GameCommonFunc.enterAutoFight();
  }

  /** The answer to every request that starts a fight. */
  static tiaozhanguankaRet(msg: Msg.tiaozhanguankaRet) {
    const battle = model(DataBattle);
    battle.setData(msg);
    battle.battleResult = undefined;
    battle.mazeResult = undefined;
    const beginning = beginnings[msg.guankaleixing];
    if (!beginning) {
      Log.error(`没有这种战斗  ${msg.guankaleixing}`);
      return;
    }
    if (beginning.slow) send(new Msg.zhandoukuaisushezhi({ beushu: 1 }));
    for (const screen of beginning.screens ?? []) DialogMgr.Instance.destroyDialog(screen);
    void SceneMgr.Instance.changeScene('BattleScene', msg);
  }

  static guanqiajiangliRet(msg: Msg.guanqiajiangliRet) {
    const idle = model(DataAutoFight);
    const isKnown = idle.lvData?.guanka === msg.guanka;
    idle.lvData = msg;
    const isNear = isKnown && SceneMgr.Instance.destination === 'AutoFightScene';
    // Whoever has paid for the forest meanwhile is led there.
    if (!isNear && !isFighting() && !isAwaited('mapmoveRet')) void SceneMgr.Instance.changeScene('AutoFightScene', msg);
  }

  static kuaisuzhaodouRet(msg: Msg.kuaisuzhaodouRet) {
    const idle = model(DataAutoFight);
    idle.quickBattleInfo = msg;
    idle.event.dispatch(DataAutoFight.refreshQuickBattleInfo, msg);
  }

  static kuaisizhandouitemRet(msg: Msg.kuaisizhandouitemRet) {
    model(DataAutoFight).quickBattleReward = msg;
    if (isAway()) showInTurn(Moment.obtained, 'DialogQuickBattleResult');
    else void show('DialogQuickBattleResult');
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
    // Nothing that opens with the scene must lie over it.
    if (isUnderWay()) gameClock.once(1000, SceneCMD, SceneCMD.showOfflineReward);
    else if (GuideMgr.Instance.guideComplete(CommonCfg.lastGuidID)) showInTurn(Moment.obtained, 'Dialoglixianguaji');
  }
}
