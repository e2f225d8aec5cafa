/*
 * Shows one ranking at a time in a dialog with five tabs. The table binds each button to a page
 * class and a layout, addTabs builds on it, and each resume shows a tab, whose page then fetches
 * its own data.
 */
import { BaseDialog } from '../../framework/dialog';
import { PanelGeren, PanelJJC, PanelXingyun, PanelYingLing, PanelZhengzhan } from './pages';

/**
 * Pages may share a layout: tab1 with tab3, and tab4 with tab5. The class decides which ranking
 * fills it.
 */
const tabs = [
  { button: 'tab1', panel: 'PanelGeren', component: 'CompJJCandGeren', cls: PanelGeren },
  { button: 'tab2', panel: 'PanelYingLing', component: 'Compyingling', cls: PanelYingLing },
  { button: 'tab3', panel: 'PanelJJC', component: 'CompJJCandGeren', cls: PanelJJC },
  { button: 'tab4', panel: 'PanelZhengzhan', component: 'CompZSandXyun', cls: PanelZhengzhan },
  { button: 'tab5', panel: 'PanelXingyun', component: 'CompZSandXyun', cls: PanelXingyun },
] as const;

/** All rankings, one a tab. A tab asks the server each time it is shown. */
export class Diaglogzongbang extends BaseDialog<'Paihangbang.Diaglogzongbang'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.addTabs('Paihangbang', tabs, this.getControl('anchor'));
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.showTab();
  }
}
