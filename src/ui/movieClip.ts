import { Sprite, Texture } from 'pixi.js';
import { gameClock } from '../engine/clock';
import { Control } from './control';
import type { PackedClip } from './library';

/** Pictures one after the other; runs round by itself. */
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

  /** Round and round from the first frame. */
  play(): void {
    this.playRange(0, this.frameCount - 1, 0);
  }

  /** From the first frame to the last, where it stays. A new start drops the end of the one before. */
  playOnce(onEnd?: () => void): void {
    this.playRange(0, this.frameCount - 1, 1, onEnd);
  }

  /** Seen only while it plays once. */
  flash(onEnd?: () => void): void {
    this.visible = true;
    this.playOnce(() => {
      this.visible = false;
      onEnd?.();
    });
  }

  /** From one frame to another, so many times; 0 is for ever. */
  playRange(from: number, to: number, times: number, onEnd?: () => void): void {
    this.frame = from;
    this.first = this.index;
    this.last = Math.min(to, this.frameCount - 1);
    this.rounds = times;
    this.onEnd = onEnd;
    this.running = true;
    gameClock.loop(1000 / this.clip.fps, this, this.step);
  }

  /** Where it stands, without its end. */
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
