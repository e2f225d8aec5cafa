/*
 * Leads two collections through their whole course in the page: stars from the draw to the hero's
 * belt, and a relic from its fragments to its last level. After most taps the test waits for the
 * server's share to change before it taps again, because the next tap builds on that result. What
 * the hero owns at the start is worked out from the same tables that the game uses.
 */
import { expect, test } from 'vitest';
import { artifacts, fragmentsFor } from '../content/tables/collectibles';
import { kindOf, stars } from '../content/tables/stars';
import { ItemId } from '../src/constants/items';
import type { DialogMgr } from '../src/framework/dialogs';
import { begin, player, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

interface Star {
  id: number;
  exp: number;
}
interface Sky {
  drawn: Star[];
  bag: Star[];
  worn: Star[];
}

test('an orange star is drawn, picked up, fed and worn', async () => {
  await begin({ lv: 45, things: [{ id: 2, num: 5_000_000 }] });
  const sky = () => share<Sky>('stars');
  // Kinds count from 1, the table from 0.
  const isFine = ({ id }: Star) => stars[kindOf(id) - 1].quality >= 5;

  await player.tap('DialogMain', 'n9.n27.n12');
  await player.tap('DialogAstrolog', 'n57');
  await expect.poll(() => sky()?.drawn.length).toBeGreaterThan(0);
  // Luck decides how many draws it takes. After 30 rounds without a fine star the loop gives up,
  // and the poll for one in the bag fails instead.
  for (let tries = 0; tries < 30 && !sky().drawn.some(isFine); tries++) {
    const { length } = sky().drawn;
    // Nobody eats what he hasn't seen.
    await player.find('DialogAstrolog', 'n63');
    // With 13 or more stars lying there the other button is tapped. Either way their number
    // changes, and the next round must not start before it has; that is why the length is read
    // ahead of the tap.
    await player.tap('DialogAstrolog', length > 12 ? 'n59' : 'n57');
    await expect.poll(() => sky().drawn.length).not.toBe(length);
  }
  await player.tap('DialogAstrolog', 'n57');
  await player.tap('DialogAstrolog', 'n60');
  await expect.poll(() => sky().bag.some(isFine)).toBe(true);

  await player.tap('DialogAstrolog', 'n54');
  // Takes the star's index in the server's bag for its cell on the screen, so both must keep the
  // same order.
  await player.tap('DialogStarBag', `n80[${sky().bag.findIndex(isFine)}]`);
  await player.tap('DialogStarTips', 'n44[0]');
  await player.tap('DialogStarEat', 'n83');
  await player.tap('DialogStarEat', 'n96');
  // One star is left, which is why the next tap in the bag can go to cell 0.
  await expect.poll(() => sky().bag.length).toBe(1);
  await player.tap('DialogStarEat', 'n3');
  await player.tap('DialogStarBag', 'n80[0]');
  await player.tap('DialogStarTips', 'n44[2]');
  await expect.poll(() => sky().worn.length).toBe(1);
  // The quality times the hundreds of the id, but at least times 1. With a quality of 5, an id of
  // 305 gives 15, and an id below 100 gives 5.
  await player.reads(
    'DialogStarBag',
    'n81',
    String(stars[kindOf(sky().worn[0].id) - 1].quality * Math.max(Math.floor(sky().worn[0].id / 100), 1)),
  );
});

test('relics are dug out, come together, grow and wake up, and the dragon gives ten gifts', async () => {
  const [hammer] = artifacts;
  const steps = Array.from({ length: hammer.lastLevel }, (_, i) => fragmentsFor(hammer, i + 1));
  // Exactly what all levels together cost, with nothing to spare: a step that took too much would
  // leave the last one out of reach.
  const fragments = steps.reduce((sum, step) => sum + step, 0);
  await begin({
    lv: 50,
    things: [
      { id: ItemId.powerScroll, num: 95 },
      { id: ItemId.boxTicket, num: 10 },
      { id: hammer.fragment, num: fragments },
    ],
  });
  const level = () => share<{ levels: Record<number, number> }>('relics').levels[hammer.id];

  await player.tap('DialogMain', 'n9.n27.n20');
  // The 95 scrolls pay for two rounds at 40 each, which leaves the 15 read further down.
  await player.reads('DialogKaogu', 'n12.n4', '95/40');
  await player.tap('DialogKaogu', 'n12');
  await player.tap('DialogBaoxiangTips', 'n14');
  // The way back is closed from the first find to the last.
  await player.find('DialogKaoguhuode', 'n6[0]');
  await player.tap('DialogKaoguhuode', 'n10');
  await player.reads('DialogKaogu', 'n12.n4', '15/40');

  await player.tap('DialogKaogu', 'n19');
  await player.tap('DialogZhanShi', 'n13[0]');
  await player.tap('Dialoghecheng', 'n13');
  await expect.poll(level).toBe(1);
  await player.tap('DialogZhanShi', 'n13[0]');
  // Level 1 came from putting the fragments together, and the last one comes from another dialog.
  // With a last level of 5 this loop would do 2, 3 and 4.
  for (let next = 2; next < hammer.lastLevel; next++) {
    await player.tap('DialogshengqiSJ', 'n67');
    await expect.poll(level).toBe(next);
  }
  // Nobody taps this dialog away. The list beneath it can be tapped only when it has gone by
  // itself.
  const isOver = () => player.page.evaluate(() => !GF.DialogMgr.Instance.dialogVisiable('DialogshengqiSJ'));
  await expect.poll(isOver).toBe(true);
  await player.tap('DialogZhanShi', 'n13[0]');
  await player.tap('DialogshengqiJX', 'n82');
  await expect.poll(level).toBe(hammer.lastLevel);
  await player.tap('DialogZhanShi', 'n2');
  await player.tap('DialogKaogu', 'n2');

  await player.tap('DialogMain', 'n10.n22.n14');
  await player.tap('DialogMolong', 'n3');
  await player.tap('Dialoghuojiang1', 'n21');
  await player.reads('DialogMolong', 'n5', '1800');
});
