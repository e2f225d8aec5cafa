import { DataAutoFight } from '../data/idle/idle';
import { gameClock } from '../engine/clock';
import { tween } from '../engine/tween';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import type { Component } from '../ui/component';
import type { Reward as RewardEntry } from './game';
import { showItem } from './itemCell';

/** The screen's controls. */
const part = { list: 'n6', close: 'n10' } as const;

const untilClosed = 2000;

type Obtained = 'Common.Dialogtongyonghuode' | 'Common.Dialogguaiguaihuode';

/** Shows obtained things one after the other. It can be closed when all are there. */
export abstract class ObtainedDialog<K extends Obtained, Entry> extends BaseDialog<K> {
  /** Time before the first thing appears. */
  protected readonly delay: number = 400;
  /** Where the list is placed when it has a full row. */
  private corner = { x: 0, y: 0 };

  /** All these screens have the same controls. */
  private get look() {
    return this.root as unknown as Component<'Common.Dialogtongyonghuode'>;
  }

  onInit() {
    super.onInit();
    const { x, y } = this.look.getChild(part.list).onClick(this.close, this);
    this.corner = { x, y };
    this.look.getChild(part.close).onClick(this.close, this).enabled = false;
    this.look.getTransition('t0').play();
  }

  onResume(entries: readonly Entry[]) {
    super.onResume(entries);
    void this.refresh(entries);
  }

  private async refresh(entries: readonly Entry[]) {
    const close = this.look.getChild(part.close);
    gameClock.clearAll(this);
    this.look.getChild(part.list).removeChildrenToPool();
    this.centre(entries.length);
    close.touchable = false;
    await gameClock.wait(this.delay, this);
    for (const [i, entry] of entries.entries()) gameClock.once(150 * i, this, () => this.addCell(entry));
    await gameClock.wait(200 * entries.length, this);
    close.visible = true;
    close.enabled = true;
    // While stage follows stage by itself, nobody may be there to close it.
    if (model(DataAutoFight).isAutoEnterFight) gameClock.once(untilClosed, this, this.close);
  }

  /** Centres a short list for its final number of cells, so that none has to move when the next one comes. */
  private centre(count: number) {
    const list = this.look.getChild(part.list);
    const step = (list.width + list.laneGap) / list.lanes;
    const free = Math.max(list.lanes - count, 0);
    list.setPosition(this.corner.x + (free * step) / 2, this.corner.y + (free > 0 ? step / 2 : 0));
  }

  private addCell(entry: Entry) {
    const list = this.look.getChild(part.list);
    const cell = list.addItemFromPool();
    if (!cell) return;
    cell.getChild('n9').visible = false;
    this.fill(cell, entry);
    dropIn(cell);
    list.scrollTo(list.numItems - 1, true);
  }

  protected abstract fill(cell: Component<'Common.RewardCell'>, entry: Entry): void;

  /** Also called by taps on the list, which must not close it before all things are there. */
  close() {
    if (this.look.getChild(part.close).enabled) super.close();
  }

  onDestroy() {
    super.onDestroy();
    gameClock.clearAll(this);
  }
}

export class Dialogtongyonghuode extends ObtainedDialog<'Common.Dialogtongyonghuode', RewardEntry> {
  protected fill(cell: Component<'Common.RewardCell'>, entry: RewardEntry) {
    showItem(cell, entry, { count: entry.num });
  }
}

function dropIn(cell: Component<'Common.RewardCell'>) {
  cell.setScale(0.4);
  tween(cell, { scaleX: 1, scaleY: 1 }, 250, { ease: 'backOut' });
  cell.getChild('n10').flash();
}
