import { arrival } from '../common/arrival';
import { GuaiGuaiSendMsgType } from '../constants/companions';
import { DataGuaiGuai } from '../data/pets/companions';
import { model } from '../framework/data';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

/** Among the wild monsters: "forest=1". */
export async function forest() {
  model(DataGuaiGuai).isEntering = true;
  send(new Msg.guaiguai({ type: GuaiGuaiSendMsgType.EnterGuaiGuaiForest }));
  await arrival('MonsterForestScene');
}
