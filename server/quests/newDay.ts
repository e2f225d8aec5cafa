import type { Game, Player } from '../framework/game';

/**
 * Calls `tell` when a new day has begun for a player who is in the game, to update an open list. `kept` returns an
 * object that the new day replaces.
 */
export function onNewDay(game: Game, kept: (player: Player) => object, tell: (player: Player) => void): void {
  const known = new WeakMap<Player, object>();
  game.onEnter((player) => void known.set(player, kept(player)));
  game.onAnyChange((player) => {
    const now = kept(player);
    if (known.get(player) === now) return;
    known.set(player, now);
    tell(player);
  });
}
