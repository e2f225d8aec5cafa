/*
 * Drives the bag dialog and its tabs through clicks and faked server messages, then checks what
 * was sent and what is shown. The helpers take the server's part: hear delivers a message, sent
 * holds the requests, and the game clock moves only when a test advances it. Most care goes to
 * timing, such as answers that come late, taps made twice and tabs left in the middle of a run.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { GameCommonFunc } from '../../common/game';
import { DataBag } from '../../data/bag/bag';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import type { AnyDialog } from '../../framework/dialog';
import { DialogMgr } from '../../framework/dialogs';
import { echo, hear, refuse, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogBag } from './dialog';

const dialogs = DialogMgr.Instance;
registerScreen('DialogBag', 'BAG.DialogBAG', DialogBag);

const tab = (name: string) => (dialogs.getDlg('DialogBag') as AnyDialog).getPanel(name)!.root;

beforeAll(() => loadPackage('res/ui/Common'));
// The dialog is destroyed after each test, so the next one builds its panels anew and meets no
// half-finished run.
afterEach(() => dialogs.destroyAll());

/**
 * Builds an answer in which slot i + 1 has the given level, each raise costs 15, and a next value
 * exists, so that only the material can run out.
 */
const slotsAt = (levels: number[], bljcnum: number) =>
  new Msg.posjingtongret({
    bljcnum,
    sj: levels.map((lv, i) => ({ pos: i + 1, lv, sjxh: 15, xjsx: [{ shuxingid: 8, shuxingnum: lv }] })),
  });

/** Answers like the server until nothing more is asked for; gives the slots that were raised. */
function raiseAll(levels: number[], held: number) {
  const raised: number[] = [];
  hear(slotsAt(levels, held));
  // Opening the tab has sent its own look request. It is dropped here, so the loop sees nothing
  // but raises.
  sent.length = 0;
  tab('PanelJingLian').getChild('up').click();
  for (let order = sent.shift(); order; order = sent.shift()) {
    const { pos } = order as Msg.posjingtong;
    raised.push(pos);
    // Positions count from 1 and the array from 0. The caller's array is changed in place, and
    // every answer is built from it.
    levels[pos - 1]++;
    held -= 15;
    hear(slotsAt(levels, held));
    // The panel waits 100 before it asks for the next raise. Without this step the queue would be
    // empty and the loop would end after one slot.
    gameClock.advance(100);
  }
  return raised;
}

// In the second row slots 3 and 4 rise to level 3, slot 1 is then the first of the lowest, and the
// run ends. In the third, 30 pays for two raises at 15 and the 0 left stops the run.
test.each([
  ['all of one level, each once', [5, 5, 5, 5, 5, 5, 5, 5], 1000, [1, 2, 3, 4, 5, 6, 7, 8]],
  ['only those that are behind', [3, 3, 2, 2, 3, 3, 3, 3], 1000, [3, 4]],
  ['no more than the material lasts for', [1, 1, 1, 1, 1, 1, 1, 1], 30, [1, 2]],
])('one tap refines %s', async (_, levels, held, raised) => {
  await dialogs.showDialog('DialogBag', null, 1);
  expect(raiseAll(levels, held)).toEqual(raised);
});

test.each([
  [0, 'PanelPlayer'],
  [1, 'PanelJingLian'],
])('tab %d follows a new level', async (index, panel) => {
  await dialogs.showDialog('DialogBag', null, index);
  model(DataPlayer).refreshLv(new Msg.playshengjibao({ lv: 23 }));
  expect(tab(panel).getChild('level').text).toBe('23级');
});

test('a run ends when its tab is left', async () => {
  await dialogs.showDialog('DialogBag', null, 1);
  hear(slotsAt([1, 1, 1, 1, 1, 1, 1, 1], 100));
  tab('PanelJingLian').getChild('up').click();
  // This answer schedules the raise of slot 2. Hiding the dialog must cancel it, and advancing by
  // 200 goes well past the pause of 100.
  hear(slotsAt([2, 1, 1, 1, 1, 1, 1, 1], 85));
  dialogs.hideDialog('DialogBag');
  sent.length = 0;
  gameClock.advance(200);
  expect(sent).toEqual([]);
});

test('who returns to the tab after a late rise starts the next one only when all is known', async () => {
  await dialogs.showDialog('DialogBag', null, 1);
  const late = slotsAt([2, 1, 1, 1, 1, 1, 1, 1], 85);
  hear(slotsAt([1, 1, 1, 1, 1, 1, 1, 1], 100));
  const up = tab('PanelJingLian').getChild('up');
  up.click();
  dialogs.hideDialog('DialogBag');
  await dialogs.showDialog('DialogBag', null, 1);
  // Two answers are outstanding now, one to the raise and one to the look request sent on return.
  // The first must leave the button off, and only the second brings it back.
  hear(late);
  expect(up.enabled).toBe(false);
  hear(late);
  expect(up.enabled).toBe(true);
});

test('a draw that comes after its window has closed is the one to be seen when it opens again', async () => {
  await dialogs.showDialog('DialogBag', null, 2);
  const place = () => tab('PanelWenShen');
  expect(place().waits).toBe(true);
  hear(new Msg.wenshengmianbanRet({ sj: [{ pos: 1, zsxid: 1, zsxnum: 4 }] }));
  expect(place().waits).toBe(false);
  place().getChild('place1').click();
  tab('PanelWSXiLian').getChild('normal').click();
  tab('PanelWSXiLian').getChild('close').click();
  // The answer arrives while the window for drawing is closed. Opening place 1 again must still
  // show the drawn value 9.
  hear(new Msg.wenshengsuijifanhui({ sj: { pos: 1, zsxid: 1, zsxnum: 4, sjzsxid: 2, sjzsxnum: 9 } }));
  place().getChild('place1').click();
  expect(tab('PanelWSXiLian').getChildByPath('next.main').text).toContain('+9');
});

test('cells that are being opened are not paid for again', async () => {
  await dialogs.showDialog('DialogBag');
  const grid = dialogs.getDlg('DialogBag')!.root!.getChild('grid');
  // The question is confirmed at once, so the tap leads straight to the request.
  const ask = vi.spyOn(GameCommonFunc, 'showDialogAlert').mockImplementation(({ callBack }) => callBack!());
  // No bag has been received here, so even the first cell counts as locked and the tap asks to
  // open more.
  grid.clickItem(0);
  expect([ask.mock.calls.length, sent.at(-1), grid.waits]).toEqual([1, { type: 2 }, true]);
  echo();
  expect(grid.waits).toBe(false);
});

test('a tattoo is drawn anew once for each answer, and nothing is locked where there is nothing', async () => {
  await dialogs.showDialog('DialogBag', null, 2);
  const show = (record: object) => (dialogs.getDlg('DialogBag') as AnyDialog).showPanel('PanelWSXiLian', record);
  show(new Msg.wenshengDB({ pos: 2, zsxid: 1, zsxnum: 4 }));
  const panel = tab('PanelWSXiLian');
  panel.getChildByPath('locks.lockMain').click();
  expect(panel.getChild('price').text).toBe('50');
  sent.length = 0;
  panel.getChild('normal').click();
  // The second tap falls while the first request is unanswered, and the check below expects a
  // single message.
  panel.getChild('normal').click();
  expect(sent).toMatchObject([{ type: 2, pos: 2, xhid: 1, sdzid: 1, sdfid: 0 }]);
  refuse();
  // Place 3 has no attribute, so the lock set for place 2 must no longer count: the price falls to
  // 0 and the next request carries sdzid 0.
  show(new Msg.wenshengDB({ pos: 3 }));
  expect(panel.getChild('price').text).toBe('0');
  panel.getChild('golden').click();
  expect(sent[1]).toMatchObject({ pos: 3, xhid: 2, sdzid: 0 });
});

test('a bag shows what lies in its open cells, page by page', async () => {
  Object.assign(GameDBCfg.Instance, { itemJson: { 5: { ID: 5, Type: 2, Icon: 5, Quality: 1 } } });
  // With 45 open cells and 42 to a page, position 1 is on the first page and 43 is the first cell
  // of the second. Position 60 lies beyond the open cells, so its thing must not appear.
  const items = [1, 43, 60].map((pos) => ({ pos, id: 5, num: pos, oid: String(pos) }));
  model(DataBag).refreshBagData(new Msg.huoqusuoyouwupinRet({ leixing: 1, baoguonum: 45, itemtab: items }));
  await dialogs.showDialog('DialogBag');
  const { root } = dialogs.getDlg('DialogBag')!;
  const texts = () => root!.getChild('grid').controls.map((cell: typeof root) => cell!.getChild('n8').text);
  expect(texts().filter(Boolean)).toEqual(['1']);
  root!.getChild('page2').click();
  expect(texts().filter(Boolean)).toEqual(['43']);
  // Index 3 on the second page is cell 42 + 3 + 1 = 46, the first locked one.
  expect(root!.getChild('grid').getChildAt(3).getChild('icon').url).toContain('padlock');
});
