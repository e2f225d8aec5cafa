import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Currency, ItemId } from '../../constants/items';
import { DataMoney } from '../../data/player/money';
import { DataPlayer } from '../../data/player/player';
import { handlers } from '../../data/shop/handlers';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { DialogMgr, type ScreenName } from '../../framework/dialogs';
import { hear, refuse, registerHandlers, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import type { Message } from '../../net/schema';
import { SDKHelper } from '../../shell/sdk';
import type { Button } from '../../ui/button';
import type { AnyComponent } from '../../ui/component';
import type { Control } from '../../ui/control';
import type { Label } from '../../ui/label';
import type { List } from '../../ui/list';
import { loadPackage } from '../../ui/packages';
import { DialogWonderfulActivity } from '../events/dialog';
import { Dialogdengjijiangli } from './levelGifts';
import { DialogMonthSignIn } from './monthSign';
import { Dialogdengjimai, Dialoghuangjinzhanling, DialogZhanling } from './pass';
import { DialogResBack } from './recall';
import { DialogWeekSignIn } from './weekSign';

const { Instance: dialogs } = DialogMgr;

const pay = vi.spyOn(SDKHelper.Instance, 'pay').mockResolvedValue();

beforeAll(async () => {
  registerHandlers(handlers);
  await GameDBCfg.Instance.initAllCfg(0);
  for (const name of ['Common', 'Alert']) await loadPackage(`res/ui/${name}`);
  registerScreen('DialogWonderfulActivity', 'jingcaihuodong.DialogJingcaihuodong', DialogWonderfulActivity);
  registerScreen('Dialogdengjijiangli', 'dengjijiangli.Dialogdengjijiangli', Dialogdengjijiangli);
  registerScreen('DialogMonthSignIn', 'qiandao.Dialogyuejiangli', DialogMonthSignIn);
  registerScreen('DialogWeekSignIn', 'qiandao.Dialogzhoujiangli', DialogWeekSignIn);
  registerScreen('DialogZhanling', 'Zhanling.DialogZhanling', DialogZhanling);
  registerScreen('Dialoghuangjinzhanling', 'Zhanling.Dialoghuangjinzhanling', Dialoghuangjinzhanling);
  registerScreen('Dialogdengjimai', 'Zhanling.Dialogdengjimai', Dialogdengjimai);
  registerScreen('DialogResBack', 'Ziyuanhuishou.DialogZiyuanhuishou', DialogResBack);
});
beforeEach(() => {
  dialogs.destroyAll();
  model(DataPlayer).lv = 20;
  model(DataMoney).diamond = 100;
  pay.mockClear();
});

async function open(name: ScreenName, data?: unknown) {
  await dialogs.showDialog(name, undefined, data);
  sent.length = 0;
}

/** "tiers[1].claim" of a screen, or of its panel. */
function find(name: ScreenName, path: string, panel?: string): AnyComponent {
  const [way, cell, rest] = path.split(/\[(\d+)\]\.?/);
  let control = dialogs.getElemenmt(name, panel, way) as AnyComponent;
  if (cell) control = (control as unknown as List).controls[Number(cell)] as AnyComponent;
  return rest ? (control.getChildByPath(rest) as AnyComponent) : control;
}

const chooseTab = (index: number) => (find('DialogWonderfulActivity', `tabs[${index}]`) as Button).click();
const gift = { id: ItemId.ore, num: 3 };
const gifts = [gift];

const streak = new Msg.lianchonghaoliRet({ rowArr: [{ dayNum: 5, rewardArr: gifts, state: 0 }], surplusTime: 3 });
const goddess = new Msg.tehuilibaoRet({ sj: [{ hq: gifts, shengyugoumai: 1, caizhuan: 680 }] });
const opening = new Msg.kaifulibaoRet({ sj: [{ zuanshi: 30, hq: gifts, shengyugoumai: 1, biaoqian: 4 }] });
const parcels = new Msg.leijigoumaiRet({
  rowArr: [7, 3].map((dayNum) => ({ dayNum, rewardArr: gifts, state: dayNum === 3 ? 0 : -1 })),
  downRowArr: [
    { rewardArr: [{ id: 1e9, num: 1 }], xhId: ItemId.money, xhNum: 6, suplus: 1, buyId: 100 },
    { rewardArr: gifts, xhId: ItemId.money, xhNum: 6, suplus: 1, buyId: 101 },
    { rewardArr: gifts, xhId: Currency.diamond, xhNum: 30, suplus: 1, buyId: 104 },
  ],
});
const daily = new Msg.meirichongzhiRet({ rewardArr: gifts, getState: 1 });
const race = new Msg.huodongRet({ realDay: 3, dbAry: [{ description: '', rewardAry: gifts, state: 0, getId: 8 }] });
const tiers = new Msg.dengjitishengRet({ sj: [30, 10, 20].map((lv) => ({ lv, hq: gifts, btnEnable: +(lv === 10) })) });
const month = new Msg.monthsignret({ state: 0, data_tab: [{ day: 1, state: 0, reward_tab: gifts }] });
const week = new Msg.ZQDmianbanRet({ btnEnable: 1 });
const pass = new Msg.zhanlingRet({ lv: 1, btnState: 1 });
const missed = new Msg.ziyuanzhaohuiret({ sj: [{ id: 6, name: '', zsxh: 50, item: gifts }] });
const activities = 'DialogWonderfulActivity';

test.each<[ScreenName, path: string, Message, wish: Message, tab?: [number, string], data?: unknown]>([
  [activities, 'days[0].claim', streak, new Msg.lianchonghaoli({ type: 1, dayId: 5 }), [0, 'PanelContinuousRecharage']],
  [activities, 'buy', goddess, new Msg.tehuilibao({ type: 2, biaoqian: 1 }), [1, 'PanelTeHuiGift']],
  [activities, 'packs[0].buy', opening, new Msg.kaifulibao({ type: 2, biaoqian: 4 }), [2, 'PanelOpenServerGift']],
  [activities, 'thanks[0].reward', parcels, new Msg.leijigoumai({ type: 1, dayNum: 3 }), [3, 'PanelDirectBuyGift']],
  [activities, 'parcels[1].buy', parcels, new Msg.leijigoumai({ type: 2, buyId: 104 }), [3, 'PanelDirectBuyGift']],
  [activities, 'claim', daily, new Msg.meirichongzhi({ type: 1 }), [4, 'PanelEveryDayRecharge']],
  [activities, 'goals[0].claim', race, new Msg.huodong({ type: 2, getId: 8 }), [5, 'PanelRank']],
  ['Dialogdengjijiangli', 'tiers[1].claim', tiers, new Msg.dengjitisheng({ type: 2, dangweiID: 2 })],
  ['DialogMonthSignIn', 'sign', month, new Msg.monthsign({ type: 2 })],
  ['DialogWeekSignIn', 'sign', week, new Msg.ZQDmianban({ type: 2 })],
  ['DialogZhanling', 'claim', pass, new Msg.zhanling({ type: 2 })],
  ['Dialogdengjimai', 'buy', pass, new Msg.zhanling({ type: 3, index: 5 }), undefined, 4],
  ['DialogResBack', 'entries[0].paid', missed, new Msg.ziyuanzhaohui({ type: 2, id: 6, zs: 1 })],
])(
  '%s, %s: two quick taps ask once, and after a refusal it can be asked again',
  async (name, path, reply, wish, tab, data) => {
    await open(name, data);
    if (tab) chooseTab(tab[0]);
    hear(reply);
    sent.length = 0;
    const button = find(name, path, tab?.[1]) as Button;
    button.click();
    button.click();
    expect(sent).toEqual([wish]);
    refuse();
    button.click();
    expect(sent).toEqual([wish, wish]);
  },
);

test('each tab asks when it is shown, hears nothing while it is not, and the first one is back at the next show', async () => {
  await open(activities);
  chooseTab(0);
  expect(sent).toEqual([]);
  chooseTab(2);
  chooseTab(3);
  hear(opening);
  expect((find(activities, 'packs', 'PanelOpenServerGift') as unknown as List).numItems).toBe(0);
  dialogs.hideDialog(activities);
  await dialogs.showDialog(activities);
  expect(sent).toEqual([
    new Msg.kaifulibao({ type: 1 }),
    new Msg.leijigoumai({ type: 0 }),
    new Msg.lianchonghaoli({ type: 0 }),
  ]);
  expect(dialogs.getDlg(activities)!.isPanelShow('PanelContinuousRecharage')).toBe(true);
});

test('each of the seven days tells its number once, also those that are still to come', async () => {
  await open(activities);
  chooseTab(5);
  hear(race);
  const seen = Array.from({ length: 7 }, (_, i) =>
    ['title', 'title1']
      .map((name) => find(activities, `days[${i}].${name}`, 'PanelRank'))
      .filter(({ node }) => node.visible && node.alpha > 0)
      .map((label) => (label as Control as Label).text),
  );
  expect(seen).toEqual([1, 2, 3, 4, 5, 6, 7].map((day) => [`第${day}天`]));
});

test('of two days chosen in a row only the last one is drawn', async () => {
  await open(activities);
  chooseTab(5);
  hear(race);
  const days = find(activities, 'days', 'PanelRank') as unknown as List;
  for (const day of [2, 3]) days.clickItem(day - 1);
  const goalsOf = (btnDay: number) =>
    new Msg.huodongRet({ ...race, btnDay, dbAry: [{ description: `第${btnDay}天` }] });
  hear(goalsOf(2));
  expect(days.selectedIndex).toBe(2);
  hear(goalsOf(3));
  expect((find(activities, 'goals[0].text', 'PanelRank') as Control as Label).text).toBe('第3天');
});

test('gold is offered for the pass until it is bought', async () => {
  for (const goldState of [0, 1]) {
    hear(new Msg.zhanlingRet({ ...pass, goldState }));
    await open('Dialoghuangjinzhanling');
    expect(find('Dialoghuangjinzhanling', 'buy').enabled).toBe(goldState === 0);
    dialogs.destroyAll();
  }
});

test('parcels for money are paid at the phone’s shop, and none that is sold out', async () => {
  await open(activities);
  chooseTab(3);
  hear(parcels);
  sent.length = 0;
  const button = find(activities, 'parcels[0].buy', 'PanelDirectBuyGift') as Button;
  button.click();
  expect(pay).toHaveBeenCalledExactlyOnceWith(101);
  expect(sent).toEqual([]);
  const soldOut = parcels.downRowArr.slice(1).map((parcel) => ({ ...parcel, suplus: 0 }));
  hear(new Msg.leijigoumaiRet({ downRowArr: soldOut }));
  const canBuy = soldOut.map((_, i) => find(activities, `parcels[${i}].buy`, 'PanelDirectBuyGift').enabled);
  expect(canBuy).toEqual([false, true]);
});

test('of the level gifts, whoever is at level 20 can claim what he has reached and not yet had', async () => {
  await open('Dialogdengjijiangli');
  hear(tiers);
  const shown = [0, 1, 2].map((i) => {
    const button = find('Dialogdengjijiangli', `tiers[${i}].claim`);
    return [button.visible, button.enabled, find('Dialogdengjijiangli', `tiers[${i}].mark`).visible];
  });
  expect(shown).toEqual([
    [true, false, true],
    [true, true, false],
    [false, true, false],
  ]);
});

test('what is recalled for diamonds must be known and affordable', async () => {
  const alert = vi.spyOn(dialogs, 'showDialog');
  await open('DialogResBack');
  expect(find('DialogResBack', 'allPaid').enabled).toBe(false);
  hear(missed);
  model(DataMoney).diamond = 49;
  (find('DialogResBack', 'entries[0].paid') as Button).click();
  expect(alert).toHaveBeenLastCalledWith('DialogAlert', undefined, expect.anything());
  expect([sent, dialogs.dialogVisiable('DialogResBack')]).toEqual([[], true]);
  alert.mockRestore();
});

test('an empty month says nothing about today', async () => {
  await open('DialogMonthSignIn');
  hear(month);
  hear(new Msg.monthsignret({ state: 1 }));
  expect([find('DialogMonthSignIn', 'sign').enabled, model(DataPlayer).monthSignInState]).toEqual([true, 1]);
});
