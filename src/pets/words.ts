import { arrival } from '../common/arrival';
import { GuaiGuaiSendMsgType } from '../constants/companions';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

/** Among the wild monsters: "forest=1". */
export async function forest() {
  send(new Msg.guaiguai({ type: GuaiGuaiSendMsgType.EnterGuaiGuaiForest }));
  await arrival('MonsterForestScene');
}
