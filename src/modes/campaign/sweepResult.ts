import { showItems } from '../../common/itemCell';
import { Currency } from '../../constants/items';
import { gameClock } from '../../engine/clock';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

/** The screen's controls. */
const part = {
  runs: 'n18',
  confirm: 'n21',
  close: 'n10',
} as const;

const betweenRuns = 500;
const numerals = '一二三四五六七八九十';

/** What a sweep has brought: the runs appear one after the other. */
export class Dialogsaodangjieshu extends BaseDialog<'zhanyi.Dialogsaodangjieshu'> {
  private runs: readonly Msg.zhanyisaodangDB[] = [];

  onInit() {
    super.onInit();
    this.getControl(part.confirm).onClick(this.close, this);
    this.getControl(part.close).onClick(this.close, this);
  }

  onResume({ jl }: Msg.zhanyisaodangRet) {
    super.onResume();
    this.runs = jl;
    this.offerToClose(false);
    this.getControl(part.runs).removeChildrenToPool();
    gameClock.loop(betweenRuns, this, this.computeTimes);
  }

  private offerToClose(on: boolean) {
    this.getControl(part.confirm).visible = this.getControl(part.close).visible = on;
  }

  private computeTimes() {
    const list = this.getControl(part.runs);
    const index = list.numItems;
    if (index === this.runs.length) {
      this.offerToClose(true);
      gameClock.clearAll(this);
      return;
    }
    const row = list.addItemFromPool()!;
    showRun(row, index, this.runs[index]);
    list.scrollTo(index, true);
  }

  onPause() {
    gameClock.clearAll(this);
    super.onPause();
  }
}

function showRun(row: Component<'zhanyi.RunRow'>, index: number, { jl }: Msg.zhanyisaodangDB) {
  row.getChild('n0').text = `第${numerals[index]}次扫荡`;
  const gained = jl.find(({ id }) => id === Currency.experience);
  if (gained) row.getChild('n4').text = gained.num;
  const items = jl.filter(({ id }) => id !== Currency.experience);
  showItems(row.getChild('n12'), items, { tip: true });
}
