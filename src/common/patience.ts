import { plainClock } from '../engine/clock';

/** Lets only the first of several quick taps count. */
export class Patience {
  private last = Number.NEGATIVE_INFINITY;

  constructor(private readonly between = 1000) {}

  /** Returns whether a tap counts that comes now. */
  accepts(): boolean {
    if (plainClock.now - this.last < this.between) return false;
    this.last = plainClock.now;
    return true;
  }
}
