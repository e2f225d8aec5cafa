/*
 * Plays one ladder fight through the screens, from the challenge to the opened box. The hero
 * starts one point short of the next rank, so a single victory has to turn the level from 1 to 2.
 * The box is tapped before the fight, when it shows its tips, and again afterwards, when it pays
 * out.
 */
import { expect, test } from 'vitest';
import { pointsForRank } from '../content/tables/militaryRanks';
import type { DialogMgr } from '../src/framework/dialogs';
import { begin, fight, player, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

test('a rival is beaten, the next rank is celebrated, and the box that the victory has filled opens', async () => {
  await begin({ lv: 70, shares: { ladder: { points: pointsForRank(1) - 1, wins: 2 } } });
  const screen = 'Dialogqianrendi';
  await player.tap('DialogMain', 'n10.n22.n19');
  await player.reads(screen, 'level', '等级:1');
  await player.tap(screen, 'box');
  await player.sees('Dialogbyulantips');
  await player.tap('Dialogbyulantips', 'close');
  await player.tap(screen, 'rival1.challenge');
  await player.sees('DialogPKqianzou');
  await fight();

  await player.sees('Dialogjunxiatisheng');
  await player.tapAway('Dialogtongyonghuode');
  await player.reads(screen, 'level', '等级:2');
  await player.until('the end of it', () => !GF.DialogMgr.Instance.dialogVisiable('Dialogjunxiatisheng'), undefined);
  await player.tap(screen, 'box');
  await player.tapAway('Dialogtongyonghuode');
  // The server clears the count after the tap has reached it, hence the polling.
  await expect.poll(() => share('ladder').wins).toBe(0);
});
