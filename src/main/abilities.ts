import { showItem } from '../common/itemCell';
import { GameEventType } from '../constants/events';
import { DataFunctionOpen } from '../data/functions/functions';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { show } from '../framework/dialogs';
import { ask } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';

type Entry = Msg.gongNengYuGaoRet['itemArr'][number];
const [list, open] = [0, 1];
/** The screen's controls. Name and day are pictures, too. */
const part = {
  days: 'n30',
  picture: 'n21',
  name: 'n18',
  day: 'n17',
  title: 'n33',
  text: 'n19',
  rewards: 'n31',
  open: 'n20',
} as const;
const dayButton = 'n0';
/** What the button of a day shows. The line and the line's shadow lead to the next day. */
const day = { chosen: 'n0', title: 'n6', icon: 'n3', padlock: 'n2', line: 'n5', shadow: 'n4' } as const;
const [locked, claimable] = [-1, 0];

/** Functions that become available day by day after the hero was created. The player opens each with a tap. */
export class DialogFuncOpenByDays extends BaseDialog<'gongnengjiefang.Dialognenglijiefang'> {
  private selected?: Entry;
  private isFirst = true;

  onInit() {
    super.onInit();
    this.getControl('n15').onClick(this.close, this);
    this.getControl(part.open).onClick(this.onClickOpenFunc, this);
    this.getControl(part.open).enabled = false;
    for (const name of [part.day, part.name, part.picture]) this.getControl(name).visible = false;
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.refreshFuncEnterByDays, this.refreshFuncEnterByDays);
    ask(new Msg.gongNengYuGao({ type: list }), 'gongNengYuGaoRet', this.getControl(part.open));
  }

  private refreshFuncEnterByDays() {
    const entries = model(DataFunctionOpen).unLockFuncMsg?.itemArr ?? [];
    this.getControl(part.days).fill(entries, (cell, entry, index) =>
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
    const button = cell.getChild(dayButton);
    const { itemArr } = model(DataFunctionOpen).unLockFuncMsg!;
    button.onlyClick(() => this.onClickFuncItem(itemArr, itemArr.indexOf(entry)), this);
    button.getChild(day.chosen).visible = false;
    button.getChild(day.title).text = `第${entry.date}天`;
    button.getChild(day.icon).url = GameDBCfg.Instance.getFuncOpenDayCfg(entry.id)?.Icon ?? '';
    button.getChild(day.icon).grayed = entry.flag === locked || entry.flag === claimable;
    button.getChild(day.padlock).visible = entry.flag === locked;
    for (const piece of [day.line, day.shadow]) button.getChild(piece).visible = !isLast;
  }

  private onClickFuncItem(entries: Entry[], index: number) {
    this.selected = entries[index];
    for (const [i, cell] of this.getControl(part.days).controls.entries()) {
      (cell as Component<'gongnengjiefang.UnlockDay'>).getChild(dayButton).getChild(day.chosen).visible = i === index;
    }
    const { flag, date } = this.selected;
    this.getControl(part.open).enabled = flag === claimable;
    this.getControl(part.open).title = flag === claimable ? '开启' : flag === locked ? `第${date}天开启` : '已开启';
    const row = GameDBCfg.Instance.getFuncOpenDayCfg(this.selected.id);
    this.showRewards(row?.award ?? '');
    if (!row) return;
    this.getControl(part.title).text = row.title;
    this.getControl(part.text).text = row.des;
    this.getControl(part.picture).url = row.ImgFunc;
    this.getControl(part.name).url = row.ImgFunName;
    this.getControl(part.day).url = row.ImgDay;
    for (const name of [part.picture, part.name, part.day]) this.getControl(name).visible = true;
  }

  /** Ids and counts, such as "4,100|2001,5". */
  private showRewards(award: string) {
    const rewards = award
      .split('|')
      .map((piece) => piece.split(',').map(Number))
      .filter(({ length }) => length === 2);
    this.getControl(part.rewards).fill(rewards, (cell, reward) => {
      const [id, count] = reward;
      showItem(cell, { id }, { tip: true });
      cell.getChild('n4').text = String(count);
    });
  }

  private onClickOpenFunc() {
    if (!this.selected) return;
    // The answer selects the next function.
    ask(new Msg.gongNengYuGao({ type: open, id: this.selected.id }), 'gongNengYuGaoRet', this.getControl(part.open));
  }
}

/** Plays a lock that springs open when the player has opened a function. */
export class DialogAbilityUnlock extends BaseDialog<'gongnengjiefang.Component2'> {
  onResume() {
    super.onResume();
    const clip = this.getControl('n0');
    clip.visible = true;
    clip.playOnce(() => this.close());
  }
}
