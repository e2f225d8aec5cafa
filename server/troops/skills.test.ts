/*
 * Tests skills and runes from the client's side, against a server with a temporary data directory
 * of its own. Each test enters with a hero, sends requests and compares the answers, which carry
 * the points left or the list of runes. Both parts end in a fight, to show that what was learned
 * counts there. Now and then a test reaches into the server directly, to give experience or to set
 * a level.
 */
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { tables } from '../../content/tables/tables';
import { RedPoint } from '../../src/constants/functions';
import { ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { gainExp } from '../data/hero';
import { startServer } from '../main';
import { TestClient } from '../testing/testClient';

let dataDir: string;
let server: Awaited<ReturnType<typeof startServer>>;
/**
 * Each test has to set this itself, since `afterEach` closes it.
 */
let client: TestClient;

beforeEach(async () => {
  dataDir = await mkdtemp(join(tmpdir(), 'server-'));
  server = await startServer({ port: 0, dataDir, isTest: true });
  server.control.do('hold');
});
afterEach(async () => {
  client.close();
  await server.close();
  await rm(dataDir, { recursive: true });
});

/**
 * `error` is 1 when the skill was learned and 0 when it was refused; `dianshu` is the number of
 * points left.
 */
const learn = async (id: number) => {
  const { error, dianshu } = await client.ask(new Msg.tianfushengji({ type: 1, id }), Msg.tianfushengjiRet);
  return { error, dianshu };
};

test('a skill costs a point and needs those before it; a reset gives all points back', async () => {
  client = await TestClient.enter(server, 'anna', { job: 1 });
  const { id, dianshu } = await client.ask(new Msg.tianfuhuoqushuju({ type: 1 }), Msg.tianfuhuoqushujuRet);
  expect({ id, dianshu }).toEqual({ id: [10711, 10811], dianshu: 1 });
  // Another calling's, one that a level is too low for, a level too far ahead, and one that is there already.
  for (const wrong of [20711, 10311, 10713, 10711, 77]) expect(await learn(wrong)).toEqual({ error: 0, dianshu: 1 });

  const reset = await client.ask(new Msg.tianfuchongzhi({ type: 1 }), Msg.tianfuhuoqushujuRet);
  // The two skills give back a point each: 1 + 2 = 3.
  expect([reset.id, reset.dianshu]).toEqual([[], 3]);
  expect(await learn(10811)).toEqual({ error: 1, dianshu: 2 });
  expect(await learn(10711)).toEqual({ error: 1, dianshu: 1 });
  // A function, so that `poll` can look again each time. It takes the newest entry for skills, and
  // is undefined if none has come.
  const isMarked = () =>
    client.heard
      .flatMap((message) => (message instanceof Msg.hongdianfasong ? message.sj : []))
      .findLast(({ t }) => t === RedPoint.skill)?.x;
  expect(isMarked()).toBe(0);
  // Given on the server without a request, so there is no answer to wait for and the mark has to
  // be polled.
  gainExp([...server.players.values()][0], 1000);
  await expect.poll(isMarked).toBe(1);
  client.close();

  await server.makeHero('anna', { lv: 20 });
  client = await TestClient.enter(server);
  await client.ask(new Msg.tianfuchongzhi({ type: 1 }), Msg.tianfuhuoqushujuRet);
  // The points would suffice, but the reset also took 10711, which this skill needs. Once that is
  // learned for one point, the same request succeeds: 22, 21, 20.
  expect(await learn(10411)).toEqual({ error: 0, dianshu: 22 });
  expect(await learn(10711)).toEqual({ error: 1, dianshu: 21 });
  expect(await learn(10411)).toEqual({ error: 1, dianshu: 20 });
});

test('a fight knows the skills that were learned, and no others', async () => {
  client = await TestClient.enter(server, 'anna', { job: 1 });
  // A new hero already knows 10711. The reset removes it, so that only 10811 is known in the
  // fight.
  await client.ask(new Msg.tianfuchongzhi({ type: 1 }), Msg.tianfuhuoqushujuRet);
  await learn(10811);
  await client.ask(new Msg.tiaozhanguanka({ guanka: 1, guankaleixing: 2 }), Msg.tiaozhanguankaRet);
  // Skills are tried only after the first attack has been reported, when the fight is surely under
  // way.
  await client.ask(new Msg.sceneready(), Msg.AttackReturn);
  const use = async (id: number) => (await client.ask(new Msg.ReleaseSkills({ id }), Msg.ReleaseSkillsRet)).perror;
  expect(await use(10711)).toBe(0);
  expect(await use(10811)).toBe(1);
});

test('a rune is learned with its stone, grows by what it devours, and goes into battle', async () => {
  client = await TestClient.enter(server, 'anna', { lv: 30 });
  // Whatever the wish, the answer holds the player's runes, so a refusal shows as an unchanged
  // list.
  const runes = async (wish: object) => (await client.ask(new Msg.fuwenmianban(wish), Msg.fuwenmianbanRet)).fuwen;
  const buy = (id: number, num: number) =>
    client.ask(new Msg.shangchengmianban({ type: 2, biaoqian: tables.shopTabJson[id].Sub, num }), Msg.huoquwupindb);
  // Several kinds of item lists arrive; the newest with `leixing` 1 counts. The result is
  // undefined once the item is used up.
  const stack = (id: number) => {
    const lists = client.heard.filter((message) => message instanceof Msg.huoqusuoyouwupinRet);
    return lists.findLast(({ leixing }) => leixing === 1)!.itemtab.find((item) => item.id === id);
  };
  const thunder = 9801;
  // Without its stone the rune isn't learned, and the list stays empty.
  expect(await runes({ type: 2, id: thunder })).toEqual([]);
  await buy(ItemId.thunderStone, 1);
  await buy(ItemId.starSand, 4);
  expect(await runes({ type: 2, id: thunder })).toMatchObject([{ id: thunder, exp: 0, maxexp: 1000, zb: 0 }]);
  expect(stack(ItemId.thunderStone)).toBeUndefined();

  // Levels 2 and 3 for a stone each, level 4 for two.
  const tsid = stack(ItemId.starSand)!.oid;
  // The four stones bought above are all needed: 1 + 1 + 2. Three levels up, the id has grown by
  // three as well, from 9801 to 9804.
  expect(await runes({ type: 3, id: thunder, tsid })).toMatchObject([{ id: thunder + 3, exp: 0, maxexp: 2000 }]);
  // The third place is refused to this hero, so `zb` stays 0; the second is granted.
  expect(await runes({ type: 5, id: thunder + 3, zhaungbeiid: 3 })).toMatchObject([{ zb: 0 }]);
  expect(await runes({ type: 5, id: thunder + 3, zhaungbeiid: 2 })).toMatchObject([{ zb: 2 }]);
  // The player hasn't seen yet how it has grown.
  expect(await runes({ type: 7, id: thunder, zhaungbeiid: 2 })).toMatchObject([{ zb: 0 }]);
  // The old id still works for putting the rune on, as it did for taking it off.
  expect(await runes({ type: 5, id: thunder, zhaungbeiid: 2 })).toMatchObject([{ zb: 2 }]);

  const { guanka } = await client.ask(new Msg.guanqiajiangli(), Msg.guanqiajiangliRet);
  await client.ask(new Msg.tiaozhanguanka({ guanka: guanka + 1, guankaleixing: 2 }), Msg.tiaozhanguankaRet);
  await client.ask(new Msg.sceneready(), Msg.AttackReturn);
  // In battle the rune goes by its grown id.
  const { perror } = await client.ask(new Msg.ReleaseSkills({ id: thunder + 3 }), Msg.ReleaseSkillsRet);
  expect(perror).toBe(1);
});
