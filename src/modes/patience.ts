import { plainClock } from '../engine/clock';

const between = 1000;

/** Two quick taps mean one fight, and a refused one can be asked for again. */
export class Patience {
  private last = -between;

  /** Answers whether the tap counts. */
  accepts(): boolean {
    if (plainClock.now - this.last < between) return false;
    this.last = plainClock.now;
    return true;
  }
}
