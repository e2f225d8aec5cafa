/*
 * Sends bag and equipment requests through a test server and judges them by the messages that the
 * client has heard. Server and client are opened anew for each test, so no test sees the things of
 * another. `ask` gets the request and the kind of message to wait for: `Msg.cuowutishi` where a
 * refusal is expected, another kind where the request should succeed.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { equipmentId } from '../../content/tables/items';
import { ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { give } from '../data/rewards';
import { TestClient } from '../testing/testClient';
import { openServer, type TestServer } from '../testing/testServer';

let server: TestServer;
let client: TestClient;

beforeEach(async () => {
  server = await openServer();
  client = await TestClient.enter(server);
});
afterEach(async () => {
  client.close();
  await server.close();
});

/** The last list that the server sent: 1 is the bag, 2 what is worn. */
const list = (kind: number) => {
  const lists = client.heard.filter((message) => message instanceof Msg.huoqusuoyouwupinRet);
  return lists.findLast(({ leixing }) => leixing === kind)!.itemtab;
};
const strength = () => client.heard.findLast((message) => message instanceof Msg.shuxingbao)!.zhanli;

test('a weapon comes off into the bag and back, and the fight value goes with it', async () => {
  const armed = strength();
  const [weapon] = list(2);
  // The handler tells the bag, what is worn and the looks before the strength, so once
  // `shuxingbao` is here both lists are up to date.
  await client.ask(new Msg.zhuangbeiwupin({ weiyiid: weapon.oid, pos: 0 }), Msg.shuxingbao);
  expect(list(2).some(({ oid }) => oid === weapon.oid)).toBe(false);
  expect(list(1).find(({ oid }) => oid === weapon.oid)?.id).toBe(equipmentId(2, 1, 1));
  expect(strength()).toBeLessThan(armed);

  // Slot 1 takes the same piece right afterwards, so level and calling fit and only the place can
  // be the reason for this refusal.
  await client.ask(new Msg.zhuangbeiwupin({ weiyiid: weapon.oid, pos: 3 }), Msg.cuowutishi);
  await client.ask(new Msg.zhuangbeiwupin({ weiyiid: weapon.oid, pos: 1 }), Msg.shuxingbao);
  expect(list(1).some(({ oid }) => oid === weapon.oid)).toBe(false);
  expect(strength()).toBe(armed);
});

test('nobody uses or throws away more than he has', async () => {
  const stones = list(1).find(({ id }) => id === ItemId.ore)!;
  const potions = list(1).find(({ id }) => id === ItemId.staminaPotion)!;
  await client.ask(new Msg.baoguoshanchuwupin({ oid: stones.oid, num: 4 }), Msg.huoqusuoyouwupinRet);
  expect(list(1).find(({ oid }) => oid === stones.oid)?.num).toBe(stones.num - 4);
  // One too many, none at all and a negative number must each be refused before anything is taken.
  for (const num of [potions.num + 1, 0, -1]) {
    await client.ask(new Msg.shiyongwuping({ oid: potions.oid, num }), Msg.cuowutishi);
  }
  const { jl } = await client.ask(new Msg.shiyongwuping({ oid: potions.oid, num: 2 }), Msg.huoquwupindb);
  // One entry of 40 and not two of 20, because the rewards of all used potions are summed before
  // they are awarded.
  expect(jl).toMatchObject([{ id: 3, num: 40 }]);
  expect(list(1).find(({ oid }) => oid === potions.oid)?.num).toBe(potions.num - 2);
});

test('the second role wears what is made for his own calling', async () => {
  const [sword, bow] = [equipmentId(1, 1, 1), equipmentId(2, 1, 1)];
  give(
    [...server.players.values()][0],
    [sword, bow].map((id) => ({ id, num: 1 })),
  );
  const wear = (id: number) => new Msg.zhuangbeiwupin({ weiyiid: list(1).find((item) => item.id === id)!.oid, pos: 9 });
  // `give` answers no request that could be awaited, so the test polls until the bag list with the
  // new pieces has arrived.
  await expect.poll(() => list(1).some(({ id }) => id === bow)).toBe(true);
  // There is no second role yet, so even the right piece is refused. After the role is made, the
  // bow fails for its calling alone.
  await client.ask(wear(sword), Msg.cuowutishi);
  await client.ask(new Msg.dierzhujiamianban({ type: 1, job: 1, sex: 1 }), Msg.dierzhujiaomianbanret);
  await client.ask(wear(bow), Msg.cuowutishi);
  await client.ask(wear(sword), Msg.shuxingbao);
  expect(list(2).find(({ pos }) => pos === 9)?.id).toBe(sword);
});
