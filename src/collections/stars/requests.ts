import { AstrologSendMsgType } from '../../constants/collections';
import type { AstrologTipsType } from '../../data/collections/astrolog';
import type { MessageName } from '../../net/dispatch';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Control } from '../../ui/control';

/** Every request is answered with one of them. */
const panels: MessageName[] = ['zhanxingmianbanRet', 'zhanxingxingyunmianban', 'zhanxingjifenduihuanRet'];

/** Sends any request about stars. What `ida`, `idb` and `idc` mean depends on the type. */
export function askSky(
  type: AstrologSendMsgType,
  fields: Partial<Pick<Msg.zhanxingmianban, 'xingqiouid' | 'ida' | 'idb' | 'idc' | 'lianxutunshi'>> = {},
  button?: Control,
) {
  const message = new Msg.zhanxingmianban({ type, ...fields });
  if (type === AstrologSendMsgType.starAttribute) send(message);
  else ask(message, panels, button);
}

/** What `DialogStarTips` is opened with. */
export interface StarTips {
  starData: Msg.zhanxingxinghunDB;
  arrayType: readonly AstrologTipsType[];
  isCanSell: boolean;
}
