import { BaseDialog } from '../../framework/dialog';
import { PanelGeren, PanelJJC, PanelXingyun, PanelYingLing, PanelZhengzhan } from './pages';

const pages = [
  { tab: 'tab1', panel: 'PanelGeren', layout: 'CompJJCandGeren', cls: PanelGeren },
  { tab: 'tab2', panel: 'PanelYingLing', layout: 'Compyingling', cls: PanelYingLing },
  { tab: 'tab3', panel: 'PanelJJC', layout: 'CompJJCandGeren', cls: PanelJJC },
  { tab: 'tab4', panel: 'PanelZhengzhan', layout: 'CompZSandXyun', cls: PanelZhengzhan },
  { tab: 'tab5', panel: 'PanelXingyun', layout: 'CompZSandXyun', cls: PanelXingyun },
] as const;

/** Where everybody stands, a ranking each tab. Each asks the server anew whenever it is shown. */
export class Diaglogzongbang extends BaseDialog<'Paihangbang.Diaglogzongbang'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    for (const { tab, panel, layout, cls } of pages) {
      this.registerPanel(panel, `ui://Paihangbang/${layout}`, cls, this.getControl('anchor'));
      this.getControl(tab).onClick(() => this.showOnly(panel, pages), this);
    }
  }

  onResume(data?: unknown) {
    super.onResume(data);
    const [{ tab, panel }] = pages;
    this.getControl(tab).selected = true;
    this.showOnly(panel, pages);
  }
}
