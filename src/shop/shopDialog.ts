import { GameEventType } from '../constants/events';
import { BaseDialog } from '../framework/dialog';
import { raise } from '../framework/events';
import type { Component } from '../ui/component';
import { showLeaf } from './leaves';
import { moneyIcons } from './money';

type Shop = 'Shangdian.Dialogshangcheng' | 'Shangdian.Dialogshenmishangdian';

/** A shop with several pages. The open page tells its currency and its leaves by events, and is told to turn them. */
export abstract class ShopDialog<K extends Shop> extends BaseDialog<K> {
  /** The controls that both shops have. */
  private get frame() {
    return this.root as unknown as Component<'Shangdian.Dialogshenmishangdian'>;
  }

  onInit() {
    super.onInit();
    this.frame.getChild('moneyIcon').url = moneyIcons.zuanshi;
    this.frame.getChild('page').text = '';
    this.frame.getChild('prev').onClick(() => raise(GameEventType.reduceShopPage), this);
    this.frame.getChild('next').onClick(() => raise(GameEventType.addShopPage), this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.refreshShopPageNum, ({ currentPage, maxPage }) => {
      showLeaf(this.frame, currentPage, maxPage);
    });
    this.on(GameEventType.refreshShopMoneyIcon, ({ currentIcon, currentMoney }) => {
      this.frame.getChild('moneyIcon').url = currentIcon;
      this.frame.getChild('money').text = currentMoney;
    });
  }
}
