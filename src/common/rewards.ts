import { DataRewardCache } from '../data/rewardCache';
import { gameClock } from '../engine/clock';
import { tween } from '../engine/tween';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { EventSystem, SystemEventType } from '../framework/events';
import type { Component } from '../ui/component';
import { GameCommonFunc, type Reward as RewardEntry } from './game';
import { showItem } from './itemCell';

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
    GameCommonFunc.showRewardEffectInternal(cache.items);
    cache.items = undefined;
  }
}

/** The obtained items, dropping in one by one; it closes once all are there. */
export class Dialogtongyonghuode extends BaseDialog<'Common.Dialogtongyonghuode'> {
  /** Where the list stands when its rows are full. */
  private corner = { x: 0, y: 0 };

  onInit() {
    super.onInit();
    const { x, y } = this.getControl('n6').onClick(this.close, this);
    this.corner = { x, y };
    this.getControl('n10').onClick(this.close, this).enabled = false;
    this.root!.getTransition('t0').play();
  }

  onResume(rewards: RewardEntry[]) {
    super.onResume(rewards);
    void this.refresh(rewards);
  }

  private async refresh(rewards: RewardEntry[]) {
    const close = this.getControl('n10');
    gameClock.clearAll(this);
    this.getControl('n6').removeChildrenToPool();
    this.centre(rewards.length);
    close.touchable = false;
    await gameClock.wait(400, this);
    for (const [i, entry] of rewards.entries()) gameClock.once(150 * i, this, () => this.addCell(entry));
    await gameClock.wait(200 * rewards.length, this);
    close.visible = true;
    close.enabled = true;
  }

  /** Few cells stand in the middle from the start, so that none has to move when the next one comes. */
  private centre(count: number) {
    const list = this.getControl('n6');
    const step = (list.width + list.laneGap) / list.lanes;
    const free = Math.max(list.lanes - count, 0);
    list.setPosition(this.corner.x + (free * step) / 2, this.corner.y + (free > 0 ? step / 2 : 0));
  }

  private addCell(entry: RewardEntry) {
    const list = this.getControl('n6');
    const cell = list.addItemFromPool();
    if (!cell) return;
    cell.data ??= new Reward(cell);
    (cell.data as Reward).onRefresh(entry);
    list.scrollTo(list.numItems - 1, true);
  }

  /** A tap on a cell counts too, but not before all are there. */
  close() {
    if (this.getControl('n10').enabled) super.close();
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
    this.cell.setScale(0.4);
    tween(this.cell, { scaleX: 1, scaleY: 1 }, 250, { ease: 'backOut' });
    const shine = this.cell.getChild('n10');
    shine.visible = true;
    shine.playOnce(() => {
      shine.visible = false;
    });
    showItem(this.cell, data, { count: data.num });
  }
}
