/*
 * Plays the arena and the rankings through the game's dialogs, against a server whose clock the
 * test can move. A place is a number read from the hub, where a smaller one is better; `duel` and
 * `visitArena` both end by waiting for it and returning it, so the tests can compare places before
 * and after.
 */
import { expect, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Label } from '../src/ui/label';
import { begin, enter, player, server, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

const hour = 3_600_000;

/** As the hub tells it. */
const readPlace = () => {
  const rank = GF.DialogMgr.Instance.getElemenmt('DialogSoloArenaMain', undefined, 'rank') as Label | undefined;
  // Without a label this is NaN, and with an empty one 0. Both are falsy, unlike a real place.
  return Number(rank?.text);
};
const placeInArena = () => player.until('his place in the arena', readPlace, undefined);

/** The first banner is the boldest challenge, the third the last before his own place. */
async function duel(banner = 0) {
  await player.tap('DialogSoloArenaMain', `rivals[${banner}].challenge`);
  await player.isIn('BattleScene');
  await player.sees('DialogSoloResult');
  await player.isIn('MainCityScene');
  return placeInArena();
}

/** Once a day the board hangs over the hub. */
async function visitArena() {
  await player.tap('DialogMain', 'n14.n1');
  await player.isIn('MainCityScene');
  await player.visit('竞技场');
  // This needs the board to be up, so a second visit works only on a later day of the server.
  await player.tap('DialogArenaRank', 'close');
  return placeInArena();
}

test('up the arena by five places, down by one who comes while he is away, and his place taken back', async () => {
  await begin({ lv: 22 });
  const start = await visitArena();
  let place = start;
  // From place 20, for example, this goes on until 15 or better. A duel that gains nothing is just
  // followed by another.
  while (place > start - 5) place = await duel();

  await player.page.reload();
  await player.page.waitForFunction(() => 'GF' in globalThis);
  // The days pass after the reload and before he enters again, so he is away meanwhile. They also
  // bring the board back for the second visit.
  server.control.do('advance', 6 * 24 * hour);
  await enter('anna');
  await player.tap('Dialoglixianguaji', 'panel.claim');
  const later = await visitArena();
  // A larger number is a lower place: somebody has overtaken him.
  expect(later).toBeGreaterThan(place);
  await player.tap('DialogSoloArenaMain', 'record');
  await player.find('DialogSoloRecord', 'duels[0].otherName');
  expect(share<{ list: { won: boolean }[] }>('duels').list.some(({ won }) => !won)).toBe(true);
  await player.tap('DialogSoloRecord', 'close');
  // The third banner is the nearest rival, and one victory is enough to improve on `later`.
  expect(await duel(2)).toBeLessThan(later);
});

test('those who lead the rankings are worshipped once a day, and the boards tell where one stands', async () => {
  await begin({ lv: 40 });
  await player.tap('DialogMain', 'n25');
  for (const place of [1, 2, 3, 4, 5]) await player.tap('Diaglogbangshou', `place${place}.worship`);
  // Polled, as the last worship may not have arrived right after its tap.
  await expect.poll(() => share<{ places: number[] }>('worship').places).toEqual([1, 2, 3, 4, 5]);
  await player.tap('Diaglogbangshou', 'board');
  await player.tap('Diaglogzongbang', 'tab2');
  await player.reads('Diaglogzongbang', 'own.name', 'anna', 'PanelYingLing');
});
