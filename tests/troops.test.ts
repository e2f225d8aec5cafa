import { afterEach, beforeEach, expect, test } from 'vitest';
import { startOwnServer } from './ownServer';
import { Player } from './player';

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

test('a stage that a hero has lost alone is won with a troop, raised, trained and sent out', {
  timeout: 400_000,
}, async () => {
  await player.logIn('anna');
  await player.isOffered(12);
  await player.challengeStage();
  await player.isOffered(12);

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
    await player.reads('Dialogshengji', 'level', String(level));
  }
  await player.tap('Dialogshengji', 'close');
  await player.tap('DIalogzhandouMian', 'row1.deploy', 'DialogBudui');
  await player.tap('DIalogzhandouMian', 'close');

  await player.challengeStage();
  await player.isOffered(13);
  expect(player.problems).toEqual([]);
});
