import type { Game, Player } from './game';

/**
 * Calls `ring` and `game.look` at each of the times when something changes by itself for a player who is in the game,
 * such as when a crop is ripe.
 */
export class Alarm {
  private readonly calls = new WeakMap<Player, () => void>();

  constructor(
    private readonly game: Game,
    private readonly timesOf: (player: Player) => readonly number[],
    private readonly ring: (player: Player) => void = () => {},
  ) {
    game.onEnter((player) => this.set(player));
    game.onLeave((player) => this.calls.get(player)?.());
  }

  /** To be called after those times have changed. */
  set(player: Player): void {
    const { clock } = this.game;
    this.calls.get(player)?.();
    const next = Math.min(...this.timesOf(player).filter((time) => time > clock.now()));
    if (!Number.isFinite(next)) return;
    const call = clock.once(next - clock.now(), () => {
      this.ring(player);
      this.game.look(player);
      this.set(player);
    });
    this.calls.set(player, call);
  }
}
