import { gameClock } from '../engine/clock';
import type { Control } from '../ui/control';

const secondTap = 400;

/** After a list has changed under the finger: the second of two quick taps was meant for what stood there before. */
export function holdTaps(list: Control) {
  list.touchable = false;
  const takeTaps = () => {
    list.touchable = true;
  };
  // The next frame may still count a while that went by before.
  gameClock.frameOnce(2, list, () => gameClock.once(secondTap, list, takeTaps));
}
