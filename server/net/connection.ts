import type { WebSocket } from 'ws';
import { Msg } from '../../src/net/messages';
import { ProtobufMsg } from '../../src/net/protobufMsg';
import type { Message } from '../../src/net/schema';
import type { Line, Network } from './network';
import { shorten } from './terse';

/** One client. Its messages are answered one after the other, in their order. */
export class Connection {
  /** Resolves when the client is gone and all its messages are answered. */
  readonly ended: Promise<void>;

  private readonly line: Line;
  private answered = Promise.resolve();
  /** The message that is being answered. */
  private request?: Message;

  constructor(
    private readonly socket: WebSocket,
    private readonly network: Network,
    private readonly answer: (message: Message) => Promise<void>,
  ) {
    this.line = network.open(socket);
    socket.on('message', (bytes: Buffer) => {
      this.answered = this.answered.then(() => this.receive(bytes));
    });
    socket.on('error', () => this.drop());
    this.ended = new Promise((done) => socket.on('close', () => done(this.answered)));
  }

  private async receive(bytes: Buffer): Promise<void> {
    const message = this.read(bytes);
    if (!message) return;
    this.request = message;
    try {
      await this.answer(message);
    } catch (error) {
      console.error(error);
      this.send(new Msg.LuaError({ error: String(error) }));
    }
    this.request = undefined;
  }

  /** Anything that is no message ends the connection. */
  private read(bytes: Buffer): Message | undefined {
    try {
      return ProtobufMsg.decode(bytes);
    } catch {
      this.drop();
      return undefined;
    }
  }

  readonly send = (message: Message): void => {
    const said = this.network.isTerse ? shorten(message, this.request) : message;
    if (!said) return;
    for (let times = this.network.repeats ? 2 : 1; times > 0; times--) this.sendFrame(ProtobufMsg.encode(said));
  };

  /** The length goes first, as the client needs it to cut the stream. */
  sendFrame(frame: Uint8Array): void {
    const length = Buffer.alloc(4);
    length.writeInt32LE(frame.length);
    this.sendBytes(length);
    this.sendBytes(frame);
  }

  sendBytes(bytes: Uint8Array): void {
    this.line.send(bytes);
  }

  readonly close = (): void => this.line.close();

  /** Ends the connection without a word, as if a cable was pulled. */
  drop(): void {
    this.socket.terminate();
  }
}
