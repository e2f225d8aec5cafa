/*
 * Drives the shop through requests to a game whose clock the tests move themselves, and compares
 * what the player owns before and after. A fresh player enters before each test, and `heard`
 * collects what he is sent, so a check has to empty that list first or search it from its end. One
 * test buys at random and balances the books after each purchase, two move the clock past a
 * restocking, and the last reads nothing but the tables.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { type Goods, goods } from '../../content/tables/goods';
import { equipmentId } from '../../content/tables/items';
import { tables } from '../../content/tables/tables';
import { Currency, ItemId } from '../../src/constants/items';
import { GoodsPage } from '../../src/constants/shop';
import { Msg } from '../../src/net/messages';
import type { Message } from '../../src/net/schema';
import { soulsOf } from '../data/army';
import { staminaOf } from '../data/hero';
import { addItem, hasRoom, inBag, takeKinds } from '../data/items';
import { earn, type Money } from '../data/wealth';
import { Clock } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { draw, seededRandom } from '../framework/random';
import { createGame, createPlayer } from '../testing/testGame';

const hour = 3_600_000;

let clock: Clock;
let game: Game;
let player: Player;
let heard: Message[];

beforeEach(() => {
  clock = new Clock();
  clock.hold();
  game = createGame(clock, 3);
  enter({ lv: 40 });
});
afterEach(() => clock.stop());

function enter(role: Partial<Player['role']>) {
  // The callback looks up `heard` at each call, so the list can be replaced. It is emptied before
  // he enters, which keeps the messages sent on entering.
  player = createPlayer(role, (message) => heard.push(message));
  heard = [];
  game.enter(player);
}

/** As he is found in the file after a broken connection. */
function comeBack() {
  game.leave(player);
  // Only what survives as JSON comes back. `player` is a new object afterwards, so a reference
  // taken earlier is stale.
  enter(JSON.parse(JSON.stringify(player.role)));
}

const ask = (wish: object) => game.answer(player, new Msg.shangchengmianban(wish));
const buy = (biaoqian: number, num = 1) => ask({ type: 2, biaoqian, num });

async function look(page: GoodsPage): Promise<Msg.shangchengmianbanret> {
  await ask({ type: 1, biaoqian: page });
  // The last one counts, because `heard` may still hold pages from earlier requests or purchases.
  return heard.findLast((message) => message instanceof Msg.shangchengmianbanret) as Msg.shangchengmianbanret;
}
const idsOn = async (page: GoodsPage) => (await look(page)).sj.map(({ biaoqian }) => biaoqian);

/** All that he owns, by the numbers by which rewards name it. */
function holdings(): Record<number, number> {
  // A copy, or the bag's items added below would be written into his wealth.
  const sums: Record<number, number> = { ...(player.role.shares.wealth as object) };
  for (const { id, num } of inBag(player)) sums[id] = (sums[id] ?? 0) + num;
  // Stamina and souls have their own functions, whose results replace whatever the sums hold under
  // those numbers.
  return { ...sums, [Currency.stamina]: staminaOf(player), [Currency.soul]: soulsOf(player) };
}

const paidIn = {
  zuanshi: Currency.diamond,
  youqingdian: Currency.friendship,
  mgyingbi: ItemId.mazeCoin,
  rongyu: Currency.honour,
  jifen: Currency.points,
  xhcaizhuan: Currency.colourDiamond,
} as const;
/**
 * The first price field that is not 0, or undefined if the record names no price.
 */
const fieldOf = (record: Msg.shangchengdb) => (Object.keys(paidIn) as (keyof typeof paidIn)[]).find((f) => record[f]);

test('whatever is bought, twice, cut off, short of money or with a full bag, the books balance', async () => {
  // With a fixed seed a failing round can be repeated.
  const random = seededRandom(5);
  const pages = [...new Set(goods.map(({ page }) => page))];
  const ballast = equipmentId(1, 1, 1);
  const outcomes = { bought: 0, refused: 0 };
  for (let i = 0; i < 2000; i++) {
    // Each tenth round brings 1500 of one currency, 200 maze coins and up to twelve hours. In
    // between money can run short, and pages get restocked on the way.
    if (i % 10 === 0) {
      const money: Money[] = [
        Currency.gold,
        Currency.diamond,
        Currency.friendship,
        Currency.honour,
        Currency.colourDiamond,
      ];
      earn(player, draw(money, random), 1500);
      addItem(player, ItemId.mazeCoin, 200);
      clock.advance(random() * 12 * hour);
    }
    // Half of the rounds take one thing out of the bag, the others put a piece of equipment in
    // while there is room, so purchases can meet a full bag as well as one with space.
    if (random() < 0.5) takeKinds(player, [{ id: draw(inBag(player), random).id, num: 1 }]);
    else if (hasRoom(player, ballast)) addItem(player, ballast, 1);

    const page = draw(pages, random);
    const shown = (await look(page)).sj;
    if (shown.length === 0) continue;
    const record = draw(shown, random);
    // 0 and -1 must be refused, and 1000 is one more than can be bought at once of goods without a
    // limit. 1 is listed three times to come up more often.
    const num = draw([1, 1, 1, 2, 3, 10, 999, 0, -1, 1000], random);
    // In about three rounds of ten the same purchase is made again from the record seen before the
    // first one, so its limit may be used up by then.
    for (let times = random() < 0.3 ? 2 : 1; times > 0; times--) {
      const before = holdings();
      heard = [];
      await buy(record.biaoqian, num);
      // One such message makes it a refusal, which is why `heard` is emptied just before. This has
      // to be read before he comes back, since that empties the list again.
      const hasBought = !heard.some((message) => message instanceof Msg.cuowutishi);
      if (random() < 0.1) comeBack();

      // What he should own now: the same as before if he was refused. If he buys 3 at 25 diamonds,
      // 75 diamonds go, three times the goods come, and he gets 7 points.
      const due = { ...before };
      const change = (id: number, by: number) => void (due[id] = (due[id] ?? 0) + by);
      if (hasBought) {
        // The home's goods cost gold, which no record tells.
        const field = fieldOf(record);
        const each = field ? record[field] : goods.find(({ id }) => id === record.biaoqian)!.price;
        const price = each * num;
        change(field ? paidIn[field] : Currency.gold, -price);
        change(record.hq[0].id, record.hq[0].num * num);
        if (record.zuanshi) change(Currency.points, Math.floor(price / 10));
      }
      const now = holdings();
      // The keys of both sides are compared, so a thing that appears or vanishes unexpectedly is
      // found, too. One that is missing on a side counts as 0 there.
      const wrong = Object.keys({ ...due, ...now }).filter((id) => (due[Number(id)] ?? 0) !== (now[Number(id)] ?? 0));
      expect(wrong, `${num} times ${JSON.stringify(record)}, bought: ${hasBought}`).toEqual([]);
      expect(Math.min(...Object.values(now))).toBeGreaterThanOrEqual(0);
      outcomes[hasBought ? 'bought' : 'refused']++;
    }
  }
  // Without these two counts the test would also pass if nearly everything were refused, or
  // nothing.
  expect(outcomes.bought).toBeGreaterThan(500);
  expect(outcomes.refused).toBeGreaterThan(500);
});

// The second purchase must not count: the page then tells of 1 bought out of 1. A day later the
// page is in a new turn, and the old count no longer applies.
test('what is limited runs out until the page is stocked anew', async () => {
  earn(player, Currency.friendship, 1000);
  const [first] = (await look(GoodsPage.friendship)).sj;
  await buy(first.biaoqian);
  await buy(first.biaoqian);
  expect((await look(GoodsPage.friendship)).sj[0]).toMatchObject({ maxgounum: 1, yigounum: 1 });
  clock.advance(24 * hour);
  expect((await look(GoodsPage.friendship)).sj[0]).toMatchObject({ maxgounum: 1, yigounum: 0 });
});

test('each day has its own sale, and each quarter of a day the mystery shop other goods', async () => {
  earn(player, Currency.diamond, 100_000);
  const { sj, cd } = await look(GoodsPage.sale);
  expect(sj).toHaveLength(4);
  // `cd` is in seconds and rounded up, so one second less still lies before the change. The second
  // that is added further down reaches it.
  clock.advance(cd * 1000 - 1000);
  expect(await idsOn(GoodsPage.sale)).toEqual(sj.map(({ biaoqian }) => biaoqian));
  const stock = await idsOn(GoodsPage.mystery);
  await buy(stock[0]);
  // What is sold out leaves this page, while the friendship page above goes on showing it as
  // bought.
  expect(await idsOn(GoodsPage.mystery)).toEqual(stock.slice(1));

  clock.advance(1000);
  // The end of the sale also ends a quarter of the day, so nothing of the old stock may be left on
  // either page.
  const isOld = (id: number) => stock.includes(id) || sj.some(({ biaoqian }) => biaoqian === id);
  expect([...(await idsOn(GoodsPage.sale)), ...(await idsOn(GoodsPage.mystery))].filter(isOld)).toEqual([]);
  // Goods of the sale that has ended can still be asked for by number, but this must neither cost
  // nor bring anything.
  const before = holdings();
  await buy(sj[0].biaoqian);
  expect(holdings()).toEqual(before);
});

test('goods are known by their numbers alone, cost what they are said to, and never more by the dozen', () => {
  expect(new Set(goods.map(({ id }) => id)).size).toBe(goods.length);
  expect(goods.filter(({ item }) => !tables.itemJson[item])).toEqual([]);
  const onSale = goods.filter(({ page }) => page === GoodsPage.sale);
  expect(onSale.filter(({ item, price }) => price !== tables.itemJson[item].price)).toEqual([]);
  const forDiamonds = goods.filter(({ page }) => [GoodsPage.hot, GoodsPage.sale, GoodsPage.mystery].includes(page));
  // Compares with the price of a single piece: if one costs 20, a pack of 5 may cost up to 100. An
  // item without a row in that table is measured by its own price and passes.
  const isDear = ({ item, num, price }: Goods) => price > num * (tables.shopTabJson[item]?.Consume ?? price);
  expect(forDiamonds.filter(isDear)).toEqual([]);
});
