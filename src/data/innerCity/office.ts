import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** The administration hall and the buildings of the inner city. */
export class DataOffice extends BaseData {
  static readonly refreshOffice = 'refreshOffice';
  static readonly refreshInnerCity = 'refreshInnerCity';

  officeData?: Msg.neizhengtingRet;
  innerCityData?: Msg.buildingTabRet;
  /** A building that can be upgraded at once. */
  levelUpData?: Msg.oneKeyUpgradeBuild;
  /** The building that is being sped up; 0 for none. */
  currentSelectType = 0;

  refreshData(msg: Msg.neizhengtingRet) {
    this.officeData = msg;
    this.event.dispatch(DataOffice.refreshOffice, msg);
  }

  refreshCanLevelUpData(msg: Msg.oneKeyUpgradeBuild) {
    this.levelUpData = msg;
    raise(GameEventType.refreshBuildCanUpgrade, msg);
  }

  refresBuildinghData(msg: Msg.buildingTabRet) {
    this.innerCityData = msg;
    const watched = this.currentSelectType && msg.buildingTab.find(({ type }) => type === this.currentSelectType);
    if (watched) raise(GameEventType.refreshRemainTime, watched.surplusTime);
    this.event.dispatch(DataOffice.refreshInnerCity, msg);
  }

  clear() {
    this.officeData = undefined;
    this.innerCityData = undefined;
    this.levelUpData = undefined;
    this.currentSelectType = 0;
  }
}
