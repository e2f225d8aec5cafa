/*
 * Tests the forge by sending requests for a single player in a game without a network and looking
 * at the answers, the bag and the attributes. Each test begins with a new hero of level 40 who has
 * plenty of gold and diamonds, so refusals come from materials, room or rules. Two tests go
 * through the tables instead of playing, to catch rows that would break a rule of the game. The
 * tests of room run each kind of work with a full bag and with one free cell.
 */
import { beforeEach, expect, test } from 'vitest';
import { goods } from '../../../content/tables/goods';
import { equipmentId, jewelId } from '../../../content/tables/items';
import { tables } from '../../../content/tables/tables';
import { ComposeType, Currency, ItemBaseType, ItemId } from '../../../src/constants/items';
import { GoodsPage } from '../../../src/constants/shop';
import { Msg } from '../../../src/net/messages';
import type { Message } from '../../../src/net/schema';
import { attributesOf } from '../../data/hero';
import { addItem, countOf, inBag, type Stack } from '../../data/items';
import { earn } from '../../data/wealth';
import { ask, begin, heard, last, player } from '../../testing/soloGame';
import { materialsOf } from './decompose';
import { gainsAt, highestLevel } from './strengthen';

beforeEach(() => {
  begin({ lv: 40 });
  earn(player, Currency.gold, 1_000_000);
  earn(player, Currency.diamond, 1_000);
});

/**
 * Counts the messages about gold, which shows how often was paid. `heard` covers only the latest
 * `ask`, so the gold from the setup doesn't count.
 */
const gold = () => heard.filter((message) => message instanceof Msg.goldgaibian).length;
/** Quests and tasks may have something to say after it. */
const result = () => heard.findLast((message) => !(message instanceof Msg.hongdianfasong));

/** A piece of the third kind of make, fresh in the bag. */
function piece(slot = 1) {
  addItem(player, equipmentId(1, slot, 3), 1);
  // Relies on a new piece being last in the bag. The object is the one that the game itself works
  // on, so tests can watch it change.
  return inBag(player).at(-1)!;
}

test('a piece grows with each success, pays for each try once, and what it gives reaches the hero', async () => {
  const sword = piece();
  // The sword must be worn, or its gains wouldn't show in the hero's attributes.
  await ask(new Msg.zhuangbeiwupin({ weiyiid: sword.oid, pos: 1 }));
  const before = attributesOf(player).Attack;
  // Type 2 only asks for chance and gains, type 1 makes the try.
  await ask(new Msg.qianghua({ type: 2, itemid: sword.oid, ewaiitemid: '0' }));
  const { xiajishuxing, jilv } = last(Msg.qianghuafangru);
  // A chance of 100 makes the next step certain, so the test doesn't hang on luck.
  expect(jilv).toBe(100);
  await ask(new Msg.qianghua({ type: 1, itemid: sword.oid, ewaiitemid: '0' }));
  expect(gold()).toBe(1);
  expect(result()).toBeInstanceOf(Msg.qianghuaRet);
  expect(last(Msg.qianghuaRet)).toMatchObject({ chenggong: 1, itemtab: { qhlv: 1 } });
  // The hero must gain exactly what was announced for the next level.
  expect(attributesOf(player).Attack - before).toBe(xiajishuxing[0].shuxingnum);
});

test('no level is paid for nothing, however simple the piece', () => {
  const rises = Object.values(tables.itemJson).flatMap((row) =>
    row.Type === ItemBaseType.equip
      ? Array.from({ length: highestLevel(row) }, (_, level) => {
          const [now, next] = [level, level + 1].map((at) => gainsAt(row, at));
          // A gain that the lower level doesn't list yet counts as 0, so its whole value is the
          // rise.
          return next.map(({ shuxingnum }, i) => shuxingnum - (now[i]?.shuxingnum ?? 0));
        }).flat()
      : [],
  );
  expect(Math.min(...rises)).toBeGreaterThan(0);
});

test('a jewel goes in once the socket is open, and comes out whole', async () => {
  const helmet = piece(2);
  const ruby = jewelId(0, 2);
  addItem(player, ruby, 1);
  const { oid } = inBag(player).find(({ id }) => id === ruby)!;
  // All orders go to socket 2. Type 1 opens it, 2 puts a jewel in and 3 takes it out.
  const order = (typeb: number, baoshiid = '0') =>
    ask(new Msg.baoshi({ id: helmet.oid, weihziid: 2, baoshiid, typeb }));

  // Without a drill the socket stays closed.
  await order(1);
  expect(last(Msg.baoshiRet)).toBeUndefined();
  addItem(player, 8, 2);
  await order(2, oid);
  expect(last(Msg.cuowutishi)?.text).toBe('没有可镶嵌的孔位');
  await order(1);
  // The socket is already open, so this second try is refused and costs nothing: of 2 drills, 1 is
  // left.
  await order(1);
  expect(countOf(player, 8)).toBe(1);
  await order(2, oid);
  // -1 marks a closed socket. Socket 2 is at index 1, and the other three were never opened.
  expect(last(Msg.baoshiRet).itemtab!.baoshi).toEqual([-1, ruby, -1, -1]);
  expect(countOf(player, ruby)).toBe(0);
  await order(3);
  expect(countOf(player, ruby)).toBe(1);
  // With the jewel gone, its gains must have left the piece as well.
  expect(last(Msg.baoshiRet).itemtab!.bssx).toEqual([]);
});

test('washing keeps what is locked, charges what is missing only when told to, and changes nothing until it is taken', async () => {
  const sword = piece();
  // Type 1 rolls new lines and type 2 takes them over.
  const order = (fields: object) => ask(new Msg.xilianitem({ id: sword.oid, daojuyouxian: 1, ...fields }));
  await order({ type: 1 });
  expect(last(Msg.cuowutishi)?.text).toBe('洗练石不足');
  // The same order as before, but now the missing stones may be bought.
  await order({ type: 1, zidonggoumai: 1 });
  const first = last(Msg.xilianitemtihuanRet).xilian;
  // The roll was only shown; the sword itself has no lines until the next order takes them.
  expect(sword.xilian).toEqual([]);
  await order({ type: 2 });
  expect(sword.xilian).toEqual(first);
  // The 1 locks the second line, so that line must come back unchanged while the others are rolled
  // again.
  await order({ type: 1, zidonggoumai: 1, sd: [0, 1, 0] });
  const { xilian, xlsnum } = last(Msg.xilianitemtihuanRet);
  expect(xilian[1]).toEqual(first[1]);
  expect(xlsnum).toBe(2);
  // A new roll must not repeat an attribute, not even that of the locked line.
  expect(new Set(xilian.map(({ sxid }) => sxid)).size).toBe(3);
});

test('things are made for their price or not at all', async () => {
  const product = equipmentId(1, 1, 2);
  const make = new Msg.hechengfasong({ type: 1, id: product, num: 1 });
  await ask(make);
  expect(last(Msg.hechengRet)).toBeUndefined();
  // The refusal came before any gold was taken.
  expect(gold()).toBe(0);
  addItem(player, ItemId.ore, 100);
  addItem(player, equipmentId(1, 1, 1), 1);
  const ore = countOf(player, ItemId.ore);
  await ask(make);
  expect(result()).toBeInstanceOf(Msg.hechengRet);
  expect(countOf(player, product)).toBe(1);
  expect(countOf(player, equipmentId(1, 1, 1))).toBe(0);
  // Measured as a difference, so ore that the player may have had before doesn't matter.
  expect(ore - countOf(player, ItemId.ore)).toBe(12);
});

test('old pieces come apart once, however often they are named, and fine ones may become others', async () => {
  const old = piece(3);
  const named = { id: old.oid, num: 1 };
  // The same piece is named twice in both requests and must count once. Type 0 only previews.
  await ask(new Msg.fenjie({ type: 0, sj: [named, named] }));
  const { hq } = last(Msg.fenjiemianban);
  const before = hq.map(({ id }) => countOf(player, id));
  await ask(new Msg.fenjie({ type: 1, sj: [named, named] }));
  // What arrives in the bag must be exactly what the preview named.
  expect(hq.map(({ id }, i) => countOf(player, id) - before[i])).toEqual(hq.map(({ num }) => num));
  // The piece is gone by now, so naming it again must bring nothing.
  await ask(new Msg.fenjie({ type: 1, sj: [named] }));
  expect(last(Msg.fenjieRet)).toBeUndefined();

  addItem(player, jewelId(0, 3), 4);
  const { oid } = inBag(player).find(({ id }) => id === jewelId(0, 3))!;
  await ask(new Msg.zhuanhuan({ type: 0, id: oid }));
  const [target] = last(Msg.zhuanhuanmianban).zh;
  await ask(new Msg.zhuanhuan({ type: 1, id: oid, biaoqian: target.biaoqian, zhnum: 3 }));
  // Three of the four jewels were turned into the other kind, so one is left.
  expect([countOf(player, jewelId(0, 3)), countOf(player, target.id)]).toEqual([1, 3]);
});

/** With a jewel in its first socket. */
function jewelled(slot: number, tier: number) {
  addItem(player, equipmentId(1, slot, tier), 1);
  // Writes straight into the piece in the bag, which saves the test a drill and the steps of
  // setting the jewel.
  return Object.assign(inBag(player).at(-1)!, { baoshi: [jewelId(0, 2), -1, -1, -1] });
}

/** Each with the cells that it needs besides those that it frees. */
const works: [work: string, needed: number, prepare: () => Message][] = [
  [
    'making a piece of a lesser one',
    0,
    () => {
      addItem(player, equipmentId(1, 1, 1), 1);
      return new Msg.hechengfasong({ type: 1, id: equipmentId(1, 1, 2), num: 1 });
    },
  ],
  [
    'making a piece of one that holds a jewel',
    1,
    () => {
      jewelled(1, 1);
      return new Msg.hechengfasong({ type: 1, id: equipmentId(1, 1, 2), num: 1 });
    },
  ],
  [
    'turning some of a stack into others',
    1,
    () => {
      addItem(player, jewelId(0, 3), 4);
      const { oid } = inBag(player).at(-1)!;
      return new Msg.zhuanhuan({ type: 1, id: oid, biaoqian: 1, zhnum: 3 });
    },
  ],
  ['taking a piece apart that holds a jewel', 1, () => new Msg.fenjie({ type: 1, sj: [{ id: jewelled(3, 3).oid }] })],
  ['taking a jewel out', 1, () => new Msg.baoshi({ id: jewelled(3, 3).oid, weihziid: 1, baoshiid: '0', typeb: 3 })],
];
/**
 * Runs each work with no free cell and with one, which covers both sides of the limit.
 */
const withRoom = works.flatMap(([work, needed, prepare]) => [0, 1].map((free) => ({ work, free, needed, prepare })));

test.each(withRoom)('$work with $free free cells is done whole or not at all', async ({ free, needed, prepare }) => {
  // Stacks of ore and crystal lie ready, so more of these can join them instead of needing cells
  // of their own.
  for (const id of [ItemId.ore, ItemId.crystal]) addItem(player, id, 100);
  // Has to come before the bag is filled, since it puts its own things there.
  const request = prepare();
  const { openCells } = player.role.shares.items as { openCells: number };
  // Each of these pieces takes a cell of its own, so the loop leaves exactly `free` cells.
  while (inBag(player).length < openCells - free) addItem(player, equipmentId(2, 5, 1), 1);
  const before = JSON.stringify(inBag(player));
  await ask(request);
  expect(last(Msg.cuowutishi)?.text).toBe(free < needed ? '背包已满' : undefined);
  // Checks both directions: a refused work leaves the bag untouched to the letter, and a work that
  // was done has changed it.
  expect(JSON.stringify(inBag(player)) === before).toBe(free < needed);
});

test('slots and tattoos cost what they say', async () => {
  addItem(player, ItemId.crystal, 3);
  await ask(new Msg.posjingtong({ type: 2, pos: 1 }));
  expect(last(Msg.posjingtongret)).toMatchObject({ bljcnum: 1, sj: { 0: { lv: 1 } } });
  // The first raise left too little crystal for another, so the second slot stays at level 0. The
  // answer counts slots from 0, so `pos: 2` is found under 1.
  await ask(new Msg.posjingtong({ type: 2, pos: 2 }));
  expect(last(Msg.posjingtongret)).toMatchObject({ bljcnum: 1, sj: { 1: { lv: 0 } } });

  // Without ink nothing is rolled, and no result is sent.
  await ask(new Msg.wenshengmianban({ type: 2, pos: 1, xhid: 1 }));
  expect(last(Msg.wenshengsuijifanhui)).toBeUndefined();
  addItem(player, ItemId.ink, 100);
  await ask(new Msg.wenshengmianban({ type: 2, pos: 1, xhid: 1 }));
  const { sjzsxid } = last(Msg.wenshengsuijifanhui).sj!;
  // A rolled tattoo waits in `sjzsxid` until type 3 moves it to `zsxid` and clears the waiting
  // place.
  await ask(new Msg.wenshengmianban({ type: 3, pos: 1 }));
  expect(last(Msg.wenshengmianbanRet).sj[0]).toMatchObject({ zsxid: sjzsxid, sjzsxid: 0 });
});

test('no two recipes make the same thing, since a request names only what comes out', () => {
  const made = new Set(Object.values(tables.compose).map(({ NewMaterial }) => NewMaterial));
  expect(made.size).toBe(Object.keys(tables.compose).length);
});

test('whoever makes a piece and takes it apart loses by it, at the prices of the shop', () => {
  const sold = goods.filter(({ page }) => page === GoodsPage.items);
  const prices = new Map(sold.map(({ item, price }) => [item, price]));
  // What the shop sells counts at its price. Anything else is worth what it comes apart into,
  // valued in the same way.
  const worth = (things: Stack[]): number =>
    things.reduce((sum, { id, num }) => sum + num * (prices.get(id) ?? worth(materialsOf({ id, num: 1 }))), 0);
  const gainful = Object.values(tables.compose).filter((row) => {
    const spent = ([1, 2, 3, 4] as const).map((slot) => ({ id: row[`Material${slot}`], num: row[`Count${slot}`] }));
    const isPiece = row.Type === ComposeType.equip;
    // Equal worth counts as gainful too, so every piece must bring in less than was spent on it.
    return isPiece && worth([{ id: row.NewMaterial, num: 1 }]) >= worth(spent.filter(({ num }) => num > 0));
  });
  expect(gainful).toEqual([]);
});
