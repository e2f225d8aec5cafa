import { Patience } from '../../common/patience';
import { BoxDraw } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import { DataBag } from '../../data/bag/bag';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { driverOf } from '../../ui/driver';
import { canDraw, once, type Price, showPrice, tenTimes } from './price';
import { choujiangReward } from './prize';

const betweenTaps = 300;

type Result = 'Molongbaoxiang.Dialoghuojiang' | 'Molongbaoxiang.Dialoghuojiang1';

const back = 'n21';

/** Shows what the chest gives. It draws once when it opens, and again at each tap on `again`. */
abstract class BoxResult<K extends Result> extends BaseDialog<K> {
  protected abstract readonly type: BoxDraw;
  protected abstract readonly price: Price;
  protected abstract get again(): Component<'Molongbaoxiang.AgainButton'>;
  protected abstract showPrizes(prizes: readonly Msg.itemjianlgi[]): void;

  private readonly patience = new Patience(betweenTaps);
  private hasDrawn = false;

  onInit() {
    super.onInit();
    this.again.onClick(() => this.patience.accepts() && this.draw(), this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.dataChouJiang, this.onPrizes);
    this.on(DataBag.refreshBag, this.showCost, model(DataBag).event);
    this.on(GameEventType.diamondChange, this.showCost);
    this.showCost();
    if (this.hasDrawn) return;
    this.hasDrawn = true;
    this.draw();
  }

  protected draw() {
    ask(new Msg.molongbaoxiang({ type: this.type }), 'molongbaoxiangret', this.again);
  }

  private onPrizes({ hq }: Msg.molongbaoxiangret) {
    this.showCost();
    this.showPrizes(hq);
  }

  /** Prizes and payment arrive separately, so this follows every change. */
  protected showCost() {
    const { again } = this;
    const [gem, price] = [again.getChild('n3'), again.getChild('n4')];
    showPrice({ gem, price, ticket: again.getChild('n5'), tickets: again.getChild('n6') }, this.price);
    again.enabled = canDraw(this.price);
  }

  protected backToBox() {
    this.close();
    show('DialogMolong');
  }

  onDestroy() {
    super.onDestroy();
    gameClock.clearAll(this);
  }
}

/** The result of one draw. */
export class Dialoghuojiang extends BoxResult<'Molongbaoxiang.Dialoghuojiang'> {
  protected readonly type = BoxDraw.once;
  protected readonly price = once;
  private prize!: choujiangReward;

  protected get again() {
    return this.getControl('n26');
  }

  onInit() {
    super.onInit();
    this.prize = new choujiangReward(this.getControl('n20'), 0);
    this.getControl(back).onClick(this.backToBox, this);
  }

  protected showPrizes([first]: readonly Msg.itemjianlgi[]) {
    if (!first) return;
    this.prize.setData(first);
    this.getControl('name').text = GameDBCfg.Instance.getItemCfg(first.id)?.name ?? '';
    this.root!.getTransition('rise').play();
  }
}

const pause = 2400;
const beforeFirst = 400;
const between = 200;
const prizeList = 'n16';

/** The result of ten draws, one prize after the other. */
export class Dialoghuojiang1 extends BoxResult<'Molongbaoxiang.Dialoghuojiang1'> {
  protected readonly type = BoxDraw.tenTimes;
  protected readonly price = tenTimes;
  /** Owns the timers of the prizes that are still to appear. */
  private readonly reveal = {};

  protected get again() {
    return this.getControl('n25');
  }

  onInit() {
    super.onInit();
    this.getControl(back).onClick(this.backToBox, this);
  }

  protected draw() {
    super.draw();
    this.startPause();
  }

  private startPause() {
    this.showButtons(false);
    gameClock.once(pause, this, this.endPause);
  }

  private readonly endPause = () => this.showButtons(true);

  private showButtons(on: boolean) {
    this.again.visible = this.getControl(back).visible = on;
  }

  protected async showPrizes(prizes: readonly Msg.itemjianlgi[]) {
    // However late they come, all of them appear before the next draw can take their place.
    this.startPause();
    gameClock.clearAll(this.reveal);
    this.getControl(prizeList).removeChildrenToPool();
    await gameClock.wait(beforeFirst, this.reveal);
    prizes.forEach((prize, i) => gameClock.once(between * i, this.reveal, () => this.add(prize)));
  }

  onDestroy() {
    super.onDestroy();
    gameClock.clearAll(this.reveal);
  }

  private add(prize: Msg.itemjianlgi) {
    const cell = this.getControl(prizeList).addItemFromPool();
    if (!cell) return;
    driverOf(cell, () => new choujiangReward(cell)).setData(prize);
  }
}
