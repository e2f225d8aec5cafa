import { BaseData } from '../../framework/data';

/** The campaign's dungeons. */
export class DataCampaign extends BaseData {
  /** While a dungeon runs, the main screen offers no way out of it. */
  isBattling = false;

  clear() {
    this.isBattling = false;
  }
}
