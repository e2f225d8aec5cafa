import { GameEventType } from '../constants/events';
import type { GoodsPage } from '../constants/shop';
import { GoodsRequest } from '../constants/shop';
import { DataMoney } from '../data/player/money';
import { model } from '../framework/data';
import { raise } from '../framework/events';
import { BasePanel } from '../framework/panel';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import type { AnyComponent, Component } from '../ui/component';
import type { ComponentName } from '../ui/types';
import { GoodsList, type GoodsLook } from './goodsList';
import { moneyIcons } from './money';

export const askForGoods = (page: GoodsPage) =>
  send(new Msg.shangchengmianban({ type: GoodsRequest.look, biaoqian: page }));

interface Offer extends Partial<GoodsLook> {
  page: GoodsPage;
  /** The currency and its amount, which the shop shows above the page. */
  icon: string;
  money(reply: Msg.shangchengmianbanret): number;
}

export const diamonds = {
  price: 'zuanshi',
  icon: moneyIcons.zuanshi,
  money: () => model(DataMoney).diamond,
} as const;

/** A page of goods. The shop around it shows the page's currency and has the buttons that turn its leaves. */
export abstract class GoodsPanel<K extends ComponentName = 'Shangdian.Com01'> extends BasePanel<K> {
  protected abstract readonly offer: Offer;
  protected goods!: GoodsList;
  private reply = new Msg.shangchengmianbanret();

  onInit() {
    const look = { ...diamonds, perPage: 10, ...this.offer };
    this.goods = new GoodsList(this.shelf.getChild('goods'), look, () => this.tell());
    this.shelf.getChild('none').visible = false;
  }

  /** The controls that every page has. */
  private get shelf(): Component<'Shangdian.Com01'> {
    return this.root as AnyComponent;
  }

  onResume() {
    this.on(GameEventType.getShopData, this.onShopData);
    this.on(GameEventType.addShopPage, () => this.goods.turn(1));
    this.on(GameEventType.reduceShopPage, () => this.goods.turn(-1));
    askForGoods(this.offer.page);
  }

  /** The reply may be for another page, also for one in the shop above. */
  protected onShopData(reply: Msg.shangchengmianbanret) {
    if (reply.biaoqian !== this.offer.page) return;
    this.reply = reply;
    this.goods.take(reply.sj, this.pageAfterReply);
    this.shelf.getChild('none').visible = reply.sj.length === 0;
  }

  protected get pageAfterReply() {
    return 1;
  }

  private tell() {
    const { icon, money } = this.offer;
    raise(GameEventType.refreshShopPageNum, { currentPage: this.goods.page, maxPage: this.goods.pages });
    raise(GameEventType.refreshShopMoneyIcon, { currentIcon: icon, currentMoney: money(this.reply) });
  }
}
