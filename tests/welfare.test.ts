/*
 * Signs in for the day, buys a level of the pass and claims its reward, then lets a day go by. The
 * mark on the sign-in entrance is read in the page before and after, so it must vanish with the
 * signature and return with the next day.
 */
import { expect, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import { begin, player, server, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

test('days, levels and the pass pay with a few taps, and each entrance calls only while something waits', async () => {
  await begin({ lv: 40, things: [{ id: 4, num: 5000 }] });
  await player.tap('DialogMain', 'n10.n23.n16');
  await player.tap('DialogMonthSignIn', 'sign');
  await expect.poll(() => share<{ days: number[] }>('monthSign').days.length).toBe(1);
  await player.tapAway('Dialogtongyonghuode');
  await player.tap('DialogMonthSignIn', 'close');
  // A missing mark gives undefined, which matches neither false nor true, so the polls can't pass
  // by accident.
  const isCalling = () =>
    player.page.evaluate(() => GF.DialogMgr.Instance.getElemenmt('DialogMain', undefined, 'n10.n23.n16.n1')?.visible);
  await expect.poll(isCalling).toBe(false);

  await player.tap('DialogMain', 'n10.n23.n9');
  await player.tap('DialogZhanling', 'track[1].level');
  await player.tap('Dialogdengjimai', 'buy');
  await player.reads('DialogZhanling', 'level', '等级2');
  await player.tap('Dialogdengjimai', 'close');
  await player.tap('DialogZhanling', 'claim');
  // The level bought has moved the silver track to 2 as well, matching the level on the screen.
  await expect.poll(() => share('pass').silver).toBe(2);
  await player.tapAway('Dialogtongyonghuode');
  await player.tap('DialogZhanling', 'close');

  // One day, 86,400,000 milliseconds, on the server's clock, after which a new signature is due.
  server.control.do('advance', 24 * 60 * 60 * 1000);
  await expect.poll(isCalling).toBe(true);
});
