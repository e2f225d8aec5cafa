import { minute } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';

/** What a townsperson can plan to do for a player. */
export type Deed = 'accept' | 'apply' | 'give' | 'write';

interface Plan {
  who: string;
  does: Deed;
  /** In milliseconds since 1970. */
  at: number;
}

const plans = share('neighbours', () => ({ plans: [] as Plan[] }));

/** Plans it for a time between `soon` and twice as many minutes from now. */
export function plan(game: Game, player: Player, { oid: who }: { oid: string }, does: Deed, soon: number): void {
  const kept = plans(player);
  if (isPlanned(player, { oid: who }, does)) return;
  const at = game.clock.now() + soon * (1 + game.random()) * minute;
  kept.plans = [...kept.plans, { who, does, at }];
}

export const isPlanned = (player: Player, { oid }: { oid: string }, deed: Deed) =>
  plans(player).plans.some(({ who, does }) => who === oid && does === deed);

/** Takes out the plans that are due, for the caller to carry out. */
export function takeDue(game: Game, player: Player): Plan[] {
  const now = game.clock.now();
  const kept = plans(player);
  const due = kept.plans.filter(({ at }) => at <= now);
  if (due.length > 0) kept.plans = kept.plans.filter(({ at }) => at > now);
  return due;
}
