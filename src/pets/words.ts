import { GuaiGuaiSendMsgType } from '../constants/companions';
import { DataGuaiGuai } from '../data/pets/companions';
import { model } from '../framework/data';
import { SceneMgr } from '../framework/scenes';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

/** Among the wild monsters: "forest=1". */
export async function forest() {
  const scenes = SceneMgr.Instance;
  model(DataGuaiGuai).isEntering = true;
  send(new Msg.guaiguai({ type: GuaiGuaiSendMsgType.EnterGuaiGuaiForest }));
  while (scenes.loading || scenes.curSceneName !== 'MonsterForestScene') {
    await new Promise((done) => setTimeout(done, 50));
  }
}
