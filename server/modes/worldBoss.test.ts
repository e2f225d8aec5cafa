/*
 * Tests the world boss in two ways: with clients who walk into the camp and fight on a running
 * server, and at the end with a BossRound alone. The helpers arrive and fight have to be called in
 * that order, since a challenge from outside the camp is refused. Time is moved on by the tests,
 * and the townspeople go on striking the boss while it passes.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Currency } from '../../src/constants/items';
import { MapId } from '../../src/constants/maps';
import { Msg } from '../../src/net/messages';
import type { Message, MessageClass } from '../../src/net/schema';
import { lettersOf } from '../data/letters';
import { TestClient } from '../testing/testClient';
import { openServer, type TestServer } from '../testing/testServer';
import { BossRound, BossState } from './bossRound';

let server: TestServer;

beforeEach(async () => {
  server = await openServer();
  server.control.do('hold');
});
afterEach(() => server.close());

const minute = 60_000;
/**
 * Despite the cast this is undefined when no such message was heard, which one test relies on.
 */
const last = <T extends Message>({ heard }: TestClient, kind: MessageClass<T>) =>
  heard.findLast((message) => message instanceof kind) as T;

/** Visitors get it unasked, too, so what is still on its way has to come first. */
async function panelOf(client: TestClient) {
  await client.ask(new Msg.zongshuxing(), Msg.zongshuxing_ret);
  return client.ask(new Msg.shijiebossdandufasong(), Msg.shijiebossmapmianban);
}

async function arrive(client: TestClient) {
  await client.ask(new Msg.mapmove({ mapid: MapId.bossCamp, x: 22, y: 44 }), Msg.mapmoveRet);
  await client.ask(new Msg.sceneready(), Msg.playmoveRet);
}

async function fight(client: TestClient) {
  await client.ask(new Msg.shijiebossjinruzhnadou(), Msg.tiaozhanguankaRet);
  await client.ask(new Msg.sceneready(), Msg.AttackReturn);
  // Two minutes let the fight come to its end, and the question after it waits for the messages
  // that this brings.
  server.control.do('advance', 2 * minute);
  await panelOf(client);
}

test('who falls before the boss has hurt him, waits or pays, and has his share when he is felled', async () => {
  const client = await TestClient.enter(server, 'anna', { lv: 30 });
  await arrive(client);
  await fight(client);
  const { shanghai, sjb } = await panelOf(client);
  expect(shanghai).toBeGreaterThan(1000);
  expect(sjb.map(({ name }) => name)).toContain('anna');
  expect(last(client, Msg.tiaozhanguankajiegou)).toMatchObject({ guanka: 2, num1: 0 });

  await arrive(client);
  await client.ask(new Msg.shijiebossjinruzhnadou(), Msg.tiaozhanguankaRet);
  await client.ask(new Msg.sceneready(), Msg.AttackReturn);
  // The clock has not moved since the fight began, so no blow has fallen. Leaving still counts as
  // a defeat and costs the full minute of rest.
  client.tell(new Msg.playtuichuzhandou());
  await arrive(client);
  expect((await client.ask(new Msg.shijiebossjinruzhnadou(), Msg.shijiebosssiwangcd)).cd).toBe(60);
  const [{ role }] = server.players.values();
  const diamonds = () => (role.shares.wealth as Record<number, number>)[Currency.diamond];
  const before = diamonds();
  // One diamond less than the price of 3, so the payment fails and the rest stays at 60 seconds.
  (role.shares.wealth as Record<number, number>)[Currency.diamond] = 2;
  expect((await client.ask(new Msg.shijiebossfuhuo(), Msg.shijiebosssiwangcd)).cd).toBe(60);
  (role.shares.wealth as Record<number, number>)[Currency.diamond] = before;
  await client.ask(new Msg.shijiebossfuhuo(), Msg.shijiebosssiwangcd);
  // With no rest left, a second request must not be charged: the sum below falls by 3, not by 6.
  client.tell(new Msg.shijiebossfuhuo());
  expect(await panelOf(client)).toMatchObject({ fhcd: 0 });
  expect(diamonds()).toBe(before - 3);

  server.control.do('advance', 25 * minute);
  await panelOf(client);
  // Blows alone bring gold and soul. More diamonds than before mean that the boss has fallen and
  // that anna had a place in the ranking.
  expect(diamonds()).toBeGreaterThan(before);
});

test('whoever is in the camp when the next boss comes is called, and sees the one whose figure is there', async () => {
  const client = await TestClient.enter(server, 'anna', { lv: 30 });
  // The states last 25, 1 and 5 minutes, together 31, so a new boss comes in this time whatever
  // the state is now.
  const awaitNextBoss = () => server.control.do('advance', 31 * minute);
  const { bossid } = await panelOf(client);
  await arrive(client);
  expect(last(client, Msg.shijiebosssiwangcd)).toBeUndefined();
  awaitNextBoss();
  // She stood in the camp when the boss came, so the figure is the same. After she has left, the
  // next one differs.
  expect((await panelOf(client)).bossid).toBe(bossid);
  expect(last(client, Msg.shijiebosssiwangcd).cd).toBe(0);
  client.tell(new Msg.mapmove({ mapid: MapId.none }));
  await panelOf(client);
  awaitNextBoss();
  expect((await panelOf(client)).bossid).not.toBe(bossid);
});

test('whoever fells the boss gets all prizes in one list', async () => {
  const client = await TestClient.enter(server, 'anna', { lv: 30 });
  await arrive(client);
  // Replaced on the prototype, so it also works for the boss already there. Her first blow fells
  // him, and no damage is recorded, which leaves the ranking empty.
  const hurt = vi.spyOn(BossRound.prototype, 'hurt').mockImplementation(({ name }) => name === 'anna');
  await fight(client);
  hurt.mockRestore();
  const lists = client.heard.filter((message) => message instanceof Msg.huoquwupindb);
  expect(lists).toHaveLength(1);
  // This is the lucky prize by itself; a first place would have raised it to 300.
  expect(lists[0].jl).toContainEqual({ id: Currency.diamond, num: 200 });
});

test('whoever has left when the boss falls finds his share in the mail', async () => {
  const client = await TestClient.enter(server, 'anna', { lv: 30 });
  await arrive(client);
  await fight(client);
  client.close();
  // The server has to notice the closed connection first, or the share would go to a player who
  // still counts as present.
  await expect.poll(() => server.players.size).toBe(0);
  server.control.do('advance', 25 * minute);
  await TestClient.enter(server, 'anna');
  const [letter] = lettersOf([...server.players.values()][0]);
  expect(letter.title).toBe('首领战的奖赏');
  // The prize of the tenth place: 110 - 10 * 10. Nine townspeople of her job can stand before her.
  expect(letter.things).toContainEqual({ id: Currency.diamond, num: 10 });
});

test('all wear the boss down and inspire each other; the next one is as strong as they are', () => {
  const round = new BossRound(0, BossState.invincible);
  const strike = (damage: number, name = 'a') => round.hurt({ oid: name, name, job: 1 }, damage);
  expect(strike(999_999)).toBe(false);
  expect([round.inspiration, round.lentAttack]).toEqual([0, 0]);
  strike(1, 'b');
  expect([round.inspiration, round.lentAttack]).toEqual([1, 1000]);
  // Damage to the invincible boss counts in the ranking but takes no health. The blows so far add
  // up to 999,999 + 1 + 9,000,000 = 10,000,000, and his health below becomes four times that.
  strike(9_000_000);
  expect(round.health).toBe(round.fullHealth);

  round.becomeKillable();
  expect(round.health).toBe(40_000_000);
  expect(strike(39_999_999, 'b')).toBe(false);
  // One point of health was left, so of the 500 only 1 is credited to c in the ranking.
  expect(strike(500, 'c')).toBe(true);
  expect(round.ranking().map(({ name, damage }) => [name, damage])).toEqual([
    ['b', 40_000_000],
    ['a', 9_999_999],
    ['c', 1],
  ]);
});
