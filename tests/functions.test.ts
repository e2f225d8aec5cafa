/*
 * Starts a hero just after a quest has opened a function, with the steps of that function still
 * undone, and lets a Follower find the way by the pointers alone. The guide share on the server
 * tells whether the steps were taken.
 */
import { expect, test } from 'vitest';
import { waysToUses } from '../content/tables/firstUses';
import { mainQuests } from '../content/tables/quests';
import { FuncOpen } from '../src/constants/functions';
import { Follower } from './follower';
import { enter, makeHero, openGame, player, server, share } from './journey';

/**
 * The number of a function is the id of a step without its last digit, and the first step stands
 * for the whole way.
 */
const wayTo = (func: FuncOpen) => waysToUses.find(([first]) => Math.floor(first / 10) === func)!;

/** A quest has just opened it to him, or so many quests ago, and all else he knows. */
async function beginWith(func: FuncOpen, ago = 0) {
  const opener = mainQuests.findIndex(({ opens }) => opens.includes(func));
  // Takes the quests up to and including the opener, and then as many more as ago says: with 2,
  // the opener and the two behind it.
  const quests = mainQuests.slice(0, opener + 1 + ago).map(({ id }) => id);
  await openGame();
  await makeHero('anna', { lv: mainQuests[opener].lv + 1, shares: { progress: { quests } } });
  const guide = share<{ done: number[] }>('guide');
  guide.done = guide.done.filter((step) => !wayTo(func).includes(step));
  await enter('anna');
}

test('the pointer leads to whoever has something new, however often the way is broken off', async () => {
  await beginWith(FuncOpen.soloArena);
  const follower = new Follower();
  await follower.follow('点一下名字');
  await player.tap('DialogMap', 'n2');
  // The way is broken off with the map open, and after the new login the same words must be
  // pointed at again.
  server.control.do('drop');
  await player.tap('DialogAlert', 'n8');
  await player.logIn('anna');
  await follower.follow('点一下名字');
  await player.tap('DialogMap', 'n142.10007');
  await player.sees('DialogSoloArenaMain');
  expect(share<{ done: number[] }>('guide').done).toEqual(expect.arrayContaining(wayTo(FuncOpen.soloArena)));
});

test('in the next fight it points to how that goes faster', async () => {
  await beginWith(FuncOpen.battleSpeedUp, 2);
  await player.challengeStage();
  await new Follower().follow('想快一点');
  await new Follower().follow(() => share<{ done: number[] }>('guide').done.includes(wayTo(FuncOpen.battleSpeedUp)[0]));
});
