import { sound } from '../engine/sound';
import { eases, type Tween, tweenValue } from '../engine/tween';
import type { AnyComponent } from './component';
import type { Control } from './control';
import type { TrackData, TransitionData } from './format';

export interface PlayOptions {
  /** 0 repeats for ever. By default the markup decides: mostly once. */
  times?: number;
  /** In milliseconds. */
  delay?: number;
  onEnd?(): void;
}

/** A movement of a component's parts, as defined in the markup. */
export class Transition {
  private readonly tracks: Track[];
  private readonly duration: number;
  private running?: Tween;

  constructor(
    owner: AnyComponent,
    private readonly setup: TransitionData,
  ) {
    this.tracks = setup.tracks.map((track, i) => {
      const earlier = setup.tracks.slice(0, i).filter(({ of }) => of === track.of);
      return new Track(owner, track, earlier);
    });
    this.duration = Math.max(0, ...setup.tracks.map(({ time }) => time[1])) * 1000;
  }

  get playing(): boolean {
    return this.running !== undefined;
  }

  /** Starts from the beginning. If it was still playing, the earlier `onEnd` isn't called. */
  play({ times = this.setup.loop ? 0 : 1, delay = 0, onEnd }: PlayOptions = {}): void {
    this.stop();
    const show = (ms: number) => {
      for (const track of this.tracks) track.show(ms / 1000);
    };
    const end = () => {
      this.running = undefined;
      if (times === 1) onEnd?.();
      else this.play({ times: Math.max(times - 1, 0), onEnd });
    };
    if (delay === 0) show(0);
    if (this.setup.sound) void sound.playSound(this.setup.sound);
    this.running = tweenValue(0, this.duration, this.duration, show, { delay, onEnd: end });
  }

  /** Leaves everything as it is now, and doesn't call `onEnd`. */
  stop(): void {
    this.running?.stop();
    this.running = undefined;
  }

  /** Stops and puts everything back to where it began. */
  rest(): void {
    if (!this.playing) return;
    this.stop();
    for (const track of this.tracks) track.show(0);
  }
}

/** Moves one control through its key frames. */
class Track {
  /** How far this track has moved the control. Code may move it, too. */
  private readonly shifted = { x: 0, y: 0 };

  constructor(
    private readonly owner: AnyComponent,
    private readonly setup: TrackData,
    /** Earlier tracks of the same control. */
    private readonly earlier: readonly TrackData[],
  ) {}

  show(seconds: number): void {
    const target = this.target();
    if (!target || target.disposed) return;
    const { time, ease = 'quadOut', x, y, scale, alpha, angle } = this.setup;
    if (scale || angle) growFromMiddle(target);
    const [from, to] = time;
    const at = eases[ease](Math.min(Math.max((seconds - from) / (to - from || 1), 0), 1));
    if (x) this.shift(target, 'x', between(x, at));
    if (y) this.shift(target, 'y', between(y, at));
    if (scale && !this.waits(seconds, 'scale')) target.setScale(between(scale, at));
    if (alpha && !this.waits(seconds, 'alpha')) target.alpha = between(alpha, at);
    if (angle && !this.waits(seconds, 'angle')) target.rotation = between(angle, at);
  }

  private shift(target: Control, axis: 'x' | 'y', distance: number): void {
    target[axis] += distance - this.shifted[axis];
    this.shifted[axis] = distance;
  }

  /** Until its own start, a track doesn't touch what an earlier one changes. */
  private waits(seconds: number, name: 'scale' | 'alpha' | 'angle'): boolean {
    return seconds < this.setup.time[0] && this.earlier.some((track) => track[name]);
  }

  private target(): Control | undefined {
    return this.setup.of ? this.owner.getChildByPath(this.setup.of) : this.owner;
  }
}

/** Moves the pivot to the middle unless the code has set another one. */
function growFromMiddle(control: Control): void {
  if (control.pivotX === 0 && control.pivotY === 0) control.setPivot(0.5, 0.5, control.pivotAsAnchor);
}

function between(values: readonly number[], at: number): number {
  const place = at * (values.length - 1);
  const index = Math.min(Math.max(Math.floor(place), 0), values.length - 2);
  return values.length < 2 ? values[0] : values[index] + (values[index + 1] - values[index]) * (place - index);
}
