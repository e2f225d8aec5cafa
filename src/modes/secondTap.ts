import { gameClock } from '../engine/clock';

const patience = 2000;

/** For actions that a single tap must not trigger: only the second of two quick taps counts. */
export class SecondTap {
  private first = Number.NEGATIVE_INFINITY;

  counts(): boolean {
    const isSecond = gameClock.now - this.first < patience;
    this.first = gameClock.now;
    return isSecond;
  }
}
