import { DataRewardCache } from '../data/rewardCache';
import { model } from '../framework/data';
import { show } from '../framework/dialogs';
import { EventSystem, SystemEventType } from '../framework/events';
import { SceneMgr } from '../framework/scenes';
import { GameCommonFunc } from './game';

/** Shows what was obtained during a battle or a scene change, once the next scene is there. */
export class ShowRewardEffectMgr {
  private static instance?: ShowRewardEffectMgr;

  static get Instance() {
    ShowRewardEffectMgr.instance ??= new ShowRewardEffectMgr();
    return ShowRewardEffectMgr.instance;
  }

  init() {
    EventSystem.Instance.GameEvent.addListener(SystemEventType.sceneChanged, this.onSceneChanged, this);
  }

  onSceneChanged() {
    const cache = model(DataRewardCache);
    if (!cache.items) return;
    // What came while a fight was loading is shown as soon as the fight begins, not after it.
    if (SceneMgr.Instance.curSceneName === 'BattleScene') void show('Dialogtongyonghuode', cache.items);
    else GameCommonFunc.showRewardEffectInternal(cache.items);
    cache.items = undefined;
  }
}
