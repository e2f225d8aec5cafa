import type { WebSocket } from 'ws';
import type { Clock } from '../framework/clock';

/** Simulates the line to the clients. Tests can make it worse. */
export class Network {
  /** Cuts the stream at random places. Messages that are sent together are always joined. */
  cutsAtRandom = false;
  /** Sends each message twice. */
  repeats = false;
  /** Sends only what any server has to send. */
  isTerse = false;
  /** How many milliseconds everything takes, by the server's time. */
  delay = 0;

  constructor(
    private readonly clock: Clock,
    private readonly random: () => number,
  ) {}

  /** A line to one client, which keeps the order. */
  open(socket: WebSocket): Line {
    let waiting: Uint8Array[] = [];
    let last = Promise.resolve();
    /** Everything takes its own time, but overtakes nothing that went before. */
    const inTurn = (run: () => void) => {
      const arrival = new Promise<void>((arrive) => this.later(arrive));
      last = last.then(() => arrival).then(run);
    };
    const dispatch = () => {
      const bytes = Buffer.concat(waiting);
      waiting = [];
      inTurn(() => {
        for (const piece of this.cutsAtRandom ? this.cut(bytes) : [bytes]) socket.send(piece);
      });
    };
    return {
      send: (bytes) => {
        if (waiting.push(bytes) === 1) setTimeout(dispatch);
      },
      close: () => setTimeout(() => inTurn(() => socket.close())),
    };
  }

  private later(run: () => void): void {
    if (this.delay > 0) this.clock.once(this.delay, run);
    else run();
  }

  private *cut(bytes: Uint8Array): Iterable<Uint8Array> {
    for (let start = 0; start < bytes.length; ) {
      const end = start + 1 + Math.floor(this.random() * 40);
      yield bytes.subarray(start, end);
      start = end;
    }
  }
}

export interface Line {
  send(bytes: Uint8Array): void;
  /** Closes the line when everything has been sent. */
  close(): void;
}
