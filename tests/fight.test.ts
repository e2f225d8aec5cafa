/*
 * Plays stages on the game's screens and judges the outcome by the stage that is offered next. A
 * test begins with some stages cleared; a win moves the offer up by one, while a defeat or a lost
 * connection leaves it where it was.
 */
import { test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import { begin, player, server } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

async function beginAt(cleared: number) {
  await begin({ lv: 24, shares: { progress: { stage: cleared } } });
  await player.isOffered(cleared + 1);
}

/** What a won stage brings, and by how much more comes in from now on. */
async function putRewardsAway() {
  await player.tapAway('Dialogtongyonghuode');
  await player.tap('DialogRewardUp', 'panel.close');
}

test('stage after stage is won, by hand and by itself, at each speed', async () => {
  await beginAt(20);
  await player.challengeStage();
  await player.tap('DialogFight', 'n0');
  await player.tap('DialogFight', 'n90');
  // The hero began with 20 cleared stages, so the fight just won was for 21 and 22 comes next.
  await player.isOffered(22);
  await putRewardsAway();
  await player.challengeStage();
  await player.tap('DialogFight', 'n90');
  await player.tap('DialogFight', 'n40');
  await player.isOffered(23);
});

test('whoever loses, or loses the connection in the middle, is back at the same stage', async () => {
  await beginAt(70);
  await player.challengeStage();
  // The connection goes while stage 71 is still being fought, so nothing may count as won.
  server.control.do('drop');
  await player.tap('DialogAlert', 'n8');
  await player.logIn('anna');
  await player.isOffered(71);
  await player.challengeStage();
  await player.find('DialogMain', 'n24.n7');
  await player.isOffered(71);
});
