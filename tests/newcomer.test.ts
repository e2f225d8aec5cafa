import { expect, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Label } from '../src/ui/label';
import { Follower } from './follower';
import { openGame, player, server } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

/** Told to whoever knows his way. */
const lastTalk = '史莱姆国王';

async function setOut() {
  await openGame();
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
  await setOut();
  await new Follower().follow(lastTalk, 800);
  expect(await player.page.evaluate(levelOfHero)).toBeGreaterThanOrEqual(10);
});

/** All the way it takes some minutes. */
const farEnough = process.env.ROUNDS ? lastTalk : '打开背包';

test('he goes on where he was, though his line breaks in the story and at all that is pointed out', {
  timeout: 1800_000,
}, async () => {
  await setOut();
  const follower = new Follower(comeBack);
  await follower.follow('喝口热汤');
  await comeBack();
  await follower.follow(farEnough, 1700);
});
