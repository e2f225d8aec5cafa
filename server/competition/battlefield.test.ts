/*
 * Plays battles on the star ore field from the client's side, sending messages to a server opened
 * afresh for each test and checking what comes back. Time moves by 'advance', which lets a whole
 * battle pass at once. Most steps send without waiting and then ask for the ranking, whose answer
 * shows that the server has dealt with them. Where the server acts by itself, as when it leads
 * somebody home, the tests poll instead.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { BattlegroundRequest, camps, mines } from '../../src/constants/battleground';
import { MapId } from '../../src/constants/maps';
import { Msg } from '../../src/net/messages';
import type { Message, MessageClass } from '../../src/net/schema';
import { TestClient } from '../testing/testClient';
import { openServer, type TestServer } from '../testing/testServer';

let server: TestServer;

beforeEach(async () => {
  server = await openServer();
  server.control.do('hold');
});
afterEach(() => server.close());

const minute = 60_000;
/**
 * The cast hides that nothing may have been heard: the result is then undefined, which some tests
 * expect.
 */
const last = <T extends Message>({ heard }: TestClient, kind: MessageClass<T>) =>
  heard.findLast((message) => message instanceof kind) as T;
/**
 * Serves as a barrier, too: once the answer is here, whatever the same client told before has been
 * handled.
 */
const ranking = (client: TestClient) =>
  client.ask(new Msg.ZC_click({ type: BattlegroundRequest.ranking }), Msg.clickPHBRet);

async function enter(account: string) {
  const client = await TestClient.enter(server, account, { lv: 30 });
  const { oid, mapid } = await client.ask(new Msg.mapmove({ mapid: MapId.battleground }), Msg.mapmoveRet);
  expect(mapid).toBe(MapId.battleground);
  const { mubiao } = await client.ask(new Msg.sceneready(), Msg.playmoveRet);
  return { client, oid, side: mubiao!.zcZY };
}

/** What he was last told of himself: by 3 of his cart, by 4 where he was put. */
const own = (client: TestClient, oid: string, kind: number) =>
  client.heard.findLast(
    (one): one is Msg.playmoveRet => one instanceof Msg.playmoveRet && one.leixing === kind && one.mubiao?.oid === oid,
  )?.mubiao;

/**
 * Gives no sign of success: before the start, or with a full cart, the server only sends a tip.
 */
async function dig(client: TestClient) {
  client.tell(new Msg.playmove(mines[0]));
  client.tell(new Msg.ZC_click({ type: BattlegroundRequest.dig }));
  await ranking(client);
}

test('a player is held in his camp until it begins, brings ore home, and gets his share once he is in the city', async () => {
  server.control.do('battlefield', 60);
  const { client, oid, side } = await enter('anna');
  // 660 is the minute of waiting plus ten minutes of battle. Both sides count 15 because the
  // player replaces a townsperson instead of being a sixteenth.
  expect(last(client, Msg.updateZCPanel)).toMatchObject({ xinzhoucd: 60, surplus: 660, partnerNum: 15, ememyNum: 15 });
  // The step to the mine is undone before the start, so he is put back in his camp and gets no
  // ore.
  await dig(client);
  expect(own(client, oid, 4)).toMatchObject(camps[side]);
  expect(own(client, oid, 3)).toBeUndefined();

  server.control.do('advance', minute);
  await dig(client);
  // The second attempt meets a full cart and must change nothing.
  await dig(client);
  expect(own(client, oid, 3)).toMatchObject({ zcCar: 1 });
  // Arriving is enough to unload; no other message is needed.
  client.tell(new Msg.playmove(camps[side]));
  const { phbAry } = await ranking(client);
  expect(own(client, oid, 3)).toMatchObject({ zcCar: 0 });
  const score = phbAry.find(({ name }) => name === 'anna')!.score;
  // The same mine brings side 1 less than the other side.
  expect(score).toBe(side === 1 ? 10 : 15);

  server.control.do('advance', 10 * minute);
  await expect.poll(() => last(client, Msg.mapmoveRet).mapid).toBe(MapId.mainCity);
  // The result waits until the city's scene is ready, though he has already been sent there.
  expect(last(client, Msg.zcEndPanelRet)).toBeUndefined();
  const settlement = await client.ask(new Msg.sceneready(), Msg.zcEndPanelRet);
  // The whole part of a fifth: 10 points give 2, 15 give 3.
  expect(settlement.honour).toBe(score / 5 - (score % 5) / 5);
  // The townspeople must have dug as well, as the player accounts for only one of these rows.
  expect(settlement.phbAry.filter((one) => one.score > 0).length).toBeGreaterThan(20);
  const [{ role }] = server.players.values();
  expect((role.shares.letters as { letters: object[] }).letters[0]).toMatchObject({ title: '坠星战场的奖赏' });
});

/** A cart of ore from the nearest mine to his camp. */
async function bringHome(client: TestClient, side: number) {
  await dig(client);
  client.tell(new Msg.playmove(camps[side]));
  const { phbAry } = await ranking(client);
  return phbAry.find(({ name }) => name === 'anna')!;
}

test('whoever arrives after the end hears in the city, not on the field, what he has done', async () => {
  server.control.do('battlefield', 0);
  const { client, side } = await enter('anna');
  const { honour } = await bringHome(client, side);
  // Neither move is followed by `sceneready`, so the battle ends while he is on the way and cannot
  // lead him home with the others.
  for (const mapid of [MapId.mainCity, MapId.battleground])
    await client.ask(new Msg.mapmove({ mapid }), Msg.mapmoveRet);
  server.control.do('advance', 10 * minute);
  await client.ask(new Msg.sceneready(), Msg.playmoveRet);
  await ranking(client);
  expect(last(client, Msg.zcEndPanelRet)).toBeUndefined();
  // Longer than the beat of 500 after which a latecomer is sent back to the city.
  server.control.do('advance', 1000);
  await expect.poll(() => last(client, Msg.mapmoveRet).mapid).toBe(MapId.mainCity);
  expect(await client.ask(new Msg.sceneready(), Msg.zcEndPanelRet)).toMatchObject({ honour });
});

test('what somebody has done outlives the server, and is paid once', async () => {
  // No battle is opened by hand here: entering joins the one of the hour. Its end is the same
  // after a restart, and by that end the saved score is recognised.
  server.control.do('advance', 60 * minute);
  const { client, side } = await enter('anna');
  const before = await bringHome(client, side);
  server = await server.restart();
  const again = await enter('anna');
  // He lands on the same side again, as both are evenly filled, so a forgotten score would only
  // equal the old one.
  expect((await bringHome(again.client, again.side)).score).toBeGreaterThan(before.score);
  server = await server.restart();
  // Nobody has entered since the restart, so no battle is running that could pay him at its end.
  // The saved deeds are paid when he comes back.
  server.control.do('advance', 20 * minute);
  // The first visit clears the deeds, and the second must find nothing left to pay.
  for (let i = 0; i < 2; i++) (await TestClient.enter(server, 'anna')).close();
  const [{ role }] = server.players.values();
  const { letters } = role.shares.letters as { letters: { title: string; things: object[] }[] };
  expect(letters.filter(({ title }) => title === '坠星战场的奖赏')).toHaveLength(1);
});

test('two players meet on different sides, and the first to fall loses his cart to the other', async () => {
  server.control.do('battlefield', 0);
  const [anna, bert] = [await enter('anna'), await enter('bert')];
  // The first player leaves his side one townsperson short, so the second is put on the other.
  expect(anna.side).not.toBe(bert.side);
  await dig(anna.client);
  const road = { x: anna.side === 1 ? 22 : 54, y: 50 };
  for (const { client } of [anna, bert]) {
    client.tell(new Msg.playmove(road));
    await ranking(client);
  }
  // Just over one beat of 500, at which the server looks for who can rob whom.
  server.control.do('advance', 600);
  for (const { client } of [anna, bert]) {
    await expect.poll(() => last(client, Msg.tiaozhanguankaRet)?.guankaleixing).toBe(20);
    await client.ask(new Msg.sceneready(), Msg.AttackReturn);
  }
  // Giving up counts as a defeat, and it also decides the fight that bert has on his own
  // connection.
  anna.client.tell(new Msg.playtuichuzhandou());
  await expect.poll(() => last(bert.client, Msg.tiaozhanguankajiegou)?.guanka).toBe(1);
  expect(last(anna.client, Msg.tiaozhanguankajiegou).guanka).toBe(2);

  for (const [{ client, oid }, cart] of [
    [anna, 0],
    [bert, 1],
  ] as const) {
    await client.ask(new Msg.mapmove({ mapid: MapId.battleground }), Msg.mapmoveRet);
    // Earlier moves are still in `heard`, so only what comes after this point may count.
    const before = client.heard.length;
    client.tell(new Msg.sceneready());
    await ranking(client);
    const told = client.heard.slice(before).find((one) => one instanceof Msg.playmoveRet);
    expect(told?.mubiao).toMatchObject({ oid, zcCar: cart });
    // Only the loser has to rest before he may leave his camp again.
    expect(last(client, Msg.updateZCPanel).fuhuocd > 0).toBe(cart === 0);
  }
});
