import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** The laboratory as the server reported it last, and the players who can be robbed. */
export class DataLab extends BaseData {
  data?: Msg.bojingshiyanshiziji;
  /** What the laboratory's own screen shows. */
  currentLabData?: Msg.bojingshiyanshiziji;
  dataRob?: Msg.bojingshiyanshilveduoRet;

  setData(data: Msg.bojingshiyanshiziji) {
    this.data = data;
    raise(GameEventType.labInfoChange, data);
  }

  getData() {
    return this.data;
  }

  clear() {
    this.data = undefined;
    this.currentLabData = undefined;
    this.dataRob = undefined;
  }
}
