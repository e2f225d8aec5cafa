import { ChatChannel } from '../constants/chat';
import { FriendSendMsgType } from '../constants/people';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

/** "friends=红豆汤,小虎牙": an hour later they have accepted. */
export async function friends(names: string) {
  for (const name of names.split(',')) {
    send(new Msg.haoyoushengqing({ type: FriendSendMsgType.applyForAddFriend, name }));
  }
  await pass();
}

/** "whisper=红豆汤": a talk in private has begun. */
export async function whisper(name: string) {
  for (const text of ['你好！', '今天一起去打首领吗？[:2]']) {
    send(new Msg.liaotianfasong({ type: ChatChannel.privateChat, name, text }));
  }
  await pass();
}

async function pass() {
  await new Promise((done) => setTimeout(done, 500));
  await fetch('/later?hours=1');
  send(new Msg.gamepulse());
}
