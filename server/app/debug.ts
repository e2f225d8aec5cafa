import { award } from '../data/rewards';
import type { Game } from '../framework/game';

const most = 1_000_000;

/** Gives players any things they ask for. Only a test's server has it. */
export default (game: Game) => {
  game.on('GM_setitem', (player, { id, num }) => {
    if (num >= 1 && num <= most) award(player, [{ id, num: Math.floor(num) }]);
  });
};
