import { afterEach, beforeEach, expect, test } from 'vitest';
import { Follower } from './follower';
import { startOwnServer } from './ownServer';
import { Player } from './player';

let server: Awaited<ReturnType<typeof startOwnServer>>;
let player: Player;

beforeEach(async () => {
  server = await startOwnServer();
  player = await Player.open('', server.serve);
  player.page.setDefaultTimeout(90_000);
});
afterEach(async () => {
  await player.leave();
  await server.close();
});

async function comeBack() {
  server.control.do('drop');
  await player.tap('DialogAlert', 'n8');
  await player.logIn('newcomer');
}

test('a newcomer follows nothing but the pointer, through the story and its three fights into the city', {
  timeout: 600_000,
}, async () => {
  await player.logIn('newcomer');
  await player.tap('DialogCreate', 'job3');
  await player.tap('DialogCreate', 'random');
  await player.tap('DialogCreate', 'create');
  const follower = new Follower(player, server);

  await follower.follow('喝口热汤');
  await comeBack();
  await follower.follow('使出你的招式');
  await comeBack();
  await follower.follow('喝口热汤');
  await follower.follow('MainCityScene');
  await follower.follow('点任务');
  // The story is over: whoever leaves now goes on from here.
  await comeBack();
  await player.sees('DialogMain');
  expect(player.problems).toEqual([]);
});
