import type { RedPoint } from '../../src/constants/functions';
import { Msg } from '../../src/net/messages';
import type { Game, Player } from '../framework/game';

const told = new WeakMap<Player, Map<RedPoint, number>>();

/** Lights a red point or puts it out; some show a number. Only changes are sent. Returns whether there was one. */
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

/** The small map marks this NPC of the main city as long as they have something for the player. */
export function waitInCity(game: Game, npc: number, isSo: (player: Player) => boolean): void {
  waiting.set(game, new Map(waiting.get(game)).set(npc, isSo));
}

export const whoWaitsFor = (player: Player, game: Game) =>
  [...(waiting.get(game) ?? [])].filter(([, isSo]) => isSo(player)).map(([npc]) => npc);

/**
 * Keeps the point lit exactly while `isSo` is true. `tell` is called when it lights up, and updates a screen that is
 * open just then.
 */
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
