import { BaseData } from '../../framework/data';

/** The player's place and points in the arena, as they were before a fight. */
export class DataSoloRank extends BaseData {
  mySoloRank?: number;
  mySoloScore?: number;

  clear() {
    this.mySoloRank = undefined;
    this.mySoloScore = undefined;
  }
}
