import { afterEach, beforeEach, expect, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Button } from '../src/ui/button';
import type { Label } from '../src/ui/label';
import { startOwnServer } from './ownServer';
import { Player } from './player';

declare const GF: { DialogMgr: typeof DialogMgr };

let server: Awaited<ReturnType<typeof startOwnServer>>;
let player: Player;

beforeEach(async () => {
  server = await startOwnServer();
  await server.makeHero('anna', { lv: 4 });
  server.share('progress').stage = 11;
  player = await Player.open('', server.serve);
  player.page.setDefaultTimeout(120_000);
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

async function challenge() {
  await player.tap('DialogMain', 'n24.n7');
  await player.tap('DialogChallenge', 'n22');
  await player.sees('DialogFight');
}

test('a stage that a hero has lost alone is won with a troop, raised, trained and sent out', {
  timeout: 400_000,
}, async () => {
  await player.logIn('anna');
  await offers(12);
  await challenge();
  await offers(12);

  await player.tap('DialogMain', 'n9.n27.n4');
  await player.tap('DIalogzhandouMian', 'troops');
  await player.tap('DIalogzhandouMian', 'recruit', 'DialogBudui');
  await player.tap('Diaglogbinglibuchong', 'list.302.recruit');
  await player.write('Dialogzhaomu', 'count', '300');
  await player.tap('Dialogzhaomu', 'confirm');
  await player.tap('Diaglogbinglibuchong', 'close');
  await player.tap('DIalogzhandouMian', 'row1.up', 'DialogBudui');
  for (let level = 2; level <= 4; level++) {
    await player.tap('Dialogshengji', 'up');
    await player.until(
      `level ${level}`,
      (level) =>
        (GF.DialogMgr.Instance.getElemenmt('Dialogshengji', undefined, 'level') as Label | null)?.text === level,
      String(level),
    );
  }
  await player.tap('Dialogshengji', 'close');
  await player.tap('DIalogzhandouMian', 'row1.deploy', 'DialogBudui');
  await player.tap('DIalogzhandouMian', 'close');

  await challenge();
  await offers(13);
  expect(player.problems).toEqual([]);
});
