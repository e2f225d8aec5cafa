/*
 * Gives the follower a way to lose the line and log in again, and cuts it once more itself between
 * two stretches.
 */
import { test } from 'vitest';
import { Follower, lastTalk, setOut } from './follower';
import { player, server } from './journey';

/**
 * Resolves once the password is entered; whoever calls it must still wait for the game.
 */
async function comeBack() {
  server.control.do('drop');
  await player.tap('DialogAlert', 'n8');
  await player.logIn('newcomer');
}

/** All the way it takes some minutes. */
const farEnough = process.env.ROUNDS ? lastTalk : '打开背包';

test('a newcomer goes on where he was, though his line breaks in the story and at all that is pointed out', {
  timeout: 1800_000,
}, async () => {
  await setOut();
  const follower = new Follower(comeBack);
  await follower.follow('喝口热汤');
  await comeBack();
  await follower.follow(farEnough, 1700);
});
