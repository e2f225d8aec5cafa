import type { RedPoint } from '../../src/constants/functions';
import { Msg } from '../../src/net/messages';
import type { Game, Player } from '../framework/game';

const told = new WeakMap<Player, Map<RedPoint, boolean>>();

/** Something calls the player, or does no longer. Only what is new is sent. */
export function tellRedPoint(player: Player, t: RedPoint, isLit: boolean): void {
  const known = told.get(player) ?? new Map<RedPoint, boolean>();
  told.set(player, known);
  if (known.get(t) === isLit) return;
  known.set(t, isLit);
  player.send(new Msg.hongdianfasong({ sj: [{ t, x: isLit ? 1 : 0 }] }));
}

/** Lights it exactly while that is so. */
export function callWhile(game: Game, point: RedPoint, isSo: (player: Player) => boolean): void {
  game.onAnyChange((player) => tellRedPoint(player, point, isSo(player)));
}
