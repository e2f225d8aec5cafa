import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** The pass as the server last told of it. */
export class DataZhanling extends BaseData {
  private pass?: Msg.zhanlingRet;

  setData(msg: Msg.zhanlingRet) {
    this.pass = msg;
    raise(GameEventType.refreshZhanLing, msg);
  }

  getData = () => this.pass;

  clear() {
    this.pass = undefined;
  }
}

/** The gifts for levels, and which of them are taken. */
export class DataDengjiJiangli extends BaseData {
  private tiers?: Msg.dengjitishengRet;

  setData(msg: Msg.dengjitishengRet) {
    this.tiers = msg;
    raise(GameEventType.dengjiJiangli, msg);
  }

  getData = () => this.tiers;

  clear() {
    this.tiers = undefined;
  }
}
