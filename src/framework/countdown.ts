import { gameClock } from '../engine/clock';

/**
 * Counts down whole seconds. `show` is called with every number, beginning at once, and `end` one second after the last. A new
 * start replaces the one before. Screens stop it in `onPause`.
 */
export class Countdown {
  left = 0;

  constructor(
    private readonly show: (left: number) => void,
    private readonly end: () => void = () => {},
    /** The last number shown. With 1 the countdown ends instead of showing 0. */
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
