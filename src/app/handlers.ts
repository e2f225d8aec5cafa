import { beforeGame } from '../common/packages';
import { loadCode } from '../engine/code';
import { Log } from '../framework/log';
import { TipsManager } from '../framework/tips';
import type { Handler, Handlers, MessageName } from '../net/dispatch';
import { NetEngine } from '../net/engine';

const tell = ({ text }: { text: string }) => TipsManager.Instance.addTips(text);

/** Messages that may come before the player is in the game. */
const first: Handlers = {
  LuaError({ error }) {
    Log.error(`服务器脚本错误 ${error}`);
    TipsManager.Instance.addTips(error);
  },
  tongyongtishi: tell,
  cuowutishi: tell,
};

/** Called once, before the first connection. The handlers stay after a relogin. */
export function registerStandingHandlers(): void {
  register(first);
  let rest: Promise<void> | undefined;
  beforeGame(() => (rest ??= registerRest()));
}

/** Loaded after the login, as these handlers import all data models. */
async function registerRest(): Promise<void> {
  const file = await loadCode(() => import('./standing'));
  // `loadCode` asks the player to reload the page. Until then nobody may enter the game.
  if (!file) return new Promise(() => {});
  file.lists.forEach(register);
}

function register(handlers: Handlers): void {
  for (const [name, handler] of Object.entries(handlers)) {
    NetEngine.Instance.dispatcher.registerAction(name as MessageName, handler as Handler<MessageName>);
  }
}
