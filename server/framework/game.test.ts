/*
 * Checks that shares claim their names and that those of a period begin anew in time. Claimed
 * names last as long as the module, so the tests here must use different ones.
 */
import { expect, test } from 'vitest';
import { createPlayer } from '../testing/testGame';
import { Clock } from './clock';
import { Game } from './game';
import { seededRandom } from './random';
import { share, shareOfDay, shareOfMonth } from './shares';

const day = 86_400_000;

test('no two features keep their things under one name', () => {
  share('orchard', () => ({ apples: 0 }));
  expect(() => share('orchard', () => ({ pears: 0 }))).toThrow('orchard');
  expect(() => shareOfDay('orchard', () => ({ pears: 0 }))).toThrow('orchard');
});

test('what is kept for a day ends with it, whatever its fields are called, and older saves go on', () => {
  const clock = new Clock();
  clock.hold();
  const game = new Game(clock, seededRandom(1));
  const harvest = shareOfDay('harvest', () => ({ day: 7, apples: 0 }));
  const catches = shareOfDay('catches', () => ({ fish: 0 }));
  const moons = shareOfMonth('moons', () => ({ seen: 0 }));
  const today = new Date(clock.now()).setHours(0, 0, 0, 0);
  const month = new Date(today).setDate(1);
  // In older saves the beginning of the period stands in the share itself. The first access moves
  // it to `periods`, and as it is the present one, the 3 fish stay.
  const player = createPlayer({ shares: { catches: { day: today, fish: 3 }, moons: { month, seen: 2 } } });

  // The first access takes harvest's own `day: 7` for such a beginning and removes it. As 7 isn't
  // today, the share begins anew and `start` puts the field back.
  harvest(player, game).apples = 5;
  expect([harvest(player, game), catches(player, game)]).toEqual([{ day: 7, apples: 5 }, { fish: 3 }]);
  expect(moons(player, game)).toEqual({ seen: 2 });
  clock.advance(day);
  expect([harvest(player, game), catches(player, game)]).toEqual([{ day: 7, apples: 0 }, { fish: 0 }]);
});
