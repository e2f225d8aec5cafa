import { followRedPoints } from '../../common/redPoints';
import { RedPoint } from '../../constants/functions';
import { BaseDialog } from '../../framework/dialog';
import { PanelCompose } from './compose';
import { PanelDecompose } from './decompose';
import { PanelForging } from './smith';
import { PanelTransition } from './transition';

const tabs = [
  { button: 'tabSmith', panel: 'DialogTiejiangpu', cls: PanelForging },
  { button: 'tabCompose', panel: 'DialogHecheng', cls: PanelCompose },
  { button: 'tabTransition', panel: 'DialogZhuanyi', cls: PanelTransition },
  { button: 'tabDecompose', panel: 'DialogFenjie', cls: PanelDecompose },
] as const;

/** The forge. Each tab is shown afresh, also when it is tapped again. */
export class DialogDuanzaoMian extends BaseDialog<'Duanzao.DialogDuanzaoMian'> {
  private shown = '';

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    // A way to get an item may lead there.
    this.getControl('tabTransition').enabled = false;
    for (const [i, { button, panel, cls }] of tabs.entries()) {
      this.registerPanel(panel, `ui://Duanzao/${panel}`, cls, this.getControl('tabs'));
      this.getControl(button).onClick(() => this.onClickShowPanel(i), this);
    }
  }

  onResume(index?: number) {
    super.onResume(index);
    followRedPoints(this, [[this.getControlByPath('tabDecompose.n100'), RedPoint.deCompose]]);
    this.onClickShowPanel(index && tabs[index] ? index : 0);
  }

  private onClickShowPanel(index: number) {
    if (this.shown) this.hidePanel(this.shown);
    this.shown = tabs[index].panel;
    this.showPanel(this.shown);
    for (const [i, { button }] of tabs.entries()) this.getControl(button).selected = i === index;
  }
}
