/*
 * Takes one sword through all that the smith offers and then has the old sword decomposed. Taps go
 * through the browser, while results are read from the hero on the server, whom beforeEach makes
 * anew for each test. After a change, grows compares his power with the former value and returns
 * the new one, so the steps form a chain and must keep their order.
 */
import { beforeEach, expect, test } from 'vitest';
import { equipmentId, jewelId } from '../content/tables/items';
import { attributesOf, powerOf } from '../server/data/hero';
import { countOf, type Item, inBag, worn } from '../server/data/items';
import { give } from '../server/data/rewards';
import type { Player as Hero } from '../server/framework/game';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Label } from '../src/ui/label';
import { begin, player, server } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

const forge = 'DialogDuanzaoMian';
const smith = 'DialogTiejiangpu';
const [drill, washStone, ore] = [8, 102, 3501];
const [oldSword, sword, ruby] = [equipmentId(1, 1, 1), equipmentId(1, 1, 2), jewelId(0, 2)];

let hero: Hero;

beforeEach(async () => {
  await begin({ lv: 20, job: 1, things: [{ id: 2, num: 10_000 }] });
  [hero] = server.players.values();
});

const tapCell = (panel: string, list: string, index = 0) => player.tap(forge, `${list}[${index}]`, panel);

/**
 * Looks among the worn things at each call, so it gives undefined until the sword has been put on.
 */
const swordOf = () => worn(hero).find(({ id }) => id === sword);

/** The server has noted it in the sword, and the player sees that it made the hero stronger. */
async function grows(fight: number, change: Partial<Item>) {
  await expect.poll(swordOf).toMatchObject(change);
  // Here fight is the text handed over by until, which is the new power, and not the old number
  // from the outer parameter.
  const isShown = (fight: string) =>
    (GF.DialogMgr.Instance.getElemenmt('DialogPlayerInfo', undefined, 'fight') as Label).text === fight;
  // Reckoned after the poll has seen the change, or it could still be the old power.
  const now = powerOf(attributesOf(hero));
  await player.until('his fight value', isShown, String(now));
  expect(now).toBeGreaterThan(fight);
  return now;
}

test('a sword that was found is worn, strengthened, set with a jewel and washed, and the old one comes apart', async () => {
  let fight = powerOf(attributesOf(hero));
  give(hero, [{ id: sword, num: 1 }]);
  await player.tap('DialogBetterEquip', 'wear');
  fight = await grows(fight, { pos: 1 });
  give(
    hero,
    [drill, ruby, washStone].map((id) => ({ id, num: 5 })),
  );

  await player.tap('DialogMain', 'n9.n27.n5');
  // The smith's cells are expected in the order of the ids, so the sword's place is found by
  // sorting a copy of the worn things the same way. It holds for all three tabs, because nothing
  // is put on or taken off in between.
  const nth = [...worn(hero)].sort((a, b) => a.id - b.id).indexOf(swordOf()!);
  await tapCell(smith, 'equips', nth);
  await player.tap(forge, 'Panlqianghua.forge', smith);
  fight = await grows(fight, { qhlv: 1 });

  await player.tap(forge, 'jewels', smith);
  await tapCell(smith, 'equips', nth);
  await player.tap(forge, 'Panlxiangqian.socket1.punch', smith);
  await player.tap('DialogAlert', 'n8');
  // A punched socket without a jewel holds 0 and an unpunched one -1, which is why the list below
  // reads ruby, -1, -1, -1.
  await expect.poll(() => swordOf()?.baoshi?.[0]).toBe(0);
  await tapCell(smith, 'materials');
  await player.tap(forge, 'Panlxiangqian.insert', smith);
  fight = await grows(fight, { baoshi: [ruby, -1, -1, -1] });

  await player.tap(forge, 'wash', smith);
  await tapCell(smith, 'equips', nth);
  await player.tap(forge, 'Panlxilian.wash', smith);
  await player.tap(forge, 'Panlxilian.replace', smith);
  await grows(fight, { xilian: expect.arrayContaining([expect.anything()]) });
  // Five of each were given, and one drill and one ruby went into the sword.
  expect([drill, ruby].map((id) => countOf(hero, id))).toEqual([4, 4]);

  await player.tap(forge, 'tabDecompose');
  const before = countOf(hero, ore);
  await tapCell('DialogFenjie', 'equips');
  await player.tap(forge, 'decompose', 'DialogFenjie');
  // The ore is counted after the sword has left the bag, since right after the tap the sum could
  // still be the old one.
  await expect.poll(() => inBag(hero).some(({ id }) => id === oldSword)).toBe(false);
  expect(countOf(hero, ore)).toBeGreaterThan(before);
});
