import { gameClock } from '../engine/clock';
import type { Control } from '../ui/control';

/** How far it carries them, in points, and how long they are on their way and back, in ms. */
const reach = 18;
const period = 9000;

/** Lets closed clouds drift. Where one screen of them takes over from another none jumps, since all keep to the same time. */
export class Wind {
  private readonly carried: number[];

  constructor(private readonly clouds: readonly Control[]) {
    this.carried = clouds.map(() => 0);
  }

  /** Until it rests, or the clouds are gone. */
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
      // Those in front are faster.
      const way = share * reach * (1 + i);
      cloud.x += way - this.carried[i];
      this.carried[i] = way;
    });
  };
}
