import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { DataBag } from '../../data/bag/bag';
import { handlers } from '../../data/pets/handlers';
import { DataPet } from '../../data/pets/pet';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { control, echo, hear, registerHandlers, registerScreen, sent, tips } from '../../framework/testScreens';
import { NetEngine } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import { loadPackage } from '../../ui/packages';
import { DialogYingLingMian } from './dialog';

const name = 'DialogYingLingMian';
const dialogs = DialogMgr.Instance;
registerScreen(name, 'yingling.DialogYingLingMian', DialogYingLingMian);
registerHandlers(handlers);
const opened = vi.spyOn(dialogs, 'showDialog');

const asked = (Type: unknown) => sent.filter((message) => message.constructor === Type);
/** To what the last alert asks. */
const agree = () => (opened.mock.lastCall![2] as { callBack(): void }).callBack();
/** A control of the screen, or of one of its tabs. */
const at = (path: string, panel?: string) => control(name, path, panel);

const [earring, belt, jewel, fruit] = [5601, 5602, 5004, 5501];
const pieces = (...ids: number[]) =>
  ids.map((id, i) => ({ id, oid: `${id}${i}`, num: 1, qhlv: 1, qhsx: [], baoshi: [0, -1, -1, -1], xilian: [] }));
const carry = (...itemtab: object[]) =>
  model(DataBag).refreshBagData(
    new Msg.huoqusuoyouwupinRet({ itemtab: itemtab.map((item, i) => ({ ...item, pos: i + 1 })) }),
  );
const listOf = (...ids: string[]) =>
  hear(
    new Msg.yinglingmianbanRet({ gezimaxnum: 10, gezinum: 3, sj: ids.map((ylid) => ({ ylid, id: 500001, xj: 3 })) }),
  );
/** It has grown as far as its stars allow; only the server minds. */
const full = { zizhishuju: [{ id: 1, num: 10, maxnum: 10 }], qianghuaitemid: fruit };
const detailOf = (oid: string, more: object = {}) =>
  hear(new Msg.yinglingdangeshuju({ oid, id: 500001, xingji: 3, exp: 4, maxexp: 10, ...full, ...more }));

beforeAll(async () => {
  await loadPackage('res/ui/Common');
  await GameDBCfg.Instance.initAllCfg(0);
});

beforeEach(async () => {
  dialogs.destroyAll();
  model(DataPet).clear();
  carry();
  await dialogs.showDialog(name);
  listOf('a', 'b');
  detailOf('a');
  opened.mockClear();
  sent.length = tips.length = 0;
});

test.each([
  ['the first free slot of a pair', [], earring, 1],
  ['the second', [earring], earring, 2],
  ['the second, which makes room', [earring, earring], earring, 2],
  ['a single one', [earring], belt, 3],
  ['none for what no pet wears', [], jewel, 0],
])('a piece goes to %s', (_, worn, id, slot) => {
  detailOf('a', { itemtab: pieces(...worn) });
  expect(model(DataPet).getCanEquipPos(new Msg.itemdb({ id }))).toBe(slot);
});

test('whoever moves up after a sacrifice is the chosen one, and every later request names him', () => {
  at('n17').clickItem(1);
  detailOf('b');
  listOf('a', 'c');
  expect(asked(Msg.yinglingmianban).at(-1)).toMatchObject({ leixing: 2, oid: 'c' });
  detailOf('c');
  at('n48', 'PanelPetAttribute').click();
  agree();
  expect(asked(Msg.yinglingmianban).at(-1)).toMatchObject({ leixing: 4, oid: 'c' });
});

const framed = () => at('n17').controls.findIndex((slot: Button<'yingling.PetSlot'>) => slot.getChild('n8').visible);

test('whoever was tapped last comes, and until then nobody can do anything to the one who is still shown', () => {
  const shows = () => [framed(), model(DataPet).currentSelectPetOId, !at('n8').waits];
  at('n17').clickItem(1);
  at('n17').clickItem(0);
  at('n17').clickItem(1);
  expect(asked(Msg.yinglingmianban).map(({ oid }) => oid)).toEqual(['b', 'a', 'b']);
  detailOf('b');
  detailOf('a', { xingji: 5 });
  expect(shows()).toEqual([1, 'b', false]);
  expect(at('n17').controls[0].getChild('n9').url).toMatch(/wjx$/);
  detailOf('b');
  expect(shows()).toEqual([1, 'b', true]);
  detailOf('a');
  expect(shows()).toEqual([0, 'a', true]);
  at('n17').clickItem(1);
  echo();
  expect(shows()).toEqual([1, 'a', true]);
  at('n17').clickItem(1);
  expect(shows()).toEqual([1, 'a', false]);
});

test('a tab that still shows another pet does nothing to the chosen one until his record has come', () => {
  at('n11').click();
  detailOf('a');
  at('n9').click();
  at('n17').clickItem(1);
  detailOf('b');
  at('n11').click();
  echo();
  expect(model(DataPet).currentSelectPetOId).toBe('');
  sent.length = 0;
  at('n17').clickItem(1);
  expect(sent).toMatchObject([{ leixing: 2, oid: 'b' }]);
});

test('whoever was tapped stays chosen when those before him leave', () => {
  listOf('a', 'b', 'c');
  at('n17').clickItem(1);
  listOf('b', 'c');
  expect([framed(), model(DataPet).wanted]).toEqual([0, 'b']);
});

test.each([
  [1, 0, 0],
  [0, 1, 0],
  [0, 0, 1],
])('a pet that fights by its record (%i) or by the list (%i) can be called back', (chuzhan, inList, choice) => {
  hear(new Msg.yinglingmianbanRet({ gezimaxnum: 10, gezinum: 3, sj: [{ ylid: 'a', id: 500001, chuzhan: inList }] }));
  detailOf('a', { chuzhan });
  expect(at('n51', 'PanelPetAttribute').selectedIndex).toBe(choice);
});

test('only locked slots are for sale, and each is paid for when the player agrees', () => {
  at('n17').clickItem(2);
  expect(opened).not.toHaveBeenCalled();
  at('n17').clickItem(3);
  expect(sent).toEqual([]);
  agree();
  agree();
  expect(sent).toMatchObject([
    { leixing: 3, oid: '' },
    { leixing: 3, oid: '' },
  ]);
});

test.each([
  ['', 9, undefined],
  ['0', 9, undefined],
  ['4', 3, undefined],
  ['4', 4, 4],
])('of a count of "%s" with %i in the bag, so many are spent: %s', (text, num, spent) => {
  carry({ id: fruit, oid: '9', num });
  at('n11').click();
  detailOf('a');
  at('n30', 'PanelPetStrength').text = text;
  at('n31', 'PanelPetStrength').click();
  expect(asked(Msg.yinglingqianghua)[0]?.itemnum).toBe(spent);
  expect(opened.mock.calls.length).toBe(Number(text) > num ? 1 : 0);
  expect(tips).toEqual(Number(text) ? [] : ['请选择灵兽果的数量']);
});

/** A control of the bench that was opened last. */
const bench = (path: string) =>
  at(`${benches.find((component) => at(component, 'PanelEquipOp')?.visible)}.${path}`, 'PanelEquipOp');
const benches = ['Comzhuangbeiqianghua', 'Comzhuangbeishengezhihun'];

test('a piece is strengthened by what was asked about it, whoever else is at an anvil', () => {
  carry(...pieces(earring));
  at('n15').click();
  detailOf('a', { itemtab: pieces(belt) });
  const other = vi.fn();
  NetEngine.Instance.dispatcher.registerAction('qianghuafangru', other, other);
  const [xh, next] = [[{ id: 3501, num: 3 }], { qhsx: 9, jilv: 70, xiajishuxing: [{ shuxingid: 8, shuxingnum: 2 }] }];
  hear(new Msg.qianghuafangru({ ...next, jilv: 5 }));
  bench('n40').clickItem(1);
  hear(new Msg.itemjichushuxinghuoquret({ id: earring, jcsx: [{ shuxingid: 8, shuxingnum: 20 }] }));
  expect(bench('n9').text).toBe('');
  hear(new Msg.qianghuafangru({ ...next, xh }));
  expect([bench('n12').text, bench('n43').text, bench('n9').text]).toEqual(['+1', '+2', '70%']);
  NetEngine.Instance.dispatcher.unregisterAction('qianghuafangru', other);
  bench('n26').click();
  expect(asked(Msg.qianghua).map(({ type, itemid }) => [type, itemid])).toEqual([
    [2, `${earring}0`],
    [1, `${earring}0`],
  ]);
  const [better] = pieces(earring);
  hear(new Msg.qianghuaRet({ chenggong: 1, itemtab: { ...better, qhlv: 2 } }));
  expect(bench('n12').text).toBe('+2');
  expect(other).toHaveBeenCalledTimes(2);
});

test('a quick hand tries again after a failure, but pays for no level whose price it has not seen', () => {
  carry(...pieces(earring));
  at('n15').click();
  detailOf('a');
  bench('n40').clickItem(0);
  const [piece] = pieces(earring);
  const tellPrice = () => {
    hear(new Msg.itemjichushuxinghuoquret({ id: earring }));
    hear(new Msg.qianghuafangru({ qhsx: 9 }));
  };
  expect(bench('n26').waits).toBe(true);
  tellPrice();
  for (const qhlv of [1, 2]) {
    bench('n26').click();
    hear(new Msg.qianghuaRet({ chenggong: qhlv - 1, itemtab: { ...piece, qhlv } }));
    expect(bench('n26').waits).toBe(qhlv === 2);
    tellPrice();
  }
  expect(bench('n26').waits).toBe(false);
  // The bench is cleared, and no longer tells the price.
  detailOf('a');
  bench('n40').clickItem(0);
  expect(bench('n26').waits).toBe(true);
});

test('a piece that was put back before the answer came is found as the answer left it', () => {
  carry(...pieces(earring));
  at('n15').click();
  const [worn] = pieces(belt);
  detailOf('a', { itemtab: [worn] });
  bench('n40').clickItem(0);
  bench('n26').click();
  bench('n40').clickItem(1);
  hear(new Msg.qianghuaRet({ chenggong: 1, itemtab: { ...worn, qhlv: 2 } }));
  expect(tips).toEqual(['强化成功']);
  bench('n40').clickItem(0);
  expect(bench('n12').text).toBe('+2');
});

test('a jewel waits in the first empty socket until it is set or taken back', () => {
  carry(...pieces(earring), { id: jewel, oid: '7', num: 2 });
  at('n15').click();
  at('n28', 'PanelEquipOp').click();
  detailOf('a');
  bench('n40').clickItem(1);
  expect(bench('n68').enabled).toBe(false);
  bench('n40').clickItem(0);
  expect(bench('n65.n7').visible).toBe(true);
  expect(bench('n66.n5').text).toBe('更高品质开启');
  bench('n40').clickItem(1);
  bench('n64.icon').click();
  expect(bench('n68').enabled).toBe(false);
  bench('n40').clickItem(1);
  bench('n68').click();
  expect(asked(Msg.baoshi)).toMatchObject([{ id: `${earring}0`, weihziid: 1, baoshiid: '7', typeb: 2 }]);
  expect(at('Comzhuangbeishengezhihun', 'PanelEquipOp').waits).toBe(true);
});
