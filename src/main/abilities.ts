import { showItem } from '../common/itemCell';
import { GameEventType } from '../constants/events';
import { DataFunctionOpen } from '../data/functions/functions';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { show } from '../framework/dialogs';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';

type Entry = Msg.gongNengYuGaoRet['itemArr'][number];
const [list, open] = [0, 1];
const [locked, claimable] = [-1, 0];

/** The functions that open day by day after a hero's first one; the player opens each himself. */
export class DialogFuncOpenByDays extends BaseDialog<'gongnengjiefang.Dialognenglijiefang'> {
  private selected?: Entry;
  private isFirst = true;

  onInit() {
    super.onInit();
    this.getControl('n15').onClick(this.close, this);
    this.getControl('n20').onClick(this.onClickOpenFunc, this);
    this.getControl('n20').enabled = false;
    for (const name of ['n17', 'n18', 'n21'] as const) this.getControl(name).visible = false;
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.refreshFuncEnterByDays, this.refreshFuncEnterByDays);
    send(new Msg.gongNengYuGao({ type: list }));
  }

  private refreshFuncEnterByDays() {
    const entries = model(DataFunctionOpen).unLockFuncMsg?.itemArr ?? [];
    this.getControl('n30').fill(entries, (cell, entry, index) =>
      this.renderDay(entry, cell, index === entries.length - 1),
    );
    const next = [claimable, locked]
      .map((state) => entries.findIndex(({ flag }) => flag === state))
      .find((i) => i >= 0);
    if (entries.length > 0) this.onClickFuncItem(entries, next ?? entries.length - 1);
    if (!this.isFirst) void show('DialogAbilityUnlock');
    this.isFirst = false;
  }

  private renderDay(entry: Entry, cell: Component<'gongnengjiefang.UnlockDay'>, isLast: boolean) {
    const button = cell.getChild('n0');
    const { itemArr } = model(DataFunctionOpen).unLockFuncMsg!;
    button.onlyClick(() => this.onClickFuncItem(itemArr, itemArr.indexOf(entry)), this);
    button.getChild('n0').visible = false;
    button.getChild('n6').text = `第${entry.date}天`;
    button.getChild('n3').url = GameDBCfg.Instance.getFuncOpenDayCfg(entry.id)?.Icon ?? '';
    button.getChild('n3').grayed = entry.flag === locked || entry.flag === claimable;
    button.getChild('n2').visible = entry.flag === locked;
    for (const piece of ['n4', 'n5'] as const) button.getChild(piece).visible = !isLast;
  }

  private onClickFuncItem(entries: Entry[], index: number) {
    this.selected = entries[index];
    for (const [i, cell] of this.getControl('n30').controls.entries()) {
      (cell as Component<'gongnengjiefang.UnlockDay'>).getChildByPath('n0.n0').visible = i === index;
    }
    const { flag, date } = this.selected;
    this.getControl('n20').enabled = flag === claimable;
    this.getControl('n20').title = flag === claimable ? '开启' : flag === locked ? `第${date}天开启` : '已开启';
    const row = GameDBCfg.Instance.getFuncOpenDayCfg(this.selected.id);
    this.showRewards(row?.award ?? '');
    if (!row) return;
    this.getControl('n33').text = row.title;
    this.getControl('n19').text = row.des;
    const pictures = { n21: row.ImgFunc, n18: row.ImgFunName, n17: row.ImgDay } as const;
    for (const name of ['n21', 'n18', 'n17'] as const) {
      this.getControl(name).url = pictures[name];
      this.getControl(name).visible = true;
    }
  }

  /** Ids and counts, such as "4,100|2001,5". */
  private showRewards(award: string) {
    const rewards = award
      .split('|')
      .map((piece) => piece.split(',').map(Number))
      .filter(({ length }) => length === 2);
    this.getControl('n31').fill(rewards, (cell, reward) => {
      const [id, count] = reward;
      showItem(cell, { id }, { tip: true });
      cell.getChild('n4').text = String(count);
    });
  }

  private onClickOpenFunc() {
    if (!this.selected) return;
    // The answer brings the next choice.
    ask(new Msg.gongNengYuGao({ type: open, id: this.selected.id }), 'gongNengYuGaoRet', this.getControl('n20'));
  }
}

/** Plays a lock that springs open, when the player has opened a function. */
export class DialogAbilityUnlock extends BaseDialog<'gongnengjiefang.Component2'> {
  onResume() {
    super.onResume();
    const clip = this.getControl('n0');
    clip.visible = true;
    clip.playOnce(() => this.close());
  }
}
