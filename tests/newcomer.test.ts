import { afterEach, beforeEach, expect, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Label } from '../src/ui/label';
import { Follower } from './follower';
import { startOwnServer } from './ownServer';
import { Player } from './player';

declare const GF: { DialogMgr: typeof DialogMgr };

/** Told to whoever knows his way. */
const lastTalk = '史莱姆国王';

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

async function begin() {
  await player.logIn('newcomer');
  await player.tap('DialogCreate', 'job3');
  await player.tap('DialogCreate', 'random');
  await player.tap('DialogCreate', 'create');
}

async function comeBack() {
  server.control.do('drop');
  await player.tap('DialogAlert', 'n8');
  await player.logIn('newcomer');
}

const levelOfHero = () => {
  const level = GF.DialogMgr.Instance.getElemenmt('DialogPlayerInfo', undefined, 'level') as Label;
  return Number(level.text);
};

test('a newcomer follows nothing but pointer and quests, from the wreck to level 10', {
  timeout: 900_000,
}, async () => {
  await begin();
  await new Follower(player, server).follow(lastTalk, 800);
  expect(await player.page.evaluate(levelOfHero)).toBeGreaterThanOrEqual(10);
  expect(player.problems).toEqual([]);
});

/** All the way it takes some minutes. */
const farEnough = process.env.ROUNDS ? lastTalk : '打开背包';

test('he goes on where he was, though his line breaks in the story and at all that is pointed out', {
  timeout: 1800_000,
}, async () => {
  await begin();
  const follower = new Follower(player, server, comeBack);
  await follower.follow('喝口热汤');
  await comeBack();
  await follower.follow(farEnough, 1700);
  expect(player.problems).toEqual([]);
});
