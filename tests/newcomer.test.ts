import { afterEach, expect, test } from 'vitest';
import { Player } from './player';

let player: Player;
afterEach(() => player.leave());

test('a newcomer makes a hero and comes into the game', async () => {
  player = await Player.open();
  await player.logIn('newcomer');

  await player.tap('DialogCreate', 'job3');
  await player.tap('DialogCreate', 'random');
  await player.tap('DialogCreate', 'create');
  await player.sees('DialogGuidePlot');
  expect(player.problems).toEqual([]);
});
