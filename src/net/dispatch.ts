import { Log } from '../framework/log';
import type { Msg } from './messages';
import type { Message } from './schema';

export type MessageName = keyof typeof Msg;
export type Handler<Name extends MessageName> = (msg: InstanceType<(typeof Msg)[Name]>) => unknown;
/** Who hears which message. */
export type Handlers = { readonly [Name in MessageName]?: Handler<Name> };

interface Action {
  readonly func: (msg: never) => unknown;
  readonly caller?: object;
}

/** Brings each message to the one handler that its name has. Without one it is dropped. */
export class GameMsgDispatch {
  private readonly actions = new Map<string, Action>();

  /** Whoever comes first keeps the name until it is given back. */
  registerAction<Name extends MessageName>(msgID: Name, func: Handler<Name>, caller?: object): void {
    if (this.actions.has(msgID)) Log.error(`重复注册消息监听 ${msgID}`);
    else this.actions.set(msgID, { func, caller });
  }

  /** With a caller, only what that caller registered; without, whatever there is. */
  unregisterAction(msgID: MessageName, caller?: object): void {
    if (caller && this.actions.get(msgID)?.caller !== caller) return;
    this.actions.delete(msgID);
  }

  dispatch(msg: Message): void {
    const action = this.actions.get(msg.$type.name);
    action?.func.call(action.caller, msg as never);
  }
}
