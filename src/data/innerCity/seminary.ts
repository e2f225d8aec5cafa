import { LastMessage } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** What the seminary reported last. */
export class DataSeminary extends LastMessage<Msg.shenxueyuanhuoquRet> {}
