/*
 * Plays a client against a server that is opened anew for each test, and checks the answers to
 * troop requests. Most state is reached as a player would reach it, by requests; gold and souls
 * are set directly on the server where a test needs a certain amount. The helpers send one request
 * each and wait for the type of message that answers it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { SceneType } from '../../src/constants/battles';
import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { earn } from '../data/wealth';
import { TestClient } from '../testing/testClient';
import { openServer, type TestServer } from '../testing/testServer';

const [guards, spearmen, bowmen, riders, magicians] = [301, 302, 303, 304, 305];

let server: TestServer;
beforeEach(async () => {
  server = await openServer();
  server.control.do('hold');
});
afterEach(() => server.close());

const enter = (lv: number) => TestClient.enter(server, 'anna', { job: 1, lv });
const armyOf = (client: TestClient) => client.ask(new Msg.buduihuoqushuju(), Msg.buduihuoqushujuRet);
const troopOf = async (client: TestClient, id: number) =>
  (await armyOf(client)).budui.find((troop) => troop.id === id)!;
const recruit = (client: TestClient, id: number, num: number) =>
  client.ask(new Msg.buduizhaomu({ id, num }), Msg.buduizhaomuRet);
const deploy = (client: TestClient, id: number) => client.ask(new Msg.buduichuzhan({ id }), Msg.buduichuzhanRet);
const train = (client: TestClient, buduiid: number) =>
  client.ask(new Msg.buduishengji({ buduiid }), Msg.buduishengjiRet);

test('soldiers are raised for gold, as many as the hero may have of the arms that his barracks know', async () => {
  const client = await enter(4);
  // Leaves too little gold for 1100 guards but enough for 400 spearmen.
  earn([...server.players.values()][0], Currency.gold, -7000);
  const results = [];
  for (const [id, num] of [
    [magicians, 10],
    [99, 10],
    [guards, 1201],
    [guards, 0],
    [guards, -5],
    [guards, 1100],
    [spearmen, 400],
  ]) {
    results.push((await recruit(client, id, num)).er);
  }
  // Level 4 allows 4 * 300 = 1200 soldiers, so 1201 guards fail on the number before the price is
  // looked at. 1100 would be allowed but are too dear, and ids that aren't open give 0.
  expect(results).toEqual([0, 0, 2, 2, 2, 3, 1]);
  // The last change of gold comes from the spearmen, the only recruits that were paid for.
  expect(client.heard.findLast((message) => message instanceof Msg.goldgaibian)).toMatchObject({ num: 600 });
  expect((await troopOf(client, spearmen)).zhaomu).toBe(400);
  client.close();
});

test('only a troop with soldiers goes out, the first one at once, and rests when they are sent home', async () => {
  const client = await enter(4);
  // Despite its name, `error` is 0 for a refusal and 1 for success. Here the guards have no
  // soldiers yet.
  expect((await deploy(client, guards)).error).toBe(0);
  await recruit(client, guards, 50);
  expect(await armyOf(client)).toMatchObject({ chuzhanid: guards });
  expect(await deploy(client, guards)).toMatchObject({ error: 1, id: guards });
  // Sending soldiers home is answered with the same message type as recruiting.
  await client.ask(new Msg.buduiqiansan({ id: guards, num: 50 }), Msg.buduizhaomuRet);
  expect(await armyOf(client)).toMatchObject({ chuzhanid: 0 });
  client.close();
});

test('the three that the client shows are the one that is out, the last recruited and the best trained', async () => {
  const client = await enter(40);
  // The order of `budui` is what counts, as the client shows the first three.
  const firstThree = async () => (await armyOf(client)).budui.slice(0, 3).map(({ id }) => id);
  expect(await firstThree()).toEqual([bowmen, riders, magicians]);
  await recruit(client, guards, 50);
  expect(await firstThree()).toEqual([guards, bowmen, magicians]);
  await deploy(client, guards);
  await recruit(client, spearmen, 50);
  expect(await firstThree()).toEqual([guards, spearmen, bowmen]);
  client.close();
});

test('training takes the courage of the fallen, and the barracks set its limit', async () => {
  const client = await enter(3);
  const before = (await troopOf(client, guards)).sx;
  const answers = [];
  for (let i = 0; i < 3; i++) answers.push(await train(client, guards));
  // The second lesson takes 20 souls, from 90 to 70. The third is refused at level 3 because of
  // the barracks and leaves souls and level as they were.
  expect(answers.map(({ er, zhanhunnum, db }) => [er, zhanhunnum, db!.lv])).toEqual([
    [1, 90, 2],
    [1, 70, 3],
    [3, 70, 3],
  ]);
  // The refused answer still carries the record, so it can be compared with the values from before
  // the two levels gained.
  for (const [i, { shuxingnum }] of answers[2].db!.sx.entries())
    expect(shuxingnum).toBeGreaterThan(before[i].shuxingnum);
  client.close();
});

test('soldiers fall in a fight and leave their courage', async () => {
  const client = await enter(10);
  const { chuzhanid, zhanhunnum } = await armyOf(client);
  const { zhaomu } = await troopOf(client, chuzhanid);
  const next = new Msg.tiaozhanguanka({ guanka: 19, guankaleixing: SceneType.autoFight });
  await client.ask(next, Msg.tiaozhanguankaRet);
  await client.ask(new Msg.sceneready(), Msg.AttackReturn);
  // Drives the fight through the server's control in 200 steps, so the test needn't wait for it in
  // real time.
  for (let i = 0; i < 200; i++) server.control.do('advance', 1000);
  const after = await armyOf(client);
  const result = client.heard.find((message) => message instanceof Msg.tiaozhanguankajiegou)!;
  // The reported losses and souls must match what the army really lost and gained.
  expect(after.budui.find(({ id }) => id === chuzhanid)!.zhaomu).toBe(zhaomu - result.num1);
  expect(after.zhanhunnum).toBe(zhanhunnum + result.num2);
  client.close();
});

test('a full blessing brings the next level of a trait at the latest, and two troops exchange theirs', async () => {
  const client = await enter(40);
  const role = await server.makeHero('anna');
  const army = role.shares.army as { souls: number };
  // Enough for 11 lessons at 20 souls each. The loop below therefore gets its answers only if the
  // level rises by the eleventh.
  army.souls = 220;
  const learn = () => client.ask(new Msg.buduitexingzhuanhuan({ buduiid: bowmen }), Msg.buduitexingzhuanhuanret);
  // The last two digits of a trait's id are its level.
  const levelOf = (trait: number) => trait % 100;
  let troop = (await learn()).db!;
  while (levelOf(troop.suijitxid) === 1) troop = (await learn()).db!;
  expect(levelOf(troop.suijitxid)).toBe(2);
  expect(troop.zhufuzhi).toBe(0);
  // Another lesson might lose it again.
  expect(await client.ask(new Msg.buduitexingzhuanhuan({ buduiid: bowmen }), Msg.cuowutishi)).toMatchObject({
    text: '当前有更好的特性存在',
  });

  const taken = await client.ask(new Msg.buduitexingtihuanid({ buduiid: bowmen }), Msg.buduitexingzhuanhuanret);
  expect(taken.db).toMatchObject({ texingid: troop.suijitxid, suijitxid: 0 });
  // Read before the exchange, to know what the bowmen should get.
  const { texingid } = await troopOf(client, magicians);
  // `xiaohao` 1 pays with gold, so the exchange doesn't depend on the souls left over from the
  // lessons.
  const exchange = new Msg.buduitexingjiaohuan({ buduiida: bowmen, buduiidb: magicians, xiaohao: 1 });
  const { dba, dbb } = await client.ask(exchange, Msg.buduitexingjiaohuanret);
  expect([dba!.texingid, dbb!.texingid]).toEqual([texingid, troop.suijitxid]);

  army.souls = 0;
  // A better trait in waiting would be refused first, so this text also shows that the exchange
  // brought the bowmen none.
  expect(await client.ask(new Msg.buduitexingzhuanhuan({ buduiid: bowmen }), Msg.cuowutishi)).toMatchObject({
    text: '战魂不足',
  });
  client.close();
});
