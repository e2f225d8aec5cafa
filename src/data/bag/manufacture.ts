import { BaseData } from '../../framework/data';

/** What the forging screens share. */
export class DataManufacture extends BaseData {
  /** Locks that the player holds for washing attributes. */
  xiLianLocks = 0;

  clear() {
    this.xiLianLocks = 0;
  }
}
