import { loadAllRooms, registerScreens } from '../src/app/registry';
import { lists } from '../src/app/standing';
import { BattleScene } from '../src/battle/scene/scene';
import { GameDBCfg } from '../src/data/tables';
import { BaseScene, SceneMgr, type SceneName } from '../src/framework/scenes';
import type { Handler, MessageName } from '../src/net/dispatch';
import { NetEngine } from '../src/net/engine';
import { loadPackage } from '../src/ui/packages';

/** Wherever the way out of a fight leads to. */
class Elsewhere extends BaseScene {}
const others = ['LoginScene', 'AutoFightScene', 'MainCityScene', 'InnerScene', 'PlotScene', 'BossScene'] as const;

/** For tests and benches: all that a fight needs but a login and a server. What lies around it is empty. */
export async function openBattles(): Promise<void> {
  await GameDBCfg.Instance.initAllCfg(0);
  for (const name of ['Common', 'Main', 'ICON', 'tanchuang']) await loadPackage(`res/ui/${name}`);
  registerScreens();
  await loadAllRooms();
  for (const [name, handler] of lists.flatMap((list) => Object.entries(list))) {
    NetEngine.Instance.dispatcher.registerAction(name as MessageName, handler as Handler<MessageName>);
  }
  SceneMgr.Instance.register('BattleScene', () => BattleScene);
  for (const name of others) SceneMgr.Instance.register(name as SceneName, () => Elsewhere);
}
