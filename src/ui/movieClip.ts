import { Sprite, Texture } from 'pixi.js';
import { gameClock } from '../engine/clock';
import { Control } from './control';
import type { PackedClip } from './library';

/** Plays pictures one after the other. It starts by itself and repeats for ever. */
export class MovieClip extends Control {
  private readonly sprite = this.node.addChild(new Sprite());
  private index = 0;
  private first = 0;
  private last = 0;
  private rounds = 0;
  private onEnd?: () => void;
  private running = false;

  constructor(private readonly clip: PackedClip) {
    super();
    this.setSize(clip.width, clip.height);
    this.play();
  }

  get frameCount(): number {
    return this.clip.frames.length;
  }

  get playing(): boolean {
    return this.running;
  }

  get frame(): number {
    return this.index;
  }

  set frame(value: number) {
    this.index = Math.min(Math.max(value, 0), Math.max(this.frameCount - 1, 0));
    this.sprite.texture = this.clip.frames[this.index] ?? Texture.EMPTY;
  }

  /** Repeats all frames for ever. */
  play(): void {
    this.playRange(0, this.frameCount - 1, 0);
  }

  /** Plays all frames once and stays on the last. `onEnd` isn't called if another play begins before. */
  playOnce(onEnd?: () => void): void {
    this.playRange(0, this.frameCount - 1, 1, onEnd);
  }

  /** Plays once, and is visible only meanwhile. */
  flash(onEnd?: () => void): void {
    this.visible = true;
    this.playOnce(() => {
      this.visible = false;
      onEnd?.();
    });
  }

  /** Plays a range of frames so many times, or for ever if `times` is 0. */
  playRange(from: number, to: number, times: number, onEnd?: () => void): void {
    this.frame = from;
    this.first = this.index;
    this.last = Math.min(to, this.frameCount - 1);
    this.rounds = times;
    this.onEnd = onEnd;
    this.running = true;
    gameClock.loop(1000 / this.clip.fps, this, this.step);
  }

  /** Stops at the current frame without calling `onEnd`. */
  stop(): void {
    this.running = false;
    gameClock.clear(this, this.step);
  }

  protected resized(): void {
    this.sprite.scale.set(this.width / this.clip.width, this.height / this.clip.height);
  }

  private readonly step = (): void => {
    if (this.index < this.last) this.frame = this.index + 1;
    else if (this.rounds === 1) this.finish();
    else {
      this.rounds = Math.max(this.rounds - 1, 0);
      this.frame = this.first;
    }
  };

  private finish(): void {
    this.stop();
    this.onEnd?.();
  }
}
