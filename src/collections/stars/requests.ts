import type { AstrologSendMsgType } from '../../constants/collections';
import type { AstrologTipsType } from '../../data/collections/astrolog';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

/** Everything about stars is one request; what its fields mean depends on the type. */
export function askSky(
  type: AstrologSendMsgType,
  fields: Partial<Pick<Msg.zhanxingmianban, 'xingqiouid' | 'ida' | 'idb' | 'idc' | 'lianxutunshi'>> = {},
) {
  send(new Msg.zhanxingmianban({ type, ...fields }));
}

/** What the tips of a star are opened with. */
export interface StarTips {
  starData: Msg.zhanxingxinghunDB;
  arrayType: readonly AstrologTipsType[];
  isCanSell: boolean;
}
