import type { Game } from '../framework/game';

/** Nobody has founded one yet. */
export default (game: Game) => {
  game.on('hanghuimianbandakai', (player) => player.tip('公会还在筹备，敬请期待'));
};
