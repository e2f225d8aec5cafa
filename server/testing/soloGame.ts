import type { Message, MessageClass } from '../../src/net/schema';
import type { Role } from '../framework/accounts';
import { Clock } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { createGame, createPlayer, nextTuesday } from './testGame';

/** Of the game that `begin` began last. Its time passes only by `clock.advance`. */
export let clock: Clock;
export let game: Game;
export let player: Player;
/** What the server has said since the last `ask`. */
export let heard: Message[] = [];

/** Begins a game with one hero, for tests of a feature. */
export function begin(role: Partial<Role>, seed = 3): void {
  clock = new Clock(nextTuesday());
  clock.hold();
  game = createGame(clock, seed);
  enter(role);
}

export function enter(role: Partial<Role>): void {
  heard = [];
  player = createPlayer(role, (message) => heard.push(message));
  game.enter(player);
}

export async function ask(request: Message): Promise<void> {
  heard = [];
  await game.answer(player, request);
}

/** The last message of that kind. Tests that read it expect that there is one. */
export const last = <T extends Message>(Type: MessageClass<T>) =>
  heard.findLast((message) => message instanceof Type) as T;
