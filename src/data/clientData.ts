import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import type { Waiting } from '../net/requests';

/** Short texts that the client keeps on the game server, each under a key of its own. */
export class ClientData {
  /**
   * `handlers.ts` hands the answer to the model that owns the key. A screen that will show it takes no taps until then, and
   * asks once: returns whether another answer will come.
   */
  static read(key: string, screen?: Waiting): boolean {
    const wish = new Msg.qianduanshujuqu({ id: key });
    if (screen) return ask(wish, [], screen);
    send(wish);
    return true;
  }

  static write(key: string, text: string) {
    send(new Msg.qianduanshujucun({ id: key, shuju: text }));
  }
}
