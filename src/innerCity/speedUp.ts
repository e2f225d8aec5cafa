/*
 * Shortens a building's work, either by paying diamonds to finish it or by using cards from one
 * stack. A countdown holds the time that is left, and its callback works out the price and the
 * highest useful number of cards again. Both ways send clickHastenBtn with the building type in
 * DataOffice.currentSelectType, which is set on opening and cleared on closing. The
 * refreshRemainTime event either starts the countdown afresh or closes the screen.
 */
import { Amount } from '../common/amount';
import { GameCommonFunc } from '../common/game';
import { showItem } from '../common/itemCell';
import { freeSeconds, Hasten } from '../constants/buildings';
import { GameEventType } from '../constants/events';
import { ItemBaseType } from '../constants/items';
import { DataBag } from '../data/bag/bag';
import { DataOffice } from '../data/innerCity/office';
import { DataMoney } from '../data/player/money';
import { GameDBCfg } from '../data/tables';
import { CommonFunc } from '../framework/common';
import { Countdown } from '../framework/countdown';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { raise } from '../framework/events';
import { TipsManager } from '../framework/tips';
import { ask } from '../net/engine';
import { Msg } from '../net/messages';
import { isAwaited } from '../net/requests';

/** The screen's controls. */
const part = {
  close: 'n7',
  finishNow: 'n4',
  timeToPay: 'n18',
  diamonds: 'n6',
  cards: 'n3',
  noCards: 'none',
  gain: 'n20',
  least: 'n24',
  less: 'n22',
  amount: 'n17',
  more: 'n21',
  most: 'n23',
  useCards: 'n1',
} as const;

const priceOfMinute = 10;

/** Shortens a building's work, with diamonds or with cards. The last minutes are free and not counted here. */
export class DialogBuildSpeedUp extends BaseDialog<'NeiCheng.Dialogjiasu'> {
  private readonly bag = model(DataBag);
  private readonly office = model(DataOffice);
  private readonly countdown = new Countdown((left) => this.showTime(left));
  private cards: Msg.itemdb[] = [];
  /** The chosen stack of cards. Its place in the list changes with the bag. */
  private chosen = '';
  /**
   * Made in onInit(), so the countdown may be started only after that: showTime() reads the
   * amount.
   */
  private amount!: Amount;

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.close, this);
    this.getControl(part.finishNow).onClick(this.askForDiamonds, this);
    const [least, less] = [this.getControl(part.least), this.getControl(part.less)];
    const [more, most] = [this.getControl(part.more), this.getControl(part.most)];
    this.amount = new Amount(this.getControl(part.amount), { least, less, more, most }, () => this.showGain());
    this.getControl(part.useCards).onClick(this.useCards, this);
    // Setting numItems has the cells rendered from this.cards, so the list must be replaced before
    // the number is set. choose() sets the same number again just to move the mark.
    this.getControl(part.cards).itemRenderer = (index, cell) => {
      showItem(cell, this.cards[index]);
      cell.getChild('n13').visible = this.cards[index].oid === this.chosen;
      cell.onlyClick(() => raise(GameEventType.selectSpeedUpCard, index), this);
    };
  }

  /**
   * remainTime goes to begin() as it is, so it has to come without the free seconds.
   * onRemainTime() takes them off itself.
   */
  onResume(data: { remainTime: number; buildType: number }) {
    super.onResume(data);
    this.office.currentSelectType = data.buildType;
    this.on(GameEventType.selectSpeedUpCard, this.choose);
    this.on(GameEventType.refreshRemainTime, this.onRemainTime);
    this.on(DataBag.refreshBag, this.showCards, this.bag.event);
    this.begin(data.remainTime);
  }

  /**
   * With 100 seconds more than freeSeconds left, the countdown starts at 100. At exactly
   * freeSeconds or below, nothing is left to pay for and the screen closes.
   */
  private onRemainTime(surplusTime: number) {
    if (surplusTime > freeSeconds) this.begin(surplusTime - freeSeconds);
    else this.close();
  }

  /**
   * Drops the player's choice as well: with no chosen stack the limit is 0, so showCards() brings
   * the amount down to 0.
   */
  private begin(needTime: number) {
    this.countdown.start(needTime);
    this.chosen = '';
    this.showCards();
  }

  private showTime(left: number) {
    this.getControl(part.timeToPay).text = CommonFunc.getTimeLeft2BySecond(left);
    this.getControl(part.diamonds).text = this.needDiamond;
    // The limit shrinks with the time, so a number that was possible a moment ago may have to come
    // down.
    this.showCount(this.amount.value);
  }

  /**
   * A minute that has begun costs the full price: 61 seconds count as 2 minutes and cost 20
   * diamonds, 60 seconds cost 10.
   */
  private get needDiamond() {
    return Math.ceil(this.countdown.left / 60) * priceOfMinute;
  }

  /**
   * Also runs when the bag changes. If the chosen stack is gone by then, card finds nothing and
   * the amount falls to 0.
   */
  private showCards() {
    this.cards = this.bag.getItemsByType(ItemBaseType.buildSpeedUpCard);
    this.getControl(part.noCards).visible = this.cards.length === 0;
    this.getControl(part.cards).numItems = this.cards.length;
    this.showCount(this.amount.value);
  }

  /**
   * An index without a card clears the choice. The number starts again from 0 for a newly chosen
   * stack.
   */
  private choose(index: number) {
    this.chosen = this.cards[index]?.oid ?? '';
    this.getControl(part.cards).numItems = this.cards.length;
    this.showCount(0);
  }

  private get card() {
    return this.cards.find(({ oid }) => oid === this.chosen);
  }

  /** What one card takes off, in seconds. */
  private get each() {
    return (this.card && GameDBCfg.Instance.getItemCfg(this.card.id)?.Pram2) ?? 0;
  }

  /** As many of the chosen cards as the player has and the work can use. */
  private get canMaxSelectNum() {
    // Rounded up, so the last card may be used in part. With 1000 seconds left and cards of 300,
    // ceil(3.33) gives 4, but a stack of 3 limits it to 3. The check for 0 also keeps the division
    // from being by zero.
    return this.each ? Math.min(Math.ceil(this.countdown.left / this.each), this.card!.num) : 0;
  }

  private showCount(count: number) {
    const most = this.canMaxSelectNum;
    this.amount.show(Math.min(count, most), most, 0);
    // The gain depends on the chosen card as well as on the number, so it is drawn here too.
    this.showGain();
  }

  private showGain() {
    this.getControl(part.gain).text = CommonFunc.getTimeLeft2BySecond(this.amount.value * this.each);
  }

  private useCards() {
    if (!this.card || this.amount.value === 0) {
      TipsManager.Instance.addTips('请选择加速卡和数量');
      return;
    }
    // Cards used just before this window was opened may have shortened the work already.
    if (isAwaited('buildingTabRet')) return;
    const cards = { hastenCardID: this.card.id, hastenCardNum: this.amount.value };
    const hastenType = this.office.currentSelectType;
    ask(
      new Msg.clickHastenBtn({ hastenMode: Hasten.useCards, hastenType, ...cards }),
      'buildingTabRet',
      this.getControl(part.useCards),
    );
  }

  private askForDiamonds() {
    if (this.needDiamond > model(DataMoney).diamond) {
      GameCommonFunc.confrimGoShop();
      return;
    }
    // Made now, as the screen may be closed before the player agrees.
    const request = new Msg.clickHastenBtn({ hastenMode: Hasten.finish, hastenType: this.office.currentSelectType });
    GameCommonFunc.showDialogAlert({
      alertContent: `是否消耗${this.needDiamond}钻石进行加速？`,
      // The request carries no price; the figure in the question is the one at the moment of
      // asking.
      callBack: () => ask(request, 'buildingTabRet'),
    });
  }

  onPause() {
    super.onPause();
    this.countdown.stop();
    // Cleared on closing, so a request has to copy the type while the screen is still open.
    this.office.currentSelectType = 0;
  }
}
