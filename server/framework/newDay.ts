import type { Game, Player } from './game';

/**
 * Calls `tell` when a new day has begun for a player who is in the game, to update an open screen. `dayOf` returns
 * something that only a new day replaces, such as its date.
 */
export function onNewDay(game: Game, dayOf: (player: Player) => unknown, tell: (player: Player) => void): void {
  const known = new WeakMap<Player, unknown>();
  game.onEnter((player) => void known.set(player, dayOf(player)));
  game.onAnyChange((player) => {
    const today = dayOf(player);
    if (known.get(player) === today) return;
    known.set(player, today);
    tell(player);
  });
}
