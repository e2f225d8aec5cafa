import { WebSocket } from 'ws';
import { ByteArrayMsg } from '../../src/net/byteArrayMsg';
import { Msg } from '../../src/net/messages';
import { ProtobufMsg } from '../../src/net/protobufMsg';
import type { Message, MessageClass } from '../../src/net/schema';
import type { Wanted } from '../login/login';
import type { startServer } from '../main';

type Server = Pick<Awaited<ReturnType<typeof startServer>>, 'port' | 'makeHero'>;

/** A client without a screen, for the server's tests. */
export class TestClient {
  readonly heard: Message[] = [];
  private readonly socket: WebSocket;
  private onMessage = () => {};

  constructor(port: number) {
    this.socket = new WebSocket(`ws://127.0.0.1:${port}/game`);
    const stream = new ByteArrayMsg(
      (message) => this.heard.push(message),
      () => this.close(),
    );
    this.socket.on('message', (bytes: Buffer) => {
      stream.receive(bytes);
      stream.onUpdate();
      this.onMessage();
    });
  }

  /** Logs in and enters the game with the account's hero, who is made first if there is none. */
  static async enter(server: Server, account = 'anna', wanted?: Wanted): Promise<TestClient> {
    await server.makeHero(account, wanted);
    const client = new TestClient(server.port);
    await client.logIn(account);
    await client.ask(new Msg.gameready(), Msg.gamereadyRet);
    return client;
  }

  async greet(): Promise<void> {
    await this.ask(new Msg.PreLogin({ preCheckCode: 52013 }), Msg.PreLoginRet);
  }

  async logIn(account: string, password = 'secret'): Promise<Msg.CheckLoginRet> {
    await this.greet();
    return this.ask(new Msg.CheckLogin({ account, password }), Msg.CheckLoginRet);
  }

  /** Sends the request and waits for the next answer of that kind. What came before it is in `heard`. */
  async ask<T extends Message>(request: Message, answer: MessageClass<T>): Promise<T> {
    if (this.socket.readyState === WebSocket.CONNECTING) await new Promise((done) => this.socket.once('open', done));
    const before = this.heard.length;
    this.socket.send(ProtobufMsg.encode(request));
    for (;;) {
      const found = this.heard.slice(before).find((message) => message instanceof answer);
      if (found) return found as T;
      await new Promise<void>((done) => {
        this.onMessage = done;
      });
    }
  }

  /** For requests that nobody answers. */
  tell(request: Message): void {
    this.socket.send(ProtobufMsg.encode(request));
  }

  close(): void {
    this.socket.terminate();
  }
}
