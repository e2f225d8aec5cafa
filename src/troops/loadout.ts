import { followRedPoints } from '../common/redPoints';
import { FuncOpen, FuncOpenByDay, RedPoint } from '../constants/functions';
import { DataFunctionOpen } from '../data/functions/functions';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { DialogBudui } from './army/panel';
import { DialogFuWen } from './runes/tab';
import { DialogJineng } from './skills/tab';

const tabs = [
  { button: 'skills', panel: 'DialogJineng', component: 'DialogJineng', cls: DialogJineng },
  { button: 'troops', panel: 'DialogBudui', component: 'DialogBudui', cls: DialogBudui },
  { button: 'runes', panel: 'DialogFuWen', component: 'Dialogfuwen', cls: DialogFuWen },
] as const;

/** Skills, troops and runes, a tab for each. Each tab asks for its own data. */
export class DIalogzhandouMian extends BaseDialog<'budui.DIalogzhandouMian'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    for (const name of ['troops', 'runes', 'talents'] as const) this.getControl(name).enabled = false;
    this.addTabs('budui', tabs, this.getControl('tabs'));
  }

  onResume(index?: number) {
    super.onResume(index);
    this.showTab(index);
    followRedPoints(this, [[this.getControlByPath('skills.n100'), RedPoint.skill]]);
    const functions = model(DataFunctionOpen);
    if (functions.isFuncOpen(FuncOpen.runes)) this.getControl('runes').enabled = true;
    if (functions.getFuncOpenByDayIsOpen(FuncOpenByDay.budui)) this.getControl('troops').enabled = true;
  }
}
