import { NetEngine } from '../net/engine';
import { MsgFactroy } from '../net/factory';
import { Msg } from '../net/messages';

/** Short texts that the client keeps on the game server, each under a key of its own. */
export class ClientData {
  /** The answer comes back to whoever owns the key. */
  static read(key: string) {
    const request = MsgFactroy.getMsg(Msg.qianduanshujuqu);
    request.id = key;
    NetEngine.Instance.sendMsg(request);
  }

  static write(key: string, text: string) {
    const request = MsgFactroy.getMsg(Msg.qianduanshujucun);
    request.id = key;
    request.shuju = text;
    NetEngine.Instance.sendMsg(request);
  }
}
