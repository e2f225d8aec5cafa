import { RedPoint } from '../../../src/constants/functions';
import { callWhile } from '../../data/redPoints';
import { day, dayOf } from '../../framework/clock';
import type { Game, Player } from '../../framework/game';
import { share } from '../../framework/shares';

const mostKept = 14;

/** The midnights with which the days began on which the player has paid. */
const recharges = share('rechargeDays', () => ({ days: [] as number[] }));

export const hasRecharged = (player: Player, midnight: number) => recharges(player).days.includes(midnight);

/** The longest row of such days since that Monday. */
export function longestStreak(player: Player, monday: number): number {
  let [longest, run] = [0, 0];
  for (let i = 0; i < 7; i++) {
    run = hasRecharged(player, dayOf(monday + i * day + day / 2)) ? run + 1 : 0;
    longest = Math.max(longest, run);
  }
  return longest;
}

const calls: ((player: Player, game: Game) => boolean)[] = [];
/** All tabs of the activities share one red point, at their entrance. */
export const callToActivities = (isDue: (player: Player, game: Game) => boolean) => void calls.push(isDue);

export default (game: Game) => {
  game.onSale((player) => {
    const kept = recharges(player);
    const today = game.clock.today();
    if (!kept.days.includes(today)) kept.days = [...kept.days, today].slice(-mostKept);
  });

  callWhile(game, RedPoint.everyDayRecharge, (player) => calls.some((isDue) => isDue(player, game)));
};
