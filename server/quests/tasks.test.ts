/*
 * Checks tasks, bounties, achievements and challenge chests through a real client and server.
 * Deeds are put straight into the player on the server, while claims go over the connection as
 * usual. Claims are often sent twice on purpose, since paying once is the main point here. A day
 * passes by moving the server's clock, after which the lists have to start anew.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { achievements as kinds } from '../../content/tables/achievements';
import { tasks } from '../../content/tables/tasks';
import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { TestClient } from '../testing/testClient';
import { openServer, type TestServer } from '../testing/testServer';

const hour = 3_600_000;

let server: TestServer;
let client: TestClient;

beforeEach(async () => {
  server = await openServer();
  client = await TestClient.enter(server, 'anna', { lv: 40 });
});
afterEach(async () => {
  client.close();
  await server.close();
});

/**
 * The server's own object for the one player who has entered, so the tests can do deeds for him
 * without playing them.
 */
const hero = () => [...server.players.values()][0];
const money = (kind: Currency) => (hero().role.shares.wealth as Record<number, number>)[kind];
const panel = (type: number, id?: number) => client.ask(new Msg.questmianban({ type, id }), Msg.questmianbanret);

test('tasks earn activity, activity opens chests, and each pays once until six in the morning', async () => {
  // Does exactly as much as each row of the table asks for, for the day and for the week.
  for (const { does, times } of tasks) hero().did(does, times);
  const gold = money(Currency.gold);
  const { qs } = await panel(3);
  for (const { id } of qs.filter(({ num, maxnum }) => num >= maxnum)) {
    await panel(1, id);
    // The second claim of the same task must change nothing.
    await panel(1, id);
  }
  await panel(5, 1);
  // Chest 1 is asked for a second time, and the answer still shows it as the only one opened.
  const { huoyuedu, hyd } = await panel(5, 1);
  expect(huoyuedu).toBeGreaterThanOrEqual(100);
  expect(hyd.map(({ lingqu }) => lingqu)).toEqual([1, 0, 0, 0, 0]);
  // The claims and the chest were asked for twice, so a reward paid double would show in this sum.
  expect(money(Currency.gold) - gold).toBe(2000 + 3000 + 8000 + 3000);

  server.control.do('advance', 24 * hour);
  // He may have the old list before his eyes, and asks for nothing.
  expect(await client.ask(new Msg.gamepulse(), Msg.questmianbanret)).toMatchObject({ huoyuedu: 0 });
  expect(await panel(3)).toMatchObject({ huoyuedu: 0 });
});

test('one bounty at a time, whose price and reward are counted once', async () => {
  const ask = (type: number, weizhi?: number) =>
    client.ask(new Msg.xuanshang({ type, weizhi }), Msg.xuanshangmianbanRet);
  await ask(2, 1);
  // The second bounty is not taken on while the first is under way, so only the first place shows
  // 1.
  expect((await ask(2, 2)).sj.map(({ zhuangtai }) => zhuangtai)).toEqual([1, 0, 0, 0, 0]);
  expect(await ask(3, 1)).toMatchObject({ yizuo: 0 });
  const diamonds = money(Currency.diamond);
  await ask(6, 1);
  expect(await ask(6, 1)).toMatchObject({ yizuo: 1 });
  expect(await ask(8)).toMatchObject({ yizuo: 5, zuigao: 5 });
  await ask(8);
  // The 20 and the 68 are taken once each, though both requests were sent twice.
  expect(money(Currency.diamond)).toBe(diamonds - 20 - 68);

  server.control.do('advance', 24 * hour);
  // The pulse asks for no bounties, so the list comes from the server by itself.
  expect(await client.ask(new Msg.gamepulse(), Msg.xuanshangmianbanRet)).toMatchObject({ yizuo: 0 });
});

test('achievements and challenge chests go on to the next step', async () => {
  const achievements = (more = {}) => client.ask(new Msg.chengjiumianban({ type: 1, ...more }), Msg.chengjiumianbanret);
  const levels = (sj: Msg.chengjiudb[]) => sj.filter(({ leibie }) => leibie === 1).map(({ lignqu }) => lignqu);
  expect(levels((await achievements()).sj)).toEqual([0]);
  // The claimed step stays in the list as 1, and the next one of its kind joins it as 0.
  expect(levels((await achievements({ type: 2, liebie: 1, id: 1 })).sj)).toEqual([1, 0]);

  const ofWeapons = kinds.find(({ does }) => does === 'raiseWeapon')!.leibie;
  const knowsWeapons = async () => (await achievements()).sj.some(({ leibie }) => leibie === ofWeapons);
  // A kind that the hero has not begun is left out of the list, and the deed below brings it in.
  expect(await knowsWeapons()).toBe(false);
  hero().did('raiseWeapon', 2);
  expect(await knowsWeapons()).toBe(true);

  const chest = (type: number) => client.ask(new Msg.zhuxianbaoxiangtest({ type }), Msg.zhuxianbaoxiangtestRet);
  // The same request is sent twice. Here nothing has been done yet and the first chest stays,
  // while after strengthening five times it opens and the answer shows the second.
  expect(await chest(2)).toMatchObject({ id: 1, wcnum: 0 });
  hero().did('strengthen', 5);
  expect(await chest(2)).toMatchObject({ id: 2 });
});
