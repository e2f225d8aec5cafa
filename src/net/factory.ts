import type { Message, MessageClass } from './schema';

export class MsgFactroy {
  /** A new, empty message, for the caller to fill. */
  static getMsg<T extends Message>(type: MessageClass<T>): T {
    return new type();
  }
}
