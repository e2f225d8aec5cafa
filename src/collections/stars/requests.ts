import { AstrologSendMsgType } from '../../constants/collections';
import type { AstrologTipsType } from '../../data/collections/astrolog';
import type { MessageName } from '../../net/dispatch';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Control } from '../../ui/control';

export type SkyFields = Partial<Pick<Msg.zhanxingmianban, 'xingqiouid' | 'ida' | 'idb' | 'idc' | 'lianxutunshi'>>;

/** Every request is answered with one of them. */
const panels: MessageName[] = ['zhanxingmianbanRet', 'zhanxingxingyunmianban', 'zhanxingjifenduihuanRet'];

/**
 * Sends any request about stars. What `ida`, `idb` and `idc` mean depends on the type. `changing` takes no taps until the
 * answer has come: a button, or all the stars that the answer will draw anew.
 */
export function askSky(type: AstrologSendMsgType, fields: SkyFields = {}, changing?: Control) {
  const message = new Msg.zhanxingmianban({ type, ...fields });
  if (type === AstrologSendMsgType.starAttribute) send(message);
  else ask(message, panels, changing);
}

/** The player has confirmed this one, so it is sent even if an equal one is under way. */
export const exchangeStar = (offer: Msg.zhanxingduihuanDB, count: number) =>
  send(
    new Msg.zhanxingmianban({ type: AstrologSendMsgType.exChangeStar, ida: offer.oid, idb: count }),
    'zhanxingjifenduihuanRet',
  );

/** What `DialogStarTips` is opened with. */
export interface StarTips {
  starData: Msg.zhanxingxinghunDB;
  arrayType: readonly AstrologTipsType[];
  isCanSell: boolean;
  /** The stars among which this one lies. */
  among?: Control;
}
