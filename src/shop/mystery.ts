/*
 * Offers two pages of goods as tabs of one dialog, one priced in diamonds and one in `jifen`. The
 * panels supply just an `offer`; the inherited code requests the goods, lists them and reports the
 * balance.
 */
import { GoodsPage } from '../constants/shop';
import { DataMoney } from '../data/player/money';
import { model } from '../framework/data';
import { show } from '../framework/dialogs';
import type { Msg } from '../net/messages';
import { diamonds, GoodsPanel } from './goodsPanel';
import { moneyIcons } from './money';
import { ShopDialog } from './shopDialog';

/**
 * Replaces the default of 10, since `GoodsPanel` spreads the offer after its defaults.
 */
const perPage = 8;

export class PanelSecret extends GoodsPanel<'Shangdian.Com03'> {
  protected readonly offer = { ...diamonds, page: GoodsPage.mystery, perPage };
}

export class PanelPoints extends GoodsPanel<'Shangdian.Com03'> {
  protected readonly offer = {
    page: GoodsPage.points,
    price: 'jifen',
    icon: moneyIcons.jifen,
    // This balance comes with the page's reply, unlike diamonds, which are read from the player's
    // model.
    money: ({ jifen }: Msg.shangchengmianbanret) => jifen,
    perPage,
  } as const;
}

const tabs = [
  { button: 'tabSecret', panel: 'PanelSecret', component: 'Com03', cls: PanelSecret },
  { button: 'tabPoints', panel: 'PanelPoints', component: 'Com03', cls: PanelPoints },
] as const;

/** The mystery shop, whose goods change all the time. Closing it leads back to the shop. */
export class Dialogshenmishangdian extends ShopDialog<'Shangdian.Dialogshenmishangdian'> {
  onInit() {
    super.onInit();
    this.addTabs('Shangdian', tabs, this.getControl('pages'));
    this.getControl('close').onClick(this.backToShop, this);
  }

  onResume() {
    super.onResume();
    // Written on each resume, so a reopened dialog shows the current balance.
    this.getControl('money').text = model(DataMoney).diamond;
    this.showTab();
  }

  private backToShop() {
    this.close();
    show('DialogShop');
  }
}
