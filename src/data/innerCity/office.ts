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
  /** The building whose time is being watched. */
  selectBuildType?: number;

  refreshData(msg: Msg.neizhengtingRet) {
    this.officeData = msg;
    this.event.dispatch(DataOffice.refreshOffice, msg);
  }

  refreshCanLevelUpData(msg: Msg.oneKeyUpgradeBuild) {
    this.levelUpData = msg;
    raise(GameEventType.refreshBuildCanUpgrade);
  }

  refresBuildinghData(msg: Msg.buildingTabRet) {
    this.innerCityData = msg;
    const watched = msg.buildingTab.find(({ type }) => type === this.selectBuildType);
    if (watched) raise(GameEventType.refreshRemainTime, watched.surplusTime);
    this.event.dispatch(DataOffice.refreshInnerCity, msg);
  }

  clear() {
    this.officeData = undefined;
    this.innerCityData = undefined;
    this.levelUpData = undefined;
    this.selectBuildType = undefined;
  }
}
