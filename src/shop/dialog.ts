import { GameCommonFunc } from '../common/game';
import { followRedPoints } from '../common/redPoints';
import { GameEventType } from '../constants/events';
import { RedPoint } from '../constants/functions';
import { ShopTab } from '../constants/shop';
import { DataMoney } from '../data/player/money';
import { DataPlayer } from '../data/player/player';
import { model } from '../framework/data';
import { show } from '../framework/dialogs';
import { PanelHot } from './hot';
import { moneyIcons } from './money';
import { PanelYueKa } from './monthCards';
import { PanelFriend, PanelItem, PanelJJC, PanelMaze, PanelOther } from './pages';
import { ShopDialog } from './shopDialog';

/** In the order of `ShopTab`. */
const tabs = [
  { button: 'tab0', panel: 'PanelHot', component: 'Com02', cls: PanelHot },
  { button: 'tab1', panel: 'PanelItem', component: 'Com01', cls: PanelItem },
  { button: 'tab2', panel: 'PanelMaze', component: 'Com01', cls: PanelMaze },
  { button: 'tab3', panel: 'PanelJJC', component: 'Com01', cls: PanelJJC },
  { button: 'tab4', panel: 'PanelFriend', component: 'Com01', cls: PanelFriend },
  { button: 'tab5', panel: 'PanelOther', component: 'Com01', cls: PanelOther },
  { button: 'tab6', panel: 'PanelYueKa', component: 'Com04', cls: PanelYueKa },
] as const;

/** The shop, with a page for each kind of goods. */
export class DialogShop extends ShopDialog<'Shangdian.Dialogshangcheng'> {
  private readonly money = model(DataMoney);

  onInit() {
    super.onInit();
    this.getControl('colourDiamonds').text = '';
    this.getControl('recharge').visible = model(DataPlayer).shifoukaichongzhi !== 0;
    this.addTabs('Shangdian', tabs, this.getControl('pages'));
    this.getControl('recharge').onClick(() => show('Dialogchongzhi'), this);
    this.getControl('privilege').onClick(() => show('Dialogstequanshangdian'), this);
    this.getControl('mystery').onClick(this.goToMysteryShop, this);
    this.getControl('close').onClick(this.close, this);
  }

  onResume(tab: ShopTab = ShopTab.hot) {
    super.onResume(tab);
    this.onDiamonds();
    this.on(GameEventType.diamondChange, this.onDiamonds);
    this.on(GameEventType.caiseChange, this.onColourDiamonds);
    followRedPoints(this, [[this.getControlByPath('mystery.n1'), RedPoint.mysteryShop]]);
    this.showTab(tab);
  }

  protected showTab(index: ShopTab) {
    // A page with several leaves turns these buttons on once its goods are there. The month cards have only one.
    const isOpen = this.isPanelShow(tabs[index]?.panel);
    if (!isOpen) for (const name of ['prev', 'next'] as const) this.getControl(name).enabled = false;
    super.showTab(index);
  }

  /** Leaves the amount alone while a page shows another currency. */
  private onDiamonds() {
    if (this.getControl('moneyIcon').url === moneyIcons.zuanshi) {
      this.getControl('money').text = GameCommonFunc.getShowNumber(this.money.diamond);
    }
    this.onColourDiamonds();
  }

  private onColourDiamonds() {
    this.getControl('colourDiamonds').text = GameCommonFunc.getShowNumber(this.money.caizuan);
  }

  private goToMysteryShop() {
    this.close();
    show('Dialogshenmishangdian');
  }
}
