import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ByteArrayMsg } from './byteArrayMsg';
import { Msg } from './messages';
import { ProtobufMsg } from './protobufMsg';
import type { Message } from './schema';

const gold = (num: number) => new Msg.goldgaibian({ type: 1, num });
const chat = new Msg.liaotianfasongRET({ name: '小满', text: '有人一起吗？'.repeat(20) });

beforeEach(() => vi.spyOn(console, 'error').mockImplementation(() => {}));
afterEach(() => vi.restoreAllMocks());

function listen(handle: (message: Message) => void = () => {}) {
  const heard: Message[] = [];
  const onNonsense = vi.fn();
  const stream = new ByteArrayMsg((message) => {
    heard.push(message);
    handle(message);
  }, onNonsense);
  return { stream, heard, onNonsense };
}

/** A frame as the server sends it, or any bytes in its place. */
function framed(content: Message | Uint8Array): Uint8Array {
  const frame = content instanceof Uint8Array ? content : ProtobufMsg.encode(content);
  return joined(lengthPrefix(frame.length), frame);
}

function lengthPrefix(length: number): Uint8Array {
  return new Uint8Array(new Int32Array([length]).buffer);
}

function joined(...parts: Uint8Array[]): Uint8Array {
  return new Uint8Array(parts.flatMap((part) => [...part]));
}

const ascii = (text: string) => Uint8Array.from(text, (letter) => letter.charCodeAt(0));
const whole = joined(framed(gold(1)), framed(chat), framed(gold(2)));

test.each([
  ['joined', [whole]],
  ['split within the length', [whole.subarray(0, 2), whole.subarray(2)]],
  ['byte by byte', Array.from(whole, (byte) => Uint8Array.of(byte))],
  ['with an unknown name between', [framed(gold(1)), framed(ascii('\x01\x04what')), framed(chat), framed(gold(2))]],
  [
    'with a name longer than its frame',
    [framed(gold(1)), framed(ascii('\x01\x7fgold')), framed(chat), framed(gold(2))],
  ],
  [
    'with a body that ends too early',
    [framed(gold(1)), framed(ProtobufMsg.encode(chat).slice(0, -3)), framed(chat), framed(gold(2))],
  ],
  ['with an empty frame between', [framed(gold(1)), lengthPrefix(0), framed(chat), framed(gold(2))]],
])('messages arrive whole and in order: %s', (_, pieces) => {
  const { stream, heard } = listen();
  for (const piece of pieces) {
    stream.receive(piece);
    stream.onUpdate();
  }
  expect(heard).toEqual([gold(1), chat, gold(2)]);
});

test('a handler that fails costs no other message, one that clears the stream costs those behind it', () => {
  const failing = listen(() => {
    throw new Error('A handler failed');
  });
  failing.stream.receive(whole);
  failing.stream.onUpdate();
  expect(failing.heard).toHaveLength(3);

  const closing = listen(() => closing.stream.clear());
  closing.stream.receive(whole);
  closing.stream.onUpdate();
  expect(closing.heard).toHaveLength(1);
});

test.each([-1, 16 * 1024 * 1024 + 1])('a length of %i is no message', (length) => {
  const { stream, heard, onNonsense } = listen();
  stream.receive(joined(framed(gold(1)), lengthPrefix(length), whole));
  stream.onUpdate();
  expect(heard).toEqual([gold(1)]);
  expect(onNonsense).toHaveBeenCalledOnce();
});

test('100,000 broken frames harm no good one and reach no wrong handler', () => {
  const { stream, heard, onNonsense } = listen();
  const random = seeded(7);
  const originals = [chat, gold(3), new Msg.playwaiguan({ yifu: 1, top: { job: 2 } })].map(ProtobufMsg.encode);
  for (let i = 0; i < 100_000; i++) {
    const broken = breakFrame(originals[i % originals.length], random);
    const sent = joined(framed(broken), framed(gold(i)));
    const cut = random(sent.length);
    stream.receive(sent.subarray(0, cut));
    stream.onUpdate();
    stream.receive(sent.subarray(cut));
    stream.onUpdate();
    const good = heard.pop() as Msg.goldgaibian;
    if (good.num !== i || heard.length > 1) throw new Error(`Message ${i} was lost`);
    const odd = heard.pop();
    if (odd && odd.$type.name !== nameIn(broken)) throw new Error(`${nameIn(broken)} was taken for ${odd.$type.name}`);
  }
  expect(onNonsense).not.toHaveBeenCalled();
});

/** Some of its bytes changed, its end lost, or nothing but noise. */
function breakFrame(frame: Uint8Array, random: (below: number) => number): Uint8Array {
  const kind = random(4);
  if (kind === 0) return Uint8Array.from({ length: random(60) }, () => random(256));
  const broken = frame.slice(0, kind === 1 ? random(frame.length) : undefined);
  for (let changes = random(4); changes >= 0 && broken.length > 0; changes--)
    broken[random(broken.length)] = random(256);
  return broken;
}

function nameIn(frame: Uint8Array): string {
  return String.fromCharCode(...frame.subarray(2, 2 + frame[1]));
}

function seeded(seed: number) {
  let state = seed;
  return (below: number) => {
    state = (state * 48271) % 2147483647;
    return state % below;
  };
}
