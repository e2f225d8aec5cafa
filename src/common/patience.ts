import { plainClock } from '../engine/clock';

/** Two quick taps mean one wish; one that was refused can be told again a little later. */
export class Patience {
  private last = Number.NEGATIVE_INFINITY;

  constructor(private readonly between = 1000) {}

  /** Answers whether the tap counts. */
  accepts(): boolean {
    if (plainClock.now - this.last < this.between) return false;
    this.last = plainClock.now;
    return true;
  }
}
