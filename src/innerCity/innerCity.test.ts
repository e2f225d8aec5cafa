import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { DialogAlert, DialogdanxuanAlert } from '../common/alert';
import { BuildingState, buildingType } from '../constants/buildings';
import { ItemId } from '../constants/items';
import { DataBag } from '../data/bag/bag';
import { handlers } from '../data/innerCity/handlers';
import { DataPub } from '../data/innerCity/pub';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { gameClock, plainClock } from '../engine/clock';
import { DataMgr, model } from '../framework/data';
import { DialogMgr } from '../framework/dialogs';
import { control, hear, registerHandlers, registerScreen, sent, tips } from '../framework/testScreens';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';
import { loadPackage } from '../ui/packages';
import { DialogInnerCity } from './dialog';
import { DialogShiYanShiRob } from './laboratory/robbing';
import { DialogOffice } from './office';
import { DialogBuildSpeedUp } from './speedUp';
import { DialogPub } from './tavern/cards';
import { Dialogjiuguan } from './tavern/guests';
import { Dialogjiuguanduihua } from './tavern/talk';

const dialogs = DialogMgr.Instance;
const pass = (seconds: number) => {
  for (let i = 0; i < seconds * 10; i++) for (const clock of [plainClock, gameClock]) clock.advance(100);
};

beforeAll(async () => {
  registerHandlers(handlers);
  await GameDBCfg.Instance.initAllCfg(0);
  await loadPackage('res/ui/Common');
  registerScreen('DialogAlert', 'Alert.DialogAlert', DialogAlert);
  registerScreen('DialogInnerCity', 'NeiCheng.DiaglogNeiCheng', DialogInnerCity);
  registerScreen('DialogBuildSpeedUp', 'NeiCheng.Dialogjiasu', DialogBuildSpeedUp);
  registerScreen('DialogOffice', 'neizhengting.Diaglogneizhengting', DialogOffice);
  registerScreen('DialogdanxuanAlert', 'Alert.DialogdanxuanAlert', DialogdanxuanAlert);
  registerScreen('DialogShiYanShiRob', 'Bojinshiyanshi.DialogBojinqiangduo', DialogShiYanShiRob);
  registerScreen('DialogPub', 'Jiuguan.Dialogkapai', DialogPub);
  registerScreen('Dialogjiuguan', 'Jiuguan.DialogNPC', Dialogjiuguan);
  registerScreen('Dialogjiuguanduihua', 'Jiuguan.Dialogjiuguan', Dialogjiuguanduihua);
});

beforeEach(() => {
  dialogs.destroyAll();
  DataMgr.Instance.clear();
});

const bar = buildingType.bar;
const town = (entry: object, queneTab: object[] = []) =>
  hear(new Msg.buildingTabRet({ buildingTab: [{ type: bar, lv: 3, totalTime: 4000, ...entry }], queneTab }));

test.each([
  [BuildingState.locked, ['n11']],
  [BuildingState.canBuild, ['n11']],
  [BuildingState.building, ['n7']],
  [BuildingState.built, ['n0', 'n3']],
  [BuildingState.upgrading, ['n0', 'n9']],
])('a plot in state %i shows %o', async (state, parts) => {
  await dialogs.showDialog('DialogInnerCity');
  town({ state, surplusTime: 900 });
  const shown = ['n0', 'n3', 'n7', 'n9', 'n11'].filter((part) => control('DialogInnerCity', `n48.${part}`).visible);
  expect(shown).toEqual(parts);
  control('DialogInnerCity', 'n48.n11.n7').click();
  expect(tips[0]?.startsWith('完成主线任务:') ?? false).toBe(state === BuildingState.locked);
});

test('the last five minutes are free, and those before them to be paid', async () => {
  await dialogs.showDialog('DialogInnerCity');
  town({ state: BuildingState.upgrading, surplusTime: 302 });
  pass(1);
  control('DialogInnerCity', 'n48.n9.n3').click();
  await vi.waitUntil(() => dialogs.dialogVisiable('DialogBuildSpeedUp'));
  const shown = () => ['n18', 'n6'].map((name) => control('DialogBuildSpeedUp', name).text);
  expect(shown()).toEqual(['00:00:01', '10']);
  pass(2);
  expect(shown()).toEqual(['00:00:00', '0']);
  town({ state: BuildingState.upgrading, surplusTime: 299 });
  expect(dialogs.dialogVisiable('DialogBuildSpeedUp')).toBe(false);
  control('DialogInnerCity', 'n48.n9.n3').click();
  await vi.waitUntil(() => dialogs.dialogVisiable('DialogAlert'));
  control('DialogAlert', 'n8').click();
  expect(sent.at(-1)).toMatchObject({ hastenMode: 1, hastenType: bar });
});

test('no more cards are used than the work needs, and none but those of the chosen stack', async () => {
  const fill = (...things: [oid: string, id: number, num: number][]) =>
    model(DataBag).refreshBagData(
      new Msg.huoqusuoyouwupinRet({ itemtab: things.map(([oid, id, num], i) => ({ oid, id, num, pos: i + 1 })) }),
    );
  const tap = (name: string) => control('DialogBuildSpeedUp', name).click();
  fill(['a', ItemId.speedCard, 9], ['b', ItemId.shortSpeedCard, 10], ['c', ItemId.shortSpeedCard, 1]);
  await dialogs.showDialog('DialogBuildSpeedUp', undefined, { remainTime: 1500, buildType: bar });
  tap('n1');
  expect(tips).toEqual(['请选择加速卡和数量']);
  control('DialogBuildSpeedUp', 'n3').clickItem(1);
  tap('n23');
  expect(['n17', 'n20'].map((name) => control('DialogBuildSpeedUp', name).text)).toEqual(['3', '00:30:00']);
  const marks = control('DialogBuildSpeedUp', 'n3').controls.map(
    (cell: Component<'NeiCheng.SpeedCard'>) => cell.getChild('n13').visible,
  );
  expect(marks).toEqual([false, true, false]);
  // The first kind is used up elsewhere, and its place in the list is the other's.
  fill(['b', ItemId.shortSpeedCard, 2], ['c', ItemId.shortSpeedCard, 1]);
  tap('n1');
  expect(sent.at(-1)).toMatchObject({ hastenMode: 2, hastenCardID: ItemId.shortSpeedCard, hastenCardNum: 2 });
});

test('taxes can be collected when their time has come and some are left', async () => {
  await dialogs.showDialog('DialogOffice');
  const collect = control('DialogOffice', 'n37');
  const tell = (yiyongnum: number, cd: number) =>
    hear(new Msg.neizhengtingRet({ zongnum: 3, yiyongnum, kezhengshounum: 900, cd }));
  expect(collect.enabled).toBe(false);
  tell(1, 65);
  expect([control('DialogOffice', 'n33').text, control('DialogOffice', 'n39').text]).toEqual(['2/3', '00:01:05']);
  pass(66);
  expect([collect.enabled, control('DialogOffice', 'n39').text]).toEqual([true, '']);
  tell(3, 0);
  expect(collect.enabled).toBe(false);
});

test('nobody outgrows his town: a building stops at the level of its owner', async () => {
  model(DataPlayer).lv = 12;
  await dialogs.showDialog('DialogOffice');
  const upgrade = () => control('DialogOffice', 'n45').controls[0].getChild('n5');
  for (const [lv, enabled] of [
    [11, true],
    [12, false],
    [13, false],
  ] as const) {
    town({ state: BuildingState.built, lv });
    expect(upgrade().enabled, `level ${lv}`).toBe(enabled);
  }
});

test('an upgrade closes the window in which it was ordered, and none that was opened later', async () => {
  model(DataPlayer).lv = 30;
  const upgrade = async () => {
    await dialogs.showDialog('DialogOffice');
    town({ state: BuildingState.built });
    control('DialogOffice', 'n45').controls[0].getChild('n5').click();
  };
  const isOpenAfter = () => {
    hear(new Msg.buildingUpgradeRet());
    return dialogs.dialogVisiable('DialogOffice');
  };
  await upgrade();
  dialogs.destroyDialog('DialogOffice');
  await dialogs.showDialog('DialogOffice');
  expect(isOpenAfter()).toBe(true);
  await upgrade();
  expect(isOpenAfter()).toBe(false);
});

test('while others are about to come, nobody is robbed, no card upgraded and no guest spoken to', async () => {
  const lastSent = () => sent.at(-1)?.$type.name;
  await dialogs.showDialog('DialogShiYanShiRob');
  const rob = () => control('DialogShiYanShiRob', 'n37').click();
  const ldsj = [{ name: '阿芦', lddengji: 1 }];
  hear(new Msg.bojingshiyanshiziji({ maxlveduo: 5, lddaojishi: 60 }));
  hear(new Msg.bojingshiyanshilveduoRet({ ldsj }));
  control('DialogShiYanShiRob', 'n31').click();
  await vi.waitUntil(() => dialogs.dialogVisiable('DialogdanxuanAlert'));
  control('DialogdanxuanAlert', 'n8').click();
  hear(new Msg.bojingshiyanshiziji({ maxlveduo: 5, lddaojishi: 60 }));
  rob();
  expect(lastSent()).toBe('bojingshiyanshimianban');
  hear(new Msg.bojingshiyanshilveduoRet({ ldsj }));
  rob();
  expect(lastSent()).toBe('bojignshiyanshijinruld');

  await dialogs.showDialog('DialogPub');
  const deal = (id: number) =>
    hear(new Msg.jiuguankapaiminabanRet({ openNum: 5, kapai: [{ id, lv: 1, xiaohao: 10 }] }));
  const upgrade = () => control('DialogPub', 'n50').click();
  deal(101);
  for (const set of ['n10', 'n16']) control('DialogPub', set).click();
  deal(201);
  upgrade();
  expect(lastSent()).toBe('jiuguankapaiminaban');
  deal(301);
  upgrade();
  expect(sent.at(-1)).toMatchObject({ kapaiid: 301 });

  await dialogs.showDialog('Dialogjiuguan');
  const talk = () => control('Dialogjiuguan', 'n100').click();
  const sj = [{ id: 1, openFlag: 1 }];
  hear(new Msg.jiuguannpcmianbanRet({ sj }));
  dialogs.hideDialog('Dialogjiuguan');
  await dialogs.showDialog('Dialogjiuguan');
  talk();
  expect(model(DataPub).currentNPCMsg).toBeUndefined();
  hear(new Msg.jiuguannpcmianbanRet({ sj }));
  talk();
  expect(model(DataPub).currentNPCMsg?.id).toBe(1);
});

test('each gift leaves the stock once, and only a talk adds to it', async () => {
  const pub = model(DataPub);
  const { tea, honeyCake, conch } = ItemId;
  const item = [
    { id: tea, num: 1 },
    { id: honeyCake, num: 2 },
  ];
  const guest = { id: 1, lv: 1, hgd: 0, maxhgd: 70, openFlag: 1, maxzengsong: 5, zengsongn: 0 };
  pub.setjiuguanData(new Msg.jiuguannpcmianbanRet({ item }));
  pub.currentNPCMsg = new Msg.jiuguannpcDB(guest);
  await dialogs.showDialog('Dialogjiuguanduihua');
  const cells = control('Dialogjiuguanduihua', 'n124').controls;
  const give = () => control('Dialogjiuguanduihua', 'n130').click();
  give();
  expect(sent).toEqual([]);
  cells[0].click();
  give();
  expect(sent).toMatchObject([{ itemid: tea, npcid: 1 }]);
  // He is quicker than the answer.
  give();
  cells[1].click();
  const thanks = { hgd: 16, zscishu: 1, dqhgd: 16, maxhgd: 70, lv: 1 };
  hear(new Msg.jiuguanzengsongwupinRet({ ...thanks, item: [{ id: conch, num: 2 }] }));
  expect([...pub.getDicRewardItem()]).toEqual([[honeyCake, 2]]);
  expect(control('Dialogjiuguanduihua', 'n129').text).toBe('4/5');
  cells[0].click();
  give();
  expect(sent).toHaveLength(1);
  hear(new Msg.jiuguannpcmeiriduihuaRet({ ...thanks, item: [{ id: conch, num: 2 }] }));
  expect([...pub.getDicRewardItem()]).toEqual([
    [honeyCake, 2],
    [conch, 2],
  ]);
});
