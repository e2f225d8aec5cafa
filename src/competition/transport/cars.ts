/*
 * Lets the player look at the cars, exchange the one that stands ready or send it off. All three
 * requests go through one method that blocks the choice until updateCarRet comes, and that reply
 * moves the mark and renews the texts. The dialog also closes from outside: the road screen
 * destroys it whenever it gets a new state.
 */
import { TransportRequest } from '../../constants/transport';
import { GameDBCfg } from '../../data/tables';
import { CommonFunc } from '../../framework/common';
import { BaseDialog } from '../../framework/dialog';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { pictureOf } from './main';

const held = '#00FF00';
const none = '#de1616';

/** Shows which car stands ready for the next transport. A permit exchanges it for another one. */
export class DialogRefreshCar extends BaseDialog<'ziyuanyunshu.Dialogchezi'> {
  onInit() {
    super.onInit();
    this.getControl('current').text = '';
    this.getControlByPath('choice.refresh').onClick(() => this.ask(TransportRequest.anotherCar), this);
    this.getControlByPath('choice.start').onClick(() => this.ask(TransportRequest.start), this);
    this.getControl('close').onClick(this.close, this);
  }

  onResume() {
    super.onResume();
    this.hear('updateCarRet', this.onCarRefreshDataRet);
    this.ask(TransportRequest.cars);
  }

  /** Until the player sees which car stands ready, none sets off and no permit is spent. */
  private ask(type: TransportRequest) {
    // The control passed last is the one that waits, with both of its buttons, until the named
    // reply is there.
    ask(new Msg.zyys({ type }), 'updateCarRet', this.getControl('choice'));
  }

  private onCarRefreshDataRet({ aryCar, index, proveNum }: Msg.updateCarRet) {
    const list = this.getControl('cars');
    // The offers are written once for each opened dialog; later replies just move the mark and
    // change the texts below.
    if (list.numItems === 0) {
      list.fill(aryCar, (cell, car, place) => showOffer(cell, car, place + 1));
    }
    (list.controls as Component<'ziyuanyunshu.CarCell'>[]).forEach((cell, place) => {
      // The index counts from 1: with 2, the second cell is marked. With 0 no cell is, and the
      // line about the current car keeps its text.
      cell.getChild('mark').visible = place + 1 === index;
    });
    this.getControl('permits').text = `持有运输证[color=${proveNum > 0 ? held : none}]${proveNum}[/color]`;
    if (index !== 0) this.getControl('current').text = `当前运输车：${index}级运输车`;
  }
}

function showOffer(
  cell: Component<'ziyuanyunshu.CarCell'>,
  { carLevel, itemArr, needTime }: Msg.refreshItemInfo,
  place: number,
) {
  cell.getChild('picture').url = pictureOf(place);
  cell.getChild('level').text = `${carLevel}级矿车`;
  (['cargo1', 'cargo2'] as const).forEach((name, i) => {
    const cargo = itemArr[i];
    // A car may carry fewer than two goods. The check keeps the table from being asked for a
    // missing one, and its line is left blank.
    const row = cargo && GameDBCfg.Instance.getItemCfg(cargo.id);
    cell.getChild(name).text = row ? `${cargo.num}${row.name}` : '';
  });
  // The time is in seconds: 90 becomes 00:01:30.
  cell.getChild('time').text = `运输时间${CommonFunc.getTimeLeft2BySecond(needTime)}`;
  cell.getChild('mark').visible = false;
}
