import type { Game, Player } from '../framework/game';

/**
 * Tells a hero who is there what a new day has brought, also with the old list before his eyes. `kept` answers something
 * that is made anew then.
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
