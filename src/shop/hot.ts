/*
 * Fills a page from two replies: one for its own list of goods, one for the four sale boxes. The
 * base class asks for the hot page on resume. Its reply makes the panel ask for the sale page, and
 * that second reply fills the boxes without asking for anything more.
 */
import { showItem } from '../common/itemCell';
import { GoodsPage } from '../constants/shop';
import { GameDBCfg } from '../data/tables';
import { CommonFunc } from '../framework/common';
import { Countdown } from '../framework/countdown';
import { show } from '../framework/dialogs';
import type { Msg } from '../net/messages';
import type { Component } from '../ui/component';
import { askForGoods, diamonds, GoodsPanel } from './goodsPanel';
import { moneyIcons } from './money';

const boxes = ['sale0', 'sale1', 'sale2', 'sale3'] as const;

/** The first page: today's sale and the bestsellers. */
export class PanelHot extends GoodsPanel<'Shangdian.Com02'> {
  protected readonly offer = { ...diamonds, page: GoodsPage.hot };
  private readonly countdown = new Countdown((left) => {
    this.getControl('left').text = CommonFunc.getTimeLeft2BySecond(left);
  });

  onInit() {
    super.onInit();
    for (const name of boxes) this.getControl(name).visible = false;
  }

  protected onShopData(reply: Msg.shangchengmianbanret) {
    // The base method skips replies for other pages, so it can be called for each reply.
    super.onShopData(reply);
    this.countdown.start(reply.cd);
    if (reply.biaoqian === GoodsPage.hot) askForGoods(GoodsPage.sale);
    // With fewer than four goods, `reply.sj[i]` is undefined for the rest and their boxes are
    // hidden.
    if (reply.biaoqian === GoodsPage.sale) boxes.forEach((name, i) => showSale(this.getControl(name), reply.sj[i]));
  }

  onDestroy() {
    this.countdown.stop();
  }
}

function showSale(box: Component<'Shangdian.SaleBox'>, goods: Msg.shangchengdb | undefined) {
  const item = goods?.hq[0];
  const row = item && GameDBCfg.Instance.getItemCfg(item.id);
  box.visible = !!row;
  if (!row) return;
  showItem(box.getChild('goods'), item);
  box.getChild('name').text = row.name;
  box.getChild('price').text = row.price ?? 0;
  box.getChild('priceIcon').url = moneyIcons.zuanshi;
  // `goods!` holds here, because a row is found only through an item of these goods.
  box.onlyClick(() => show('DIaloggoumai1', goods!), box);
}
