import { gameClock } from '../engine/clock';
import type { Control } from '../ui/control';

/** Points that the first cloud moves to either side. */
const reach = 18;
/** Milliseconds for the way there and back. */
const period = 9000;

/** Lets clouds drift. All follow the same clock, so they don't jump when one cloudy screen replaces another. */
export class Wind {
  private readonly carried: number[];

  constructor(private readonly clouds: readonly Control[]) {
    this.carried = clouds.map(() => 0);
  }

  /** Moves the clouds until `rest`, or until they are disposed. */
  blow(): void {
    this.carry();
    gameClock.frameLoop(1, this.clouds[0], this.carry);
  }

  rest(): void {
    gameClock.clear(this.clouds[0], this.carry);
  }

  private readonly carry = (): void => {
    const share = Math.sin((gameClock.now / period) * 2 * Math.PI);
    this.clouds.forEach((cloud, i) => {
      // Clouds in front move faster.
      const way = share * reach * (1 + i);
      cloud.x += way - this.carried[i];
      this.carried[i] = way;
    });
  };
}
