import { clearTweens } from '../engine/tween';
import { BaseDialog } from '../framework/dialog';
import { fadeAway, Talk } from './talk';

/** A talk with somebody of the town; a tap anywhere leads on. */
export abstract class TalkDialog extends BaseDialog<'wabao.Dialogduihua'> {
  private talk?: Talk;

  onInit() {
    super.onInit();
    this.getControl('n6').onClick(() => this.talk?.next(), this);
  }

  protected tell(plotid: number, onEnd: () => void) {
    // The last words may still be fading away.
    clearTweens(this.root!);
    this.root!.alpha = 1;
    const busts = { left: this.getControl('n1'), right: this.getControl('n2') };
    this.talk = new Talk(plotid, { ...busts, name: this.getControl('n3'), text: this.getControl('n4') }, onEnd);
  }

  protected leave() {
    fadeAway(this.root!, () => this.close());
  }
}
