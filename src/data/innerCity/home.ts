import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** The farm as the server last told of it, and the seed that the player is planting. */
export class DataFarm extends BaseData {
  static readonly onNongchangmianbanRet = 'nongchangret';
  static readonly selectSeed = 'selectSeed';

  info?: Msg.nongchangmianbanRet;
  nowSelectSeed?: Msg.itemdb;

  onFarmMsg(msg: Msg.nongchangmianbanRet) {
    this.info = msg;
    this.event.dispatch(DataFarm.onNongchangmianbanRet);
  }

  clear() {
    this.info = undefined;
    this.nowSelectSeed = undefined;
  }
}

/** The same of the ranch, and the animal that is about to move in. */
export class DataRanch extends BaseData {
  static readonly selectAnimal = 'selectAnimal';

  msg?: Msg.muchangmianbandakai;
  nowSelectAnimal?: Msg.itemdb;

  clear() {
    this.msg = undefined;
    this.nowSelectAnimal = undefined;
  }
}
