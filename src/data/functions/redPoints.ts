import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** Counts by kind of red point; a kind is lit while its count is not 0. */
export class DataRedPoint extends BaseData {
  static readonly redPointRefresh = 'redPointRefresh';

  private readonly redPoints = new Map<number, number>();

  refreshRedPoint(msg: Msg.hongdianfasong) {
    for (const { t, x } of msg.sj) this.redPoints.set(t, x);
    this.event.dispatch(DataRedPoint.redPointRefresh);
  }

  hasRedPoint(redPointType: number) {
    return !!this.redPoints.get(redPointType);
  }

  getRedPointNum(redPointType: number) {
    return this.redPoints.get(redPointType);
  }

  clear() {
    this.redPoints.clear();
  }
}
