import { reportFailure } from './log';

/**
 * Runs in every frame, before all timers, until it returns false. It reads the time from the clock, as passing numbers would
 * allocate memory.
 */
export interface Runner {
  step(): boolean;
}

/**
 * The game's time, which advances once per frame. Every timer has an owner, so that a screen that closes can clear all of
 * its own; handlers run with the owner as `this`.
 */
export class Clock {
  now = 0;
  delta = 0;
  readonly runners: Runner[] = [];

  private readonly timers = new Schedule();
  private readonly frames = new Schedule();
  private rate = 1;

  get scale(): number {
    return this.rate;
  }

  /** The server sets the speed of a battle. Values that would freeze or race the game are ignored. */
  set scale(value: number) {
    if (value >= 1 && value <= 3) this.rate = value;
  }

  /** Here and in the next three methods, starting the same handler of the same owner again replaces the earlier timer. */
  once(ms: number, owner: object, fn: () => void): void {
    this.clear(owner, fn);
    this.timers.add(owner, fn, ms, false);
  }

  loop(ms: number, owner: object, fn: () => void): void {
    this.clear(owner, fn);
    this.timers.add(owner, fn, ms, true);
  }

  frameOnce(frames: number, owner: object, fn: () => void): void {
    this.clear(owner, fn);
    this.frames.add(owner, fn, frames, false);
  }

  frameLoop(frames: number, owner: object, fn: () => void): void {
    this.clear(owner, fn);
    this.frames.add(owner, fn, frames, true);
  }

  /** Never resolves if the owner's timers are cleared meanwhile. */
  wait(ms: number, owner: object): Promise<void> {
    if (ms <= 0) return Promise.resolve();
    return new Promise((resolve) => this.timers.add(owner, resolve, ms, false));
  }

  clear(owner: object, fn: () => void): void {
    this.timers.remove(owner, fn);
    this.frames.remove(owner, fn);
  }

  clearAll(owner: object): void {
    this.timers.remove(owner);
    this.frames.remove(owner);
  }

  /** Plays one frame of `ms` milliseconds. Runners go first, so that timers see everything at its new position. */
  advance(ms: number): void {
    this.delta = ms * this.rate;
    this.now += this.delta;
    this.moveRunners();
    this.frames.advance(this.frames.now + 1);
    this.timers.advance(this.now);
  }

  private moveRunners(): void {
    const { runners } = this;
    const count = runners.length;
    let kept = 0;
    for (let i = 0; i < count; i++) {
      try {
        // One `try` for all runners: one for each would cost as much as the runner itself.
        for (; i < count; i++) if (runners[i].step()) runners[kept++] = runners[i];
      } catch (error) {
        reportFailure(error);
        runners[kept++] = runners[i];
      }
    }
    // Runners that were added during this frame.
    for (let i = count; i < runners.length; i++) runners[kept++] = runners[i];
    runners.length = kept;
  }
}

interface Entry {
  owner: object;
  fn: () => void;
  due: number;
  readonly period: number;
  readonly repeats: boolean;
}

/** Timers in the order in which they fall due. Those due at the same time keep the order in which they were added. */
class Schedule {
  now = 0;
  private readonly entries: Entry[] = [];

  add(owner: object, fn: () => void, delay: number, repeats: boolean): void {
    // At least 1, or a loop would run for ever within one frame.
    const period = Math.max(delay || 0, 1);
    this.insert({ owner, fn, due: this.now + period, period, repeats });
  }

  remove(owner: object, fn?: () => void): void {
    const { entries } = this;
    let kept = 0;
    for (const entry of entries) if (entry.owner !== owner || (fn && entry.fn !== fn)) entries[kept++] = entry;
    entries.length = kept;
  }

  /** After a long frame a loop runs once for every period that has passed, so that countdowns stay right. */
  advance(now: number): void {
    this.now = now;
    while (this.entries.length > 0 && this.entries[0].due <= now) {
      const entry = this.entries.shift() as Entry;
      if (entry.repeats) {
        entry.due += entry.period;
        this.insert(entry);
      }
      this.run(entry);
    }
  }

  private insert(entry: Entry): void {
    const { entries } = this;
    let i = entries.length;
    for (; i > 0 && entries[i - 1].due > entry.due; i--) entries[i] = entries[i - 1];
    entries[i] = entry;
  }

  private run(entry: Entry): void {
    try {
      entry.fn.call(entry.owner);
    } catch (error) {
      reportFailure(error);
    }
  }
}

/** For timers, waits, tweens, animations and transitions. A battle may speed it up. */
export const gameClock = new Clock();

/** For the network, the heartbeat and the guard against double taps. Its speed never changes. */
export const plainClock = new Clock();
