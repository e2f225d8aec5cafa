import { arrival } from '../common/arrival';
import { SceneType } from '../constants/battles';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

/** Into the fight for a stage: "fight=1" for the first one. */
export async function fight(stage: string) {
  send(new Msg.tiaozhanguanka({ guanka: Number(stage) || 1, guankaleixing: SceneType.autoFight }));
  await arrival('BattleScene');
}
