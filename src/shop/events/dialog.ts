import { BaseDialog } from '../../framework/dialog';
import { PanelOpenServerGift, PanelTeHuiGift } from './packs';
import { PanelDirectBuyGift } from './parcels';
import { PanelRank } from './race';
import { PanelContinuousRecharage, PanelEveryDayRecharge } from './recharges';

const tabs = [
  ['连充豪礼', 'PanelContinuousRecharage', 'Comlianchonghaoli', PanelContinuousRecharage],
  ['特惠礼包', 'PanelTeHuiGift', 'Comtiehuilibao', PanelTeHuiGift],
  ['开服礼包', 'PanelOpenServerGift', 'Comkaifulibao', PanelOpenServerGift],
  ['直购礼包', 'PanelDirectBuyGift', 'Comzhigoulibao', PanelDirectBuyGift],
  ['每日充值', 'PanelEveryDayRecharge', 'Commeirichongzhi', PanelEveryDayRecharge],
  ['排行榜', 'PanelRank', 'Compaihangbang', PanelRank],
] as const;

/** The activities of the season. Each tab asks the server anew whenever it is shown. */
export class DialogWonderfulActivity extends BaseDialog<'jingcaihuodong.DialogJingcaihuodong'> {
  private shown?: number;

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    for (const [, name, component, Panel] of tabs) {
      this.registerPanel(name, `ui://jingcaihuodong/${component}`, Panel);
    }
    const list = this.getControl('tabs');
    list.itemRenderer = (index, button) => {
      button.title = tabs[index][0];
      button.onlyClick(() => this.onClickShowPanel(index), this);
    };
    list.numItems = tabs.length;
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.onClickShowPanel(0);
    this.getControl('tabs').selectedIndex = 0;
  }

  private onClickShowPanel(index: number) {
    if (index === this.shown) return;
    if (this.shown !== undefined) this.hidePanel(tabs[this.shown][1]);
    this.shown = index;
    const { x, y } = this.getControl('anchor').localToStage();
    this.showPanel(tabs[index][1], { x, y });
  }
}
