import { BaseDialog } from '../../framework/dialog';
import { PanelOpenServerGift, PanelTeHuiGift } from './packs';
import { PanelDirectBuyGift } from './parcels';
import { PanelRank } from './race';
import { PanelContinuousRecharage, PanelEveryDayRecharge } from './recharges';

const tabs = [
  {
    title: '连充豪礼',
    panel: 'PanelContinuousRecharage',
    component: 'Comlianchonghaoli',
    cls: PanelContinuousRecharage,
  },
  { title: '特惠礼包', panel: 'PanelTeHuiGift', component: 'Comtiehuilibao', cls: PanelTeHuiGift },
  { title: '开服礼包', panel: 'PanelOpenServerGift', component: 'Comkaifulibao', cls: PanelOpenServerGift },
  { title: '直购礼包', panel: 'PanelDirectBuyGift', component: 'Comzhigoulibao', cls: PanelDirectBuyGift },
  { title: '每日充值', panel: 'PanelEveryDayRecharge', component: 'Commeirichongzhi', cls: PanelEveryDayRecharge },
  { title: '排行榜', panel: 'PanelRank', component: 'Compaihangbang', cls: PanelRank },
];

/** The season's activities. Each tab asks the server whenever it is shown. */
export class DialogWonderfulActivity extends BaseDialog<'jingcaihuodong.DialogJingcaihuodong'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    for (const { panel, component, cls } of tabs) {
      this.registerPanel(panel, `ui://jingcaihuodong/${component}`, cls, this.getControl('anchor'));
    }
    this.getControl('tabs').fill(tabs, (button, tab, index) => {
      button.title = tab.title;
      button.onlyClick(() => this.onClickShowPanel(index), this);
    });
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.onClickShowPanel(0);
    this.getControl('tabs').selectedIndex = 0;
  }

  private onClickShowPanel(index: number) {
    this.showOnly(tabs[index].panel, tabs);
  }
}
