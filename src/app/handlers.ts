/*
 * Registers the handlers of messages that aren't tied to an open screen: the general ones from
 * here and the lists from `standing`, all with the one dispatcher of the connection.
 */
import { Log } from '../framework/log';
import { TipsManager } from '../framework/tips';
import type { Handler, Handlers, MessageName } from '../net/dispatch';
import { NetEngine } from '../net/engine';
import { lists } from './standing';

const tell = ({ text }: { text: string }) => TipsManager.Instance.addTips(text);

const general: Handlers = {
  LuaError({ error }) {
    Log.error(`服务器脚本错误 ${error}`);
    TipsManager.Instance.addTips(error);
  },
  tongyongtishi: tell,
  cuowutishi: tell,
};

/** Called once, before the first connection. The handlers stay after a relogin. */
export function registerStandingHandlers(): void {
  for (const handlers of [general, ...lists]) {
    for (const [name, handler] of Object.entries(handlers)) {
      // The casts are needed as `Object.entries` gives names as plain strings.
      NetEngine.Instance.dispatcher.registerAction(name as MessageName, handler as Handler<MessageName>);
    }
  }
}
