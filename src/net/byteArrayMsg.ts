import { ByteBuffer } from '../engine/bytes';
import { ProtobufMsg } from './protobufMsg';
import type { Message } from './schema';

const prefixLength = 4;
/** Far longer than any message. A greater length means that the data doesn't come from the game's server. */
const longestFrame = 16 * 1024 * 1024;

/** Splits the server's stream into messages. Each follows its length, and may arrive in pieces or together with others. */
export class ByteArrayMsg {
  private readonly msgBuffer = new ByteBuffer();

  constructor(
    private readonly dispatch: (message: Message) => void,
    /** Called for data that isn't a message. The connection is then useless. */
    private readonly onNonsense: () => void,
  ) {}

  receive(bytes: Uint8Array): void {
    this.msgBuffer.append(bytes);
  }

  clear(): void {
    this.msgBuffer.clear();
  }

  /** Dispatches all complete messages. A handler may call `clear`, which drops those that follow. */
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
