export const second = 1000;
export const minute = 60 * second;
export const hour = 60 * minute;
export const day = 24 * hour;

/** When the day of that time began; days begin at `startHour`. */
export function dayOf(time: number, startHour = 0): number {
  const date = new Date(time);
  if (date.getHours() < startHour) date.setDate(date.getDate() - 1);
  return date.setHours(startHour, 0, 0, 0);
}

/** When the week of that time began, on Monday at `startHour`. */
export function weekOf(time: number, startHour = 0): number {
  const date = new Date(dayOf(time, startHour));
  return date.setDate(date.getDate() - ((date.getDay() + 6) % 7));
}

/** When the month of that time began. */
export const monthOf = (time: number): number => new Date(dayOf(time)).setDate(1);

/** Rounded up; 0 when that time has come. */
export const secondsBetween = (now: number, time: number) => Math.max(Math.ceil((time - now) / second), 0);

interface Entry {
  due: number;
  run(): void;
}

/** The longest time that Node's timers can wait. */
const longestWait = 2 ** 31 - 1;

/**
 * The server's time. It begins with the machine's, or with the latest that any account knows. From then on it only goes
 * forward, even if the machine's clock is changed. Tests can advance or hold it.
 */
export class Clock {
  private readonly offset: number;
  private ahead = 0;
  private heldAt?: number;
  private entries: Entry[] = [];
  private timer?: NodeJS.Timeout;

  constructor(earliest = 0) {
    this.offset = Math.max(Date.now(), earliest) - performance.now();
  }

  /** Milliseconds since 1970. */
  now(): number {
    return (this.heldAt ?? this.passed()) + this.ahead;
  }

  secondsUntil(time: number): number {
    return secondsBetween(this.now(), time);
  }

  /** When the present day began. */
  today(): number {
    return dayOf(this.now());
  }

  private passed(): number {
    return Math.floor(this.offset + performance.now());
  }

  /** Returns how to call it off. */
  once(ms: number, run: () => void): () => void {
    const entry = { due: this.now() + ms, run };
    this.entries.push(entry);
    this.entries.sort((a, b) => a.due - b.due);
    this.wait();
    return () => {
      this.entries = this.entries.filter((other) => other !== entry);
    };
  }

  /** Everything that falls due in that time runs at its own moment, one after the other. */
  advance(ms: number): void {
    const end = this.now() + ms;
    while (this.entries.length > 0 && this.entries[0].due <= end) {
      this.ahead += Math.max(this.entries[0].due - this.now(), 0);
      this.runDue();
    }
    this.ahead += Math.max(end - this.now(), 0);
    this.wait();
  }

  get isHeld(): boolean {
    return this.heldAt !== undefined;
  }

  /** From now on, only `advance` moves the time. */
  hold(): void {
    this.heldAt ??= this.passed();
    clearTimeout(this.timer);
  }

  stop(): void {
    this.entries = [];
    clearTimeout(this.timer);
  }

  private wait(): void {
    clearTimeout(this.timer);
    const [next] = this.entries;
    if (!next || this.heldAt !== undefined) return;
    this.timer = setTimeout(() => this.runDue(), Math.min(Math.max(next.due - this.now(), 0), longestWait));
  }

  private runDue(): void {
    const now = this.now();
    while (this.entries.length > 0 && this.entries[0].due <= now) {
      try {
        this.entries.shift()!.run();
      } catch (error) {
        // One feature's mistake must not end everybody's game.
        console.error(error);
      }
    }
    this.wait();
  }
}
