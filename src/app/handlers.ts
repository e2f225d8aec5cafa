import { beforeGame } from '../common/packages';
import { loadCode } from '../engine/code';
import { Log } from '../framework/log';
import { TipsManager } from '../framework/tips';
import type { Handler, Handlers, MessageName } from '../net/dispatch';
import { NetEngine } from '../net/engine';

const tell = ({ text }: { text: string }) => TipsManager.Instance.addTips(text);

/** What the server may have to say before the hero is in the game. */
const first: Handlers = {
  LuaError({ error }) {
    Log.error(`服务器脚本错误 ${error}`);
    TipsManager.Instance.addTips(error);
  },
  tongyongtishi: tell,
  cuowutishi: tell,
};

/** Once, before the first connection. They stay through every login. */
export function registerStandingHandlers(): void {
  register(first);
  let rest: Promise<void> | undefined;
  beforeGame(() => (rest ??= registerRest()));
}

/** They know every data model, so they come behind the login. */
async function registerRest(): Promise<void> {
  const file = await loadCode(() => import('./standing'));
  // The player is asked to load the page anew; nobody enters half a game.
  if (!file) return new Promise(() => {});
  file.lists.forEach(register);
}

function register(handlers: Handlers): void {
  for (const [name, handler] of Object.entries(handlers)) {
    NetEngine.Instance.dispatcher.registerAction(name as MessageName, handler as Handler<MessageName>);
  }
}
