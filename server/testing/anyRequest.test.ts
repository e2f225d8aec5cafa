/*
 * Sends thousands of random requests to a real game and checks after each one that no money is
 * negative or broken and no item in the bag is used up. The kinds of requests are learned from the
 * handlers the game registers, so a new handler is tried without a change here. The random numbers
 * are seeded, which makes the order of requests repeatable.
 */
import type protobuf from 'protobufjs/light.js';
import { expect, test, vi } from 'vitest';
import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import type { MessageClass } from '../../src/net/schema';
import { inBag, worn } from '../data/items';
import { earn } from '../data/wealth';
import { Clock } from '../framework/clock';
import { Game } from '../framework/game';
import { seededRandom } from '../framework/random';
import { createGame, createPlayer } from './testGame';

const requests = 20_000;
const random = seededRandom(77);
const any = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)];
// biome-ignore format: small ones, and some that name a thing, a quest, a level or a map
const numbers = [
  ...[0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 99], ...[-1, -3, -1000, -(2 ** 31), 2 ** 31 - 1],
  ...[101, 111, 201, 211, 301, 302, 1000, 2000, 1001, 2001, 3501, 9201, 10001, 10101, 10102, 10103],
];

test('whatever numbers a client sends, the server has an answer, and money and bag stay sound', async () => {
  // The spy must be there before the game is created, because the handlers are registered during
  // that. Their names are also those of the message classes.
  const on = vi.spyOn(Game.prototype, 'on');
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const clock = new Clock();
  clock.hold();
  const game = createGame(clock, 4);
  const classes = on.mock.calls.map(([name]) => (Msg as unknown as Record<string, MessageClass>)[name]);
  const player = createPlayer({ lv: 70 });
  game.enter(player);

  // Strings become the oid of a piece the player really has, so that requests about items get past
  // the search for them. Lists and nested messages stay empty.
  const fill = ({ repeated, resolvedType, type }: protobuf.Field): unknown => {
    if (repeated) return [];
    if (resolvedType) return {};
    return type === 'string' ? (any([...inBag(player), ...worn(player)])?.oid ?? '') : any(numbers);
  };
  for (let i = 0; i < requests; i++) {
    // Fresh money every 1000 requests keeps the costly ones from being refused for the rest of the
    // run.
    if (i % 1000 === 0) for (const money of [Currency.gold, Currency.diamond] as const) earn(player, money, 100_000);
    const Request = any(classes);
    const fields = Object.fromEntries(Request.$type.fieldsArray.map((field) => [field.name, fill(field)]));
    const request = Object.assign(new Request(), fields);
    await game.answer(player, request);
    // Up to a minute passes after every 20 requests, so what depends on time gets its turn as
    // well.
    if (i % 20 === 0) clock.advance(random() * 60_000);
    // One is taken off each number of items, so the same check for zero or more demands at least
    // one of each item but allows empty purses.
    const amounts = [...Object.values(player.role.shares.wealth), ...inBag(player).map(({ num }) => num - 1)];
    const isSound = amounts.every((amount) => Number.isInteger(amount) && amount >= 0);
    expect(isSound, JSON.stringify([Request.$type.name, request])).toBe(true);
  }
  clock.stop();
});
