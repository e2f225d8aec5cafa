/*
 * Checks the recharge, VIP and first-recharge screens by dispatching server messages and reading
 * what the controls show. The handlers, tables and screens are set up once for all tests. Before
 * each test the dialogs are destroyed and the recorded payments cleared, so no test sees the state
 * of another's screen.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { handlers } from '../data/recharge/handlers';
import { GameDBCfg } from '../data/tables';
import { DialogMgr } from '../framework/dialogs';
import { registerHandlers, registerScreen, sent } from '../framework/testScreens';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import { SDKHelper } from '../shell/sdk';
import type { Component } from '../ui/component';
import { loadPackage } from '../ui/packages';
import { DialogShouchong } from './firstRecharge';
import { Dialogchongzhi } from './recharge';
import { DialogVip } from './vip';

const { Instance: dialogs } = DialogMgr;
const hear = NetEngine.Instance.dispatcher;
/**
 * The payment resolves at once without reaching the shell, and the spy records the product id.
 */
const pay = vi.spyOn(SDKHelper.Instance, 'pay').mockResolvedValue();

beforeAll(async () => {
  registerHandlers(handlers);
  await GameDBCfg.Instance.initAllCfg(0);
  await loadPackage('res/ui/Common');
  registerScreen('Dialogchongzhi', 'vip.Dialogchongzhi', Dialogchongzhi);
  registerScreen('DialogVip', 'vip.DialogVip', DialogVip);
  registerScreen('DialogShouchong', 'Shouchong.DialogShouchong', DialogShouchong);
});
beforeEach(() => {
  dialogs.destroyAll();
  // Clears the recorded calls but keeps the stubbed result.
  pay.mockClear();
});

/**
 * Five prices for six packs, so the last pack has none. A price of 6 comes with a `czNum` of 60.
 */
const prices = new Msg.chongzhiRet({ czAry: [6, 30, 68, 128, 328].map((price) => ({ price, czNum: price * 10 })) });
/**
 * Only the mark for 30 gets `shifoudiyici` 1, which the screen reads as bought before.
 */
const marks = (...numbers: number[]) =>
  new Msg.huoqushouchongsys({
    sj: numbers.map((chongzhinum) => ({ chongzhinum, shifoudiyici: Number(chongzhinum === 30) })),
  });

async function openRecharge() {
  await dialogs.showDialog('Dialogchongzhi');
  const screen = dialogs.getDlg('Dialogchongzhi') as Dialogchongzhi;
  return { screen, packs: screen.getControl('packs') };
}

test('packs wait for their prices and their marks, and one that lacks either is not for sale', async () => {
  const { screen, packs } = await openRecharge();
  // The prices alone draw nothing, because the marks are still missing.
  hear.dispatch(prices);
  expect(packs.numItems).toBe(0);
  // The marks come unsorted. Sorted, 30 is second, so the second cell is no first purchase; 648 is
  // sixth and has no price, so that cell is hidden.
  hear.dispatch(marks(648, 128, 30, 6, 68, 328));
  const cells = packs.controls as Component<'vip.PackCell'>[];
  expect(cells.map((cell) => cell.visible)).toEqual([true, true, true, true, true, false]);
  expect(cells.map((cell) => cell.getChild('first').visible).slice(0, 3)).toEqual([true, false, true]);
  // The cell at index 1 belongs to row 2 of the table.
  packs.clickItem(1);
  expect(pay).toHaveBeenCalledExactlyOnceWith(GameDBCfg.Instance.getChongzhiCfg(2)!.ProductId);

  // Hiding clears the stored answers, so after reopening, the marks alone must not draw the packs
  // with the old prices.
  screen.hide();
  await openRecharge();
  hear.dispatch(marks(6, 30, 68, 128, 328, 648));
  expect(packs.numItems).toBe(0);
});

// 200 of 500 fills the bar to 40 and leaves 300. A `maxrmb` of 0 stands for the top level, with a
// full bar and the plain sum as its title.
test.each([
  [
    { lv: 3, rmb: 200, maxrmb: 500 },
    { value: 40, title: '200/500', rest: '300', next: 'VIP4', isTop: false },
  ],
  [
    { lv: 15, rmb: 9000, maxrmb: 0 },
    { value: 100, title: '9000', isTop: true },
  ],
])('of the standing %o the screen tells %o', async (standing, told) => {
  const { screen } = await openRecharge();
  hear.dispatch(new Msg.vipmianbanret(standing));
  const shown = screen.getControl('standing');
  const bar = shown.getChild('bar');
  // `toMatchObject` compares just the keys in `told`, so `rest` and `next` aren't checked for the
  // top level.
  expect({
    value: bar.value,
    title: bar.getChild('title').text,
    rest: shown.getChildByPath('way.rest').text,
    next: shown.getChildByPath('way.next').text,
    isTop: shown.getChild('top').visible,
  }).toMatchObject(told);
});

test('a VIP gift is offered up to the own level, and the daily one at that level alone', async () => {
  await dialogs.showDialog('DialogVip');
  const screen = dialogs.getDlg('DialogVip') as DialogVip;
  // Levels 0 to 15, of which only the gift of level 2 is already taken.
  const sj = Array.from({ length: 16 }, (_, lv) => ({ lv, lingqu: Number(lv === 2) }));
  const tell = (change = {}) =>
    hear.dispatch(new Msg.vipmianbanret({ lv: 3, maxrmb: 9, meirilingqu: 0, sj, ...change }));
  const offered = () => (['claim', 'claimDaily'] as const).map((name) => screen.getControl(name).enabled);
  const turn = (button: 'prev' | 'next', times: number) => {
    for (let i = 0; i < times; i++) screen.getControl(button).click();
  };
  tell();
  // The screen opens at the player's own level 3, where both gifts are offered.
  expect(offered()).toEqual([true, true]);
  turn('next', 1);
  // Level 4 is above the player's own, so neither gift is offered.
  expect(offered()).toEqual([false, false]);
  turn('prev', 2);
  // Two steps back lead to level 2, whose gift is taken and whose daily gift isn't offered.
  expect(offered()).toEqual([false, false]);
  // Five steps back from level 2 stop at level 0.
  turn('prev', 5);
  expect([screen.getControl('page').text, ...offered()]).toEqual(['VIP0', true, false]);

  // Drops the requests sent so far, so that the claim stands alone in the list.
  sent.length = 0;
  screen.getControl('claim').click();
  // The claim button is disabled right after the click, before an answer comes.
  expect([sent, offered()]).toEqual([[{ type: 2, lv: 0 }], [false, false]]);
  // A new message leads back to the own level 3, where the daily gift now counts as taken.
  tell({ meirilingqu: 1 });
  expect([screen.getControl('page').text, ...offered()]).toEqual(['VIP3', true, false]);
});

// `finish` 0 offers the recharge whatever `btnState` says; with `finish` 1, `btnState` chooses
// between claiming and waiting. The last case replaces the rewards with an empty list.
test.each([
  [{ finish: 0, btnState: 1 }, 'recharge'],
  [{ finish: 1, btnState: 0 }, 'tomorrow'],
  [{ finish: 1, btnState: 1 }, 'claim'],
  [{ finish: 1, btnState: 0, rewardArr: [] }, 'tomorrow'],
])('the first-recharge gift in the state %o offers %s', async (state, offered) => {
  await dialogs.showDialog('DialogShouchong');
  const screen = dialogs.getDlg('DialogShouchong') as DialogShouchong;
  hear.dispatch(new Msg.shouchonglibaoRet({ rewardArr: [{ id: 4, num: 5 }], ...state }));
  const all = ['recharge', 'claim', 'tomorrow'] as const;
  expect(all.filter((name) => screen.getControl(name).visible)).toEqual([offered]);
});
