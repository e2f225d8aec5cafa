/*
 * Runs a separate dialog of goods priced in `xhcaizhuan`, built on `GoodsList` without a panel
 * around it. On resume it subscribes, shows the balance and asks for the goods. The reply goes to
 * `take`, which draws the first page and updates the leaf number. The arrows turn pages of the
 * goods already received, without a new request.
 */
import { GameCommonFunc } from '../common/game';
import { GameEventType } from '../constants/events';
import { GoodsPage } from '../constants/shop';
import { DataMoney } from '../data/player/money';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { show } from '../framework/dialogs';
import type { Msg } from '../net/messages';
import { GoodsList } from './goodsList';
import { askForGoods } from './goodsPanel';
import { showLeaf } from './leaves';
import { moneyIcons } from './money';

/** Goods for colour diamonds. The screen lies over the shop. */
export class Dialogstequanshangdian extends BaseDialog<'Shangdian.Dialogstequanshangdian'> {
  private goods!: GoodsList;

  onInit() {
    super.onInit();
    // The constructor doesn't call this callback, so `this.goods` is assigned before the callback
    // first reads it.
    this.goods = new GoodsList(this.getControl('goods'), { price: 'xhcaizhuan', perPage: 10 }, () =>
      showLeaf(this.root!, this.goods.page, this.goods.pages),
    );
    this.getControl('moneyIcon').url = moneyIcons.xhcaizhuan;
    this.getControl('page').text = 1;
    this.getControl('none').visible = false;
    this.getControl('prev').onClick(() => this.goods.turn(-1), this);
    this.getControl('next').onClick(() => this.goods.turn(1), this);
    this.getControl('recharge').onClick(() => show('Dialogchongzhi'), this);
    this.getControl('close').onClick(this.hide, this);
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.caiseChange, () => {
      this.getControl('money').text = GameCommonFunc.getShowNumber(model(DataMoney).caizuan);
    });
    this.on(GameEventType.getShopData, this.onShopData);
    // The event reports later changes, so the present balance is written once here.
    this.getControl('money').text = model(DataMoney).caizuan;
    askForGoods(GoodsPage.privilege);
  }

  private onShopData({ biaoqian, sj }: Msg.shangchengmianbanret) {
    // Replies for other pages arrive through the same event.
    if (biaoqian !== GoodsPage.privilege) return;
    // No page is passed, so each reply leads back to page 1.
    this.goods.take(sj);
    this.getControl('none').visible = sj.length === 0;
  }
}
