import { GameCommonFunc } from '../common/game';
import { showItem } from '../common/itemCell';
import { GameEventType } from '../constants/events';
import { DataMoney } from '../data/player/money';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

const buying = 2;
const mostWithoutLimit = 999;

/** The price fields of goods, with the picture of what each is paid in. */
const currencies = [
  ['zuanshi', 'ui://Common/mian_zuanshi'],
  ['youqingdian', 'ui://Common/icon_youqing'],
  ['mgyingbi', 'ui://Common/YB'],
  ['rongyu', 'ui://Common/itemicon_9'],
  ['jifen', 'ui://Common/self'],
  ['xhcaizhuan', 'ui://Common/icon-cz'],
] as const;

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
    this.describe(goods.hq[0]?.id ?? 0);
    for (const [price, icon] of currencies) if (goods[price] > 0) this.getControl('costIcon').url = icon;
    this.setCount(1);
    this.on(GameEventType.refreshShopMoneyIcon, this.changeIcon);
  }

  private describe(itemId: number) {
    const row = GameDBCfg.Instance.getItemCfg(itemId);
    this.getControl('cell').visible = !!row;
    this.getControl('name').text = row?.name ?? '';
    this.getControl('description').text = row?.Discribe ?? '';
    if (row) showItem(this.getControl('cell'), { id: itemId });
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
    for (const [price] of currencies) if (goods[price] > 0) this.getControl('cost').text = goods[price] * count;
    for (const name of ['less', 'tenLess'] as const) this.getControl(name).enabled = count > 0;
    for (const name of ['more', 'tenMore'] as const) this.getControl(name).enabled = count < most;
  }

  private changeIcon({ currentIcon }: { currentIcon: string }) {
    this.getControl('costIcon').url = currentIcon;
  }

  /** Whether other money than diamonds is enough, the server says. */
  private buy() {
    const { biaoqian, zuanshi } = this.goods;
    if (zuanshi * this.count > model(DataMoney).diamond) GameCommonFunc.confrimGoShop();
    else send(new Msg.shangchengmianban({ type: buying, biaoqian, num: this.count }));
    this.hide();
  }
}
