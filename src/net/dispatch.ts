import { Log } from '../framework/log';
import type { Msg } from './messages';
import { settle } from './requests';
import type { Message } from './schema';

export type MessageName = keyof typeof Msg;
export type Handler<Name extends MessageName> = (msg: InstanceType<(typeof Msg)[Name]>) => unknown;
/** Handlers by message name. */
export type Handlers = { readonly [Name in MessageName]?: Handler<Name> };

interface Action {
  readonly func: (msg: never) => unknown;
  readonly caller?: object;
}

/** Passes each message to its handlers. */
export class GameMsgDispatch {
  private readonly actions = new Map<string, readonly Action[]>();

  /** Each caller can have one handler for a message. */
  registerAction<Name extends MessageName>(msgID: Name, func: Handler<Name>, caller?: object): void {
    const known = this.actions.get(msgID) ?? [];
    if (known.some((action) => action.caller === caller)) Log.error(`重复注册消息监听 ${msgID}`);
    else this.actions.set(msgID, [...known, { func, caller }]);
  }

  /** Removes the handler of one caller, or all handlers if there is no caller. */
  unregisterAction(msgID: MessageName, caller?: object): void {
    const others = this.actions.get(msgID)?.filter((action) => caller && action.caller !== caller) ?? [];
    if (others.length > 0) this.actions.set(msgID, others);
    else this.actions.delete(msgID);
  }

  /** A handler that fails is reported and keeps no other from hearing the message. */
  dispatch(msg: Message): void {
    const { name } = msg.$type;
    settle(msg);
    for (const action of this.actions.get(name) ?? []) {
      // An earlier handler may have closed the screen of this one.
      if (!this.actions.get(name)?.includes(action)) continue;
      try {
        action.func.call(action.caller, msg as never);
      } catch (error) {
        reportError(error);
      }
    }
  }
}
