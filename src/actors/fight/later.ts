import { gameClock } from '../../engine/clock';

/** Runs `fn` after `ms` on the game's clock, or at once for 0. Clearing the owner's timers cancels it. */
export function later(ms: number, owner: object, fn: () => void) {
  if (ms > 0) gameClock.once(ms, owner, fn);
  else fn();
}
