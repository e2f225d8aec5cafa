import type { RedPoint } from '../../src/constants/functions';
import { Msg } from '../../src/net/messages';
import type { Game, Player } from '../framework/game';

const told = new WeakMap<Player, Map<RedPoint, number>>();

/**
 * Something calls the player, or does no longer; a few points show how much there is of it. Only what is new is sent;
 * answers whether it was.
 */
export function tellRedPoint(player: Player, t: RedPoint, calls: boolean | number): boolean {
  const x = Number(calls);
  const known = told.get(player) ?? new Map<RedPoint, number>();
  told.set(player, known);
  if (known.get(t) === x) return false;
  known.set(t, x);
  player.send(new Msg.hongdianfasong({ sj: [{ t, x }] }));
  return true;
}

const waiting = new WeakMap<Game, Map<number, (player: Player) => boolean>>();

/** Somebody of the main city has something for the player while that is so; the small map marks him. */
export function waitInCity(game: Game, npc: number, isSo: (player: Player) => boolean): void {
  waiting.set(game, new Map(waiting.get(game)).set(npc, isSo));
}

export const whoWaitsFor = (player: Player, game: Game) =>
  [...(waiting.get(game) ?? [])].filter(([, isSo]) => isSo(player)).map(([npc]) => npc);

/** Lights it exactly while that is so. `tell` brings the news to a screen that is open just then, such as at midnight. */
export function callWhile(
  game: Game,
  point: RedPoint,
  isSo: (player: Player) => boolean,
  tell?: (player: Player) => void,
): void {
  game.onAnyChange((player) => {
    const isLit = isSo(player);
    if (tellRedPoint(player, point, isLit) && isLit) tell?.(player);
  });
}
