import { gameClock, type Runner } from './clock';

/** Each maps the time, from 0 to 1, to the progress. */
export const eases = {
  linear: (t: number) => t,
  quadIn: (t: number) => t * t,
  quadOut: (t: number) => t * (2 - t),
  circInOut: (t: number) =>
    t < 0.5 ? (1 - Math.sqrt(1 - 4 * t * t)) / 2 : (1 + Math.sqrt(1 - 4 * (1 - t) * (1 - t))) / 2,
  backOut: (t: number) => 1 + 2.70158 * (t - 1) ** 3 + 1.70158 * (t - 1) ** 2,
};
export type Ease = keyof typeof eases;

export interface TweenOptions {
  /** By default 'linear'. */
  ease?: Ease;
  /** In milliseconds. The tween starts from the values that the target has after it. */
  delay?: number;
  /** Repeats for ever. */
  loop?: boolean;
  /** Goes back to the start, once or, with `loop`, for ever. */
  yoyo?: boolean;
  /** Stops all earlier tweens of the target. */
  replace?: boolean;
  onUpdate?(): void;
  onEnd?(): void;
}

/** Changes numbers of the target over time, on the game clock. Stops when a target node is destroyed. */
export function tween<T extends object>(
  target: T,
  to: { readonly [K in keyof T]?: number },
  ms: number,
  options: TweenOptions = {},
): Tween {
  if (options.replace) clearTweens(target);
  const started = new Tween(target, to as Record<string, number>, ms, options);
  gameClock.runners.push(started);
  return started;
}

/** Passes a changing number to `onUpdate`. It has no node to end with, so stop it yourself. */
export function tweenValue(
  from: number,
  to: number,
  ms: number,
  onUpdate: (value: number) => void,
  options: TweenOptions = {},
): Tween {
  const number = { value: from };
  return tween(number, { value: to }, ms, { ...options, onUpdate: () => onUpdate(number.value) });
}

export function clearTweens(target: object): void {
  // Other runners have no target.
  for (const runner of gameClock.runners as Partial<Tween>[]) if (runner.target === target) runner.stop?.();
}

export class Tween implements Runner {
  private readonly keys: string[];
  /** The end of each number, followed by the start of each once it moves. One array is faster to read than two. */
  private readonly way: number[];
  private elapsed = 0;
  private paused = false;
  private stopped = false;

  constructor(
    readonly target: object,
    to: Record<string, number>,
    private readonly ms: number,
    private readonly options: TweenOptions,
  ) {
    this.keys = Object.keys(to);
    this.way = this.keys.map((key) => to[key]);
    this.elapsed = -(options.delay ?? 0);
  }

  /** Leaves the target as it is, and doesn't call `onEnd`. */
  stop(): void {
    this.stopped = true;
  }

  pause(): void {
    this.paused = true;
  }

  resume(): void {
    this.paused = false;
  }

  step(): boolean {
    if (this.stopped) return false;
    if (this.paused) return true;
    this.elapsed += gameClock.delta;
    if (this.elapsed < 0) return true;

    const { loop, yoyo, onUpdate, onEnd } = this.options;
    const rounds = this.ms > 0 ? this.elapsed / this.ms : Number.POSITIVE_INFINITY;
    const ended = rounds >= (yoyo ? 2 : 1) && !(loop && this.ms > 0);
    this.stopped = ended;
    this.place(ended ? (yoyo ? 0 : 1) : this.progress(rounds));
    onUpdate?.();
    if (ended) onEnd?.();
    return !this.stopped;
  }

  private progress(rounds: number): number {
    const round = Math.floor(rounds);
    const part = rounds - round;
    const back = this.options.yoyo && round % 2 === 1;
    return eases[this.options.ease ?? 'linear'](back ? 1 - part : part);
  }

  private place(progress: number): void {
    const target = this.target as Record<string, number>;
    const { keys, way } = this;
    const count = keys.length;
    if (way.length === count) for (const key of keys) way.push(target[key]);
    for (let i = 0; i < count; i++) {
      const key = keys[i];
      const to = way[i];
      const from = way[count + i];
      // Without a rounding error at the end, which could lead to the next map cell.
      const value = progress === 1 ? to : from + (to - from) * progress;
      // Access by name is much faster, and these two move every walker in every frame.
      if (key === 'x') target.x = value;
      else if (key === 'y') target.y = value;
      else target[key] = value;
    }
  }
}
