/*
 * Follows one goddess from her shards to a fight in which her picture is seen. The hero gets all
 * that he needs at the start, so the steps on her screen must come in this order: she has to be
 * woken before she can be raised or sent out. After each step the server's share is polled, as the
 * tap returns before the server has answered.
 */
import { expect, test } from 'vitest';
import { goddessId, goddessKinds } from '../content/tables/goddesses';
import { shardOfGoddess } from '../content/tables/goddessGoods';
import { ItemId } from '../src/constants/items';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Loader } from '../src/ui/loader';
import { begin, fight, player, server, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

interface Kept {
  list: { id: number; lv: number; stars: number }[];
  deployed: number;
}

test('a goddess is woken from her shards, raised, sent out and seen in a fight; a trial brings more shards', async () => {
  // The kind serves both as the index in the table and as the cell in the list on her screen.
  const [flame, kind] = [goddessId(3), 3];
  await begin({
    lv: 50,
    things: [
      { id: shardOfGoddess(kind), num: goddessKinds[kind].shards + 3 },
      { id: ItemId.prayerFlower, num: 4 },
    ],
    shares: { unlocking: { byDay: [5] }, progress: { stage: 60 } },
  });
  // Fetched anew at each poll, so that a replaced share is noticed too.
  const kept = () => share<Kept>('goddesses');
  const screen = 'DialogNvShen';
  await player.tap('DialogMain', 'n9.n27.n23');
  await player.tap(screen, `n14[${kind}]`);
  await player.tap(screen, 'n8.n1', 'PanelNvShenLvUp');
  await expect.poll(() => kept().list.map(({ id }) => id)).toEqual([flame]);
  await player.tap(screen, 'n9.n21', 'PanelNvShenLvUp');
  await expect.poll(() => kept().list[0].lv).toBe(3);
  await player.tap(screen, 'n9.n22', 'PanelNvShenLvUp');
  await expect.poll(() => kept().deployed).toBe(flame);
  await player.tap(screen, 'n12');
  await player.tap(screen, 'n23', 'PanelNvShenAdvanced');
  await expect.poll(() => kept().list[0].stars).toBe(2);
  await player.tap(screen, 'n15');

  await player.tap('DialogMain', 'n14.n1');
  await player.isIn('MainCityScene');
  await player.visit('女神试炼');
  await player.tap('DialogNvShenFuBen', 'n19');
  await player.tap('DialogNvShenFuBen', 'n23[0].n5');
  // Gives a false value while the fight screen or the view is not there yet, so the waiting goes
  // on until her own picture, named by her id, is loaded.
  const isSeen = (picture: string) => {
    const { Instance } = GF.DialogMgr;
    const view = Instance.getElemenmt('DialogFight', undefined, 'n109');
    return view?.visible && (Instance.getElemenmt('DialogFight', undefined, 'n109.n1') as Loader).url === picture;
  };
  await player.until('the goddess', isSeen, `ui://Zhandou/zhandou_${flame}`);
  await fight();
  await player.isIn('MainCityScene');
  await player.tapAway('Dialogtongyonghuode');
  const [hero] = server.players.values();
  expect(JSON.stringify(hero.role.shares.items)).toContain(`"id":${shardOfGoddess(kind)}`);
});
