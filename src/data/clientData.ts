import { send } from '../net/engine';
import { Msg } from '../net/messages';

/** Short texts that the client keeps on the game server, each under a key of its own. */
export class ClientData {
  /** `handlers.ts` hands the answer to the model that owns the key. */
  static read(key: string) {
    send(new Msg.qianduanshujuqu({ id: key }));
  }

  static write(key: string, text: string) {
    send(new Msg.qianduanshujucun({ id: key, shuju: text }));
  }
}
