import { reportFailure } from './log';

/** Moves every frame, ahead of all timers, until it answers false. It reads the clock itself: a number that is handed over costs memory. */
export interface Runner {
  step(): boolean;
}

/**
 * Time as the game sees it: it moves once per frame, and everything that happens later hangs on it.
 * Timers belong to an owner, so that a screen that goes away takes its timers along; their handlers run as its methods.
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

  /** The speed of a battle comes from the server: anything but 1 to 3 would freeze or race the game. */
  set scale(value: number) {
    if (value >= 1 && value <= 3) this.rate = value;
  }

  /** Starting the same handler of the same owner again replaces the one under way; so do the other three. */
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

  /** When the owner is cleared meanwhile, the caller never resumes. */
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

  /** One frame that lasted `ms`. What moves is in its new place before any timer looks at it. */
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
        // All in one go as long as nothing fails: guarding each by itself would cost as much as moving it.
        for (; i < count; i++) if (runners[i].step()) runners[kept++] = runners[i];
      } catch (error) {
        reportFailure(error);
        runners[kept++] = runners[i];
      }
    }
    // Those that started during this frame follow.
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

/** Entries in the order in which they fall due; equal ones in the order in which they came. */
class Schedule {
  now = 0;
  private readonly entries: Entry[] = [];

  add(owner: object, fn: () => void, delay: number, repeats: boolean): void {
    // At least one unit, so that nothing comes round again within the same frame for ever.
    const period = Math.max(delay || 0, 1);
    this.insert({ owner, fn, due: this.now + period, period, repeats });
  }

  remove(owner: object, fn?: () => void): void {
    const { entries } = this;
    let kept = 0;
    for (const entry of entries) if (entry.owner !== owner || (fn && entry.fn !== fn)) entries[kept++] = entry;
    entries.length = kept;
  }

  /** After a long frame a loop catches up on every turn it missed, so that countdowns stay right. */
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

/** Timers, waits, tweens, frame animations and the kit's transitions; a battle speeds it up. */
export const gameClock = new Clock();

/** Network, heartbeat and tap guards, always at the same pace. */
export const plainClock = new Clock();
