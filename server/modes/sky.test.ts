/*
 * Plays the sky board through a running server with a single client, and checks both the messages
 * heard and the state kept on the server. Before each test the player goes to the map and opens
 * the board, so cells and free dice are already there. The helpers place the player by writing
 * straight into the stored trip, and tests advance the clock themselves to let delayed landings
 * happen.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { MapId } from '../../src/constants/maps';
import { Msg } from '../../src/net/messages';
import type { Message, MessageClass } from '../../src/net/schema';
import { TestClient } from '../testing/testClient';
import { openServer, type TestServer } from '../testing/testServer';

/**
 * These have to match the order of the cells in sky.ts. The gap leaves out 6, the diamonds.
 */
const [chest, monsters, die, tailWind, storm, , summit] = [1, 2, 3, 4, 5, 6, 7];
const day = 24 * 60 * 60_000;

let server: TestServer;
let client: TestClient;

beforeEach(async () => {
  server = await openServer();
  server.control.do('hold');
  client = await TestClient.enter(server, 'anna', { lv: 40 });
  await enter();
});
afterEach(() => server.close());

const ask = <T extends Message>(request: Partial<Msg.tianjietanxian>, answer: MessageClass<T>) =>
  client.ask(new Msg.tianjietanxian(request), answer);
const board = () => ask({ type: 1 }, Msg.tianjietanxianmianban);
const roll = () => ask({ type: 2 }, Msg.tianjietanxianzhitouziret);

async function enter() {
  await client.ask(new Msg.mapmove({ mapid: MapId.skyAdventure }), Msg.mapmoveRet);
  return board();
}

/**
 * Hands out the live object of the first player, so writing to it changes the running game.
 */
const trip = () => {
  const [{ role }] = server.players.values();
  return role.shares.sky as { at: number; cells: number[]; magicDice: number };
};

/** One step onto the first cell of that kind which is not too near the start. Answers all that comes of it. */
async function stepOn(kind: number): Promise<Message[]> {
  // Position n means standing on cells[n - 1], so a position equal to a cell's index is one step
  // before it. Searching from 5 leaves the storm room to blow back three cells.
  trip().at = trip().cells.indexOf(kind, 5);
  trip().magicDice++;
  const before = client.heard.length;
  await ask({ type: 3, dianshu: 1 }, Msg.tianjietanxianzhitouziret);
  // A single step lands after 900 + 250 = 1150 ms and a gust of three cells after another 2950 ms,
  // so 5000 ms covers both.
  server.control.do('advance', 5000);
  // This answer marks the end of what the step has caused, and the slice drops it again.
  await client.ask(new Msg.PlayNuQi(), Msg.PlayNuQiRet);
  return client.heard.slice(before, -1);
}
const only = <T extends Message>(heard: Message[], kind: MessageClass<T>) =>
  heard.filter((message) => message instanceof kind) as T[];

test('eight dice a day lead up the board, and what is left over stays', async () => {
  expect(await board()).toMatchObject({ weizhi: 0, ptshaizi: 8, mlshanzi: 1 });
  const { type, num } = await roll();
  expect(type).not.toBe(0);
  expect([1, 2, 3, 4, 5, 6]).toContain(num);
  const { weizhi, ptshaizi } = client.heard.at(-1) as Msg.tianjietanxianmianban;
  expect([weizhi, ptshaizi]).toEqual([num, 7]);

  Object.assign(trip(), { dice: 0, magicDice: 12, hasLanded: false });
  const { text } = await ask({ type: 2 }, Msg.cuowutishi);
  expect(text).toBe('骰子已经用完，明天再来吧');
  server.control.do('advance', day);
  // The new day lifts the free dice from 0 to 8 but leaves the 12 magic dice, which are already
  // above their daily number of 1.
  expect(await board()).toMatchObject({ weizhi: num, ptshaizi: 8, mlshanzi: 12 });
});

test('a magic die costs 50 diamonds, and none is sold to the poor', async () => {
  expect(await ask({ type: 4 }, Msg.tianjietanxianmianban)).toMatchObject({ mlshanzi: 2 });
  // From 1 to 11 magic dice makes ten purchases, or 500 diamonds, after which the next 50 cannot
  // be paid.
  while (trip().magicDice < 11) await ask({ type: 4 }, Msg.tianjietanxianmianban);
  expect((await ask({ type: 4 }, Msg.cuowutishi)).text).toBe('钻石不足');
  expect((await board()).mlshanzi).toBe(11);
});

test('the board gives, carries on, blows back and sends monsters, once for each landing', async () => {
  expect(only(await stepOn(chest), Msg.huoquwupindb)).toHaveLength(1);
  // The steps here use magic dice, so the 8 free dice are untouched and the one found makes 9.
  expect(only(await stepOn(die), Msg.tianjietanxianmianban).at(-1)).toMatchObject({ ptshaizi: 9 });
  for (const [kind, steps] of [
    [tailWind, 3],
    [storm, -3],
  ]) {
    const heard = await stepOn(kind);
    // The first of these messages answers the player's own step; the second is the gust, which has
    // type 0.
    expect(only(heard, Msg.tianjietanxianzhitouziret)[1]).toMatchObject({ type: 0, num: steps });
  }

  expect(only(await stepOn(monsters), Msg.tiaozhanguankaRet)).toMatchObject([{ guankaleixing: 16 }]);
  await client.ask(new Msg.sceneready(), Msg.AttackReturn);
  server.control.do('advance', 10 * 60_000);
  const { at } = trip();
  expect(await enter()).toMatchObject({ weizhi: at });
  expect(only(client.heard, Msg.tiaozhanguankajiegou)).toMatchObject([{ guanka: 1 }]);
  // Coming back to the board starts a landing after 2000 ms if one is still due. None may be,
  // because the fight has already used up the cell.
  server.control.do('advance', 5000);
  expect(only(client.heard, Msg.tiaozhanguankaRet)).toHaveLength(1);
});

test('who leaves before he has arrived finds it all when he comes back', async () => {
  trip().at = trip().cells.indexOf(chest);
  await ask({ type: 3, dianshu: 1 }, Msg.tianjietanxianzhitouziret);
  // Leaving comes before the 1150 ms are over, so the landing falls due on another map and has to
  // be kept for later.
  await client.ask(new Msg.mapmove({ mapid: MapId.mainCity }), Msg.mapmoveRet);
  server.control.do('advance', 60_000);
  await client.ask(new Msg.PlayNuQi(), Msg.PlayNuQiRet);
  expect(only(client.heard, Msg.huoquwupindb)).toEqual([]);
  await enter();
  server.control.do('advance', 5000);
  await client.ask(new Msg.PlayNuQi(), Msg.PlayNuQiRet);
  expect(only(client.heard, Msg.huoquwupindb)).toHaveLength(1);
});

test('the last cell has the great prize, and then the board begins anew', async () => {
  const { length } = trip().cells;
  const heard = await stepOn(summit);
  expect(only(heard, Msg.huoquwupindb)).toMatchObject([{ jl: [{ id: 23 }, { id: 3 }, { id: 5 }, { id: 4 }] }]);
  expect(trip().at).toBe(length);
  // A roll from the last cell is ignored without an answer, hence tell and not ask. Opening the
  // board is what starts the new one.
  client.tell(new Msg.tianjietanxian({ type: 2 }));
  expect(await enter()).toMatchObject({ weizhi: 0 });
});
