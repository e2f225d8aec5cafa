/*
 * Plays the campaign through a real client and checks its order, costs, rewards and refusals. The
 * helpers build on each other: `enterLevel` gives the stages of a level, `begin` starts one of
 * them, and `win` fights through a list in order. Time is moved on by `control`, so long fights
 * finish at once. Balances are read straight from the server's memory, while the rest is judged by
 * the messages that the client heard.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { Currency, ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import type { Message, MessageClass } from '../../../src/net/schema';
import { TestClient } from '../../testing/testClient';
import { openServer, type TestServer } from '../../testing/testServer';

const [normal, hero] = [1, 2];
const minute = 60_000;
let server: TestServer;
let client: TestClient;

beforeEach(async () => {
  server = await openServer();
  server.control.do('hold');
});
afterEach(() => server.close());

const enterLevel = (guanka: number, leixing = normal) =>
  client.ask(new Msg.zhanyijinruguanka({ guanka, leixing }), Msg.zhanyijinruguankaRet);
/**
 * Waits for a refusal, so a request that is wrongly accepted fails the test by never getting one.
 */
const refusalOf = async (request: Message) => (await client.ask(request, Msg.cuowutishi)).text;
const chapter = (zhangjie = 101) => client.ask(new Msg.zhanyizhangjie({ zhangjie }), Msg.zhanyizhangjieRet);
const rewards = (type: number) =>
  client.ask(new Msg.zhanyitongguanjiangli({ type, zhangjie: 101 }), Msg.zhanyitongguanjiangliret);
const turnCard = () => client.ask(new Msg.zhanyifankapian(), Msg.zhanyifankapianRet);
const heard = <T extends Message>(kind: MessageClass<T>) =>
  client.heard.filter((message) => message instanceof kind) as T[];
/**
 * Looks at the first player on the server, so it only suits tests with a single player online.
 */
const kept = <T>(name: string) => [...server.players.values()][0].role.shares[name] as T;
const staminaLeft = () => kept<{ stamina: number }>('hero').stamina;
/**
 * A copy, so that a purse taken earlier keeps its numbers when the server changes the real one.
 */
const purse = () => ({ ...kept<Record<Currency, number>>('wealth') });

async function begin(xiaoguanka: number) {
  await client.ask(new Msg.zhanyijinruxiaoguanka({ xiaoguanka }), Msg.tiaozhanguankaRet);
  // The fight starts once the scene is reported ready, and its first `AttackReturn` shows that it
  // is running.
  await client.ask(new Msg.sceneready(), Msg.AttackReturn);
}

async function win(stages: number[]) {
  for (const stage of stages) {
    await begin(stage);
    // Five minutes are enough for the fight to come to its end.
    server.control.do('advance', 5 * minute);
    // The chapter itself is not needed. Its answer comes after the messages sent before it, so the
    // result of the fight has been heard when the next line looks for it.
    await chapter();
    expect(heard(Msg.tiaozhanguankajiegou).at(-1)).toMatchObject({ guanka: 1, guankaid: stage });
  }
}

test('the first chapter is played through by hand and by sweep, and every reward comes once', async () => {
  client = await TestClient.enter(server, 'anna', { lv: 40, things: [{ id: Currency.gold, num: 100_000 }] });
  const levels = (await chapter()).sj.map(({ guanka }) => guanka);
  expect(levels).toEqual([10101, 10102, 10103, 10104, 10105, 10106]);
  expect(await refusalOf(new Msg.zhanyitongguanjiangli({ type: 2, zhangjie: 101 }))).toBe('通过本章所有关卡后才能领取');
  for (const level of levels) {
    await win((await enterLevel(level)).xiaoguan);
    expect((await turnCard()).num).toBeGreaterThan(0);
    // A second turn of the card, sent without waiting because no answer is due. The count of
    // answers below, one per level, proves that it gave nothing.
    client.tell(new Msg.zhanyifankapian());
  }
  expect(heard(Msg.zhanyijiesuanmianban).map(({ guanka }) => guanka)).toEqual(levels);
  expect((await chapter()).quantongguan).toBe(1);
  expect(heard(Msg.zhanyifankapianRet)).toHaveLength(levels.length);

  const { bag } = kept<{ bag: Msg.itemdb[] }>('items');
  const crystals = bag.find(({ id }) => id === ItemId.lightCrystal)!.num;
  // For six levels this asks for at least 36 crystals.
  expect(crystals).toBeGreaterThanOrEqual(2 * 3 * levels.length);

  const before = purse()[Currency.diamond];
  expect(await rewards(2)).toMatchObject({ ptlingqu: 1, sanslingqu: 0 });
  expect(await rewards(3)).toMatchObject({ ptlingqu: 1, sanslingqu: 1 });
  // Claiming again is still answered but pays nothing, so the diamonds grow by 180 in all and not
  // by 360.
  for (const type of [2, 3]) await rewards(type);
  expect(purse()[Currency.diamond] - before).toBe(60 + 120);

  const [gold, stamina] = [purse()[Currency.gold], staminaLeft()];
  const sweep = new Msg.zhanyisaodang({ guanka: 10106, num: 5, yinxong: normal });
  const { jl } = await client.ask(sweep, Msg.zhanyisaodangRet);
  expect(jl.map((run) => run.jl.length)).toEqual([4, 4, 4, 4, 4]);
  // Five sweeps lower the purse by 25,000 gold and use 50 stamina, which is 5000 and 10 for each
  // run.
  expect([gold - purse()[Currency.gold], stamina - staminaLeft()]).toEqual([25_000, 50]);
});

test('a lost, left or interrupted dungeon is entered again without paying again', async () => {
  client = await TestClient.enter(server, 'anna', { lv: 40 });
  const start = staminaLeft();
  const { xiaoguan } = await enterLevel(10101);
  await begin(xiaoguan[0]);
  // Leaves the first fight before it is decided. The stage can then be begun again, as the next
  // line does.
  client.tell(new Msg.playtuichuzhandou());
  await win(xiaoguan.slice(0, 2));
  client.close();
  client = await TestClient.enter(server, 'anna');
  await enterLevel(10101);
  // Two stages were won before the connection closed, yet the third is refused: after coming back,
  // the stages start over from the first.
  expect(await refusalOf(new Msg.zhanyijinruxiaoguanka({ xiaoguanka: xiaoguan[2] }))).toBe('请按顺序挑战');
  // The level was entered twice, but the 10 stamina were taken once.
  expect(staminaLeft()).toBe(start - 10);
  await win(xiaoguan);
  expect(heard(Msg.zhanyijiesuanmianban)).toHaveLength(1);

  // He leaves before he has turned his card.
  client.close();
  client = await TestClient.enter(server, 'anna');
  // This client has only just come in, so the one message is the card's reward, handed over
  // without a turn.
  expect(heard(Msg.huoquwupindb)).toHaveLength(1);
});

test('the second chapter has a harder side for whoever has cleared a level', async () => {
  client = await TestClient.enter(server, 'anna', { lv: 40 });
  const ask = (guanka: number, leixing: number) => refusalOf(new Msg.zhanyijinruguanka({ guanka, leixing }));
  expect(await ask(10201, normal)).toBe('请先通过前面的关卡');
  // Clears all of the first chapter, which opens the second.
  for (const { guanka } of (await chapter()).sj) await win((await enterLevel(guanka)).xiaoguan);
  expect(await ask(10101, hero)).toBe('这一章没有英雄难度');
  expect(await ask(10201, hero)).toBe('通过普通难度后才能挑战英雄难度');
  await win((await enterLevel(10201)).xiaoguan);
  const sweep = new Msg.zhanyisaodang({ guanka: 10201, num: 1, yinxong: hero });
  // The normal side is cleared by now, but that doesn't allow a sweep of the hero side.
  expect(await refusalOf(sweep)).toBe('需要通关后才可使用');
  await win((await enterLevel(10201, hero)).xiaoguan);
  const swept = async (yinxong: number) =>
    (await client.ask(new Msg.zhanyisaodang({ guanka: 10201, num: 1, yinxong }), Msg.zhanyisaodangRet)).jl[0].jl;
  const [easy, hard] = [await swept(normal), await swept(hero)];
  // The hero side gives one reward more, and half as much again of the first one.
  expect([hard.length - easy.length, hard[0].num / easy[0].num]).toEqual([1, 1.5]);
  const [first] = (await chapter(102)).sj;
  expect(first.pingjiyx).toBeGreaterThanOrEqual(first.pingjipt);
  expect(await client.ask(new Msg.zhanyizuigaoguanka(), Msg.zhanyizuigaoguankaRet)).toMatchObject({
    idpt: 10201,
    idyx: 10201,
  });
  // One cleared level of the second chapter is not enough to open the third.
  expect(await ask(10301, normal)).toBe('请先通过前面的关卡');
});

test('too weak, too tired or too poor a hero is told so', async () => {
  client = await TestClient.enter(server, 'anna', { lv: 2 });
  const level = new Msg.zhanyijinruguanka({ guanka: 10101, leixing: normal });
  expect(await refusalOf(level)).toBe('战役尚未开启');
  client.close();
  // The same account comes back at level 12, high enough for the campaign, and the negative number
  // leaves it too little stamina to enter.
  client = await TestClient.enter(server, 'anna', { lv: 12, things: [{ id: 3, num: -195 }] });
  expect(await refusalOf(level)).toBe('体力不足');
  // Stamina and the earlier levels are lacking here too, but what the hero is told is to come back
  // at level 15.
  expect(await refusalOf(new Msg.zhanyijinruguanka({ guanka: 10201, leixing: normal }))).toContain('15级再来');
});
