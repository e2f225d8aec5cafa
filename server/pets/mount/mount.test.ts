/*
 * Tests raising, riding and changing the look of a mount, the cards that unlock looks, and the
 * level limit. Each request goes through the game's handlers, and the results are read from the
 * replies, the bag and the hero's looks.
 */
import { beforeEach, expect, test } from 'vitest';
import { mountLooks } from '../../../content/tables/mounts';
import { ItemId } from '../../../src/constants/items';
import { MountRequest as Wish } from '../../../src/constants/mounts';
import { Msg } from '../../../src/net/messages';
import { addItem, countOf, findItem, inBag } from '../../data/items';
import { looksOf, onFoot } from '../../data/looks';
import { begin, enter, game, last, player } from '../../testing/soloGame';

const heroOf = (lv: number) => ({ lv, shares: { progress: { stage: lv } } });
beforeEach(() => begin(heroOf(60)));

async function ask(type: Wish, id?: number) {
  await game.answer(player, new Msg.zuoqimianban({ type, id }));
  return last(Msg.zuoqimianbanret);
}
const [horse, wolf, deer] = mountLooks.map(({ id }) => id);
const owned = ({ waiguangdb }: Msg.zuoqimianbanret) =>
  waiguangdb.filter(({ jihuo }) => jihuo === 1).map(({ id }) => id);

test('a mount grows on soul stones, and its tenth level brings a new look and more speed', async () => {
  // There are no stones yet, so the request is refused and the panel shows the unchanged level and
  // its price of 2.
  expect(await ask(Wish.raise)).toMatchObject({ lv: 1, upxh: 2, hunshinum: 0 });
  addItem(player, ItemId.mountSoul, 30);
  await ask(Wish.ride, 1);
  // Level 1 gives 50 percent and the horse's look another 10.
  expect(looksOf(player)).toMatchObject({ ma: horse, sudu: onFoot + 60 });
  // The wolf isn't owned before level 10, so the horse stays.
  await ask(Wish.transform, wolf);
  expect(looksOf(player).ma).toBe(horse);
  const { zhanli } = last(Msg.shuxingbao);
  for (let i = 0; i < 9; i++) await ask(Wish.raise);
  expect(owned(last(Msg.zuoqimianbanret))).toEqual([horse, wolf]);
  expect(last(Msg.shuxingbao).zhanli).toBeGreaterThan(zhanli);
  // Levels 1 to 9 cost 2, 2, 2, 3, 3, 3, 3, 4 and 4, which makes 26 of the 30 stones.
  expect(countOf(player, ItemId.mountSoul)).toBe(4);
  await ask(Wish.transform, wolf);
  // The level now gives 55 and the wolf 15.
  expect(looksOf(player)).toMatchObject({ ma: wolf, sudu: onFoot + 70 });
  await ask(Wish.ride, 0);
  expect(looksOf(player)).toMatchObject({ ma: 0, sudu: onFoot });
});

test('a card calls its mount once, and is kept when that is there already', async () => {
  addItem(player, ItemId.deerCard, 2);
  const oid = inBag(player).find(({ id }) => id === ItemId.deerCard)!.oid;
  const isWanted = async () => {
    await game.answer(player, new Msg.clickItem({ itemId: ItemId.deerCard }));
    return last(Msg.clickItemRet).btnState;
  };
  expect(await isWanted()).toBe(1);
  // Both uses name the same stack. The second is refused, so one card must be left.
  for (let i = 0; i < 2; i++) await game.answer(player, new Msg.shiyongwuping({ oid, num: 1 }));
  expect([await isWanted(), findItem(player, oid)?.num]).toEqual([0, 1]);
  const mount = await ask(Wish.transform, deer);
  expect(mount).toMatchObject({ waiguan: deer, huanhuasudu: 20 });
  // These are the gains from cards alone. The level's share is sent in another field.
  expect(mount.zongshuxing.map(({ n }) => n)).toEqual([10, 10, 20, 20, 5]);
});

test('whoever is too young to ride goes on foot', async () => {
  enter(heroOf(10));
  expect((await ask(Wish.ride, 1)).qicheng).toBe(0);
  expect(looksOf(player)).toMatchObject({ ma: 0, sudu: onFoot });
});
