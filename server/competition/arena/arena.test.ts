/*
 * Tests the arena through a real client connected to a test server whose clock is moved by hand.
 * Each test begins with a fresh server and a hero of level 60 who holds a known sum of diamonds.
 * Fights are played by sending what a client would send and moving the time on between the steps.
 * Results are read from the answers and, for diamonds and letters, from the server's own data.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ArenaRequest } from '../../../src/constants/competition';
import { Currency } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { TestClient } from '../../testing/testClient';
import { openServer, type TestServer } from '../../testing/testServer';

const hour = 3_600_000;
/**
 * Enough for the dearest test, which spends 320, so no request there fails for want of diamonds.
 */
const diamonds = 400;

let server: TestServer;
let client: TestClient;

async function enter() {
  server.control.do('hold');
  client = await TestClient.enter(server, 'anna', { lv: 60, things: [] });
}

beforeEach(async () => {
  server = await openServer();
  await server.makeHero('anna', { lv: 60, things: [{ id: Currency.diamond, num: diamonds }] });
  await enter();
});
afterEach(() => {
  client.close();
  return server.close();
});

/**
 * Reads the first player that the server holds, so it suits tests in which the hero was the first
 * to enter.
 */
const shares = () => [...server.players.values()][0].role.shares;
const purse = () => (shares().wealth as Record<number, number>)[Currency.diamond];
const look = () => client.ask(new Msg.jingjichangmianban({ type: ArenaRequest.look }), Msg.jingjichangmianbanfanhui);
const search = () =>
  client.ask(new Msg.jingjichangmianban({ type: ArenaRequest.refresh }), Msg.jingjichangmianbanfanhui);

/** Sees the fight out, or runs away. */
async function duel({ biaoqian }: Msg.jingjichangshuju, wins = true) {
  const challenge = new Msg.jingjichangmianban({ type: ArenaRequest.challenge, biaoqian });
  await client.ask(challenge, Msg.tiaozhanguankaRet);
  server.control.do('advance', 9000);
  // The same challenge is sent again while the fight has just begun. It must be answered with the
  // panel and must not start or charge a second fight.
  await client.ask(challenge, Msg.jingjichangmianbanfanhui);
  await client.ask(new Msg.sceneready(), Msg.AttackReturn);
  server.control.do('advance', 5000);
  if (!wins) return client.ask(new Msg.playtuichuzhandou(), Msg.jingjichangzijipaihang);
  // Remembers where the new messages begin, so that the result of an earlier duel is not taken for
  // this one. The look afterwards waits for an answer, by which time the result has been heard.
  const before = client.heard.length;
  server.control.do('advance', 5 * 60_000);
  await look();
  return client.heard.slice(before).find((message) => message instanceof Msg.jingjichangzijipaihang)!;
}

test('a hero takes the place of whom he beats, and meets others; one who has beaten him rests', async () => {
  const first = await look();
  const [rival] = first.duishou;
  expect(first.mingci - rival.paihang).toBeGreaterThan(2);
  expect(await duel(rival)).toMatchObject({ zijimingci: rival.paihang, zongjifen: rival.jifen });

  const { duishou, rizhi } = await look();
  // The winner ends with the rival's points, so the gain in the log is the difference between the
  // two.
  expect(rizhi[0]).toMatchObject({ duishou: rival.name, shengli: 1, jifen: rival.jifen - first.jifen });
  expect(duishou.map(({ name }) => name)).not.toContain(rival.name);

  await duel(duishou[0], false);
  const after = await look();
  // One fight won and one lost leave 3 of the 5 free ones. The loss costs no place, so he still
  // stands where the first rival stood.
  expect(after).toMatchObject({ mingci: rival.paihang, jinrucishu: 3 });
  expect(after.duishou.map(({ tiaozhan }) => tiaozhan)).toEqual([1, 0, 0, 0, 0]);
  const { biaoqian } = duishou[0];
  const refused = new Msg.jingjichangmianban({ type: ArenaRequest.challenge, biaoqian });
  // A rival who has just won is refused, and the refusal uses up no attempt.
  expect(await client.ask(refused, Msg.jingjichangmianbanfanhui)).toMatchObject({ jinrucishu: 3 });
});

test('five fights and three searches a day are free, the next are paid, and then it is enough', async () => {
  const before = purse();
  const costs = [];
  for (let i = 0; i < 15; i++) {
    const { duishou, tiaozhanxh } = await search();
    // The price is noted before the fight that it belongs to, so the sixth entry is the first one
    // paid.
    costs.push(tiaozhanxh);
    await duel(duishou[4], false);
  }
  expect(costs).toEqual([...Array(5).fill(0), ...Array(10).fill(20)]);
  // Ten paid fights at 20 make 200. Of the fifteen searches three are free, and twelve at 10 make
  // 120.
  expect(before - purse()).toBe(10 * 20 + 12 * 10);
  // A price of -1 says that no more fights are to be had today, while searches can still be
  // bought.
  expect(await look()).toMatchObject({ tiaozhanxh: -1, xhzuanshi: 10 });
  server.control.do('advance', 24 * hour);
  expect(await look()).toMatchObject({ jinrucishu: 5, tiaozhanxh: 0, xhzuanshi: 0 });
});

test('while he is away others come for his place, each day has its prize, and nothing is forgotten', async () => {
  for (let i = 0; i < 5; i++) await duel((await search()).duishou[0]);
  const { mingci, rizhi: before } = await look();
  client.close();
  server = await server.restart();
  server.control.do('hold');
  server.control.do('advance', 6 * 24 * hour);
  await enter();

  const { mingci: now, rizhi } = await look();
  // The newest duels stand at the front, so cutting off as many as were there before leaves those
  // fought during the absence.
  const since = rizhi.slice(0, rizhi.length - before.length);
  const losses = since.filter(({ shengli }) => !shengli);
  expect(losses.length).toBeGreaterThan(0);
  // Each defeat by a challenger costs exactly one place.
  expect(now).toBe(mingci + losses.length);
  const { letters } = shares().letters as { letters: { title: string; things: { id: number }[] }[] };
  const prizes = letters.map(({ title }) => title).filter((title) => title.startsWith('竞技场'));
  // Six midnights go by, and one of them begins a Monday, which adds the prize of the week.
  expect(prizes.filter((title) => title === '竞技场日奖')).toHaveLength(6);
  expect(prizes.filter((title) => title === '竞技场周奖')).toHaveLength(1);
});

test('a hero who is called like the number of another one stands there once, and his day ends at midnight', async () => {
  client.close();
  server.control.do('advance', 7 * 60_000);
  client = await TestClient.enter(server, '1005', { lv: 60 });
  const { mingci } = await look();
  const askRanking = new Msg.jingjichangmianban({ type: ArenaRequest.ranking });
  const { phb } = await client.ask(askRanking, Msg.jingjichangpaihangbang);
  // He joined last, so his place equals the number of those ranked. Somebody listed twice would
  // make the set of names smaller than that.
  expect(new Set(phb.map(({ name }) => name)).size).toBe(mingci);

  // Together with the 7 minutes above this makes 15 hours since the start, which takes the clock
  // past one midnight.
  server.control.do('advance', 15 * hour - 7 * 60_000);
  const { letters } = [...server.players.values()].at(-1)!.role.shares.letters as { letters: { title: string }[] };
  expect(letters.filter(({ title }) => title === '竞技场日奖')).toHaveLength(1);
});
