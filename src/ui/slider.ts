import type { FederatedPointerEvent } from 'pixi.js';
import { Callbacks } from './callbacks';
import { ProgressBar } from './progressBar';
import { liftEvents } from './touch';

/** A bar whose value the player sets with the child "grip", or by a touch anywhere on it. */
export class Slider<in out K extends string = string> extends ProgressBar<K> {
  private finger?: number;
  private readonly changes = new Callbacks();

  constructor() {
    super();
    this.node.cursor = 'pointer';
    this.node.on('pointerdown', this.onDown).on('globalpointermove', this.onDrag);
    for (const event of liftEvents) this.node.on(event, this.onUp);
    this.updateTouch();
  }

  /** Runs when the player has moved the slider. */
  onChange(fn: () => void, owner: object): this {
    this.changes.add(fn, owner);
    return this;
  }

  /** The position between both ends, from 0 to 1. */
  get fraction(): number {
    return this.share;
  }

  set fraction(value: number) {
    this.value = this.min + (this.max - this.min) * value;
  }

  protected get wantsTouch(): boolean {
    return true;
  }

  protected resized(wider: number, higher: number): void {
    super.resized(wider, higher);
    this.showValue();
  }

  protected showValue(): void {
    super.showValue();
    const grip = this.findChild('grip');
    if (grip) grip.x = this.share * (this.width - grip.width);
  }

  private readonly onDown = (event: FederatedPointerEvent): void => {
    // Keeps a list around it from scrolling.
    event.stopPropagation();
    this.finger = event.pointerId;
    this.onDrag(event);
  };

  private readonly onDrag = (event: FederatedPointerEvent): void => {
    if (event.pointerId !== this.finger) return;
    const grip = this.findChild('grip')?.width ?? 0;
    const { x } = this.stageToLocal(event.global.x, event.global.y);
    const before = this.value;
    this.fraction = Math.min(Math.max((x - grip / 2) / (this.width - grip), 0), 1);
    if (this.value !== before) this.changes.run();
  };

  private readonly onUp = (): void => {
    this.finger = undefined;
  };
}
