import protobuf from 'protobufjs/light.js';
import { Router } from './router';
import type { Message } from './schema';

const marker = 1;
const headerLength = 2;

/** Encodes and decodes a message: a marker, the length of its type's name, the name, and the protobuf data. */
export class ProtobufMsg {
  private static reader = new protobuf.Reader(new Uint8Array());

  static encode(message: Message): Uint8Array {
    const { name } = message.$type;
    const body = message.$type.encode(message).finish();
    const frame = new Uint8Array(headerLength + name.length + body.length);
    frame[0] = marker;
    frame[1] = name.length;
    for (let i = 0; i < name.length; i++) frame[headerLength + i] = name.charCodeAt(i);
    frame.set(body, headerLength + name.length);
    return frame;
  }

  /** Returns nothing for a message of an unknown type. */
  static decode(bytes: Uint8Array, start = 0, end = bytes.length): Message | undefined {
    const name = start + headerLength;
    const body = name + bytes[start + 1];
    if (!(body <= end)) throw new RangeError('A frame ends before its message begins');
    const type = Router.find(bytes, name, body);
    if (type) return type.decode(ProtobufMsg.readerOf(bytes, body, end)) as unknown as Message;
    console.error(`包不存在  ${String.fromCharCode(...bytes.subarray(name, body))}`);
    return undefined;
  }

  /** Uses one reader for all messages that arrived together. */
  private static readerOf(bytes: Uint8Array, start: number, end: number): protobuf.Reader {
    if (ProtobufMsg.reader.buf !== bytes) ProtobufMsg.reader = new protobuf.Reader(bytes);
    const { reader } = ProtobufMsg;
    reader.pos = start;
    reader.len = end;
    return reader;
  }
}
