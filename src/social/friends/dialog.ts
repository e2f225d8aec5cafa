import { followRedPoints } from '../../common/redPoints';
import { RedPoint } from '../../constants/functions';
import { BaseDialog } from '../../framework/dialog';
import { PanelApplyFor } from './applicants';
import { PanelFriends } from './friends';
import { PanelSearch } from './search';

const tabs = [
  { button: 'n44', panel: 'PanelFriends', component: 'Comhaoyou', cls: PanelFriends },
  { button: 'n45', panel: 'PanelSearch', component: 'Comsousuo', cls: PanelSearch },
  { button: 'n46', panel: 'PanelApplyFor', component: 'Comshenqing', cls: PanelApplyFor },
] as const;

/** The player's friends, a search for new ones, and the requests of others. */
export class DialogFriend extends BaseDialog<'haoyou.DialoghaoyouMian'> {
  onInit() {
    super.onInit();
    this.getControl('n16').onClick(this.close, this);
    this.addTabs('haoyou', tabs, this.getControl('n47'));
  }

  onResume(index?: number) {
    super.onResume();
    this.showTab(index);
    followRedPoints(this, [[this.getControlByPath('n46.n3'), RedPoint.friendRequest]]);
  }
}
