import { gameClock } from '../engine/clock';
import type { Control } from '../ui/control';

const secondTap = 400;

/** After a list has changed under the finger: the second of two quick taps was meant for what stood there before. */
export function settle(list: Control) {
  list.touchable = false;
  gameClock.once(secondTap, list, () => {
    list.touchable = true;
  });
}
