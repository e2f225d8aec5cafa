import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** The contested plain as the server last showed it. */
export class DataResBattle extends BaseData {
  static readonly dataRefresh = 'dataRefresh';

  data?: Msg.ziyuanqiangduorun;
  /** The point that the player has just given up. The server still lists it until it has handled that. */
  givenUp = '';

  refreshData(msg: Msg.ziyuanqiangduorun) {
    this.data = msg;
    if (!msg.zl.some(({ oid }) => oid === this.givenUp)) this.givenUp = '';
    this.event.dispatch(DataResBattle.dataRefresh);
  }

  /** Nothing when the point isn't on the map. */
  findPoint(oid: string): Msg.ziyuanqiangduodb | undefined {
    return this.data?.sj.find((point) => point.oid === oid);
  }

  clear() {
    this.data = undefined;
    this.givenUp = '';
  }
}
