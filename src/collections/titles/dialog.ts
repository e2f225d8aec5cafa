/*
 * Lists the titles of one kind, shows the details of the selected one and lets the player wear it.
 * `turnTo` asks for a list, the answer reaches `showTitles`, and that selects the first title
 * through the same `select` that a tap on a cell leads to. `order` and `selected` are the shared
 * state: requests carry the current kind, and `wear` acts on the selected cell.
 */
import { TitleKind, TitleRequest } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import { CommonFunc } from '../../framework/common';
import { Countdown } from '../../framework/countdown';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { driverOf } from '../../ui/driver';
import { itemChenghao } from './cell';
import { linesOf } from './total';

/** The screen's controls. */
const part = {
  normal: 'n3',
  timed: 'n2',
  titles: 'n33',
  power: 'n24',
  howToWin: 'n26',
  attributes: 'n27',
  timeCaption: 'n28',
  timeLeft: 'n30',
  total: 'n25',
  wear: 'n29',
} as const;

/** The titles that the player has won or can still win. One of them is worn. */
export class DIalogChenghao extends BaseDialog<'chenghao.DIalogChenghao'> {
  private order = TitleKind.normal;
  private allatr: readonly Msg.shxuingDB[] = [];
  private selected?: itemChenghao;
  private readonly timeLeft = new Countdown((left) => {
    this.getControl(part.timeLeft).text = CommonFunc.getTimeLeft2BySecond(left);
  });

  onInit() {
    super.onInit();
    this.getControl(part.normal).onClick(() => this.turnTo(TitleKind.normal), this);
    this.getControl(part.timed).onClick(() => this.turnTo(TitleKind.timed), this);
    this.getControl(part.total).onClick(() => void show('Dialogzongjiacheng', this.allatr), this);
    this.getControl(part.wear).onClick(this.wear, this);
    this.getControl('n18').onClick(this.close, this);
    this.getControl(part.power).text = '';
    // Hides the caption and the time until a title with a time limit is selected.
    this.showTimeLeft(0);
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.chenghao, this.showTitles);
    this.on(GameEventType.chenghaoOnClick, this.select);
    // `turnTo` doesn't touch the tab buttons, so the tab is set here to match the list asked for.
    this.getControl(part.normal).selected = true;
    this.turnTo(TitleKind.normal);
  }

  onPause() {
    super.onPause();
    // Otherwise the countdown would go on while the screen is paused.
    this.timeLeft.stop();
  }

  private turnTo(order: TitleKind) {
    this.order = order;
    // Until the new list has come there is no selection, so `wear` does nothing.
    this.selected = undefined;
    ask(new Msg.title_func({ type: TitleRequest.list, order }), 'title_ret', this.getControl(part.titles));
  }

  private showTitles({ ce, allatr, dataTab }: Msg.title_ret) {
    this.getControl(part.power).text = ce;
    this.allatr = allatr;
    // The cells are about to show other titles. With the old selection kept, `select` would call
    // `leave` on a refilled cell and hide a red point that was just set.
    this.selected = undefined;
    // Sorts a copy by state, highest first, so the message keeps its order: states 0, 2, 1 become
    // 2, 1, 0.
    const titles = [...dataTab].sort((a, b) => b.state - a.state);
    const list = this.getControl(part.titles);
    list.fill(titles, (cell, title) => titleIn(cell).setData(title));
    list.scrollToTop();
    const [first] = list.controls as Component<'chenghao.TitleCell'>[];
    // Also sends the select request for the first title, just as a tap would. An empty list
    // selects nothing.
    if (first) this.select(titleIn(first));
  }

  private select(cell: itemChenghao) {
    const { id, text, atr, sytime } = cell.entry!;
    send(new Msg.title_func({ type: TitleRequest.select, order: this.order, id }));
    // The former cell is left before the new one is marked. The other way round, tapping the
    // selected cell again would remove its own mark.
    this.selected?.leave();
    this.selected = cell;
    cell.isSelected = true;
    this.getControl(part.howToWin).text = text;
    this.getControl(part.attributes).text = linesOf(atr);
    this.showTimeLeft(sytime);
  }

  private showTimeLeft(seconds: number) {
    this.getControl(part.timeCaption).visible = this.getControl(part.timeLeft).visible = seconds !== 0;
    // Stops the former title's countdown first, or it could go on for a title without a limit.
    // Zero seconds means that no time is shown.
    this.timeLeft.stop();
    if (seconds !== 0) this.timeLeft.start(seconds);
  }

  private wear() {
    const id = this.selected?.entry?.id;
    if (!id) return;
    const wish = new Msg.title_func({ type: TitleRequest.wear, order: this.order, id });
    // The button takes no taps until the answer has come, and that answer fills the list anew.
    ask(wish, 'title_ret', this.getControl(part.wear));
  }
}

/**
 * `select` needs the driver that `setData` was called on, as it reads `entry`, so filling and
 * selecting both go through here.
 */
const titleIn = (cell: Component<'chenghao.TitleCell'>) => driverOf(cell, () => new itemChenghao(cell));
