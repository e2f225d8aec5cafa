/*
 * Runs the guild features end to end: clients enter a test server, send the same messages as the
 * game, and the tests check the answers along with the server's own wealth, letters and guild
 * objects. Every test gets a fresh server, and time is moved by hand with 'advance', so fights,
 * days and the townspeople's minutes pass at once. The helpers at the top cover founding, joining
 * and donating, while fightBoss near the end plays one whole boss fight. Guilds are changed in
 * place on the server, so states are compared through copies or JSON.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { EmOfficialRank, GuildBossRequest, GuildList } from '../../../src/constants/guild';
import { Currency } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import type { Message, MessageClass } from '../../../src/net/schema';
import { type Guild, guildOf, type Member } from '../../data/guilds';
import { lettersOf } from '../../data/letters';
import { TestClient } from '../../testing/testClient';
import { openServer, type TestServer } from '../../testing/testServer';

const { HuiZhang, FuHuiZhang, GuanYuan, QunZhong } = EmOfficialRank;
const minute = 60_000;
const hour = 60 * minute;

let server: TestServer;
beforeEach(async () => {
  server = await openServer();
  server.control.do('hold');
});
afterEach(() => server.close());

/**
 * Level and diamonds that are enough to found a guild at once and still donate afterwards.
 */
const rich = { lv: 30, things: [{ id: Currency.diamond, num: 10_000 }] };
const enter = (name = 'anna') => TestClient.enter(server, name, rich);
/**
 * Searches the current server on each call, because a restart puts a new one into the variable; a
 * name that isn't there gives undefined despite the exclamation mark.
 */
const playerOf = (name: string) => [...server.players.values()].find(({ role }) => role.name === name)!;
const wealthOf = (name: string) => playerOf(name).role.shares.wealth as Record<number, number>;
const letterTitles = (name: string) => lettersOf(playerOf(name)).map(({ title }) => title);

const open = (client: TestClient) => client.ask(new Msg.hanghuimianbandakai(), Msg.hanghuimianbandakairet);
/**
 * The answer is the hall, which also comes when the hero is in a guild already, so this can be
 * asked twice.
 */
const found = (client: TestClient, name = '灯塔') =>
  client.ask(new Msg.hanghuichuangjian({ name }), Msg.hanghuimianbandakairet);
const donate = (client: TestClient, num: number, type = 1) =>
  client.ask(new Msg.hanghuijuanxian({ num, type }), Msg.hanghuimianbandakairet);
/**
 * Waits for a tip, so a request that is granted without one never resolves here.
 */
const refusal = async (client: TestClient, request: Message) => (await client.ask(request, Msg.cuowutishi)).text;

/** Applies, and is taken in by whoever may do that. */
async function joinGuild(newcomer: TestClient, officer: TestClient, hanghuiname = '灯塔') {
  // The answer lists every guild the newcomer has applied to, hence exactly one name.
  const applied = await newcomer.ask(new Msg.hanghuishengqing({ hanghuiname, type: 1 }), Msg.hanghuishengqingret);
  expect(applied.hanghuiname).toEqual([hanghuiname]);
  const { sj } = await officer.ask(new Msg.hanghuishengqingmianban(), Msg.hanghuishengqingmianbanret);
  const verdict = new Msg.hanghuiquedingtianjiachengyuan({ oid: sj[0].oid, type: 1 });
  // The verdict is answered with the applications still waiting; an empty list shows that joining
  // also took this one away.
  expect((await officer.ask(verdict, Msg.hanghuishengqingmianbanret)).sj).toEqual([]);
}

test('a guild is founded once for its price, outlasts the server, and goes to the next in office', async () => {
  const anna = await enter();
  const before = wealthOf('anna')[Currency.diamond];
  expect(await refusal(anna, new Msg.hanghuichuangjian({ name: '星辰海' }))).toContain('已经有公会');
  // A zero-width space makes the name look like 灯塔 while being a different string, so it has to be
  // refused.
  expect(await refusal(anna, new Msg.hanghuichuangjian({ name: '灯\u200b塔' }))).toContain('空格');
  // The second request finds a guild already there and only shows its hall, so 200 diamonds are
  // paid once and not 400.
  for (const name of ['灯塔', '灯塔']) await found(anna, name);
  expect(wealthOf('anna')[Currency.diamond]).toBe(before - 200);
  const bert = await enter('bert');
  await joinGuild(bert, anna);
  expect(letterTitles('bert')[0]).toBe('欢迎加入灯塔');

  server = await server.restart();
  // The restarted server is a new one, so it has to be held again.
  server.control.do('hold');
  const again = await enter();
  expect(await open(again)).toMatchObject({ name: '灯塔', playnum: 2, huizhangname: 'anna', pzhiwei: HuiZhang });
  // Leaving has no answer of its own to wait for; the next request gets the list of guilds, which
  // proves that it was handled.
  again.tell(new Msg.hanghuiwanjiatuichugonghui());
  const list = await again.ask(new Msg.hanghuimianbandakai(), Msg.hanghuimeiyouhanghuiret);
  expect(list.sj.find(({ name }) => name === '灯塔')).toMatchObject({ huizhang: 'bert', playnum: 1 });
  const apply = new Msg.hanghuishengqing({ hanghuiname: '星辰海', type: 1 });
  // He left just now, so the whole day is still to wait. After 24 hours the wait is exactly 0,
  // which is enough.
  expect(await refusal(again, apply)).toContain('24小时');
  server.control.do('advance', 24 * hour);
  await again.ask(apply, Msg.hanghuishengqingret);
});

test('a guild of any name can be renamed, unless it is one of the town', async () => {
  const anna = await enter();
  // Every plain object inherits a property of this name, so a careless lookup among the town's
  // guilds would find it there and forbid the renaming.
  await found(anna, 'toString');
  const rename = new Msg.hanghuigegnhuanmingcheng({ newname: '灯塔' });
  expect((await anna.ask(rename, Msg.hanghuimianbandakairet)).name).toBe('灯塔');
});

test('whatever a member changes, the others hear of it without asking', async () => {
  const [anna, bert] = [await enter(), await enter('bert')];
  await found(anna);
  await joinGuild(bert, anna);
  // Forgets the halls sent while founding and joining, so that the search below can only find what
  // came after the donation.
  anna.heard.length = 0;
  const { caifu } = await donate(bert, 37);
  // This round trip gives the pushed message time to arrive. Its own answer has isNews 0, so
  // finding 1 first proves that the hall came unasked.
  await open(anna);
  expect(anna.heard.find((message) => message instanceof Msg.hanghuimianbandakairet)).toMatchObject({
    caifu,
    isNews: 1,
  });
});

test('a donation gives what was typed, and nonsense gives nothing', async () => {
  const anna = await enter();
  await found(anna);
  const purse = { ...wealthOf('anna') };
  // 37 diamonds make 370 points and 37,000 wealth; 300 points are used up by the first level and
  // 70 remain.
  expect(await donate(anna, 37)).toMatchObject({ lv: 2, exp: 70, caifu: 37_000 });
  // Gold gives a point per hundred, but all 1250 are taken, not just 1200.
  await donate(anna, 1250, 2);
  expect(purse[Currency.diamond] - wealthOf('anna')[Currency.diamond]).toBe(37);
  expect(purse[Currency.gold] - wealthOf('anna')[Currency.gold]).toBe(1250);
  const after = { ...wealthOf('anna') };
  // Besides zero, negative, broken and missing numbers: 99 gold is less than one point, 1e9
  // diamonds are more than she owns, and 3 is no kind of donation.
  for (const [num, type] of [
    [0, 1],
    [-5, 1],
    [1.5, 1],
    [99, 2],
    [1e9, 1],
    [10, 3],
    [Number.NaN, 2],
  ]) {
    await refusal(anna, new Msg.hanghuijuanxian({ num, type }));
  }
  expect(wealthOf('anna')).toEqual(after);
});

/** What whoever has the first office may do to somebody with the second one. */
const kick = new Msg.hanghuitichuchengyuan({ tichuname: 'bert' });
/**
 * Has to stand above the table, which calls it while the file is still loading.
 */
const appoint = (quanxian: number) => new Msg.hanghuiquanxiangaibian({ name: 'bert', quanxian });
// Officers may act on their equals, as one GuanYuan on another, but not on those above. Appointing
// has a second limit, the offices one may give, which also stops 7, as it is no office.
test.each<[own: number, other: number, Message, isAllowed: boolean]>([
  [HuiZhang, FuHuiZhang, kick, true],
  [GuanYuan, QunZhong, kick, true],
  [GuanYuan, FuHuiZhang, kick, false],
  [QunZhong, QunZhong, kick, false],
  [HuiZhang, QunZhong, appoint(FuHuiZhang), true],
  [FuHuiZhang, QunZhong, appoint(GuanYuan), true],
  [FuHuiZhang, QunZhong, appoint(FuHuiZhang), false],
  [FuHuiZhang, HuiZhang, appoint(QunZhong), false],
  [GuanYuan, GuanYuan, appoint(QunZhong), true],
  [GuanYuan, QunZhong, appoint(GuanYuan), false],
  [HuiZhang, QunZhong, appoint(7), false],
  [QunZhong, QunZhong, new Msg.hanghuigonggaoxiougai({ text: '随便写写' }), false],
  [QunZhong, QunZhong, new Msg.hanghuigegnhuanmingcheng({ newname: '风车' }), false],
  [QunZhong, QunZhong, new Msg.hanghuishengqingmianban(), false],
])('office %i towards %i: %o is allowed: %s', async (own, other, request, isAllowed) => {
  const anna = await enter();
  await found(anna);
  const bert = await enter('bert');
  await joinGuild(bert, anna);
  const guild = guildOf(playerOf('anna'))!;
  // Offices are set directly, whatever the rules would allow; the founder is the first member and
  // the newcomer the second.
  [guild.members[0].office, guild.members[1].office] = [own, other];
  const before = JSON.stringify(guild);
  if (isAllowed) {
    await anna.ask(request, Msg.hanghuihuoqusuoyouwanjiaret);
    // After a kick there is no second member, and the kick has no quanxian either, so undefined is
    // compared with undefined.
    const [, member] = guild.members as [Member, Member?];
    expect(member?.office).toBe((request as Msg.hanghuiquanxiangaibian).quanxian);
  } else {
    await refusal(anna, request);
    expect(JSON.stringify(guild)).toBe(before);
  }
});

test('whoever was shown the door while he fought keeps his spoils, and is led to the other guilds', async () => {
  const anna = await enter();
  await found(anna);
  await donate(anna, 120);
  const bert = await enter('bert');
  await joinGuild(bert, anna);
  // Bert's fight has to be running before the kick; the four minutes later on let it end when he
  // is no longer a member.
  await bert.ask(boss(GuildBossRequest.challenge), Msg.tiaozhanguankaRet);
  await bert.ask(new Msg.sceneready(), Msg.AttackReturn);
  await anna.ask(kick, Msg.hanghuihuoqusuoyouwanjiaret);
  const before = wealthOf('bert')[Currency.gold];
  server.control.do('advance', 4 * minute);
  expect(wealthOf('bert')[Currency.gold]).toBeGreaterThan(before);
  // Neither of them may appear here: Anna never fought, and Bert's blows no longer count for this
  // guild.
  expect(guildOf(playerOf('anna'))!.boss.damage).toEqual({});
  expect((await bert.ask(boss(), Msg.hanghuimeiyouhanghuiret)).type).toBe(GuildList.toJoin);
});

test('a fight that ends after midnight takes none from the new day', async () => {
  const anna = await enter();
  await found(anna);
  await donate(anna, 120);
  // Stops ten seconds before midnight, so the four minutes of the fight reach into the next day.
  // The spoils are still paid, but the new day shows no fight and an empty ranking.
  server.control.do('advance', 15 * hour - minute / 6);
  const before = wealthOf('anna')[Currency.gold];
  expect(await fightBoss(anna)).toMatchObject({ jinrunum: 0, phb: [] });
  expect(wealthOf('anna')[Currency.gold]).toBeGreaterThan(before);
});

test('a notice stays on its board', async () => {
  const anna = await enter();
  await found(anna);
  const write = new Msg.hanghuigonggaoxiougai({ text: ` 八点\n\n\n集合\u202e${'！'.repeat(99)}` });
  // Each run of breaks and turning characters becomes one space, and the ends are trimmed. 八点 集合
  // with its last space takes 6 of the 60 characters, which leaves 54.
  expect((await anna.ask(write, Msg.hanghuimianbandakairet)).gonggao).toBe(`八点 集合 ${'！'.repeat(54)}`);
});

test('there is one leader: whoever hands it on stays beside him', async () => {
  const anna = await enter();
  await found(anna);
  await joinGuild(await enter('bert'), anna);
  const { sj } = await anna.ask(appoint(HuiZhang), Msg.hanghuihuoqusuoyouwanjiaret);
  // The list is sorted by office, so the new leader comes first.
  expect(sj.map(({ name, zhiwei }) => [name, zhiwei])).toEqual([
    ['bert', HuiZhang],
    ['anna', FuHuiZhang],
  ]);
});

/**
 * Takes the latest message of a kind, as the values sent earlier are out of date; without one it
 * is undefined.
 */
const heard = <T extends Message>({ heard }: TestClient, kind: MessageClass<T>) =>
  heard.findLast((message) => message instanceof kind) as T;

test('the townspeople take a newcomer in after a while, and what they have learned makes him stronger', async () => {
  const anna = await enter();
  const power = () => heard(anna, Msg.shuxingbao).zhanli;
  const before = power();
  await anna.ask(new Msg.hanghuishengqing({ hanghuiname: '星辰海', type: 1 }), Msg.hanghuishengqingret);
  // An application must be a minute old and is then looked at with a chance of one half each
  // minute, so twenty minutes are plenty.
  server.control.do('advance', 20 * minute);
  expect(await open(anna)).toMatchObject({ name: '星辰海', huizhangname: '一剑霜寒', playnum: 8, pzhiwei: QunZhong });
  expect([letterTitles('anna')[0], heard(anna, Msg.playwaiguan).gname]).toEqual(['欢迎加入星辰海', '星辰海']);
  expect(power()).toBeGreaterThan(before);

  await donate(anna, 100);
  // Read after the donation, so that the 12 below come from the learning alone.
  const raised = power();
  const list = await anna.ask(new Msg.hanghuikejidakai({ id: 1 }), Msg.hanghuikejidakairet);
  // 100 diamonds gave 1000 points, and the first technology costs 270 of them.
  expect(list).toMatchObject({ gongxiandu: 1000 - 270 });
  expect(power()).toBe(raised + 12);
  anna.tell(new Msg.hanghuiwanjiatuichugonghui());
  await anna.ask(new Msg.hanghuimianbandakai(), Msg.hanghuimeiyouhanghuiret);
  // Both the guild's technologies and her own learning stop counting once she has left.
  expect(power()).toBe(before);
});

test('a wish costs contribution, and a day has only so many', async () => {
  const anna = await enter();
  await found(anna);
  const pray = (type: number) => new Msg.hanghuiqifu({ type });
  expect(await refusal(anna, pray(1))).toContain('贡献不足');
  await donate(anna, 100);
  // Ten wishes for 90, where single ones cost 10 each: 1000 becomes 910, and 10 of the day's 20
  // are left.
  expect(await anna.ask(pray(2), Msg.hanghuiqifuRet)).toMatchObject({ contribution: 910, praysNum: 10 });
  expect(await anna.ask(pray(1), Msg.hanghuiqifuRet)).toMatchObject({ contribution: 900, praysNum: 9 });
  // Nine wishes are left and this one needs ten, so it is refused although she has contribution
  // enough.
  expect(await refusal(anna, pray(2))).toContain('9次');
  server.control.do('advance', 24 * hour);
  // Type 0 wishes for nothing and only reports, so the contribution stays and the new day's 20 are
  // seen untouched.
  expect(await anna.ask(pray(0), Msg.hanghuiqifuRet)).toMatchObject({ contribution: 900, praysNum: 20 });
  const odds = await anna.ask(pray(9), Msg.hhqfQueryProbabilityRet);
  expect(odds.itemArr.reduce((sum, { probability }) => sum + probability, 0)).toBeCloseTo(100);
});

/**
 * Tests further up use this too; that works because their bodies run only after the whole file has
 * loaded.
 */
const boss = (type = GuildBossRequest.look) => new Msg.hanghuibossmianbandakai({ type });
/**
 * The order matters: the fight starts once the scene is reported ready, and the boss is looked at
 * only after four minutes, when the fight is over.
 */
async function fightBoss(client: TestClient) {
  await client.ask(boss(GuildBossRequest.challenge), Msg.tiaozhanguankaRet);
  await client.ask(new Msg.sceneready(), Msg.AttackReturn);
  server.control.do('advance', 4 * minute);
  return client.ask(boss(), Msg.hanghuibossmianban);
}

test('two wear down one boss, each in his own fight; its fall and the day bring letters', async () => {
  const anna = await enter();
  await found(anna);
  expect(await refusal(anna, boss())).toContain('3级');
  // 1200 points lift the guild from level 1 to the level that the boss asks for.
  await donate(anna, 120);
  const bert = await enter('bert');
  await joinGuild(bert, anna);

  const first = await fightBoss(anna);
  expect(first).toMatchObject({ jinrunum: 1, phb: [{ mingci: 1, name: 'anna', shanghai: first.maxhp - first.hp }] });
  const second = await fightBoss(bert);
  // Fights are counted for each hero, so Bert has 1 and not 2, while the boss's health is shared
  // and goes on falling.
  expect(second).toMatchObject({ maxhp: first.maxhp, jinrunum: 1 });
  expect(second.hp).toBeLessThan(first.hp);

  const guild: Guild = guildOf(playerOf('anna'))!;
  // Leaves the boss one point, so that the next fight is sure to fell it.
  guild.boss.health = 1;
  expect((await fightBoss(anna)).hp).toBe(0);
  expect(await refusal(bert, boss(GuildBossRequest.challenge))).toContain('倒下');
  expect([letterTitles('anna')[0], letterTitles('bert')[0]]).toEqual(['讨伐史莱姆王', '讨伐史莱姆王']);

  server.control.do('advance', 24 * hour);
  // Exactly one ranking letter for the day that ended, besides the one about the boss's fall.
  expect(letterTitles('bert').filter((title) => title === '公会讨伐榜')).toHaveLength(1);
  const next = await anna.ask(boss(), Msg.hanghuibossmianban);
  expect(next).toMatchObject({ bosslv: 2, hp: next.maxhp, jinrunum: 0, phb: [] });
  const ranking = await anna.ask(boss(GuildBossRequest.guilds), Msg.hanghuibosssuoyouhanghuipaihang);
  expect(ranking.sj.map(({ paihang }) => paihang)).toEqual(ranking.sj.map((_, i) => i + 1));
});
