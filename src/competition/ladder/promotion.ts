/*
 * Shows the badge of the rank it is given, plays its rise and closes itself after two seconds.
 */
import { gameClock } from '../../engine/clock';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';
import { badgeOf } from './views';

const showTime = 2000;

/** Shows the badge of a new rank for a moment. */
export class Dialogjunxiatisheng extends BaseDialog<'Qianrenzhidi.Dialogjunxiatisheng'> {
  onResume({ lv }: Msg.QRZsj) {
    super.onResume();
    this.getControl('badge').url = badgeOf(lv);
    this.root!.getTransition('rise').play();
    // If another promotion arrives while one is shown, the old timer must not cut the new one
    // short.
    gameClock.clearAll(this);
    gameClock.once(showTime, this, this.close);
  }

  onDestroy() {
    super.onDestroy();
    gameClock.clearAll(this);
  }
}
