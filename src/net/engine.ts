import { plainClock } from '../engine/clock';
import { openSocket, type Socket } from '../engine/socket';
import { GameEvent } from '../framework/events';
import { Log } from '../framework/log';
import { ByteArrayMsg } from './byteArrayMsg';
import { GameMsgDispatch, type MessageName } from './dispatch';
import { Msg } from './messages';
import { ProtobufMsg } from './protobufMsg';
import { begin, forget, isAwaited, isSecondTap, listen, partsOf, type Request, type Waiting } from './requests';
import type { Message } from './schema';

const heartbeatPeriod = 10_000;
/** Some networks drop blocked connections silently, so an attempt would never fail by itself. */
const longestAttempt = 15_000;

/** The connection to the game server. */
export class NetEngine {
  /** Raised when a connection could not be opened, or broke with an error. */
  static readonly SOCKET_ERROR = 'SOCKET_ERROR';
  /** Raised when an open connection was lost, but not after `close`. */
  static readonly SOCKET_CLOSE = 'SOCKET_CLOSE';

  static readonly Instance = new NetEngine();

  readonly NetEvent = new GameEvent();
  readonly dispatcher = new GameMsgDispatch();
  connected = false;

  private readonly msg = new ByteArrayMsg(
    (message) => this.dispatcher.dispatch(message),
    () => this.onClose(),
  );
  private socket?: Socket;
  /** Unlike `connected`, still true between an error and the close event that follows it. */
  private isOpen = false;
  /** The callback of the current attempt to connect. */
  private onConnected?: () => void;
  private heatbeatCls?: Message;

  private constructor() {
    plainClock.frameLoop(1, this.msg, this.msg.onUpdate);
  }

  /** Returns whether the connection has opened. */
  connectByURLAsync(url: string): Promise<boolean> {
    return new Promise((done) => this.connectByURL(url, () => done(this.connected)));
  }

  connectByURL(url: string, onConnected: () => void): void {
    this.close();
    this.onConnected = onConnected;
    plainClock.once(longestAttempt, this, this.giveUp);
    try {
      this.socket = openSocket(url, {
        onOpen: () => this.onOpen(),
        onMessage: (bytes) => this.msg.receive(bytes),
        onError: (reason) => this.onError(reason),
        onClose: () => this.onClose(),
      });
    } catch (error) {
      // The browser throws if the address isn't valid.
      this.onError(String(error));
    }
  }

  private giveUp(): void {
    this.socket?.close();
    this.onError('No answer');
  }

  private onOpen(): void {
    Log.info('连接服务器成功!');
    this.connected = true;
    this.isOpen = true;
    plainClock.loop(heartbeatPeriod, this, this.onHeartBeat);
    this.finishAttempt();
  }

  private onError(reason: string): void {
    Log.info(`连接服务出错! ${reason}`);
    this.connected = false;
    this.finishAttempt();
    this.NetEvent.dispatch(NetEngine.SOCKET_ERROR);
  }

  /** Also called after a failed attempt, which `onError` has handled already. */
  private onClose(): void {
    Log.info('网络连接断开!');
    const wasOpen = this.isOpen;
    this.close();
    if (wasOpen) this.NetEvent.dispatch(NetEngine.SOCKET_CLOSE);
  }

  private finishAttempt(): void {
    plainClock.clear(this, this.giveUp);
    const finish = this.onConnected;
    this.onConnected = undefined;
    finish?.();
  }

  /** Raises no event. Messages that have arrived but were not handled yet are dropped. */
  close(): void {
    plainClock.clear(this, this.onHeartBeat);
    this.msg.clear();
    forget();
    this.connected = false;
    this.isOpen = false;
    this.socket?.close();
    this.socket = undefined;
    this.finishAttempt();
  }

  /** Without a connection the message is lost. */
  sendMsg(message: Message): void {
    this.socket?.send(ProtobufMsg.encode(message));
  }

  /**
   * Asks the server for an echo. It comes after the answers to everything that was sent before, so a missing echo means that
   * the connection is dead. (The message reads a value that the client keeps on the server; its key comes back, too.)
   */
  callOut(key: string): void {
    this.socket?.send(ProtobufMsg.encode(new Msg.qianduanshujuqu({ id: key })));
  }

  /** Sets the message that keeps all connections alive from now on. */
  registerHeatBeat(message: Message): void {
    this.heatbeatCls = message;
  }

  private onHeartBeat(): void {
    if (this.heatbeatCls) this.sendMsg(this.heatbeatCls);
  }
}

/**
 * Sends a message to the game server: `send(new Msg.gameready())`. With an answer's name, `isAwaited` knows of it, and `button`
 * takes no taps until then.
 */
export function send(message: Message, answer?: MessageName, button?: Waiting): void {
  if (answer) {
    expect({ text: '', answers: [answer], button }, message);
    return;
  }
  NetEngine.Instance.sendMsg(message);
  listen(() => expect({ text: '', answers: [] }));
}

/**
 * The same for a tap that waits for its answer: `ask(new Msg.qianghua({ … }), 'qianghuaRet')`. Until the answer, or at least
 * the echo, has come, an equal request isn't sent again, and `button` takes no taps. Returns whether the message was sent.
 */
export function ask(
  message: Message,
  answer: MessageName | readonly MessageName[] = [],
  button?: Waiting,
  grace?: number,
): boolean {
  const request = { text: textOf(message), answers: [answer].flat(), button, grace };
  if (isSecondTap(request)) {
    // A screen that was opened anew meanwhile waits for the same answer.
    if (partsOf(button).some(({ waits }) => !waits)) expect({ text: '', answers: [], button });
    return false;
  }
  expect(request, message);
  return true;
}

/** For a screen that opens while one of these answers is under way, which will change it: until then `button` takes no taps. */
export function waitFor(answers: readonly MessageName[], button: Waiting): void {
  // The echo comes after all answers.
  if (isAwaited(...answers)) expect({ text: '', answers: [], button });
}

const textOf = (message: Message) => `${message.$type.name} ${JSON.stringify(message)}`;

function expect(request: Request, message?: Message): void {
  const key = begin(request);
  if (message) NetEngine.Instance.sendMsg(message);
  NetEngine.Instance.callOut(key);
}
