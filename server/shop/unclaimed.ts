import type { Gifts } from '../../content/tables/welfare';
import { sendLetter } from '../data/letters';
import { sumUp, toRewards } from '../data/rewards';
import type { Game, Player } from '../framework/game';
import { endPeriods } from '../framework/shares';

/** Mails what a player could have claimed before the time ran out. */
export function sendUnclaimed(game: Game, { role }: Player, name: string, gifts: readonly Gifts[]): void {
  const things = sumUp(toRewards(gifts.flat()));
  if (things.length === 0) return;
  const text = `上一期${name}结束了，你还有奖励没来得及领。邮局替你装进了这封信，一件也不少。`;
  sendLetter(game, role, `${name}·未领的奖励`, text, things);
}

/**
 * Makes sure that periods end even if nobody asks for them: at once for players who are here, and for others when they
 * come back.
 */
export default (game: Game) => game.onAnyChange((player) => endPeriods(player, game));
