/*
 * Checks the shop and the purchase dialog by clicking their controls and comparing the texts shown
 * and the messages in `sent`. `open` shows a dialog with its data, `record` builds one kind of
 * goods, and `reply` feeds a page of them through the shop model in place of the server. Each test
 * starts without dialogs, with a known diamond balance and small tables.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { GameEventType } from '../constants/events';
import { GoodsPage, ShopTab } from '../constants/shop';
import { DataMoney } from '../data/player/money';
import { DataShop } from '../data/shop/shop';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { DialogMgr } from '../framework/dialogs';
import { raise } from '../framework/events';
import { registerScreen, sent } from '../framework/testScreens';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';
import { loadPackage } from '../ui/packages';
import { DialogShop } from './dialog';
import { moneyIcons } from './money';
import { DIaloggoumai1 } from './purchase';

registerScreen('DialogShop', 'Shangdian.Dialogshangcheng', DialogShop);
registerScreen('DIaloggoumai1', 'goumai.DIaloggoumai1', DIaloggoumai1);

beforeAll(() => loadPackage('res/ui/Common'));
beforeEach(() => {
  DialogMgr.Instance.destroyAll();
  // Enough for the dearest order in diamonds below, which costs 22.
  model(DataMoney).diamond = 250;
  // Item 7 is the one that `record` puts into the goods. There are no keepers, so their names stay
  // empty.
  Object.assign(GameDBCfg.Instance, { itemJson: { 7: { ID: 7, name: '精铁矿', Icon: 7, Quality: 2 } }, npcJson: {} });
});

async function open<Screen>(name: 'DialogShop' | 'DIaloggoumai1', data?: object | number): Promise<Screen> {
  await DialogMgr.Instance.showDialog(name, undefined, data);
  return DialogMgr.Instance.getDlg(name) as Screen;
}

const record = (goods: object) => new Msg.shangchengdb({ hq: [new Msg.itemjianlgi({ id: 7, num: 1 })], ...goods });

type Step = 'less' | 'more' | 'tenLess' | 'tenMore';
/**
 * The count starts at 1: ten more, one more and one less make 11, which at a price of 2 cost 22. A
 * `maxgounum` of 5 stops the count at 5, and steps down end at 0.
 */
const orders: [goods: object, steps: Step[], count: string, cost: string][] = [
  [{ zuanshi: 2 }, [], '1', '2'],
  [{ zuanshi: 2 }, ['tenMore', 'more', 'less'], '11', '22'],
  [{ zuanshi: 2, maxgounum: 5, yigounum: 3 }, ['tenMore'], '5', '10'],
  [{ zuanshi: 2 }, ['less', 'less'], '0', '0'],
  [{ zuanshi: 2 }, ['tenMore', 'tenLess', 'tenLess'], '0', '0'],
  [{ xhcaizhuan: 300 }, ['more'], '2', '600'],
];

test.each(orders)('of %o after %j as many are ordered as are shown, once', async (goods, steps, count, cost) => {
  const dialog = await open<DIaloggoumai1>('DIaloggoumai1', record({ biaoqian: 501, ...goods }));
  for (const step of steps) dialog.getControl(step).click();
  expect([dialog.getControl('count').text, dialog.getControl('cost').text]).toEqual([count, cost]);
  dialog.getControl('buy').click();
  expect(DialogMgr.Instance.dialogVisiable('DIaloggoumai1')).toBe(false);
  // Exactly one message is expected, with the count that was on display, also when that is 0.
  expect(sent).toEqual([{ type: 2, biaoqian: 501, num: Number(count) }]);
});

test('a price stays in its own money, whatever the page behind it is paid in', async () => {
  const dialog = await open<DIaloggoumai1>('DIaloggoumai1', record({ xhcaizhuan: 300 }));
  // Raises what a page behind the dialog would raise; the dialog's icon must not follow it.
  raise(GameEventType.refreshShopMoneyIcon, { currentIcon: moneyIcons.zuanshi, currentMoney: 5 });
  expect(dialog.getControl('costIcon').url).toBe(moneyIcons.xhcaizhuan);
});

const reply = (page: GoodsPage, count: number, more = {}) => {
  // The numbers fall as `i` grows, so three goods arrive as 3, 2, 1 above the page's hundred, the
  // reverse of their order in the list.
  const sj = Array.from({ length: count }, (_, i) => record({ biaoqian: 100 * page + count - i, zuanshi: 20 }));
  model(DataShop).setData(new Msg.shangchengmianbanret({ biaoqian: page, sj, ...more }));
};

test('a page draws its own goods in their order, and whoever buys stays on his leaf', async () => {
  const shop = await open<DialogShop>('DialogShop', ShopTab.items);
  const page = () => shop.getControl('page').text;
  const arrows = () => (['prev', 'next'] as const).map((name) => shop.getControl(name).enabled);
  const shown = () => (shop.getPanel('PanelItem')!.root as Component<'Shangdian.Com01'>).getChild('goods').numItems;
  reply(GoodsPage.items, 15);
  // 15 goods at 10 per leaf make two leaves, the first of them full.
  expect([page(), shown(), ...arrows()]).toEqual(['1/2', 10, false, true]);
  // The second click comes on the last leaf and must change nothing.
  for (const _ of [1, 2]) shop.getControl('next').click();
  expect([page(), shown(), ...arrows()]).toEqual(['2/2', 5, true, false]);
  // A reply for another page must leave this one as it is.
  reply(GoodsPage.privilege, 3);
  // 12 goods still make two leaves, so leaf 2 stays open with the remaining 2.
  reply(GoodsPage.items, 12);
  expect([page(), shown()]).toEqual(['2/2', 2]);
  // Without goods there are 0 leaves, but the current one is still 1.
  reply(GoodsPage.items, 0);
  expect([page(), shown()]).toEqual(['1/0', 0]);
});

test('the money above a page is what the page is paid in, also when diamonds come', async () => {
  const shop = await open<DialogShop>('DialogShop', ShopTab.honour);
  reply(GoodsPage.honour, 1, { rongyu: 77 });
  // The diamond balance changes while the page shows `rongyu`, so the icon and the 77 from the
  // reply must stay.
  model(DataMoney).goldChange(new Msg.goldgaibian({ type: 2, num: 9000 }));
  expect([shop.getControl('moneyIcon').url, shop.getControl('money').text]).toEqual([moneyIcons.rongyu, '77']);
});
