import { GameCommonFunc } from '../common/game';
import { showItem } from '../common/itemCell';
import { affords } from '../common/spending';
import { Currency } from '../constants/items';
import { GoodsRequest } from '../constants/shop';
import { GameDBCfg } from '../data/tables';
import { BaseDialog } from '../framework/dialog';
import { ask } from '../net/engine';
import { Msg } from '../net/messages';
import { moneyIcons, priceFields } from './money';

const mostWithoutLimit = 999;

/** Asks how many of some goods to buy. */
export class DIaloggoumai1 extends BaseDialog<'goumai.DIaloggoumai1'> {
  private goods = new Msg.shangchengdb();

  onInit() {
    super.onInit();
    this.getControl('costIcon').url = GameCommonFunc.getItemIconURL(4);
    this.getControl('count').onChange(this.refresh, this);
    this.getControl('less').onClick(() => this.setCount(Math.max(this.count - 1, 0)), this);
    this.getControl('more').onClick(() => this.setCount(this.count < this.most ? this.count + 1 : this.count), this);
    this.getControl('tenLess').onClick(() => this.setCount(Math.max(this.count - 10, 0)), this);
    this.getControl('tenMore').onClick(() => this.setCount(Math.min(this.count + 10, this.most)), this);
    this.getControl('buy').onClick(this.buy, this);
    this.getControl('close').onClick(this.hide, this);
  }

  onResume(goods: Msg.shangchengdb) {
    super.onResume(goods);
    this.goods = goods;
    this.getControl('limit').visible = goods.maxgounum > 0;
    this.getControl('limit').text = `限购 ${goods.maxgounum}`;
    this.describe(goods.hq[0]);
    for (const price of priceFields) if (goods[price] > 0) this.getControl('costIcon').url = moneyIcons[price];
    this.setCount(1);
  }

  /** A quick buy names no number: it is one. */
  private describe(item: Msg.itemjianlgi | undefined) {
    const row = item && GameDBCfg.Instance.getItemCfg(item.id);
    this.getControl('cell').visible = !!row;
    this.getControl('name').text = row?.name ?? '';
    this.getControl('description').text = row?.Discribe ?? '';
    if (row) showItem(this.getControl('cell'), item, { count: item.num > 1 ? item.num : '' });
  }

  private get most() {
    return this.goods.maxgounum || mostWithoutLimit;
  }

  private get count() {
    return Number(this.getControl('count').text);
  }

  private setCount(count: number) {
    this.getControl('count').text = count;
    this.refresh();
  }

  private refresh() {
    const { count, most, goods } = this;
    for (const price of priceFields) if (goods[price] > 0) this.getControl('cost').text = goods[price] * count;
    for (const name of ['less', 'tenLess'] as const) this.getControl(name).enabled = count > 0;
    for (const name of ['more', 'tenMore'] as const) this.getControl(name).enabled = count < most;
  }

  /** Whether other money than diamonds is enough, the server says. */
  private buy() {
    const { biaoqian, zuanshi } = this.goods;
    if (affords(Currency.diamond, zuanshi * this.count)) {
      ask(new Msg.shangchengmianban({ type: GoodsRequest.buy, biaoqian, num: this.count }), 'shangchengmianbanret');
    }
    this.hide();
  }
}
