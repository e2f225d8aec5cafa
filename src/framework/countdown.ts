import { gameClock } from '../engine/clock';

/**
 * Whole seconds that the server gave, one less each second: `show` hears every one of them, the first at once, and `end`
 * comes a second after the last. A new start replaces what still runs; whoever starts it stops it in `onPause`.
 */
export class Countdown {
  left = 0;

  constructor(
    private readonly show: (left: number) => void,
    private readonly end: () => void = () => {},
    /** Some never show 0, but end with it. */
    private readonly last = 0,
  ) {}

  start(seconds: number): void {
    this.stop();
    this.left = Math.max(Math.floor(seconds) || 0, 0);
    if (this.left < this.last) {
      this.end();
      return;
    }
    this.show(this.left);
    gameClock.loop(1000, this, this.tick);
  }

  stop(): void {
    gameClock.clearAll(this);
  }

  private tick() {
    this.left--;
    if (this.left >= this.last) {
      this.show(this.left);
      return;
    }
    this.stop();
    this.end();
  }
}
