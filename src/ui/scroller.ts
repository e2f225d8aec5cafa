import { type FederatedPointerEvent, type FederatedWheelEvent, Graphics } from 'pixi.js';
import { plainClock } from '../engine/clock';
import type { Node } from '../engine/node';
import { isScrolling, liftEvents, startScroll } from './touch';

/** A finger that moves less than this is tapping. */
const slack = 8;
/** Points beyond the sides that are still visible, for outlines and shadows. */
const spill = 16;
/** Milliseconds in which a fling loses most of its speed, and in which the content springs back from beyond its ends. */
const glide = 325;
const spring = 70;

/** Scrolls content that is longer than its window by finger, by wheel and from code. */
export class Scroller {
  private at = 0;
  private contentLength = 0;
  private windowLength = 0;
  private mask?: Graphics;

  /** The pointer on the window. `holds` is true once it scrolls the content. */
  private finger?: number;
  private holds = false;
  private downAt = { x: 0, y: 0 };
  private last = 0;
  private lastTime = 0;

  /** Points per millisecond, while the content moves on after a fling. */
  private speed = 0;
  private target?: number;

  constructor(
    private readonly window: Node,
    private readonly content: Node,
    private readonly axis: 'x' | 'y',
    private readonly onMove: () => void,
  ) {}

  get position(): number {
    return this.at;
  }

  set position(value: number) {
    this.rest();
    this.move(this.clamp(value));
  }

  get longest(): number {
    return Math.max(0, this.contentLength - this.windowLength);
  }

  /** Ignores half a point, which may come from rounding. */
  get overflows(): boolean {
    return this.longest > 0.5;
  }

  resize(contentLength: number, width: number, height: number): void {
    this.contentLength = contentLength;
    this.windowLength = this.axis === 'x' ? width : height;
    if (this.overflows) this.open(width, height);
    else this.close();
    if (!this.holds && !this.moves) this.move(this.clamp(this.at));
  }

  /** Keeps what is in view in place when content before it has grown. */
  shift(distance: number): void {
    this.at += distance;
    if (this.target !== undefined) this.target += distance;
  }

  glideTo(position: number): void {
    this.rest();
    this.target = this.clamp(position);
    plainClock.frameLoop(1, this, this.step);
  }

  dispose(): void {
    plainClock.clearAll(this);
  }

  private get moves(): boolean {
    return this.speed !== 0 || this.target !== undefined;
  }

  /** Only content that doesn't fit gets a mask, as each costs draw calls. */
  private open(width: number, height: number): void {
    if (!this.mask) {
      this.mask = this.window.addChild(new Graphics());
      this.content.mask = this.mask;
      this.window.on('pointerdown', this.onDown).on('globalpointermove', this.onDrag).on('wheel', this.onWheel);
      for (const event of liftEvents) this.window.on(event, this.onUp);
    }
    const [x, y] = this.axis === 'x' ? [0, spill] : [spill, 0];
    this.mask
      .clear()
      .rect(-x, -y, width + 2 * x, height + 2 * y)
      .fill(0);
  }

  private close(): void {
    if (!this.mask) return;
    this.finger = undefined;
    this.holds = false;
    this.rest();
    this.content.mask = null;
    this.mask.destroy();
    this.mask = undefined;
    this.window.off('pointerdown', this.onDown).off('globalpointermove', this.onDrag).off('wheel', this.onWheel);
    for (const event of liftEvents) this.window.off(event, this.onUp);
  }

  private readonly onDown = (event: FederatedPointerEvent): void => {
    this.finger = event.pointerId;
    this.downAt = { x: event.global.x, y: event.global.y };
    // A touch that stops moving content isn't a tap.
    if (this.moves) this.take(event);
    this.rest();
  };

  private readonly onDrag = (event: FederatedPointerEvent): void => {
    if (event.pointerId !== this.finger) return;
    if (this.holds) this.drag(event.global[this.axis]);
    // Another list, inside or around this one, already scrolls.
    else if (isScrolling(event)) this.finger = undefined;
    else if (this.isMine(event)) this.take(event);
  };

  private isMine({ global }: FederatedPointerEvent): boolean {
    const x = Math.abs(global.x - this.downAt.x);
    const y = Math.abs(global.y - this.downAt.y);
    return this.axis === 'x' ? x > slack && x > y : y > slack && y > x;
  }

  private take(event: FederatedPointerEvent): void {
    startScroll(event);
    this.holds = true;
    this.last = event.global[this.axis];
    this.lastTime = performance.now();
  }

  private drag(finger: number): void {
    const now = performance.now();
    const moved = this.last - finger;
    this.speed = this.speed * 0.4 + (moved / Math.max(now - this.lastTime, 1)) * 0.6;
    this.last = finger;
    this.lastTime = now;
    // Beyond the ends it follows more slowly.
    this.move(this.at + moved * (this.at === this.clamp(this.at) ? 1 : 0.4));
  }

  private readonly onUp = (event: FederatedPointerEvent): void => {
    if (event.pointerId !== this.finger) return;
    this.finger = undefined;
    if (!this.holds) return;
    this.holds = false;
    // No fling if the finger paused before it left.
    if (performance.now() - this.lastTime > 80) this.speed = 0;
    plainClock.frameLoop(1, this, this.step);
  };

  private readonly onWheel = (event: FederatedWheelEvent): void => {
    event.stopPropagation();
    const distance = this.axis === 'x' && event.deltaX !== 0 ? event.deltaX : event.deltaY;
    this.glideTo((this.target ?? this.at) + distance);
  };

  private readonly step = (): void => {
    const { delta } = plainClock;
    const inside = this.clamp(this.at);
    if (inside !== this.at) this.target = inside;
    if (this.target === undefined) {
      this.speed *= Math.exp(-delta / glide);
      this.move(this.at + this.speed * delta);
      if (Math.abs(this.speed) < 0.01) this.rest();
      return;
    }
    this.speed = 0;
    const left = this.target - this.at;
    this.move(Math.abs(left) < 0.5 ? this.target : this.at + left * (1 - Math.exp(-delta / spring)));
    if (this.at === this.target) this.rest();
  };

  private rest(): void {
    this.speed = 0;
    this.target = undefined;
    plainClock.clear(this, this.step);
  }

  private move(position: number): void {
    if (position === this.at) return;
    this.at = position;
    this.onMove();
  }

  private clamp(position: number): number {
    return Math.min(Math.max(position, 0), this.longest);
  }
}
