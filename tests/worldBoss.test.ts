/*
 * Sends a hero of level 30 against the world boss, has him pay to be revived, and lets him leave
 * and return. `goToBoss` starts from the main city, so the second visit needs the way back first.
 * The fight's end is read from the stored state, the rest from the screen and the wealth.
 */
import { beforeEach, expect, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Label } from '../src/ui/label';
import { begin, player, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

beforeEach(() => begin({ lv: 30 }));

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
  // `until` is set when the hero falls. The state is read anew each round, and the loop has no
  // limit besides the test's own timeout.
  while (!share('worldBoss').until) await player.wait();
  await player.isIn('BossScene');
  await player.tapAway('Dialogtongyonghuode');
}

const diamonds = () => share('wealth')[4];

test('the world boss fells the hero, who pays to fight on, leaves and comes again', async () => {
  await goToBoss();
  await challenge();
  // Read after the fight, so that only the price of 3 for reviving lies between the two amounts.
  const before = diamonds();
  await player.tap('DialogRelive', 'relive');
  await expect.poll(diamonds).toBe(before - 3);
  await player.tap('DialogWorldBoss', 'back');
  await player.isIn('MainCityScene');
  await goToBoss();
  // The damage of the first fight must still be shown on the second visit.
  await player.until('his damage', damage, undefined);
});

function damage() {
  // Runs in the page. A missing label gives NaN and an empty one 0; neither is above 0, so the
  // wait goes on.
  const label = GF.DialogMgr.Instance.getElemenmt('DialogWorldBoss', undefined, 'damage') as Label | null;
  return Number(label?.text) > 0;
}
