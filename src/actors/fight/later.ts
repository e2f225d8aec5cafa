import { gameClock } from '../../engine/clock';

/** On the game's clock; at once for 0. Clearing the owner's timers drops it. */
export function later(ms: number, owner: object, fn: () => void) {
  if (ms > 0) gameClock.once(ms, owner, fn);
  else fn();
}
