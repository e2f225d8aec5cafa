import { DataRewardCache } from '../data/rewardCache';
import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import { DataMgr } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import { EventSystem, SystemEventType } from '../framework/events';
import type { Component } from '../ui/component';
import { GameCommonFunc, type Reward as RewardEntry } from './game';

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
    const cache = DataMgr.Instance.getData(DataRewardCache);
    if (!cache.items) return;
    GameCommonFunc.showRewardEffectInternal(cache.items);
    cache.items = undefined;
  }
}

/** The obtained items, dropping in one by one; it closes once all are there. */
export class Dialogtongyonghuode extends BaseDialog<'Common.Dialogtongyonghuode'> {
  onInit() {
    super.onInit();
    const close = this.getControl('n10');
    close.enabled = false;
    close.onClick(() => DialogMgr.Instance.destroyDialog(this.dlgName, false), this);
    this.root!.getTransition('t0').play();
  }

  onResume(rewards: RewardEntry[]) {
    super.onResume(rewards);
    void this.refresh(rewards);
  }

  private async refresh(rewards: RewardEntry[]) {
    const close = this.getControl('n10');
    this.getControl('n6').removeChildrenToPool();
    gameClock.clearAll(this);
    await gameClock.wait(400, this);
    rewards.forEach((entry, i) => gameClock.once(150 * i, this, () => this.addCell(entry)));
    close.touchable = false;
    await gameClock.wait(200 * rewards.length, this);
    close.visible = true;
    close.enabled = true;
  }

  private addCell(entry: RewardEntry) {
    const cell = this.getControl('n6').addItemFromPool();
    if (!cell) return;
    cell.data ??= new Reward(cell);
    (cell.data as Reward).onRefresh(entry);
  }

  onDestroy() {
    super.onDestroy();
    gameClock.clearAll(this);
  }
}

/** One cell of an obtained item. */
export class Reward {
  constructor(private readonly cell: Component<'Common.RewardCell'>) {
    cell.getChild('n9').visible = false;
  }

  onRefresh(data: RewardEntry) {
    const shine = this.cell.getChild('n10');
    shine.visible = true;
    shine.playOnce(() => {
      shine.visible = false;
    });
    this.cell.getChild('n8').text = String(data.num);
    const row = GameDBCfg.Instance.getItemCfg(data.id);
    if (!row) return;
    this.cell.getChild('icon').url = GameCommonFunc.getItemIconURL(row.Icon);
    this.cell.getChild('iconpinzhi').url = GameCommonFunc.getItemQualityIconURL(row.Quality);
  }
}
