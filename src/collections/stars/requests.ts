import { AstrologSendMsgType } from '../../constants/collections';
import type { AstrologTipsType } from '../../data/collections/astrolog';
import type { MessageName } from '../../net/dispatch';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Control } from '../../ui/control';

/** One of them answers each request. */
const panels: MessageName[] = ['zhanxingmianbanRet', 'zhanxingxingyunmianban', 'zhanxingjifenduihuanRet'];

/** Everything about stars is one request; what its fields mean depends on the type. Two quick taps ask once. */
export function askSky(
  type: AstrologSendMsgType,
  fields: Partial<Pick<Msg.zhanxingmianban, 'xingqiouid' | 'ida' | 'idb' | 'idc' | 'lianxutunshi'>> = {},
  button?: Control,
) {
  const message = new Msg.zhanxingmianban({ type, ...fields });
  if (type === AstrologSendMsgType.starAttribute) send(message);
  else ask(message, panels, button);
}

/** What the tips of a star are opened with. */
export interface StarTips {
  starData: Msg.zhanxingxinghunDB;
  arrayType: readonly AstrologTipsType[];
  isCanSell: boolean;
}
