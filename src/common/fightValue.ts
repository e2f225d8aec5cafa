/*
 * Plays an animation of about 2.8 seconds and then hides itself. `onResume` clears whatever an
 * earlier showing left running and starts `run`, whose waits belong to the dialog, so that `stop`
 * can cancel them together with the tweens.
 */
import { gameClock } from '../engine/clock';
import { clearTweens, type Tween, tween, tweenValue } from '../engine/tween';
import { BaseDialog } from '../framework/dialog';

/** Counts the fight value up to its new height, then fades. */
export class DialogFightValue extends BaseDialog<'Common.Comzhandouli'> {
  private counting?: Tween;

  onInit() {
    super.onInit();
    const number = this.getControl('n1');
    number.text = '';
    // Scaling from the left edge keeps the start of the number in place.
    number.setPivot(0, 0.5);
  }

  onResume(data: { lastValue: number; currentValue: number }) {
    super.onResume(data);
    this.stop();
    void this.run(data.lastValue, data.currentValue);
  }

  private async run(from: number, to: number) {
    const number = this.getControl('n1');
    // An earlier showing may have left them faded.
    for (const part of this.parts()) part.alpha = 1;
    number.text = String(from);
    number.setScale(1.5, 1.5);
    this.counting = tweenValue(from, to, 1000, (value) => {
      number.text = String(Math.round(value));
    });
    await gameClock.wait(1000, this);
    tween(number, { scaleX: 1, scaleY: 1 }, 200);
    await gameClock.wait(200 + 500, this);
    for (const part of this.parts()) tween(part, { alpha: 0 }, 500);
    await gameClock.wait(500 + 600, this);
    this.hide();
  }

  private parts() {
    return [this.getControl('n0'), this.getControl('n1'), this.getControl('n2')];
  }

  /**
   * The counting tween drives a function and not a control, so its handle is needed to stop it
   * beside the tweens of the parts.
   */
  private stop() {
    gameClock.clearAll(this);
    this.counting?.stop();
    for (const part of this.parts()) clearTweens(part);
  }

  onPause() {
    super.onPause();
    this.stop();
  }
}
