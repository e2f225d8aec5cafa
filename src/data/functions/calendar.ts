import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** The week's activities as the server plans them, and the one that the player has asked about. */
export class DataHuoDongRili extends BaseData {
  static readonly Event_DataHuoDongRili_OpenView = 'Event_DataHuoDongRili_OpenView';
  static readonly Event_Dialoghuodongxiangxi_OpenView = 'Event_Dialoghuodongxiangxi_OpenView';

  huodongriliRet?: Msg.huodongriliRet;
  hdrlClickRet?: Msg.hdrlClickRet;

  s2chuodongriliRet(msg: Msg.huodongriliRet) {
    this.huodongriliRet = msg;
    this.event.dispatch(DataHuoDongRili.Event_DataHuoDongRili_OpenView);
  }

  s2chdrlClickRet(msg: Msg.hdrlClickRet) {
    this.hdrlClickRet = msg;
    this.event.dispatch(DataHuoDongRili.Event_Dialoghuodongxiangxi_OpenView);
  }

  clear() {
    this.huodongriliRet = undefined;
  }
}
