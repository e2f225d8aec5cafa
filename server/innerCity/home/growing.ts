import { hour } from '../../framework/clock';
import type { Game } from '../../framework/game';
import { draw } from '../../framework/random';

/** Something that grows and may want help on the way. */
export interface Growing {
  begun: number;
  ripeAt: number;
  isHastened: boolean;
  /** When it wants help, 0 for never; what it wants; and whether it got it. */
  wantsAt: number;
  want: number;
  isHelped: boolean;
}

/** The better the soil, the sooner it is ripe. */
export const growsFor = (hours: number, land: number) => hours * hour * (1 - 0.03 * land);
/** And the more there is of it; what is left of a whole one comes now and then. */
export const yieldOf = (num: number, land: number, { random }: Game) => Math.floor(num * (1 + 0.02 * land) + random());

/** Every second one wants something, somewhere between a fifth and four fifths of its time. */
export function begin({ clock, random }: Game, lasts: number, wants: readonly number[]): Growing {
  const begun = clock.now();
  const wantsAt = random() < 0.5 ? begun + lasts * (0.2 + 0.6 * random()) : 0;
  const want = draw(wants, random);
  return { begun, ripeAt: begun + lasts, isHastened: false, wantsAt, want, isHelped: false };
}

/** Half of what is left, also until it wants something. */
export function hasten(growing: Growing, now: number): void {
  const sooner = (at: number) => (at > now ? now + (at - now) / 2 : at);
  growing.isHastened = true;
  growing.ripeAt = sooner(growing.ripeAt);
  growing.wantsAt = sooner(growing.wantsAt);
}

export const isWanting = ({ wantsAt, isHelped }: Growing, now: number) => wantsAt > 0 && wantsAt <= now && !isHelped;
/** Who was left alone when he wanted something gives one less. */
export const lossOf = ({ wantsAt, isHelped }: Growing) => Number(wantsAt > 0 && !isHelped);
