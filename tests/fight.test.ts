import { afterEach, beforeEach, expect, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Button } from '../src/ui/button';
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

/** The stage that the main screen offers. */
const offers = (stage: number) =>
  player.until(
    `stage ${stage}`,
    (title) => (GF.DialogMgr.Instance.getElemenmt('DialogMain', undefined, 'n24.n7') as Button | null)?.title === title,
    `第${stage}关`,
  );

async function logInAt(cleared: number) {
  server.share('progress').stage = cleared;
  await player.logIn('anna');
  await offers(cleared + 1);
}

/** What a won stage brings is told in windows that come one after the other. */
async function putRewardsAway() {
  await player.sees('DialogRewardUp');
  await player.page.waitForTimeout(3000);
  await player.page.evaluate(() => {
    for (const name of ['DialogRewardUp', 'Dialogtongyonghuode']) GF.DialogMgr.Instance.destroyDialog(name);
  });
}

async function challenge() {
  await player.tap('DialogMain', 'n24.n7');
  await player.tap('DialogChallenge', 'n22');
  await player.sees('DialogFight');
}

test('stage after stage is won, by hand and by itself, at each speed', { timeout: 240_000 }, async () => {
  await logInAt(20);
  await challenge();
  await player.tap('DialogFight', 'n0');
  await player.tap('DialogFight', 'n90');
  await offers(22);
  await putRewardsAway();
  await challenge();
  await player.tap('DialogFight', 'n90');
  await player.tap('DialogFight', 'n40');
  await offers(23);
  expect(player.problems).toEqual([]);
});

test('whoever loses, or loses the connection in the middle, is back at the same stage', {
  timeout: 240_000,
}, async () => {
  await logInAt(70);
  await challenge();
  server.control.do('drop');
  await player.tap('DialogAlert', 'n8');
  await player.logIn('anna');
  await offers(71);
  await challenge();
  await player.find('DialogMain', 'n24.n7');
  await offers(71);
  expect(player.problems).toEqual([]);
});
