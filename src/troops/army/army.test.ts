import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { handlers } from '../../data/troops/handlers';
import { DataBuDui } from '../../data/troops/troops';
import { gameClock, plainClock } from '../../engine/clock';
import { DataMgr, model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { control, echo, hear, registerHandlers, registerScreen, sent, tips } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { isMeant } from '../../ui/touch';
import { DIalogzhandouMian } from '../loadout';
import { Diaglogbingying } from './barracks';
import { Dialogtexing } from './comprehend';
import { Dialogshengji } from './levelUp';
import { Dialogzhaomu } from './recruit';
import { Diaglogbinglibuchong } from './supply';
import { DialogtexingZhuanHuan } from './transfer';

const dialogs = DialogMgr.Instance;
registerScreen('DIalogzhandouMian', 'budui.DIalogzhandouMian', DIalogzhandouMian);
registerScreen('Diaglogbingying', 'budui.Diaglogbingying', Diaglogbingying);
registerScreen('Diaglogbinglibuchong', 'budui.Diaglogbinglibuchong', Diaglogbinglibuchong);
registerScreen('Dialogzhaomu', 'budui.Dialogzhaomu', Dialogzhaomu);
registerScreen('Dialogshengji', 'budui.Dialogshengji', Dialogshengji);
registerScreen('Dialogtexing', 'budui.Dialogtexing', Dialogtexing);
registerScreen('DialogtexingZhuanHuan', 'budui.Dialogtexingzhuanhuan', DialogtexingZhuanHuan);

const [guards, spearmen] = [301, 302];
const troop = (id: number, more: object = {}) => ({
  id,
  lv: 12,
  zhaomu: 100,
  zhaomujiage: 10,
  shengjinum: 120,
  ...more,
});
const army = (troops: object[], chuzhanid = 0) =>
  hear(new Msg.buduihuoqushujuRet({ barracksLv: 20, zhanhunnum: 200, zhanweiid: 1, chuzhanid, budui: troops }));

beforeAll(async () => {
  registerHandlers(handlers);
  await loadPackage('res/ui/Common');
  const rows = [guards, spearmen].map((ID) => [
    ID,
    { ID, name: `${ID}`, openLevel: 1, skillID: 0, arrayAttributeId: '8,15' },
  ]);
  const traits = [1, 2, 3].map((lv) => [100 + lv, { Icon: '', lv, Name: '猛攻', describe: '' }]);
  const tables = {
    troopsJson: Object.fromEntries(rows),
    troopsCharacterJson: Object.fromEntries(traits),
    skillJson: {},
  };
  Object.assign(GameDBCfg.Instance, tables);
});
beforeEach(() => {
  DataMgr.Instance.clear();
  model(DataPlayer).lv = 10;
});
afterEach(() => dialogs.destroyAll());

test('the buttons of the formation show what the server has granted', async () => {
  await dialogs.showDialog('DIalogzhandouMian', null, 1);
  army([troop(guards)]);
  const button = (id: number) => control('DIalogzhandouMian', `formation${id}`, 'DialogBudui');
  button(3).click();
  expect(sent.at(-1)).toMatchObject({ id: 3 });
  hear(new Msg.playzhanweigaibianRet({ error: 0 }));
  expect([1, 2, 3, 4].map((id) => button(id).selected)).toEqual([true, false, false, false]);
  button(2).click();
  button(4).click();
  hear(new Msg.playzhanweigaibianRet({ error: 1 }));
  hear(new Msg.playzhanweigaibianRet({ error: 0 }));
  expect(model(DataBuDui).playerPos).toBe(2);
  expect(button(2).selected).toBe(true);
});

test('a tap sends the troop out, another calls it back', async () => {
  await dialogs.showDialog('DIalogzhandouMian', null, 1);
  army([troop(guards), troop(spearmen)]);
  const toggle = control('DIalogzhandouMian', 'row2.deploy', 'DialogBudui');
  const { root } = dialogs.getDlg('DIalogzhandouMian')!.getPanel('DialogBudui')!;
  for (const id of [spearmen, 0]) {
    toggle.click();
    expect(sent.at(-1)).toMatchObject({ id });
    // Until then another row could still say the opposite.
    expect(root.waits).toBe(true);
    hear(new Msg.buduichuzhanRet({ error: 1, id }));
  }
  expect(tips).toEqual(['出战成功', '已休息该部队']);
  expect(toggle.title).toBe('参战');
});

test('the barracks say how far soldiers can be trained now and next, and how many there are', async () => {
  await dialogs.showDialog('Diaglogbingying');
  const texts = (...names: string[]) => names.map((name) => control('Diaglogbingying', name).text);
  army([troop(guards), troop(spearmen, { zhaomu: 0 })]);
  expect(texts('highest', 'nextHighest')).toEqual(['现在最高20级', '扩建后最高21级']);
  expect(texts(`list.${guards}.soldiers.count`)).toEqual(['100人']);
  expect(control('Diaglogbingying', `list.${spearmen}.soldiers`).visible).toBe(false);
  model(DataPlayer).lv = 21;
  army([]);
  expect(texts('condition', 'nextHighest')).toEqual(['人物到达21级', '去内城扩建，最高可到21级']);
});

test('soldiers who were sent home are no longer counted', async () => {
  army([troop(guards)]);
  hear(new Msg.buduizhaomuRet({ er: 1, budui: troop(guards, { zhaomu: 0 }) }));
  await dialogs.showDialog('Diaglogbinglibuchong');
  expect(control('Diaglogbinglibuchong', `list.${guards}.soldiers`).visible).toBe(false);
});

test('two quick taps recruit once, and typing beyond the limit is left to the server', async () => {
  army([troop(guards, { zhaomu: 2000 })]);
  model(DataBuDui).currentZhaoMuMsg = model(DataBuDui).buduiDB.get(guards);
  await dialogs.showDialog('Dialogzhaomu');
  expect(control('Dialogzhaomu', 'count').text).toBe('1000');
  expect(control('Dialogzhaomu', 'gold').text).toBe('10000');
  const confirm = control('Dialogzhaomu', 'confirm');
  confirm.click();
  expect(confirm.enabled).toBe(false);
  hear(new Msg.buduizhaomuRet({ er: 3, budui: troop(guards, { zhaomu: 0 }) }));
  expect(tips).toEqual(['金币不足']);
  expect(confirm.enabled).toBe(true);
  expect(dialogs.dialogVisiable('Dialogzhaomu')).toBe(true);
  // Others were recruited before, and these were sent home.
  hear(new Msg.buduizhaomuRet({ er: 1, budui: troop(spearmen) }));
  hear(new Msg.buduizhaomuRet({ er: 1, budui: troop(guards, { zhaomu: 0 }) }));
  expect([tips.length, dialogs.dialogVisiable('Dialogzhaomu')]).toEqual([1, true]);
  hear(new Msg.buduizhaomuRet({ er: 1, budui: troop(guards) }));
  expect([tips.at(-1), dialogs.dialogVisiable('Dialogzhaomu')]).toEqual(['招募成功', false]);
  await dialogs.showDialog('Dialogzhaomu');
  hear(new Msg.buduizhaomuRet({ er: 1, budui: troop(guards) }));
  expect(dialogs.dialogVisiable('Dialogzhaomu')).toBe(true);
});

test('only a level that was gained is celebrated', async () => {
  const sx = (value: number) => [8, 11, 15].map((shuxingid) => ({ shuxingid, shuxingnum: value }));
  army([troop(guards, { sx: sx(10) })]);
  model(DataBuDui).currentZhaoMuMsg = model(DataBuDui).buduiDB.get(guards);
  await dialogs.showDialog('Dialogshengji');
  const seen = () => [control('Dialogshengji', 'gains').visible, control('Dialogshengji', 'effect').visible];
  hear(new Msg.buduishengjiRet({ er: 2, zhanhunnum: 20, db: troop(guards, { sx: sx(10) }) }));
  expect(seen()).toEqual([false, false]);
  expect(control('Dialogshengji', 'souls').color).toBe('#de1616');
  hear(new Msg.buduishengjiRet({ er: 1, zhanhunnum: 20, db: troop(guards, { lv: 13, sx: sx(14) }) }));
  expect(seen()).toEqual([true, true]);
  expect(control('Dialogshengji', 'gains').text).toBe('4\n4');
  gameClock.advance(1700);
  expect(control('Dialogshengji', 'gains').visible).toBe(false);
});

test.each([
  ['nothing new', 0, true],
  ['a trait as good as the old one', 102, true],
  ['a better one, which waits to be taken', 103, false],
])('with %s a lesson is asked for or not', async (_, suijitxid, isAsked) => {
  await dialogs.showDialog('Dialogtexing', null, new Msg.buduiDB(troop(guards, { texingid: 102, suijitxid })));
  control('Dialogtexing', 'choices.comprehend').click();
  expect(sent.some((message) => message instanceof Msg.buduitexingzhuanhuan)).toBe(isAsked);
  expect(tips).toEqual(isAsked ? [] : ['当前有更好的特性存在']);
  echo();
});

test('traits are exchanged with another experienced troop, and a hasty second tap does not undo it', async () => {
  const texingid = 101;
  army([troop(guards, { texingid }), troop(spearmen, { texingid, lv: 9 })]);
  const own = model(DataBuDui).buduiDB.get(guards);
  await dialogs.showDialog('DialogtexingZhuanHuan', null, own);
  const transfer = control('DialogtexingZhuanHuan', 'deal.transfer');
  transfer.click();
  expect(tips).toEqual(['当前没有其他可转换特性的兵种']);
  expect(control('DialogtexingZhuanHuan', 'deal.troops').enabled).toBe(false);

  army([troop(guards, { texingid }), troop(spearmen, { texingid })]);
  hear(new Msg.buduitexingjiaohuanret({ dba: own, dbb: troop(spearmen, { texingid }), zhanhunnum: 1 }));
  plainClock.advance(1000);
  const isTapMeant = () => isMeant({ x: 0, y: 0 }, transfer);
  expect(isTapMeant()).toBe(true);
  transfer.click();
  expect(sent.at(-1)).toMatchObject({ buduiida: guards, buduiidb: spearmen, xiaohao: 1 });
  const isWaiting = () => control('DialogtexingZhuanHuan', 'deal').waits;
  expect(isWaiting()).toBe(true);
  hear(new Msg.buduitexingjiaohuanret({ dba: own, dbb: troop(spearmen, { texingid }), zhanhunnum: 1 }));
  expect([isWaiting(), isTapMeant()]).toEqual([false, false]);
});

test('a window that opens while an order is under way takes no other until it shows what came of it', async () => {
  army([troop(guards, { texingid: 101 }), troop(spearmen, { texingid: 101 })]);
  const own = model(DataBuDui).buduiDB.get(guards);
  await dialogs.showDialog('Dialogtexing', null, own);
  control('Dialogtexing', 'choices.comprehend').click();
  dialogs.destroyAll();
  await dialogs.showDialog('DialogtexingZhuanHuan', null, own);
  const isWaiting = () => control('DialogtexingZhuanHuan', 'deal').waits;
  // The answer to something that was asked before.
  army([own!]);
  expect(isWaiting()).toBe(true);
  hear(new Msg.buduitexingzhuanhuanret({ db: troop(guards, { texingid: 103 }) }));
  expect(control('DialogtexingZhuanHuan', 'own.level').text).toBe('3级');
  echo();
  expect(isWaiting()).toBe(false);
});

test("news of one troop leaves another's windows as they are, and is known when its own opens again", async () => {
  const raised = (id: number, more: object) => new Msg.buduiDB(troop(id, { texingid: 101, ...more }));
  army([raised(guards, {}), raised(spearmen, {})]);
  const data = model(DataBuDui);
  const open = async (id: number) => {
    data.currentZhaoMuMsg = data.buduiDB.get(id);
    dialogs.destroyAll();
    await dialogs.showDialog('Dialogshengji');
    await dialogs.showDialog('Dialogtexing', null, data.buduiDB.get(id));
    await dialogs.showDialog('DialogtexingZhuanHuan', null, data.buduiDB.get(id));
  };
  const seen = () => [
    control('Dialogshengji', 'level').text,
    control('Dialogshengji', 'trait.tip.traitText').text,
    control('Dialogtexing', 'own.level').text,
    control('DialogtexingZhuanHuan', 'own.caption').text,
  ];
  await open(spearmen);
  hear(new Msg.buduishengjiRet({ er: 1, zhanhunnum: 80, db: raised(guards, { lv: 13 }) }));
  expect(control('Dialogshengji', 'souls').text).toBe('80');
  hear(new Msg.buduitexingzhuanhuanret({ db: raised(guards, { lv: 13, texingid: 102 }) }));
  expect(seen()).toEqual(['12', '猛攻LV.1', '1级', `${spearmen}特性`]);
  hear(new Msg.buduitexingjiaohuanret({ dba: raised(guards, { lv: 13 }), dbb: raised(spearmen, { texingid: 102 }) }));
  expect(seen()).toEqual(['12', '猛攻LV.2', '2级', `${spearmen}特性`]);
  dialogs.destroyAll();
  hear(new Msg.buduishengjiRet({ er: 1, db: raised(guards, { lv: 14 }) }));
  await open(guards);
  expect(seen()).toEqual(['14', '猛攻LV.1', '1级', `${guards}特性`]);
});

test("another hero's login finds no troops of the former one", () => {
  army([troop(guards, { texingid: 101 })], guards);
  DataMgr.Instance.clear();
  const data = model(DataBuDui);
  expect([data.getHadBuDuiNum(), data.chuZhanId, data.getOpendCharacterTroops(0)]).toEqual([0, 0, []]);
});
