/*
 * Checks what players in the main city are told of each other and of the strollers. Each test
 * enters real clients on a fresh server, moves its time on through `control`, and then reads the
 * messages that the clients have heard. Since these arrive over a connection, most checks poll
 * until the expected state is reached.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { MapId } from '../../src/constants/maps';
import { Msg } from '../../src/net/messages';
import { TestClient } from '../testing/testClient';
import { openServer, type TestServer } from '../testing/testServer';

let server: TestServer;

beforeEach(async () => {
  server = await openServer();
  server.control.do('hold');
});
afterEach(() => server.close());

/** A player who stands in the main city. */
async function enter(account: string, x: number, y: number) {
  const client = await TestClient.enter(server, account);
  // Entering takes two steps: the move names the map and place, and the player appears there only
  // after `sceneready`. Waiting for `playmoveRet` makes sure that he has arrived before the test
  // goes on.
  const { oid } = await client.ask(new Msg.mapmove({ mapid: MapId.mainCity, x, y }), Msg.mapmoveRet);
  await client.ask(new Msg.sceneready(), Msg.playmoveRet);
  return { client, oid };
}

const told = ({ heard }: TestClient) => heard.filter((one): one is Msg.playmoveRet => one instanceof Msg.playmoveRet);
/** What the client was told of one player: 0 left, 1 came, 2 moved, 3 changed, and where he is. */
const news = (client: TestClient, oid: string) =>
  told(client)
    .filter(({ mubiao }) => mubiao?.oid === oid)
    .map(({ leixing, mubiao }) => [leixing, mubiao!.x, mubiao!.y]);

test('players in the city see each other come, go and leave', async () => {
  const anna = await enter('anna', 61, 47);
  const bert = await enter('bert', 62, 48);
  expect(told(anna.client)[0].mubiao).toMatchObject({ oid: anna.oid, x: 61, y: 47 });
  await expect.poll(() => news(bert.client, anna.oid)).toEqual([[1, 61, 47]]);

  bert.client.tell(new Msg.playmove({ x: 63, y: 48 }));
  bert.client.tell(new Msg.mapmove({ mapid: MapId.none }));
  // This gives [1, 62, 48], [2, 63, 48] and [0, 63, 48]: he comes, moves one cell, and leaves from
  // where he last stood.
  const seen = [1, 2, 0].map((kind, i) => [kind, i === 0 ? 62 : 63, 48]);
  await expect.poll(() => news(anna.client, bert.oid)).toEqual(seen);
  // Bert hears of his own arrival, but not of his own step or departure.
  expect(news(bert.client, bert.oid)).toEqual([[1, 62, 48]]);
});

test('others stroll about as long as somebody is there to see them', async () => {
  const { client, oid } = await enter('anna', 61, 47);
  const others = () => told(client).filter(({ mubiao }) => mubiao?.oid !== oid);
  await expect.poll(() => others().length).toBe(12);
  server.control.do('advance', 60_000);
  await expect.poll(() => others().length).toBeGreaterThan(100);

  await client.ask(new Msg.mapmove({ mapid: MapId.bossCamp }), Msg.mapmoveRet);
  const before = others().length;
  server.control.do('advance', 60_000);
  // The answer to this unrelated request comes after anything the server sent before it, so a
  // stroller's message from the past minute would have been heard by now.
  await client.ask(new Msg.clickMapBtn(), Msg.clickMapBtnRet);
  expect(others().length).toBe(before);
});

test('whoever fights has left the city', async () => {
  const anna = await enter('anna', 61, 47);
  const bert = await enter('bert', 62, 48);
  await bert.client.ask(new Msg.xinshouzhandou({ id: 10001 }), Msg.tiaozhanguankaRet);
  // Only the kind of the last message counts here, as the place where he left doesn't matter.
  await expect.poll(() => news(anna.client, bert.oid).at(-1)?.[0]).toBe(0);
});

test('nobody who strolls about stands before a newcomer, or walks across him', async () => {
  const { client, oid } = await enter('anna', 61, 47);
  server.control.do('advance', 120_000);
  // Waiting for more than 200 messages makes sure that there has been enough strolling for the
  // empty result below to mean something.
  await expect.poll(() => told(client).length).toBeGreaterThan(200);
  // Departures are left out, and so is Anna herself, who stands in the middle of the forbidden
  // cells.
  const cells = told(client).flatMap(({ leixing, mubiao }) => (leixing > 0 && mubiao?.oid !== oid ? [mubiao!] : []));
  expect(cells.filter(({ x, y }) => Math.abs(x - 61) <= 2 && Math.abs(y - 47) <= 2)).toEqual([]);
});
