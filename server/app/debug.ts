import { award } from '../data/rewards';
import type { Game } from '../framework/game';

const most = 1_000_000;

/** Gifts that developers ask for. Only a server of their own knows it. */
export default (game: Game) => {
  game.on('GM_setitem', (player, { id, num }) => {
    if (num >= 1 && num <= most) award(player, [{ id, num: Math.floor(num) }]);
  });
};
