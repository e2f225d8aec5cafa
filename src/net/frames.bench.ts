import { bench } from '../../tools/bench/page';
import { ByteArrayMsg } from './byteArrayMsg';
import { GameMsgDispatch } from './dispatch';
import { Msg } from './messages';
import { ProtobufMsg } from './protobufMsg';
import type { Message } from './schema';

/** The messages of a busy minute: walkers, fights, chat, money, and now and then the whole bag. */
const attack = new Msg.AttackReturn({
  magid: 1101,
  paposition: 3,
  beushu: 1,
  gongjiweizhi: [11, 12],
  Attackdata: [11, 12].map((position) => ({
    position,
    damage: 1234.5,
    nhp: 8000,
    maxhp: 10000,
    buff: [{ id: 3, diejia: 1 }],
  })),
});
const mixture: Message[] = [
  new Msg.playmoveRet({
    leixing: 2,
    mubiao: { oid: '1000231', x: 71, y: 64, name: '云中鹤', job: 2, sex: 1, sudu: 100 },
  }),
  attack,
  new Msg.goldgaibian({ type: 1, num: 123456 }),
  new Msg.expgaibian({ num: 5500, maxnum: 9000, addnum: 20 }),
  new Msg.liaotianfasongRET({ name: '小满', text: '有人一起去地下迷宫吗？', type: 1 }),
  new Msg.shuxingbao({
    zhanli: 5300,
    sx: Array.from({ length: 17 }, (_, i) => ({ shuxingid: i + 1, shuxingnum: i * 31 })),
  }),
  new Msg.hongdianfasong({
    sj: [
      { t: 3, x: 1 },
      { t: 8, x: 0 },
    ],
  }),
  new Msg.playtiligaibian({ tili: 96 }),
];
const bag = new Msg.huoqusuoyouwupinRet({
  leixing: 1,
  baoguonum: 49,
  itemtab: Array.from({ length: 40 }, (_, i) => ({ pos: i + 1, id: 2001 + i, num: 3, oid: String(70000 + i) })),
});
const frames = Array.from({ length: 20_000 }, (_, i) => (i % 500 === 0 ? bag : mixture[i % mixture.length]));
const bodies = frames.map((message) => [message.$type, message.$type.encode(message).finish()] as const);

/** Cut at any place, as a network delivers them. */
const pieces = cut(frames.map(withLength), 1400);

let handled = 0;
const dispatcher = new GameMsgDispatch();
for (const { $type } of [bag, ...mixture]) dispatcher.registerAction($type.name as 'playmoveRet', () => handled++);
const stream = new ByteArrayMsg(
  (message) => dispatcher.dispatch(message),
  () => {
    throw new Error('The stream broke');
  },
);

bench('20,000 messages received, cut, decoded and handled', {
  limit: 1.3,
  ours() {
    for (const piece of pieces) stream.receive(piece);
    stream.onUpdate();
    if (handled % frames.length !== 0) throw new Error(`${handled} messages were handled`);
  },
  bare() {
    for (const [type, body] of bodies) type.decode(body);
  },
});

function withLength(message: Message): Uint8Array {
  const frame = ProtobufMsg.encode(message);
  const whole = new Uint8Array(4 + frame.length);
  new DataView(whole.buffer).setInt32(0, frame.length, true);
  whole.set(frame, 4);
  return whole;
}

function cut(parts: Uint8Array[], size: number): Uint8Array[] {
  const all = new Uint8Array(parts.reduce((sum, part) => sum + part.length, 0));
  let end = 0;
  for (const part of parts) {
    all.set(part, end);
    end += part.length;
  }
  return Array.from({ length: Math.ceil(end / size) }, (_, i) => all.slice(i * size, (i + 1) * size));
}
