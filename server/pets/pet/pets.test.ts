/*
 * Plays the pet requests through a game with a single player, from adopting and deploying to
 * beads, fruit, skills and sacrifice. Requests go in through ask, and the tests then look at the
 * last message of a kind, the bag or the pets themselves. What a pet is worth in battle is read
 * through mettle, before and after a change. The steps in a test build on each other, so their
 * order matters.
 */
import { beforeEach, expect, test } from 'vitest';
import { petKinds } from '../../../content/art/pets';
import { contractOf } from '../../../content/tables/petGoods';
import { tables } from '../../../content/tables/tables';
import { SceneType } from '../../../src/constants/battles';
import { ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { companyOf } from '../../battle/company';
import { expOfLevel, gainExp } from '../../data/hero';
import { addItem, countOf, inBag } from '../../data/items';
import { deployedPet, petsOf } from '../../data/pets';
import { ask, begin, clock, last, player } from '../../testing/soloGame';

const hour = 60 * 60 * 1000;

beforeEach(() => begin({ lv: 30 }, 5));

/**
 * Asked anew at each call, so it shows the pet as it is after the latest request.
 */
const first = () => petsOf(player)[0];
/**
 * Requests name an item by its oid, so the kind is first looked up in the bag. If there is none,
 * the oid is undefined.
 */
const use = (id: number, num = 1) =>
  ask(new Msg.shiyongwuping({ oid: inBag(player).find((item) => item.id === id)?.oid, num }));

/** What the pet at the hero's side makes of both. */
function mettle() {
  // The hero stands at place 1 and his pet at 200. With no pet deployed, that place is empty and
  // the blow counts as 0.
  const [hero, pet] = [1, 200].map((place) =>
    companyOf(player, SceneType.autoFight).find(({ position }) => position === place),
  );
  return { blow: pet?.recruit.strength.attack ?? 0, health: hero!.recruit.strength.health, shape: hero!.recruit.shape };
}

test('a pet comes by its contract as long as there is a slot, and fights only where its master wants it', async () => {
  addItem(player, contractOf(7), 3);
  // Three more pets don't fit into the slots, so the whole request is refused and no contract is
  // used up. A single one still fits.
  await use(contractOf(7), 3);
  expect(countOf(player, contractOf(7))).toBe(3);
  await use(contractOf(7));
  expect(petsOf(player).map(({ id }) => id)).toEqual([petKinds[0][0].id, petKinds[7][0].id]);

  const [weak, strong] = petsOf(player);
  const before = mettle();
  await ask(new Msg.yinglingchuzhan({ oid: strong.oid }));
  expect(last(Msg.yinglingmianbanRet).sj.map(({ chuzhan }) => chuzhan)).toEqual([0, 1]);
  expect(mettle().blow).toBeGreaterThan(before.blow);
  expect(mettle().shape!.actor).toBe(strong.id);
  // An oid of 0 stands for no pet and calls the deployed one back. The hero then has no shape to
  // take on.
  await ask(new Msg.yinglingchuzhan({ oid: '0' }));
  expect(mettle()).toMatchObject({ blow: 0, shape: undefined });
  // No pet has this oid, so the request is ignored and nobody gets deployed.
  await ask(new Msg.yinglingchuzhan({ oid: `${weak.oid}1` }));
  expect(deployedPet(player)).toBeUndefined();
});

test('the first one comes by itself, and no contract goes before it', async () => {
  // Starts over with a hero still too low for his first pet, in place of the one from beforeEach.
  begin({ lv: 7 });
  addItem(player, contractOf(7), 1);
  await use(contractOf(7));
  expect([countOf(player, contractOf(7)), petsOf(player)]).toEqual([1, []]);
  // Enough experience to leave level 7. The first pet is then there before the contract adds the
  // second.
  gainExp(player, expOfLevel(7));
  await use(contractOf(7));
  expect(petsOf(player).map(({ id }) => id)).toEqual([petKinds[0][0].id, petKinds[7][0].id]);
});

test('beads bring it through its stars to its next form, and no more are used than are needed', async () => {
  const { oid, id } = first();
  const before = mettle();
  const advance = (itemnum: number) =>
    ask(new Msg.yinglingshengxing({ oid, type: 2, itemid: ItemId.spiritBead, itemnum }));
  // There are no beads in the bag yet. A refusal ends in a tip, so no message about the pet goes
  // out.
  await advance(1);
  expect(last(Msg.yinglingdangeshuju)).toBeUndefined();

  addItem(player, ItemId.spiritBead, 5000);
  await ask(new Msg.yinglingshengxing({ oid, type: 1 }));
  const { xh, xiajiid } = last(Msg.yinglingshengxingRet);
  // The next step adds a star within the same form, so the id stays.
  expect(xiajiid).toBe(id);
  await advance(xh[0].num!);
  expect(last(Msg.yinglingdangeshuju)).toMatchObject({ xingji: 1, exp: 0 });
  await advance(4500);
  expect(last(Msg.yinglingdangeshuju)).toMatchObject({ id: petKinds[0][1].id, xingji: 5 });
  const left = countOf(player, ItemId.spiritBead);
  // Fewer than 500 would be left if all 4500 had been taken, so this shows that feeding stopped at
  // the last step.
  expect(left).toBeGreaterThan(500);
  await advance(1);
  expect(countOf(player, ItemId.spiritBead)).toBe(left);
  expect(mettle().blow).toBeGreaterThan(before.blow);
  expect(mettle().shape!.strength).toBeGreaterThan(before.shape!.strength);
});

test('fruit raises what its stars allow', async () => {
  addItem(player, ItemId.beastFruit, 500);
  const strengthen = () => ask(new Msg.yinglingqianghua({ oid: first().oid, itemid: ItemId.beastFruit, itemnum: 400 }));
  await strengthen();
  for (const { num, maxnum } of last(Msg.yinglingdangeshuju).zizhishuju) expect(num).toBe(maxnum);
  const left = countOf(player, ItemId.beastFruit);
  // Of 500 fruits 400 were offered. More than 100 left means that it stopped once all aptitudes
  // were full.
  expect(left).toBeGreaterThan(100);
  await strengthen();
  expect(countOf(player, ItemId.beastFruit)).toBe(left);
});

test('it learns from books, from time to time by itself, and writes down what it forgets', async () => {
  const { oid } = first();
  const learnable = tables.petJson[first().id].Skillstolearn.split(',').map(Number);
  const gift = learnable.find((skill) => tables.skillJson[skill].Name === '暖烘烘')!;
  const book = tables.skillJson[gift].study!;
  const before = mettle();
  const order = (type: number, jnid = 0) => ask(new Msg.yinglingjienng({ oid, jnid, type }));
  // Without the book the skill is refused, and the tip names the book that is missing.
  await order(1, gift);
  expect(last(Msg.cuowutishi)?.text).toContain(tables.itemJson[book].name);
  addItem(player, book, 1);
  await order(1, gift);
  // Learning it twice is refused, so the skill is listed once.
  await order(1, gift);
  expect(last(Msg.yinglingdangeshuju).bdjineng).toEqual([gift]);
  expect(mettle().health).toBeGreaterThan(before.health);
  await order(2, gift);
  expect(countOf(player, book)).toBe(1);

  const known = first().skills.length;
  await order(3);
  // Comes right after the first and falls into the waiting time, so just one skill is added.
  await order(3);
  expect(first().skills).toHaveLength(known + 1);
  // Nine hours are longer than the eight that a pet needs between two skills of its own finding.
  clock.advance(9 * hour);
  await order(3);
  expect(first().skills).toHaveLength(known + 2);
  expect(learnable).toEqual(expect.arrayContaining(first().skills));
});

test('whoever is given up leaves his beads and what he wore, if there is room for it', async () => {
  addItem(player, contractOf(2), 1);
  await use(contractOf(2));
  const [, pet] = petsOf(player);
  addItem(player, 5601, 1);
  const earring = inBag(player).find(({ id }) => id === 5601)!;
  await ask(new Msg.yinglingzhuangbei({ oid: pet.oid, pos: 1, itemoid: earring.oid }));
  const sacrifice = (oid: string) => ask(new Msg.yinglingmianban({ leixing: 4, oid }));
  const cells = 42;
  // Fills the bag up to its last cell, so that neither the beads nor the earring find room and the
  // pet has to stay.
  for (let i = inBag(player).length; i < cells; i++) addItem(player, 5602, 1);
  await sacrifice(pet.oid);
  expect(petsOf(player)).toHaveLength(2);
  // Throws out the last two items, which makes room for one cell of beads and one for the earring.
  for (const { oid, num } of inBag(player).slice(-2)) await ask(new Msg.baoguoshanchuwupin({ oid, num }));
  await sacrifice(pet.oid);
  // The pet is already gone, so this second request must not bring its beads again.
  await sacrifice(pet.oid);
  expect(countOf(player, ItemId.spiritBead)).toBe(16);
  expect(countOf(player, 5601)).toBe(1);
  // With one pet left, giving it up is refused.
  await sacrifice(first().oid);
  expect(petsOf(player)).toHaveLength(1);
});
