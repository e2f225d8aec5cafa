import { GameEventType } from '../../constants/events';
import { LastMessage } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** The season's pass. */
export class DataZhanling extends LastMessage<Msg.zhanlingRet> {
  protected readonly news = GameEventType.refreshZhanLing;
}

/** The gifts for levels, and which of them are taken. */
export class DataDengjiJiangli extends LastMessage<Msg.dengjitishengRet> {
  protected readonly news = GameEventType.dengjiJiangli;
}
