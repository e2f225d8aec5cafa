import { type Tween, tweenValue } from '../engine/tween';
import { Component } from './component';
import { Image } from './image';

/** Its child "bar" shows how far `value` is on the way from `min` to `max`. */
export class ProgressBar<in out K extends string = string> extends Component<K> {
  private lowest = 0;
  private highest = 100;
  private current = 0;
  private moving?: Tween;

  setRange(min: number, max: number, value: number): void {
    this.lowest = min;
    this.highest = max;
    this.value = value;
  }

  get min(): number {
    return this.lowest;
  }

  set min(value: number) {
    this.lowest = value;
    this.showValue();
  }

  get max(): number {
    return this.highest;
  }

  set max(value: number) {
    this.highest = value;
    this.showValue();
  }

  get value(): number {
    return this.current;
  }

  set value(value: number) {
    this.moving?.stop();
    this.move(value);
  }

  tweenTo(value: number, ms: number, onEnd?: () => void): void {
    this.moving?.stop();
    this.moving = tweenValue(this.current, value, ms, (now) => this.move(now), { onEnd });
  }

  dispose(): void {
    this.moving?.stop();
    super.dispose();
  }

  complete(): void {
    this.showValue();
  }

  /** The fraction of the bar that is filled. 0 if `min` and `max` are equal. */
  protected get share(): number {
    const range = this.highest - this.lowest;
    return range > 0 ? Math.min(Math.max((this.current - this.lowest) / range, 0), 1) : 0;
  }

  protected move(value: number): void {
    this.current = value;
    this.showValue();
  }

  protected showValue(): void {
    const bar = this.findChild('bar');
    if (bar instanceof Image) bar.fillAmount = this.share;
  }
}
