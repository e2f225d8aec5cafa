import { hour } from '../../framework/clock';
import type { Game } from '../../framework/game';
import { draw } from '../../framework/random';

/** A plant or an animal's produce. It may need help on the way. */
export interface Growing {
  begun: number;
  ripeAt: number;
  isHastened: boolean;
  /** When it needs help, 0 for never; what kind; and whether it got it. */
  wantsAt: number;
  want: number;
  isHelped: boolean;
}

/** Better soil makes it grow faster. */
export const growsFor = (hours: number, land: number) => hours * hour * (1 - 0.03 * land);
/** Better soil yields more. Fractions are rounded up or down at random. */
export const yieldOf = (num: number, land: number, { random }: Game) => Math.floor(num * (1 + 0.02 * land) + random());

/** Every second one needs help, between one and four fifths of its time. */
export function begin({ clock, random }: Game, lasts: number, wants: readonly number[]): Growing {
  const begun = clock.now();
  const wantsAt = random() < 0.5 ? begun + lasts * (0.2 + 0.6 * random()) : 0;
  const want = draw(wants, random);
  return { begun, ripeAt: begun + lasts, isHastened: false, wantsAt, want, isHelped: false };
}

/** Halves the remaining time, also until it needs help. */
export function hasten(growing: Growing, now: number): void {
  const sooner = (at: number) => (at > now ? now + (at - now) / 2 : at);
  growing.isHastened = true;
  growing.ripeAt = sooner(growing.ripeAt);
  growing.wantsAt = sooner(growing.wantsAt);
}

export const isWanting = ({ wantsAt, isHelped }: Growing, now: number) => wantsAt > 0 && wantsAt <= now && !isHelped;
/** One less if it needed help and got none. */
export const lossOf = ({ wantsAt, isHelped }: Growing) => Number(wantsAt > 0 && !isHelped);
