/*
 * Builds games and players directly, without a server or socket: chance comes from a seed, and
 * what a player is sent goes to a callback.
 */
import type { Message } from '../../src/net/schema';
import { features } from '../app/features';
import type { Role } from '../framework/accounts';
import type { Clock } from '../framework/clock';
import { Game, Player } from '../framework/game';
import { seededRandom } from '../framework/random';

/** For tests that need no connection. */
export function createGame(clock: Clock, seed: number): Game {
  const game = new Game(clock, seededRandom(seed));
  for (const feature of features) feature(game);
  return game;
}

export function createPlayer(role: Partial<Role>, hear: (message: Message) => void = () => {}): Player {
  const newcomer = { oid: '7', name: '小满', job: 1, sex: 1, lv: 1, created: 0, shares: {} };
  return new Player({ ...newcomer, ...role }, hear, () => {});
}

/** Far from midnight and from the week's end, whenever the tests run. */
export function nextTuesday(now = Date.now()): number {
  const morning = new Date(now);
  // Adds one to seven days, never none: a Monday gives 7 - 6 = 1, a Tuesday 7 - 0 = 7.
  morning.setDate(morning.getDate() + 7 - ((morning.getDay() + 5) % 7));
  return morning.setHours(9, 0, 0, 0);
}
