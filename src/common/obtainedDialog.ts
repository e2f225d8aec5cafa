import { gameClock } from '../engine/clock';
import { tween } from '../engine/tween';
import { BaseDialog } from '../framework/dialog';
import type { Component } from '../ui/component';
import type { Reward as RewardEntry } from './game';
import { showItem } from './itemCell';

type Obtained = 'Common.Dialogtongyonghuode' | 'Common.Dialogguaiguaihuode';

/** What was obtained, dropping in one by one; it closes once all is there. */
export abstract class ObtainedDialog<K extends Obtained, Entry> extends BaseDialog<K> {
  /** Until the first one comes. */
  protected readonly delay: number = 400;
  /** Where the list stands when its rows are full. */
  private corner = { x: 0, y: 0 };

  /** Whatever they show, they look the same. */
  private get look() {
    return this.root as unknown as Component<'Common.Dialogtongyonghuode'>;
  }

  onInit() {
    super.onInit();
    const { x, y } = this.look.getChild('n6').onClick(this.close, this);
    this.corner = { x, y };
    this.look.getChild('n10').onClick(this.close, this).enabled = false;
    this.look.getTransition('t0').play();
  }

  onResume(entries: readonly Entry[]) {
    super.onResume(entries);
    void this.refresh(entries);
  }

  private async refresh(entries: readonly Entry[]) {
    const close = this.look.getChild('n10');
    gameClock.clearAll(this);
    this.look.getChild('n6').removeChildrenToPool();
    this.centre(entries.length);
    close.touchable = false;
    await gameClock.wait(this.delay, this);
    for (const [i, entry] of entries.entries()) gameClock.once(150 * i, this, () => this.addCell(entry));
    await gameClock.wait(200 * entries.length, this);
    close.visible = true;
    close.enabled = true;
  }

  /** Few cells stand in the middle from the start, so that none has to move when the next one comes. */
  private centre(count: number) {
    const list = this.look.getChild('n6');
    const step = (list.width + list.laneGap) / list.lanes;
    const free = Math.max(list.lanes - count, 0);
    list.setPosition(this.corner.x + (free * step) / 2, this.corner.y + (free > 0 ? step / 2 : 0));
  }

  private addCell(entry: Entry) {
    const list = this.look.getChild('n6');
    const cell = list.addItemFromPool();
    if (!cell) return;
    cell.getChild('n9').visible = false;
    this.fill(cell, entry);
    dropIn(cell);
    list.scrollTo(list.numItems - 1, true);
  }

  protected abstract fill(cell: Component<'Common.RewardCell'>, entry: Entry): void;

  /** A tap on a cell counts too, but not before all are there. */
  close() {
    if (this.look.getChild('n10').enabled) super.close();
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
