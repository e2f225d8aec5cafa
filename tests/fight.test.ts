import { afterEach, beforeEach, expect, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import { startOwnServer } from './ownServer';
import { Player } from './player';

declare const GF: { DialogMgr: typeof DialogMgr };

let server: Awaited<ReturnType<typeof startOwnServer>>;
let player: Player;

beforeEach(async () => {
  server = await startOwnServer();
  await server.makeHero('anna', { lv: 24 });
  player = await Player.open('', server.serve);
  player.page.setDefaultTimeout(90_000);
});
afterEach(async () => {
  await player.leave();
  await server.close();
});

async function logInAt(cleared: number) {
  server.share('progress').stage = cleared;
  await player.logIn('anna');
  await player.isOffered(cleared + 1);
}

/** What a won stage brings is told in windows that come one after the other. */
async function putRewardsAway() {
  await player.sees('DialogRewardUp');
  await player.page.waitForTimeout(3000);
  await player.page.evaluate(() => {
    for (const name of ['DialogRewardUp', 'Dialogtongyonghuode']) GF.DialogMgr.Instance.destroyDialog(name);
  });
}

test('stage after stage is won, by hand and by itself, at each speed', { timeout: 240_000 }, async () => {
  await logInAt(20);
  await player.challengeStage();
  await player.tap('DialogFight', 'n0');
  await player.tap('DialogFight', 'n90');
  await player.isOffered(22);
  await putRewardsAway();
  await player.challengeStage();
  await player.tap('DialogFight', 'n90');
  await player.tap('DialogFight', 'n40');
  await player.isOffered(23);
  expect(player.problems).toEqual([]);
});

test('whoever loses, or loses the connection in the middle, is back at the same stage', {
  timeout: 240_000,
}, async () => {
  await logInAt(70);
  await player.challengeStage();
  server.control.do('drop');
  await player.tap('DialogAlert', 'n8');
  await player.logIn('anna');
  await player.isOffered(71);
  await player.challengeStage();
  await player.find('DialogMain', 'n24.n7');
  await player.isOffered(71);
  expect(player.problems).toEqual([]);
});
