import { afterEach, beforeEach, expect, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Label } from '../src/ui/label';
import { startOwnServer } from './ownServer';
import { Player } from './player';

declare const GF: { DialogMgr: typeof DialogMgr };

let server: Awaited<ReturnType<typeof startOwnServer>>;
let player: Player;

beforeEach(async () => {
  server = await startOwnServer();
  await server.makeHero('anna', { lv: 30 });
  player = await Player.open('', server.serve);
  await player.logIn('anna');
  await player.sees('DialogMain');
});
afterEach(async () => {
  await player.leave();
  await server.close();
});

async function goToBoss() {
  await player.tap('DialogMain', 'n10.n23.n2');
  await player.tap('DialogWorldBossInfo', 'killable.enter');
  await player.isIn('BossScene');
}

/** The hero walks up to him, fights, falls, and sees what he has earned. */
async function challenge() {
  await player.tap('DialogWorldBoss', 'fight');
  await player.isIn('BattleScene');
  await player.sees('DialogFight');
  const rests = () => {
    server.control.do('advance', 5000);
    return server.share('worldBoss').until > 0;
  };
  await expect.poll(rests, { timeout: 60_000 }).toBe(true);
  await player.isIn('BossScene');
  await player.tapAway('Dialogtongyonghuode');
}

const diamonds = () => server.share('wealth')[4];

test('the world boss fells the hero, who pays to fight on, leaves and comes again', { timeout: 240_000 }, async () => {
  await goToBoss();
  await challenge();
  const before = diamonds();
  await player.tap('DialogRelive', 'relive');
  await expect.poll(diamonds, { timeout: 10_000 }).toBe(before - 3);
  await player.tap('DialogWorldBoss', 'back');
  await player.isIn('MainCityScene');
  await goToBoss();
  await player.until('his damage', damage, undefined);
  expect(player.problems).toEqual([]);
});

function damage() {
  const label = GF.DialogMgr.Instance.getElemenmt('DialogWorldBoss', undefined, 'damage') as Label | null;
  return Number(label?.text) > 0;
}
