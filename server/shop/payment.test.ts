/*
 * Tests payments from the order to the goods, over HTTP as the platform's shop calls and through a
 * connected client. Each test gets its own server and hero. The helpers place an order, report it
 * as paid and read the hero's wealth; the later tests build on them to check what a payment
 * unlocks, namely VIP gifts and the first recharge parcels.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { equipmentId } from '../../content/tables/items';
import { packs, products } from '../../content/tables/recharge';
import { vipLevels } from '../../content/tables/vip';
import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { addItem, hasRoom, inBag, takeItem } from '../data/items';
import { TestClient } from '../testing/testClient';
import { openServer, type TestServer } from '../testing/testServer';

const day = 24 * 60 * 60 * 1000;
const [handful, bag] = packs;

/**
 * Tests may replace `server` and `client`; `afterEach` closes whichever are current.
 */
let server: TestServer;
let client: TestClient;
let roleId: string;

beforeEach(async () => {
  server = await openServer();
  server.control.do('hold');
  client = await TestClient.enter(server);
  // Only one client has entered, so the first key is its hero.
  roleId = [...server.players.keys()][0];
});
afterEach(() => {
  client.close();
  return server.close();
});

/**
 * The parameters travel in the address although the method is POST.
 */
async function call(service: string, query: Record<string, string>) {
  const address = `http://127.0.0.1:${server.port}/publisher/${service}?${new URLSearchParams(query)}`;
  return (await fetch(address, { method: 'POST' })).json();
}

/**
 * The default must be the name of the hero who entered. An unknown name gets no order id.
 */
const order = async (userName = 'anna') => (await call('InitOrder.php', { userName })).orderId as string;

/** What the platform's shop says once the player has paid; answers whether the server took it. */
async function tellPaid(cpOrderId: string, { product, yuan } = handful, change = {}) {
  // `change` is spread last, so a test can falsify a single field of an otherwise valid payment.
  const payment = { cpOrderId, roleId, productId: products[product].Key, productPrice: String(yuan), ...change };
  return (await call('OrderPaid.php', payment)).code === 1;
}

/**
 * Returns a copy, so figures taken before a step don't change with it.
 */
const wealth = async () => {
  await client.ask(new Msg.chongzhi(), Msg.chongzhiRet);
  return { ...[...server.players.values()][0].role.shares.wealth } as Record<number, number>;
};
/**
 * Works on the server's player directly, without a request.
 */
function emptyBag() {
  const player = server.players.get(roleId)!;
  for (const item of inBag(player)) takeItem(player, item, item.num);
}

const colourDiamonds = async () => (await wealth())[Currency.colourDiamond];

test('an order that was paid is credited once, however often the word comes', async () => {
  const id = await order();
  // The order keeps the product of the first report. Later ones, even for another pack, are
  // answered with success so that the shop stops repeating, but bring nothing.
  expect(await Promise.all([tellPaid(id), tellPaid(id), tellPaid(id, bag)])).toEqual([true, true, true]);
  expect(await colourDiamonds()).toBe(2 * handful.colourDiamonds);
  expect(client.heard.filter((message) => message instanceof Msg.huoquwupindb)).toHaveLength(1);

  await tellPaid(await order());
  // The first purchase of a pack counts twice and the next one once, which makes 3.
  expect(await colourDiamonds()).toBe(3 * handful.colourDiamonds);
});

test('who is away when he has paid finds it when he comes back, also after the server was started anew', async () => {
  const [first, second] = [await order(), await order()];
  client.close();
  await server.control.do('drop');
  // While the hero is still among the players, a payment would be delivered at once instead of
  // waiting for the return.
  await expect.poll(() => server.players.size).toBe(0);
  expect(await tellPaid(first)).toBe(true);
  server = await server.restart();
  expect([await tellPaid(first), await tellPaid(second, bag)]).toEqual([true, true]);
  client = await TestClient.enter(server);
  expect(await colourDiamonds()).toBe(2 * (handful.colourDiamonds + bag.colourDiamonds));
  // Entering again runs the delivery again, and the orders already credited must be skipped.
  client = await TestClient.enter(server);
  expect(await colourDiamonds()).toBe(2 * (handful.colourDiamonds + bag.colourDiamonds));
});

test('what nobody ordered, or paid in full, brings nothing', async () => {
  expect(await call('InitOrder.php', { userName: 'nobody' })).toEqual({ code: 0 });
  expect(await tellPaid('1')).toBe(false);
  const id = await order();
  expect(await tellPaid(id, handful, { roleId: '1' })).toBe(false);
  expect(await tellPaid(id, handful, { productPrice: '1' })).toBe(false);
  expect(await tellPaid(id, handful, { productId: 'nothing' })).toBe(false);
  expect(await colourDiamonds()).toBe(0);
  // The refused reports have left the order unpaid, so the right payment still goes through.
  expect(await tellPaid(id)).toBe(true);
});

test('payments lift the VIP level; each gift up to there is had once, and the own daily one each day', async () => {
  // Type 1 only shows the panel, 2 claims the gift of level `lv` and 3 the daily one.
  const panel = (type: number, lv = 0) => client.ask(new Msg.vipmianban({ type, lv }), Msg.vipmianbanret);
  expect(await panel(1)).toMatchObject({ lv: 0, rmb: 0, maxrmb: vipLevels[1].yuan, meirilingqu: 0 });
  await tellPaid(await order(), bag);
  expect(await panel(1)).toMatchObject({ lv: 2, rmb: bag.yuan, maxrmb: vipLevels[3].yuan });

  const { [Currency.gold]: before } = await wealth();
  const goldOf = (gift: [number, number][]) => gift.find(([id]) => id === Currency.gold)![1];
  // Level 1 is asked for twice, 3 is above the hero's level, and -1 and 99 don't exist. Only the
  // gifts of 1 and 2 may add gold.
  for (const lv of [1, 1, 2, 3, -1, 99]) await panel(2, lv);
  // Only the first request for level 2, the hero's own, may count.
  for (const lv of [1, 2, 2, 3]) await panel(3, lv);
  const [, one, two] = vipLevels;
  const { [Currency.gold]: after } = await wealth();
  expect(after - before).toBe(goldOf(one.gift) + goldOf(two.gift) + goldOf(two.daily));
  expect((await panel(1)).sj.map(({ lingqu }) => lingqu).slice(0, 4)).toEqual([0, 1, 1, 0]);
  server.control.do('advance', day);
  expect((await panel(1)).meirilingqu).toBe(0);
});

test('the first recharge brings a parcel on each of three days', async () => {
  const ask = (type: number) => client.ask(new Msg.shouchonglibao({ type }), Msg.shouchonglibaoRet);
  expect(await ask(1)).toMatchObject({ finish: 0, btnState: 0 });
  await tellPaid(await order());
  for (let parcel = 0; parcel < 3; parcel++) {
    const { rewardArr, ...due } = await ask(0);
    expect(due).toMatchObject({ finish: 1, btnState: 1 });
    // The answer to a claim already shows the next parcel, or an empty list after the third.
    expect((await ask(1)).rewardArr).not.toEqual(rewardArr);
    expect(await ask(1)).toMatchObject({ btnState: 0 });
    server.control.do('advance', day);
    // He fights on meanwhile, and his loot fills the bag.
    emptyBag();
  }
  expect(await ask(0)).toMatchObject({ finish: 1, btnState: 0, rewardArr: [] });
});

test('gifts wait for whoever has a full bag', async () => {
  const ballast = equipmentId(1, 1, 1);
  const player = server.players.get(roleId)!;
  const claimAll = async () => {
    const { btnState } = await client.ask(new Msg.shouchonglibao({ type: 1 }), Msg.shouchonglibaoRet);
    await client.ask(new Msg.vipmianban({ type: 2, lv: 2 }), Msg.vipmianbanret);
    const { sj, meirilingqu } = await client.ask(new Msg.vipmianban({ type: 3, lv: 2 }), Msg.vipmianbanret);
    return { btnState, lingqu: sj[2].lingqu, meirilingqu };
  };
  await tellPaid(await order(), bag);
  emptyBag();
  // Fills the bag until not even one more piece fits.
  while (hasRoom(player, ballast)) addItem(player, ballast, 1);
  // A refused claim must not be marked as taken, or the same claims couldn't succeed once the bag
  // is empty.
  expect(await claimAll()).toEqual({ btnState: 1, lingqu: 0, meirilingqu: 0 });
  emptyBag();
  expect(await claimAll()).toEqual({ btnState: 0, lingqu: 1, meirilingqu: 1 });
});
