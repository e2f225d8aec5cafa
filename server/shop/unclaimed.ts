import type { Gifts } from '../../content/tables/welfare';
import { sendLetter } from '../data/letters';
import { sumUp, toRewards } from '../data/rewards';
import type { Game, Player } from '../framework/game';
import { endPeriods } from '../framework/shares';

/** What was ready when its time ran out, and nobody had taken: it is his all the same. */
export function sendUnclaimed(game: Game, { role }: Player, name: string, gifts: readonly Gifts[]): void {
  const things = sumUp(toRewards(gifts.flat()));
  if (things.length === 0) return;
  const text = `上一期${name}结束了，你还有奖励没来得及领。邮局替你装进了这封信，一件也不少。`;
  sendLetter(game, role, `${name}·未领的奖励`, text, things);
}

/** Whoever is there when a day, a week or a month ends has his letter at once, and others as soon as they come back. */
export default (game: Game) => game.onAnyChange((player) => endPeriods(player, game));
