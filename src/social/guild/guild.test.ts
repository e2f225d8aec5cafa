import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GuildLogic } from '../../common/guild';
import { goToSquare } from '../../common/travel';
import { EmOfficialRank, GuildBossRequest } from '../../constants/guild';
import { DataGuild } from '../../data/guild/guild';
import { handlers } from '../../data/guild/handlers';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { DataMgr, model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { SceneMgr } from '../../framework/scenes';
import { control, hear, registerHandlers, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogGonghuiBoss } from './boss';
import { DialogJuanxian } from './donation';
import { DialogGuild } from './hall';
import { DialogJoinGuild } from './join';
import { DialogGonghuichengyuan } from './members';
import { DialogGaigonggao } from './notice';

const dialogs = DialogMgr.Instance;
const screens = {
  DialogGuild: ['DialogGonghuiMian', DialogGuild],
  DialogJoinGuild: ['DialogShenqing', DialogJoinGuild],
  DialogGonghuichengyuan: ['DialogGonghuichengyuan', DialogGonghuichengyuan],
  DialogGonghuiBoss: ['DialogGonghuiBoss', DialogGonghuiBoss],
  DialogJuanxian: ['DialogJuanxian', DialogJuanxian],
  DialogGaigonggao: ['DialogGaigonggao', DialogGaigonggao],
} as const;
for (const [name, [look, Cls]] of Object.entries(screens)) registerScreen(name, `gonghui.${look}`, Cls);
registerHandlers(handlers);

const opens = (screen: string) => vi.waitUntil(() => dialogs.dialogVisiable(screen));

beforeAll(async () => {
  await loadPackage('res/ui/Common');
  await GameDBCfg.Instance.initAllCfg(0);
  model(DataPlayer).onlyID = '1';
  model(DataPlayer).roleName = 'anna';
});
beforeEach(() => {
  dialogs.destroyAll();
  void GuildLogic.Instance;
});

const panel = (fields = {}) =>
  new Msg.hanghuimianbandakairet({ name: '灯塔', lv: 2, playnum: 3, pzhiwei: 1, ...fields });

test('news of the guild reach an open hall, and open none', async () => {
  hear(panel({ caifu: 5, isNews: 1 }));
  hear(panel({ lv: 3 }));
  await opens('DialogGuild');
  hear(panel({ lv: 4, isNews: 1 }));
  expect(control('DialogGuild', 'level').text).toBe('4级');
  dialogs.destroyAll();
  hear(panel({ lv: 5, isNews: 1 }));
  expect(dialogs.dialogVisiable('DialogGuild')).toBe(false);
});

test('the hall shows its officers more than others, and opens what the guild has grown up to', async () => {
  hear(panel({ pzhiwei: 0 }));
  await opens('DialogGuild');
  const isShown = () => ['rename', 'editNotice', 'applications'].map((name) => control('DialogGuild', name).visible);
  expect(isShown()).toEqual([false, false, false]);
  const entries = control('DialogGuild', 'activities').controls;
  expect(entries.map((row: never) => (row as typeof entries).getChild('enter').enabled)).toEqual([true, true, false]);
  hear(panel({ lv: 3 }));
  await vi.waitUntil(() => isShown()[0]);
  expect(entries[2].getChild('enter').enabled).toBe(true);

  hear(new Msg.hanghuibossmianban({ bossid: 600003 }));
  await opens('DialogGonghuiBoss');
  hear(new Msg.hanghuimeiyouhanghuiret({ type: 1 }));
  await opens('DialogJoinGuild');
  expect(['DialogGuild', 'DialogGonghuiBoss'].filter((name) => dialogs.dialogVisiable(name))).toEqual([]);
});

test('a search keeps its rows while applications change their marks', async () => {
  const guild = (name: string, playnum: number) => ({ name, lv: 1, huizhang: 'x', playnum, maxplaynum: 20 });
  const sj = [guild('星海', 3), guild('星河', 20), guild('月亮', 19)];
  hear(new Msg.hanghuimeiyouhanghuiret({ type: 1, sj, shengqingliebiao: ['月亮'] }));
  await opens('DialogJoinGuild');
  const marks = () =>
    control('DialogJoinGuild', 'guilds').controls.map((row: { getChild(name: string): { visible: boolean } }) =>
      ['full', 'applied', 'apply'].find((name) => row.getChild(name).visible),
    );
  expect(marks()).toEqual(['apply', 'full', 'applied']);
  control('DialogJoinGuild', 'search').text = '星';
  control('DialogJoinGuild', 'find').click();
  expect(marks()).toEqual(['apply', 'full']);
  hear(new Msg.hanghuishengqingret({ hanghuiname: ['星海'] }));
  expect(marks()).toEqual(['applied', 'full']);
  control('DialogJoinGuild', 'all').click();
  expect(marks()).toEqual(['applied', 'full', 'apply']);
});

const { HuiZhang, FuHuiZhang, GuanYuan, QunZhong } = EmOfficialRank;
const members = (zhiwei: number, count: number) =>
  Array.from({ length: count }, (_, i) => ({
    oid: String(i + 1),
    name: `m${i}`,
    zhiwei: i ? 0 : zhiwei,
    haoyou: i % 2,
  }));

test.each([
  [HuiZhang, ['view', 'appoint', 'kick'], ['leader', 'viceLeader', 'officer', 'member']],
  [FuHuiZhang, ['view', 'appoint', 'kick'], ['officer', 'member']],
  [GuanYuan, ['view', 'appoint', 'kick'], ['member']],
  [QunZhong, ['view'], []],
])('office %i has its own menu for a friend, who is one of sixty', async (office, actions, offices) => {
  hear(new Msg.hanghuihuoqusuoyouwanjiaret({ sj: members(office, 60) }));
  await opens('DialogGonghuichengyuan');
  const list = control('DialogGonghuichengyuan', 'members');
  expect([list.numItems, list.controls.length < 20]).toEqual([60, true]);
  list.clickItem(1);
  const seen = (menu: string, entries: string[]) =>
    entries.filter((name) => control('DialogGonghuichengyuan', `menu.${menu}.${name}`).visible);
  expect(seen('actions', ['befriend', 'view', 'appoint', 'kick'])).toEqual(actions);
  if (offices.length > 0) {
    control('DialogGonghuichengyuan', 'menu.actions.appoint').click();
    expect(seen('offices', ['leader', 'viceLeader', 'officer', 'member'])).toEqual(offices);
  }
  list.clickItem(0);
  expect(control('DialogGonghuichengyuan', 'menu').visible).toBe(false);
});

test('whoever leaves the members before a change among them is answered stays away', async () => {
  hear(new Msg.hanghuihuoqusuoyouwanjiaret({ sj: members(HuiZhang, 2) }));
  await opens('DialogGonghuichengyuan');
  control('DialogGonghuichengyuan', 'members').clickItem(1);
  control('DialogGonghuichengyuan', 'menu.actions.appoint').click();
  control('DialogGonghuichengyuan', 'menu.offices.officer').click();
  control('DialogGonghuichengyuan', 'close').click();
  hear(new Msg.hanghuihuoqusuoyouwanjiaret({ sj: members(HuiZhang, 2) }));
  await new Promise((next) => setTimeout(next, 100));
  expect(dialogs.dialogVisiable('DialogGonghuichengyuan')).toBe(false);
});

test.each([
  ['has closed the hall', () => dialogs.destroyAll()],
  ['is in a fight by then', () => Object.assign(SceneMgr.Instance, { curSceneName: 'BattleScene' })],
])('what was asked for in the hall does not open for a player who %s', async (_, goOn) => {
  hear(panel());
  await opens('DialogGuild');
  control('DialogGuild', 'memberList').click();
  goOn();
  hear(new Msg.hanghuihuoqusuoyouwanjiaret({ sj: members(HuiZhang, 2) }));
  await new Promise((next) => setTimeout(next, 100));
  expect(dialogs.dialogVisiable('DialogGonghuichengyuan')).toBe(false);
  SceneMgr.Instance.curSceneName = '';
});

test('the hall opens once, where the player has asked for it last, and nowhere else', async () => {
  const askIn = (place: string) => {
    SceneMgr.Instance.curSceneName = place;
    GuildLogic.Instance.openGuild();
  };
  for (const place of ['MainCityScene', 'InnerScene']) askIn(place);
  expect(sent.length).toBe(1);
  hear(panel());
  await opens('DialogGuild');
  dialogs.destroyAll();
  for (const leave of [() => Object.assign(SceneMgr.Instance, { curSceneName: 'InnerScene' }), goToSquare]) {
    askIn('AutoFightScene');
    leave();
    hear(panel());
    await new Promise((next) => setTimeout(next, 100));
    expect(dialogs.dialogVisiable('DialogGuild')).toBe(false);
  }
  SceneMgr.Instance.curSceneName = '';
});

test('what is given and written goes out at the tap, without an answer', async () => {
  hear(panel());
  for (const name of ['DialogJuanxian', 'DialogGaigonggao']) await dialogs.showDialog(name);
  const [donate, amount] = ['gold.donate', 'gold.amount'].map((path) => control('DialogJuanxian', path));
  donate.click();
  expect(sent).toEqual([]);
  for (const _ of [1, 2]) {
    amount.text = '1250';
    donate.click();
    donate.click();
  }
  control('DialogGaigonggao', 'text').text = '今晚有汤';
  control('DialogGaigonggao', 'confirm').click();
  expect(sent).toEqual([
    ...Array(2).fill(new Msg.hanghuijuanxian({ type: 2, num: 1250 })),
    new Msg.hanghuigonggaoxiougai({ text: '今晚有汤' }),
  ]);
  expect([amount.text, dialogs.dialogVisiable('DialogGaigonggao')]).toEqual(['', false]);
});

test('the own rank on the boss follows the ranking, and everything is forgotten with a login', async () => {
  const row = (name: string, mingci: number) => ({ name, mingci, shanghai: 5 });
  const boss = {
    bossid: 600003,
    hp: 5,
    maxhp: 9,
    zengshangjob: 13,
    jinrunum: 3,
    maxjinrunum: 3,
    phb: [row('bert', 1)],
  };
  GuildLogic.Instance.openGuildBoss(GuildBossRequest.look);
  hear(new Msg.hanghuibossmianban(boss));
  await opens('DialogGonghuiBoss');
  const text = (path: string) => control('DialogGonghuiBoss', path).text;
  expect(['rank.value', 'job.value', 'left'].map(text)).toEqual(['未上榜', '剑士|法师', '0']);
  hear(new Msg.hanghuibossgerenpaihangbang({ phb: [row('bert', 1), row('anna', 2)] }));
  expect(text('rank.value')).toBe('2');
  DataMgr.Instance.clear();
  hear(new Msg.hanghuishengqingret({ hanghuiname: ['灯塔'] }));
  expect([model(DataGuild).hanghuibossmianban, model(DataGuild).isGuildApply('灯塔')]).toEqual([undefined, false]);
});
