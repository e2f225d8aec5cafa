import { afterEach, beforeEach, describe, expect, test } from 'vitest';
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

/** Takes a newcomer's first half hour, with time passing faster. */
describe.runIf(process.env.ROUNDS)('pointer and quests lead on until he knows his way', () => {
  test.each([
    ['on a good line', undefined],
    ['with the connection lost whenever something new is pointed out', comeBack],
  ])('%s', { timeout: 3600_000 }, async (_, whenPointed) => {
    const role = await server.makeHero('newcomer');
    Object.assign(role.shares.guide, { done: Array.from({ length: 16 }, (_, i) => i + 1) });
    await player.logIn('newcomer');
    await new Follower(player, server, whenPointed).follow('史莱姆国王', 3500);
    expect(role.lv).toBeGreaterThanOrEqual(10);
    expect(player.problems).toEqual([]);
  });
});
