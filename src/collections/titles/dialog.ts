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

/** The name plates that a hero has won, or may still win. He wears one of them. */
export class DIalogChenghao extends BaseDialog<'chenghao.DIalogChenghao'> {
  private order = TitleKind.normal;
  private allatr: readonly Msg.shxuingDB[] = [];
  private selected?: itemChenghao;
  private readonly timeLeft = new Countdown((left) => {
    this.getControl('n30').text = CommonFunc.getTimeLeft2BySecond(left);
  });

  onInit() {
    super.onInit();
    this.getControl('n3').onClick(() => this.turnTo(TitleKind.normal), this);
    this.getControl('n2').onClick(() => this.turnTo(TitleKind.timed), this);
    this.getControl('n25').onClick(() => void show('Dialogzongjiacheng', this.allatr), this);
    this.getControl('n29').onClick(this.wear, this);
    this.getControl('n18').onClick(this.close, this);
    this.getControl('n24').text = '';
    this.showTimeLeft(0);
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.chenghao, this.showTitles);
    this.on(GameEventType.chenghaoOnClick, this.select);
    this.getControl('n3').selected = true;
    this.turnTo(TitleKind.normal);
  }

  onPause() {
    super.onPause();
    this.timeLeft.stop();
  }

  private turnTo(order: TitleKind) {
    this.order = order;
    ask(new Msg.title_func({ type: TitleRequest.list, order }), 'title_ret');
  }

  private showTitles({ ce, allatr, dataTab }: Msg.title_ret) {
    this.getControl('n24').text = ce;
    this.allatr = allatr;
    this.selected = undefined;
    const titles = [...dataTab].sort((a, b) => b.state - a.state);
    const list = this.getControl('n33');
    list.fill(titles, (cell, title) => titleIn(cell).setData(title));
    list.scrollToTop();
    const [first] = list.controls as Component<'chenghao.TitleCell'>[];
    if (first) this.select(titleIn(first));
  }

  private select(cell: itemChenghao) {
    const { id, text, atr, sytime } = cell.entry!;
    send(new Msg.title_func({ type: TitleRequest.select, order: this.order, id }));
    this.selected?.leave();
    this.selected = cell;
    cell.isSelected = true;
    this.getControl('n26').text = text;
    this.getControl('n27').text = linesOf(atr);
    this.showTimeLeft(sytime);
  }

  private showTimeLeft(seconds: number) {
    this.getControl('n28').visible = this.getControl('n30').visible = seconds !== 0;
    this.timeLeft.stop();
    if (seconds !== 0) this.timeLeft.start(seconds);
  }

  private wear() {
    const id = this.selected?.entry?.id;
    if (id)
      ask(new Msg.title_func({ type: TitleRequest.wear, order: this.order, id }), 'title_ret', this.getControl('n29'));
  }
}

const titleIn = (cell: Component<'chenghao.TitleCell'>) => driverOf(cell, () => new itemChenghao(cell));
