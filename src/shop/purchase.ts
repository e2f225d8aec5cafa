/*
 * Lets the player choose a number of pieces and sends the order. `onResume` takes the goods, fills
 * in the texts and starts the amount at 1. The buttons and the typed number both lead to
 * `showCost`, which multiplies the price by the amount. `buy` sends the same amount that was used
 * for the cost.
 */
import { Amount } from '../common/amount';
import { GameCommonFunc } from '../common/game';
import { showItem } from '../common/itemCell';
import { affords } from '../common/spending';
import { Currency } from '../constants/items';
import { GoodsRequest } from '../constants/shop';
import { GameDBCfg } from '../data/tables';
import { BaseDialog } from '../framework/dialog';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { moneyIcons, priceFields } from './money';

/**
 * The upper bound for goods whose `maxgounum` is 0.
 */
const mostWithoutLimit = 999;

/** Asks how many pieces to buy. */
export class DIaloggoumai1 extends BaseDialog<'goumai.DIaloggoumai1'> {
  private goods = new Msg.shangchengdb();
  private amount!: Amount;

  onInit() {
    super.onInit();
    this.getControl('costIcon').url = GameCommonFunc.getItemIconURL(4);
    const [tenLess, less] = [this.getControl('tenLess'), this.getControl('less')];
    const [more, tenMore] = [this.getControl('more'), this.getControl('tenMore')];
    this.amount = new Amount(this.getControl('count'), { tenLess, less, more, tenMore }, () => this.showCost());
    this.getControl('count').onChange(this.onType, this);
    this.getControl('buy').onClick(this.buy, this);
    this.getControl('close').onClick(this.hide, this);
  }

  onResume(goods: Msg.shangchengdb) {
    super.onResume(goods);
    this.goods = goods;
    this.getControl('limit').visible = goods.maxgounum > 0;
    this.getControl('limit').text = `限购 ${goods.maxgounum}`;
    this.describe(goods.hq[0]);
    // The field above 0 tells the currency. If several are, the last one in `priceFields` wins,
    // and `showCost` goes by the same rule, so icon and cost agree.
    for (const price of priceFields) if (goods[price] > 0) this.getControl('costIcon').url = moneyIcons[price];
    this.amount.show(1, goods.maxgounum || mostWithoutLimit, 0);
    this.showCost();
  }

  /** A quick purchase comes without a number, which means one. */
  private describe(item: Msg.itemjianlgi | undefined) {
    const row = item && GameDBCfg.Instance.getItemCfg(item.id);
    this.getControl('cell').visible = !!row;
    this.getControl('name').text = row?.name ?? '';
    this.getControl('description').text = row?.Discribe ?? '';
    if (row) showItem(this.getControl('cell'), item, { count: item.num > 1 ? item.num : '' });
  }

  private onType() {
    // `refresh` comes first, because `showCost` reads `amount.value`.
    this.amount.refresh();
    this.showCost();
  }

  private showCost() {
    const { goods, amount } = this;
    // A price of 2 and an amount of 11 show 22.
    for (const price of priceFields) if (goods[price] > 0) this.getControl('cost').text = goods[price] * amount.value;
  }

  /** Only diamonds are checked here; the server checks the other currencies. */
  private buy() {
    const { biaoqian, zuanshi } = this.goods;
    // If `zuanshi` is 0, the product is 0 for any amount, so goods in other currencies are checked
    // against a cost of 0.
    if (affords(Currency.diamond, zuanshi * this.amount.value)) {
      send(new Msg.shangchengmianban({ type: GoodsRequest.buy, biaoqian, num: this.amount.value }));
    }
    // The dialog is hidden whether or not the order was sent.
    this.hide();
  }
}
