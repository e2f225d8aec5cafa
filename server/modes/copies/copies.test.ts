/*
 * Plays the daily and pet copies, the tower and the maze through a real client against a test
 * server, including what changes when the day does. Each test gets its own server and a level 70
 * hero, with the clock moved to noon. Time passes by advancing the server's clock, which both
 * fight and untilHour do, so each fight that is won also moves the time of day. Most checks
 * compare replies; the purse is read straight from the server's state.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { Currency, ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import type { Message, MessageClass } from '../../../src/net/schema';
import { TestClient } from '../../testing/testClient';
import { openServer, type TestServer } from '../../testing/testServer';

let server: TestServer;
let client: TestClient;

const diamonds = 1000;

beforeEach(async () => {
  server = await openServer();
  server.control.do('hold');
  client = await TestClient.enter(server, 'anna', { lv: 70, things: [{ id: Currency.diamond, num: diamonds }] });
  // Noon leaves room for fights of five minutes each before midnight or five in the morning, when
  // the counts under test begin anew.
  untilHour(12);
});
afterEach(() => {
  client.close();
  return server.close();
});

/** The next time that a clock shows it. */
function untilHour(wanted: number) {
  const now = new Date(server.clock.now());
  const then = new Date(now);
  then.setHours(wanted, 0, 0, 0);
  // An hour that has passed, or is striking right now, means tomorrow's: at noon, untilHour(0)
  // moves on by 12 hours and untilHour(12) by 24.
  if (then <= now) then.setDate(then.getDate() + 1);
  server.control.do('advance', then.getTime() - now.getTime());
}

/**
 * Takes the first player on the server, so it suits tests with a single hero online.
 */
const purse = () => ([...server.players.values()][0].role.shares.wealth as Record<number, number>)[Currency.diamond];

/** Fights until it is over, or runs away. */
async function fight<T extends Message>(request: Message, ending: MessageClass<T>, wins = true): Promise<T> {
  await client.ask(request, Msg.tiaozhanguankaRet);
  await client.ask(new Msg.sceneready(), Msg.AttackReturn);
  if (!wins) return client.ask(new Msg.playtuichuzhandou(), ending);
  // Remembers how much was heard so far, so that the ending of an earlier fight isn't mistaken for
  // this one's.
  const before = client.heard.length;
  server.control.do('advance', 5 * 60_000);
  // The tower panel isn't needed for itself. Its answer shows that the server has dealt with the
  // advance, so the ending should be among the messages by then.
  await client.ask(new Msg.openbabieta({ type: 1 }), Msg.openbabietaRet);
  return client.heard.slice(before).find((message) => message instanceof ending) as T;
}

/**
 * Both families follow the same rules under different messages. These adapters let one test cover
 * the two; types 0 to 3 look, challenge, sweep and buy.
 */
const twins = {
  daily: {
    panel: (type: number, fbid?: number) => client.ask(new Msg.dpve({ type, fbid }), Msg.dpveret_panel),
    wish: (type: number, fbid: number) => new Msg.dpve({ type, fbid }),
    result: Msg.dpveret_result,
  },
  pet: {
    panel: (type: number, fbid?: number) => client.ask(new Msg.ylfbday({ type, fbid, order: 2 }), Msg.ylfbret_panel),
    wish: (type: number, fbid: number) => new Msg.ylfbday({ type, fbid, order: 2 }),
    result: Msg.ylfbret_result,
  },
};

test.each(Object.entries(twins))(
  'a %s copy is won three times a day, and once more for diamonds',
  async (_, { panel, wish, result }) => {
    const [{ fbid, state2 }] = (await panel(0)).data_tab;
    expect(state2).toBe(0);
    expect(await client.ask(wish(2, fbid), Msg.cuowutishi)).toMatchObject({ text: '通关一次后才能扫荡' });
    // Running away brings an empty reward and leaves all three attempts.
    expect(await fight(wish(1, fbid), result, false)).toMatchObject({ type: 1, reward: [] });
    expect((await panel(0)).num).toBe(3);

    const { reward } = await fight(wish(1, fbid), result);
    expect(reward[0].num).toBeGreaterThan(0);
    // One victory and two sweeps use up the three attempts, and a sweep pays the same as the fight
    // did.
    for (let i = 0; i < 2; i++) expect(await client.ask(wish(2, fbid), result)).toMatchObject({ type: 2, reward });
    expect(await client.ask(wish(1, fbid), Msg.cuowutishi)).toMatchObject({ text: '今日挑战次数已用完' });

    const before = purse();
    // Two purchases in a row, the first without waiting. The second is refused because an attempt
    // is left by then, so only 50 diamonds are gone instead of 100.
    client.tell(wish(3, fbid));
    await panel(3, fbid);
    expect([(await panel(0)).num, purse()]).toEqual([1, before - 50]);
    untilHour(0);
    // Back to 3 and not 4: the attempt bought yesterday isn't carried over.
    expect((await panel(0)).num).toBe(3);
  },
);

test('the tower is climbed floor by floor, and swept up to there from the next morning on', async () => {
  const challenge = new Msg.openbabieta({ type: 2, level: 1 });
  const tower = () => client.ask(new Msg.openbabieta({ type: 1 }), Msg.openbabietaRet);
  await fight(challenge, Msg.tiaozhanguankajiegou, false);
  expect(await tower()).toMatchObject({ lvNum: 1, saodang: 1 });
  // The same request, with level 1, wins the first floor and then the second. The server goes by
  // its own count of floors, which is why lvNum is 3 afterwards.
  const won = [await fight(challenge, Msg.babietaRewardTab), await fight(challenge, Msg.babietaRewardTab)];
  const { lvNum, tab } = await tower();
  expect([lvNum, tab[0].wupinNum, tab[2].lock, tab[3].lock]).toEqual([3, 0, 0, 1]);

  // The tower's day turns at five, not at midnight: at four the climb still stands at the third
  // floor, an hour later it is back at the first.
  untilHour(4);
  expect((await tower()).lvNum).toBe(3);
  untilHour(5);
  expect(await tower()).toMatchObject({ lvNum: 1, saodang: 0 });
  const { type, rewardTab } = await client.ask(new Msg.openbabieta({ type: 3 }), Msg.babietaRewardTab);
  // The sweep hands out the rewards of both floors won the day before in a single list, and works
  // only once.
  expect([type, rewardTab]).toEqual([2, won.flatMap((each) => each.rewardTab)]);
  expect(await client.ask(new Msg.openbabieta({ type: 3 }), Msg.cuowutishi)).toMatchObject({
    text: '没有可以扫荡的层数，请先挑战',
  });
});

test('a floor won after the tower has closed for the night still pays, and the next climb begins on the ground', async () => {
  untilHour(4);
  // It is 4:59 now, and the fight takes five minutes, so it begins before the tower's day turns
  // and ends after.
  server.control.do('advance', 59 * 60_000);
  const { rewardTab } = await fight(new Msg.openbabieta({ type: 2, level: 1 }), Msg.babietaRewardTab);
  expect(rewardTab).toHaveLength(1);
  await fight(new Msg.openbabieta({ type: 2, level: 1 }), Msg.babietaRewardTab);
  untilHour(4);
  server.control.do('advance', 59 * 60_000);
  // Again won across five o'clock, this time with a floor already cleared that day. The late
  // victory must not lift the new climb, so lvNum stays 1.
  expect(await fight(new Msg.openbabieta({ type: 2 }), Msg.babietaRewardTab)).toMatchObject({ type: 1 });
  expect(await client.ask(new Msg.openbabieta({ type: 1 }), Msg.openbabietaRet)).toMatchObject({ lvNum: 1 });
});

test('a run through the maze goes on from day to day, may begin anew once, and is swept for gold', async () => {
  const ask = (type: number) => new Msg.dixiamigongmianban({ type, nandu: 1 });
  const refusal = (type: number) => client.ask(ask(type), Msg.cuowutishi);
  const run = async () => (await client.ask(ask(1), Msg.dixiamigongmianbanRet)).sj[0];
  const floor = (type: number, wins = true) => fight(ask(type), Msg.dixiamigongtiaozhanjieshu, wins);
  expect(await client.ask(ask(8), Msg.dixiamigongzijipaiming)).toMatchObject({ mgndamax: 0 });

  const before = purse();
  // A lost fight of type 7 keeps its doubling: 50 diamonds are gone after two attempts, not 100.
  expect(await floor(7, false)).toMatchObject({ guanka: 2, jichujiangli: [] });
  const [doubled] = (await floor(7)).jichujiangli;
  expect(purse()).toBe(before - 50);
  await floor(2);
  expect(await run()).toMatchObject({ cengshu: 2, zuigaoceng: 2, shifoujinru: 1, chongzhi: 0 });
  expect(await refusal(4)).toMatchObject({ text: '今日已进入迷宫，明天才能重置' });

  // A new day alone doesn't send the run back. Only the reset, allowed once a day, sets cengshu to
  // 0, and the deepest floor stays 2.
  untilHour(0);
  client.tell(ask(4));
  expect(await run()).toMatchObject({ cengshu: 0, zuigaoceng: 2, shifoujinru: 0, chongzhi: 1 });
  expect(await refusal(4)).toMatchObject({ text: '今日已经重置过了' });
  const { jl } = await client.ask(ask(5), Msg.huoquwupindb);
  // The same floor without doubling gives exactly half.
  expect(jl.find(({ id }) => id === 1)!.num).toBe(doubled.num / 2);
  // Goes on to the second floor, the deepest one reached, after which there is nothing left to
  // sweep.
  await client.ask(ask(9), Msg.huoquwupindb);
  expect(await refusal(9)).toMatchObject({ text: '前面是没有走过的路，请亲自挑战' });

  expect((await client.ask(ask(8), Msg.dixiamigongzijipaiming)).mgndamax).toBeGreaterThan(0);
  const { phb } = await client.ask(
    new Msg.dixiamigonghuoqupaihangbang({ nandu: 1 }),
    Msg.dixiamigonghuoqupaihangbangret,
  );
  expect(phb[0]).toMatchObject({ mc: 1 });
});

test('the maze stays in the difficulty that was swept, as far down as the gold lasts', async () => {
  const { shares } = [...server.players.values()][0].role;
  // Written straight into the shares to spare the test many fights: 9 floors are known in the
  // second difficulty, but 2500 gold lasts for just two of them.
  shares.maze = { runs: [20, 9, 0].map((best) => ({ cleared: 0, best })) };
  (shares.wealth as Record<number, number>)[Currency.gold] = 2500;
  client.tell(new Msg.dixiamigongmianban({ type: 9, nandu: 2 }));
  const { sj, shangcinandu } = await client.ask(new Msg.dixiamigongmianban({ type: 1 }), Msg.dixiamigongmianbanRet);
  expect([sj[1].cengshu, shangcinandu]).toEqual([2, 2]);
});

test.each([
  new Msg.dixiamigongmianban({ type: 2, nandu: 1 }),
  new Msg.openbabieta({ type: 2 }),
  new Msg.ylfbday({ type: 1, fbid: 211 }),
])('what is not open yet can not be entered by %o', async (wish) => {
  client.close();
  client = await TestClient.enter(server, 'newcomer');
  // Needs no expect: waiting for the refusal message is the check.
  await client.ask(wish, Msg.cuowutishi);
});

test('a key opens the maze for double experience before diamonds do', async () => {
  // The key has to be there before the hero enters. The same request costs 50 diamonds in the maze
  // test above, so an unchanged purse shows that the key paid.
  await server.makeHero('ben', { lv: 40, things: [{ id: ItemId.mazeKey, num: 1 }] });
  client.close();
  client = await TestClient.enter(server, 'ben');
  const before = purse();
  await client.ask(new Msg.dixiamigongmianban({ type: 7, nandu: 1 }), Msg.tiaozhanguankaRet);
  expect(purse()).toBe(before);
});
