import { followRedPoints } from '../common/redPoints';
import { RedPoint } from '../constants/functions';
import { BaseDialog } from '../framework/dialog';
import { PanelChengjiu } from './achievementsTab';
import { PanelZhuXian } from './mainQuestTab';
import { PanelRiChang, PanelZhouChang } from './taskTabs';

const tabs = [
  {
    button: 'n14',
    panel: 'PanelRiChang',
    component: 'Comzhouri',
    cls: PanelRiChang,
    red: [RedPoint.daily, RedPoint.dailyActiv],
  },
  {
    button: 'n15',
    panel: 'PanelZhouChang',
    component: 'Comzhouri',
    cls: PanelZhouChang,
    red: [RedPoint.weekly, RedPoint.weeklyActive],
  },
  { button: 'n16', panel: 'PanelZhuXian', component: 'Comzhuxian', cls: PanelZhuXian, red: [RedPoint.mainTask] },
  {
    button: 'n13',
    panel: 'PanelChengjiu',
    component: 'Comzhuxian',
    cls: PanelChengjiu,
    red: [RedPoint.achievementQuest],
  },
] as const;

/** The task book. Every show begins with the first tab. */
export class DialogRenwuMian extends BaseDialog<'Renwu.DialogRenwuMian'> {
  onInit() {
    super.onInit();
    this.getControl('n1').onClick(this.close, this);
    this.addTabs('Renwu', tabs, this.getControl('n12'));
  }

  onResume() {
    super.onResume();
    this.showTab();
    followRedPoints(
      this,
      tabs.map(({ button, red }) => [this.getControlByPath(`${button}.n100`), ...red]),
    );
  }
}
