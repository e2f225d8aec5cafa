import { SceneType } from '../constants/battles';
import { SceneMgr } from '../framework/scenes';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

/** Into the fight for a stage: "fight=1" for the first one. */
export async function fight(stage: string) {
  send(new Msg.tiaozhanguanka({ guanka: Number(stage) || 1, guankaleixing: SceneType.autoFight }));
  const scenes = SceneMgr.Instance;
  while (scenes.loading || scenes.curSceneName !== 'BattleScene') await new Promise((done) => setTimeout(done, 50));
}
