import { BaseData } from '../framework/data';

/** Rewards that came during a scene change or a battle, held for the next scene. */
export class DataRewardCache extends BaseData {
  items?: { id: number; num: number }[];

  clear() {
    this.items = undefined;
  }
}
