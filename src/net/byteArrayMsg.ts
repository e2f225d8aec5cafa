import { ByteBuffer } from '../engine/bytes';
import { ProtobufMsg } from './protobufMsg';
import type { Message } from './schema';

const prefixLength = 4;
/** No message comes near it. Whatever claims to be longer is not the game's server speaking. */
const longestFrame = 16 * 1024 * 1024;

/** Cuts the server's stream into frames. Each stands behind its length, and arrives joined to others or in pieces. */
export class ByteArrayMsg {
  private readonly msgBuffer = new ByteBuffer();

  constructor(
    private readonly dispatch: (message: Message) => void,
    /** What comes in is no message: the connection is as good as lost. */
    private readonly onNonsense: () => void,
  ) {}

  receive(bytes: Uint8Array): void {
    this.msgBuffer.append(bytes);
  }

  clear(): void {
    this.msgBuffer.clear();
  }

  /** Hands on every message that has arrived whole, until one of them clears what waits behind it. */
  onUpdate(): void {
    const { msgBuffer } = this;
    if (msgBuffer.length < prefixLength) return;
    const bytes = msgBuffer.peek().block(msgBuffer.length);
    while (msgBuffer.length >= prefixLength) {
      const start = bytes.length - msgBuffer.length + prefixLength;
      const length = readLength(bytes, start - prefixLength);
      if (length < 0 || length > longestFrame) {
        this.onNonsense();
        return;
      }
      if (start + length > bytes.length) return;
      msgBuffer.skip(prefixLength + length);
      this.handle(bytes, start, start + length);
    }
  }

  /** A message that can't be read is logged, and those behind it are handled all the same. */
  private handle(bytes: Uint8Array, start: number, end: number): void {
    try {
      const message = ProtobufMsg.decode(bytes, start, end);
      if (message) this.dispatch(message);
    } catch (error) {
      console.error(error);
    }
  }
}

function readLength(bytes: Uint8Array, at: number): number {
  return bytes[at] | (bytes[at + 1] << 8) | (bytes[at + 2] << 16) | (bytes[at + 3] << 24);
}
