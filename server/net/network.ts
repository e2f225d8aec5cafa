import type { WebSocket } from 'ws';

/** How the way to the clients behaves. A test makes it worse than a cable on one machine. */
export class Network {
  /** Cuts what is sent anywhere; whatever is sent at once is always joined. */
  cutsAtRandom = false;
  /** Says everything twice. */
  repeats = false;
  /** Says only what it has to. */
  isTerse = false;
  /** Milliseconds until something arrives. */
  delay = 0;

  constructor(private readonly random: () => number) {}

  /** A way to one client, on which everything arrives in its order. */
  open(socket: WebSocket): Line {
    let waiting: Uint8Array[] = [];
    const deliver = () => {
      const bytes = Buffer.concat(waiting);
      waiting = [];
      for (const piece of this.cutsAtRandom ? this.cut(bytes) : [bytes]) socket.send(piece);
    };
    return {
      send: (bytes) => {
        if (waiting.push(bytes) === 1) setTimeout(deliver, this.delay);
      },
      close: () => setTimeout(() => socket.close(), this.delay),
    };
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
  /** After what was sent has gone out. */
  close(): void;
}
