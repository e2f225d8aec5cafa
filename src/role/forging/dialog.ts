import { followRedPoints } from '../../common/redPoints';
import { RedPoint } from '../../constants/functions';
import { BaseDialog } from '../../framework/dialog';
import { PanelCompose } from './compose';
import { PanelDecompose } from './decompose';
import { PanelForging } from './smith';
import { PanelTransition } from './transition';

const tabs = [
  { button: 'tabSmith', panel: 'DialogTiejiangpu', component: 'DialogTiejiangpu', cls: PanelForging },
  { button: 'tabCompose', panel: 'DialogHecheng', component: 'DialogHecheng', cls: PanelCompose },
  { button: 'tabTransition', panel: 'DialogZhuanyi', component: 'DialogZhuanyi', cls: PanelTransition },
  { button: 'tabDecompose', panel: 'DialogFenjie', component: 'DialogFenjie', cls: PanelDecompose },
] as const;

/** The forge. Each tab is shown afresh, also when it is tapped again. */
export class DialogDuanzaoMian extends BaseDialog<'Duanzao.DialogDuanzaoMian'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    // The tab can't be tapped, but the list of an item's sources may open it.
    this.getControl('tabTransition').enabled = false;
    this.addTabs('Duanzao', tabs, this.getControl('tabs'));
  }

  onResume(index?: number) {
    super.onResume(index);
    followRedPoints(this, [[this.getControlByPath('tabDecompose.n100'), RedPoint.deCompose]]);
    this.showTab(index);
  }

  protected showTab(index?: number) {
    this.showOnly(undefined, tabs);
    super.showTab(index);
  }
}
