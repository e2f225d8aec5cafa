/*
 * Checks the rankings from outside, through messages between a client and a running server. Every
 * test gets a fresh server with a single player, so worship in one can't affect another.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { Ranking } from '../../../src/constants/competition';
import { Currency } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { TestClient } from '../../testing/testClient';
import { openServer, type TestServer } from '../../testing/testServer';

let server: TestServer;
let client: TestClient;

beforeEach(async () => {
  server = await openServer();
  client = await TestClient.enter(server, 'anna', { lv: 66 });
});
afterEach(() => {
  client.close();
  return server.close();
});

const board = (type: Ranking) => client.ask(new Msg.PHBopen({ type }), Msg.rankingTotalRet);

test('each board ranks the best first and tells the player his own place', async () => {
  for (const type of [Ranking.power, Ranking.pets, Ranking.arena, Ranking.stages, Ranking.stars]) {
    const { rankingTab, selfNum, selfValue } = await board(type);
    const values = rankingTab.map(({ value }) => value);
    // Comparing with a sorted copy allows equal values side by side.
    expect(values).toEqual([...values].sort((a, b) => b - a));
    // `selfNum` counts from 1, and 0 means that the player isn't in the part that was sent.
    if (selfNum) expect(rankingTab[selfNum - 1]).toMatchObject({ playerName: 'anna', value: selfValue });
  }
  expect(await board(Ranking.power)).toMatchObject({ selfNum: expect.any(Number), selfLv: 66 });
  expect(await board(Ranking.arena)).toMatchObject({ selfNum: 0, selfValue: 0 });
});

test('each leader is worshipped once a day, and stands in the city', async () => {
  const worship = (mobai: number) => client.ask(new Msg.PHBopen({ mobai }), Msg.openPhbRet);
  // Anna is the only player on the server, so the first one is hers.
  const gold = () => ([...server.players.values()][0].role.shares.wealth as Record<number, number>)[Currency.gold];
  const before = gold();
  const { kingTab } = await worship(1);
  // The second bow is ignored: one mark, and 5000 gold once.
  expect((await worship(1)).worshipTab).toEqual([1, 0, 0, 0, 0]);
  expect(gold()).toBe(before + 5000);
  // There are five leaders, so place 6 has to be refused without a trace.
  expect((await worship(6)).worshipTab).toEqual([1, 0, 0, 0, 0]);

  const statues = client.heard.find((message) => message instanceof Msg.sidatianwangRet)!;
  // Statues stand in the order power, arena, stages, pets, which are the entries 0, 2, 3 and 1 of
  // `kingTab`.
  expect(statues.twAry.map(({ name }) => name)).toEqual([0, 2, 3, 1].map((i) => kingTab[i].name));
  // A day later all marks must be gone.
  server.control.do('advance', 24 * 3_600_000);
  expect((await client.ask(new Msg.PHBopen({ type: 0 }), Msg.openPhbRet)).worshipTab).toEqual([0, 0, 0, 0, 0]);
});
