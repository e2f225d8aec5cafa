/*
 * Plays through the town as a client would: buildings, taxes, seminary, laboratory, tavern and
 * robberies. Each test opens its own server, holds it and then moves time on with `advance`, so
 * hours pass at once. Requests go over the client's connection, while purse, bag and some starting
 * states are read or set directly in the role's shares. An `ask` waits for its answer, and
 * therefore also serves to let earlier messages be dealt with.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { equipmentId } from '../../content/tables/items';
import { SceneType } from '../../src/constants/battles';
import { BuildingState, buildingType, Hasten } from '../../src/constants/buildings';
import { RedPoint } from '../../src/constants/functions';
import { Currency, EquipPos, ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import type { Reward } from '../data/rewards';
import { TestClient } from '../testing/testClient';
import { openServer, type TestServer } from '../testing/testServer';

const { office, godCollege, bar, labFactory } = buildingType;
const second = 1000;
const hour = 3600 * second;

let server: TestServer;
beforeEach(async () => {
  server = await openServer();
  server.control.do('hold');
});
afterEach(() => server.close());

const riches: Reward[] = [Currency.gold, Currency.diamond, Currency.wood, Currency.stone].map((id) => ({
  id,
  num: 1_000_000,
}));
const enter = (lv: number, things = riches) => TestClient.enter(server, 'anna', { lv, things });

/**
 * With a `type` this asks to build or upgrade that building; with 0 it only looks.
 */
const town = (client: TestClient, type = 0) => client.ask(new Msg.askBuildingMsg({ type }), Msg.buildingTabRet);
/**
 * Without `cards` the rest is finished at once; with a number, that many speed cards are offered.
 */
const hasten = (client: TestClient, hastenType: number, cards?: number) => {
  const how = cards === undefined ? { hastenMode: Hasten.finish } : { hastenMode: Hasten.useCards };
  const card = { hastenCardID: ItemId.speedCard, hastenCardNum: cards };
  return client.ask(new Msg.clickHastenBtn({ hastenType, ...how, ...card }), Msg.buildingTabRet);
};
const entryOf = ({ buildingTab }: Msg.buildingTabRet, kind: number) => buildingTab.find(({ type }) => type === kind)!;

/**
 * Reads the first player on the server, so it fits tests with a single one. Currencies are found
 * in the wealth, where 0 is a valid answer; other things are added up over their stacks in the
 * bag.
 */
function owned(id: number): number {
  const [{ role }] = server.players.values();
  const { wealth, items } = role.shares as { wealth: Record<number, number>; items: { bag: Msg.itemdb[] } };
  return wealth[id] ?? items.bag.reduce((sum, item) => sum + (item.id === id ? item.num : 0), 0);
}
/** Logs out, and in again when that time has passed. */
async function stayAway(client: TestClient, ms: number): Promise<TestClient> {
  client.close();
  // The server must have noticed the logout before time moves on, or the hours would pass with the
  // player still there.
  await expect.poll(() => server.players.size).toBe(0);
  server.control.do('advance', ms);
  return TestClient.enter(server);
}

/**
 * The power last reported to the client. One such message must have been heard already.
 */
const power = (client: TestClient) =>
  client.heard.findLast((message): message is Msg.shuxingbao => message instanceof Msg.shuxingbao)!.zhanli;

test('a newcomer builds what his quests have opened, and the last minutes cost nothing', async () => {
  const client = await enter(6);
  expect((await town(client)).buildingTab.map(({ state }) => state)).toEqual([3, 0, 0, 3, 0, 0, 0]);
  const [{ role }] = server.players.values();
  // Takes the buildings away again, so that the office has to be built from nothing.
  (role.shares.town as { levels: object }).levels = {};
  // Not opened by a quest yet, so the request leaves it locked.
  expect(entryOf(await town(client, bar), bar).state).toBe(BuildingState.locked);
  const begun = entryOf(await town(client, office), office);
  expect(begun).toMatchObject({ state: BuildingState.building, lv: 0, surplusTime: begun.totalTime });
  // Measured after the building has begun: the second tap and the finish must both leave these
  // amounts as they are.
  const before = [Currency.wood, Currency.diamond].map(owned);
  // A second tap neither builds nor costs anything.
  await town(client, office);
  expect(entryOf(await hasten(client, office), office)).toMatchObject({ state: BuildingState.built, lv: 1 });
  expect([Currency.wood, Currency.diamond].map(owned)).toEqual(before);
});

test('cards and diamonds shorten an upgrade, and are taken for no more than it needs', async () => {
  const client = await enter(30, [...riches, { id: ItemId.speedCard, num: 9 }]);
  const { totalTime } = entryOf(await town(client, office), office);
  // Makes sure that two cards can't finish the upgrade by themselves.
  expect(totalTime).toBeGreaterThan(3 * 3600);
  // Each card takes off an hour, 3600 seconds.
  expect(entryOf(await hasten(client, office, 2), office).surplusTime).toBe(totalTime - 7200);
  expect(owned(ItemId.speedCard)).toBe(7);
  const diamonds = owned(Currency.diamond);
  const { lv } = entryOf(await hasten(client, office), office);
  // The last 300 seconds are free, and each minute begun before them costs 10 diamonds. With a
  // total of 11,000 seconds, 3500 would be left to pay: 59 minutes, or 590 diamonds.
  expect([lv, diamonds - owned(Currency.diamond)]).toEqual([29, Math.ceil((totalTime - 7200 - 300) / 60) * 10]);

  await town(client, bar);
  // Nine cards are offered with seven in the bag, but the bar needs only four, so three remain.
  await hasten(client, bar, 9);
  expect(owned(ItemId.speedCard)).toBe(3);
  // Neither a finished building nor a negative number may change the count of cards.
  await hasten(client, bar, 9);
  await hasten(client, bar, -1);
  expect(owned(ItemId.speedCard)).toBe(3);
  expect(entryOf(await town(client), bar).lv).toBe(29);
});

test('what is begun ends by itself while its owner is away, once, and makes him stronger', async () => {
  const client = await enter(30);
  await town(client, labFactory);
  await town(client, godCollege);
  const before = power(client);
  // Long enough for both upgrades, which run side by side.
  const again = await stayAway(client, 4 * hour);
  const after = await town(again);
  expect([labFactory, godCollege].map((kind) => entryOf(after, kind).lv)).toEqual([29, 29]);
  // All three places in the queue are free again.
  expect(after.queneTab.map((place) => place.buildingType)).toEqual([0, 0, 0]);
  expect(power(again)).toBeGreaterThan(before);
  // Another hour and another login must not raise the level a second time.
  expect(entryOf(await town(await stayAway(again, hour)), labFactory).lv).toBe(29);
});

test('taxes arrive in the purse, one after the other and so many a day', async () => {
  const client = await enter(30);
  const collect = () => client.ask(new Msg.neizhengtingzhengshou(), Msg.neizhengtingRet);
  const gold = owned(Currency.gold);
  const { kezhengshounum, zongnum, yiyongnum, cd } = await collect();
  // The amount paid is the one announced, and the pause is 1800 seconds.
  expect([owned(Currency.gold) - gold, yiyongnum, cd]).toEqual([kezhengshounum, 1, 1800]);
  // Still within the pause, so the count stays at 1.
  expect((await collect()).yiyongnum).toBe(1);
  // Starts at 1 because one collection has been made already.
  for (let i = 1; i < zongnum; i++) {
    server.control.do('advance', 1800 * second);
    await town(client);
    expect((await collect()).yiyongnum).toBe(i + 1);
  }
  // The pause is over here, so only the daily limit can refuse the next request.
  server.control.do('advance', 1800 * second);
  const collected = owned(Currency.gold);
  expect((await collect()).yiyongnum).toBe(zongnum);
  expect(owned(Currency.gold)).toBe(collected);
});

test('light crystals become strength, and wood by the hour', async () => {
  // The 21 crystals pay for 5 + 5 + 8 = 18. The 3 left over are too few for the last request,
  // which costs 8.
  const client = await enter(30, [{ id: ItemId.lightCrystal, num: 21 }]);
  const research = (id: number) => client.ask(new Msg.shenxueyuankejishengji({ id }), Msg.shenxueyuanhuoquRet);
  const before = power(client);
  const [wood, health] = [1, 2];
  expect((await research(health)).guangjing).toBe(16);
  expect(power(client)).toBeGreaterThan(before);
  await research(wood);
  // Wood gains 30 with each level, so level 2 shows 60 now and 90 for the next.
  expect((await research(wood)).shuju[0]).toMatchObject({ lv: 2, shuju: 60, lvshuju: 90 });
  // Refused for lack of crystals, so health stays at level 1.
  expect((await research(health)).shuju[1].lv).toBe(1);
  // The wood that an hour away brings apart from the technology, whose two levels account for the
  // other 60.
  const idle = 360;
  const stock = owned(Currency.wood);
  await stayAway(client, hour);
  expect(owned(Currency.wood) - stock).toBe(idle + 60);
});

test('whoever has mastered a technology turns to the second page', async () => {
  const client = await enter(30, [{ id: ItemId.lightCrystal, num: 1000 }]);
  const [{ role }] = server.players.values();
  // One level short of mastery, so that a single step opens the second page.
  Object.assign(role.shares.seminary, { levels: { 1: 79 } });
  const research = (id: number) => client.ask(new Msg.shenxueyuankejishengji({ id }), Msg.shenxueyuanhuoquRet);
  // Technology 13 is on the second page, so it is refused and only the first twelve are listed.
  expect((await research(13)).shuju).toHaveLength(12);
  expect((await research(1)).shuju).toHaveLength(24);
  // The same request succeeds now that all 24 are taught.
  expect((await research(13)).shuju[12].lv).toBe(1);
});

test('labs fill up to their limit and no further, and are emptied once', async () => {
  let client = await enter(40);
  const ask = (typr: number, shiyanshiid = 0) =>
    client.ask(new Msg.bojingshiyanshimianban({ typr, shiyanshiid }), Msg.bojingshiyanshiziji);
  // Nothing has been harvested yet: `cd` is the full time, and `jiangli` the contents of a full
  // lab.
  const [{ jiangli, cd }] = (await ask(1)).shiyanshi;
  // Too early, so no ink may arrive.
  await ask(3, 1);
  expect(owned(ItemId.ink)).toBe(0);
  // Five times as long as a lab takes to fill. The surplus must not show up in the harvest.
  client = await stayAway(client, 5 * cd * second);
  expect((await ask(1)).shiyanshi.map((lab) => lab.cd)).toEqual([0, 0, 0]);
  // Only the first lab starts again; the other two stay full.
  expect((await ask(3, 1)).shiyanshi.map((lab) => lab.cd)).toEqual([cd, 0, 0]);
  // Harvesting again at once is refused, so the ink is still that of one filling.
  await ask(3, 1);
  expect(owned(ItemId.ink)).toBe(jiangli[0].num);
});

test('what a full bag has no room for stays in the lab', async () => {
  // Fifty weapons leave no room in the bag for the dyes.
  const weapon = equipmentId(1, EquipPos.weapon, 1);
  const client = await enter(40, [{ id: weapon as ItemId, num: 50 }]);
  server.control.do('advance', 5 * hour);
  await town(client);
  const harvest = () =>
    client.ask(new Msg.bojingshiyanshimianban({ typr: 3, shiyanshiid: 1 }), Msg.bojingshiyanshiziji);
  // Still 0 seconds to wait: the refused harvest hasn't emptied the lab.
  expect([(await harvest()).shiyanshi[0].cd, owned(ItemId.ink)]).toEqual([0, 0]);
  const [{ role }] = server.players.values();
  // Frees two places, one for each kind of dye.
  (role.shares.items as { bag: Msg.itemdb[] }).bag.splice(-2);
  expect((await harvest()).shiyanshi[0].cd).toBeGreaterThan(0);
  expect(owned(ItemId.ink)).toBeGreaterThan(0);
});

test('a lab that a new level brings works at once, though nobody looks', async () => {
  const client = await enter(40);
  const [{ role }] = server.players.values();
  // One level below the 5 that opens the second lab. The starting times are cleared too, so that
  // the labs have to begin anew.
  (role.shares.town as { levels: Record<number, number> }).levels[labFactory] = 4;
  Object.assign(role.shares.laboratory, { begun: [0, 0, 0] });
  await town(client, labFactory);
  await hasten(client, labFactory);
  // Exactly the time to fill, and no laboratory request has been made since the upgrade.
  server.control.do('advance', 4 * hour);
  await town(client);
  const { shiyanshi } = await client.ask(new Msg.bojingshiyanshimianban({ typr: 1 }), Msg.bojingshiyanshiziji);
  // The first two labs are open and full. The third needs level 10, so its `openFlag` of 0 comes
  // through.
  expect(shiyanshi.map(({ openFlag, cd }) => openFlag && cd === 0)).toEqual([true, true, 0]);
});

test('a new day calls whoever is still there to the tavern and the taxes', async () => {
  const client = await enter(40);
  // Using up the five talks and collecting taxes once puts out both red points; for the taxes, the
  // pause is enough.
  for (const id of [1, 2, 3, 4, 5]) client.tell(new Msg.jiuguannpcmeiriduihua({ id }));
  await client.ask(new Msg.neizhengtingzhengshou(), Msg.neizhengtingRet);
  // Red points are sent when they change, so the last word on each of them is what counts.
  const called = () => {
    const told = client.heard.filter((message) => message instanceof Msg.hongdianfasong).flatMap(({ sj }) => sj);
    return [RedPoint.pubTask, RedPoint.office].map((point) => told.findLast(({ t }) => t === point)?.x);
  };
  await town(client);
  expect(called()).toEqual([0, 0]);
  server.control.do('advance', 24 * hour);
  // By the time this answer arrives, the red points sent before it have been heard.
  await town(client);
  expect(called()).toEqual([1, 1]);
});

test('a set of cards goes along into its own kind of battle only', async () => {
  const client = await enter(40, [{ id: ItemId.magicDust, num: 45 }]);
  const { kapai } = await client.ask(new Msg.jiuguankapaiminaban({ kapai: 1 }), Msg.jiuguankapaiminabanRet);
  const upgrade = () => client.tell(new Msg.jiuguankapaishengji({ kapaiid: kapai[0].id }));
  // The dust pays for two of the four upgrades, which takes the first card from level 1 to 3.
  for (let i = 0; i < 4; i++) upgrade();
  // The hero is the fighter who stands at the position named by `weizhi`.
  const heroIn = async (request: Msg.tiaozhanguanka) => {
    const { weizhi, shujutab } = await client.ask(request, Msg.tiaozhanguankaRet);
    return shujutab.find(({ position }) => position === weizhi)!;
  };
  const hero = await heroIn(new Msg.tiaozhanguanka({ guanka: 1, guankaleixing: SceneType.common }));
  // The cards keep their order, and only the upgraded one differs from level 1.
  expect(hero.kapai.map(({ id, lv }) => [id, lv])).toEqual(kapai.map(({ id }, i) => [id, i === 0 ? 3 : 1]));
});

test('a guest listens once a day, thanks for gifts and makes his friends stronger', async () => {
  const client = await enter(40, [{ id: ItemId.tea, num: 12 }]);
  const before = power(client);
  const { mc } = await client.ask(new Msg.jiuguannpcmeiriduihua({ id: 1 }), Msg.jiuguannpcmeiriduihuaRet);
  // The second talk of the day must bring nothing; the dust counted at the end proves it.
  client.tell(new Msg.jiuguannpcmeiriduihua({ id: 1 }));
  // Twelve cups are offered, but a guest takes only ten gifts a day.
  for (let i = 0; i < 12; i++) client.tell(new Msg.jiuguanzengsongwupin({ itemid: ItemId.tea, npcid: 1 }));
  // Ore isn't a gift this guest accepts, so his count stays at 0.
  client.tell(new Msg.jiuguanzengsongwupin({ itemid: ItemId.ore, npcid: 2 }));
  // Each refusal tells how things stand, too.
  await client.ask(new Msg.neizhengting(), Msg.neizhengtingRet);
  const { sj } = await client.ask(new Msg.jiuguannpcmianban(), Msg.jiuguannpcmianbanRet);
  expect(sj[0]).toMatchObject({ shifouduihua: 1, zengsongn: 10 });
  expect(sj[1].zengsongn).toBe(0);
  expect(sj[0].lv).toBeGreaterThan(1);
  expect(owned(ItemId.magicDust)).toBe(mc);
  expect(power(client)).toBeGreaterThan(before);
});

test('the best of friends takes no more gifts', async () => {
  const client = await enter(40, [{ id: ItemId.tea, num: 1 }]);
  const [{ role }] = server.players.values();
  // Puts the friendship at its top, where neither gifts nor talks can add to it.
  Object.assign(role.shares.friendships, { favour: { 1: { lv: 50, points: 1540 } } });
  const gift = new Msg.jiuguanzengsongwupin({ itemid: ItemId.tea, npcid: 1 });
  expect((await client.ask(gift, Msg.jiuguannpcmianbanRet)).sj[0].zengsongn).toBe(0);
  // The refused gift stays in the bag.
  expect(owned(ItemId.tea)).toBe(1);
  // The talk itself still takes place, but adds no favour.
  expect((await client.ask(new Msg.jiuguannpcmeiriduihua({ id: 1 }), Msg.jiuguannpcmeiriduihuaRet)).hgd).toBe(0);
});

test('whoever is robbed fights back; a won rob pays once and is followed by a pause', async () => {
  // Enters with an empty list of things, so any ink found later is loot.
  const client = await enter(60, []);
  // Waits for the list of targets, which 2 asks for directly and 4 brings after ending the pause.
  const lab = (typr: number) => client.ask(new Msg.bojingshiyanshimianban({ typr }), Msg.bojingshiyanshilveduoRet);
  const state = () => client.ask(new Msg.bojingshiyanshimianban({ typr: 1 }), Msg.bojingshiyanshiziji);
  const rob = (biaoqian: number) => client.ask(new Msg.bojignshiyanshijinruld({ biaoqian }), Msg.tiaozhanguankaRet);
  const [target] = (await lab(2)).ldsj;
  const { shujutab, guankaleixing } = await rob(1);
  expect(guankaleixing).toBe(SceneType.lab);
  // The opponent in the fight bears the name of the target on the list.
  expect(shujutab.find(({ zy }) => zy === 2)?.waiguan?.name).toBe(target.name);
  await client.ask(new Msg.sceneready(), Msg.AttackReturn);
  // Two minutes are enough to decide the fight, but far less than the pause of ten that follows a
  // robbery.
  server.control.do('advance', 120 * second);
  await state();
  const result = client.heard.findLast((message) => message instanceof Msg.tiaozhanguankajiegou);
  expect(result).toMatchObject({ guanka: 1, guankaleixing: SceneType.lab });
  const loot = owned(ItemId.ink);
  expect(loot).toBeGreaterThan(0);
  // The robbed target is marked, and the list itself stays the same.
  expect((await lab(2)).ldsj.map(({ type }) => type)).toEqual([1, 0, 0]);

  // Refused because of the pause: the count stays at 1, and the experience at the 12 of the win.
  client.tell(new Msg.bojignshiyanshijinruld({ biaoqian: 2 }));
  expect(await state()).toMatchObject({ lveduonum: 1, exp: 12 });
  // Ends the pause, so that the second target can be attacked at once.
  await lab(4);
  await rob(2);
  // Leaving the fight counts as a defeat: the attempt is used up and 3 experience are added, 12 +
  // 3 = 15.
  client.tell(new Msg.playtuichuzhandou());
  expect(await state()).toMatchObject({ lveduonum: 2, exp: 15 });
  // The second target isn't marked, since only a win does that, and no more ink has come in.
  expect((await lab(2)).ldsj.map(({ type }) => type)).toEqual([1, 0, 0]);
  expect(owned(ItemId.ink)).toBe(loot);
});
