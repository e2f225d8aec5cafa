/*
 * Drives the mount screens from outside: a test puts a server record into the model with `tell` or
 * passes a reply to `hear`, clicks controls by path, and reads the controls or the messages
 * collected in `sent`. The tables and packages are loaded once for all tests. Before each test the
 * dialogs are destroyed, the mount screen is opened anew and `sent` is emptied, so a test finds
 * that screen open and sees its own messages.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { DataMount } from '../../data/pets/mount';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { control, hear, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogZuoQiTIPS } from './cardTip';
import { DialogMount } from './dialog';
import { isAvailable } from './lookCell';
import { DialogMountHuanHua } from './looks';

const [mount, looks, card] = ['DialogMount', 'DialogMountHuanHua', 'DialogZuoQiTIPS'];
const dialogs = DialogMgr.Instance;
registerScreen(mount, 'zuoqi.Dialogzuoqi', DialogMount);
registerScreen(looks, 'zuoqi.Dialoghuanhua', DialogMountHuanHua);
registerScreen(card, 'zuoqi.DialogZuoQiTIPS', DialogZuoQiTIPS);

const at = (path: string, screen = mount) => control(screen, path);
const isOpen = (name: string) => vi.waitUntil(() => dialogs.dialogVisiable(name));

const [horse, wolf, pony] = [400001, 400002, 400005];
/**
 * The ids are out of order and the wolf is inactive, so that sorting and disabling have something
 * to show.
 */
const waiguangdb = [pony, wolf, horse].map((id) => ({ id, sudu: 10, jihuo: id === wolf ? 0 : 1 }));
/**
 * `more` is spread last, so a test can override the defaults.
 */
const tell = (more: object) =>
  model(DataMount).setData(new Msg.zuoqimianbanret({ lv: 1, waiguan: horse, waiguangdb, ...more }));

beforeAll(async () => {
  await Promise.all([
    GameDBCfg.Instance.initAllCfg(0),
    ...['Common', 'ICON', 'zuoqi'].map((name) => loadPackage(`res/ui/${name}`)),
  ]);
});
beforeEach(async () => {
  dialogs.destroyAll();
  void dialogs.showDialog(mount);
  await isOpen(mount);
  // Emptied after the screen is open, so that messages sent while it opens don't count.
  sent.length = 0;
});

// Reaching level 10 brings `n28`, going beyond it to 11 brings `n27`, also when a level is
// skipped, and an unchanged level brings neither.
test.each([
  [9, 10, [false, true]],
  [10, 11, [true, false]],
  [8, 10, [false, true]],
  [9, 11, [true, false]],
  [10, 10, [false, false]],
])('from level %i to %i the right banner comes, and goes', (before, lv, banners) => {
  const shown = () => ['n27', 'n28'].map((name) => at(name).visible);
  tell({ lv: before });
  expect(shown()).toEqual([false, false]);
  tell({ lv });
  expect(shown()).toEqual(banners);
  // Moves the game clock by 4 × 500 = 2000 without real waiting, after which both banners must be
  // gone.
  for (let i = 0; i < 4; i++) gameClock.advance(500);
  expect(shown()).toEqual([false, false]);
});

test('whoever rides can get off, and the other way round; each attribute has its own sum', () => {
  const rows = () =>
    at('n21').controls.map((row: { getChild(name: string): { text: string } }) =>
      ['n0', 'n1', 'n2'].map((name) => row.getChild(name).text.trim()).join(' '),
    );
  const gains = [1, 2].map((id) => ({ id, n: 10 * id }));
  // Attribute 2 has no entry in `zongshuxing`, so its last text is empty. The join still adds a
  // space before it, which is why the second pattern ends in a blank.
  tell({ qicheng: 1, jcsx: gains, zongshuxing: [{ id: 1, n: 5 }] });
  expect([at('n5').visible, at('n29').visible]).toEqual([false, true]);
  expect(rows()).toEqual([expect.stringMatching(/: 10 \+ 5$/), expect.stringMatching(/: 20 \+ $/)]);
  at('n29').click();
  expect(sent.at(-1)).toMatchObject({ type: 4, id: 0 });
  tell({ qicheng: 0 });
  expect([at('n5').visible, at('n29').visible]).toEqual([true, false]);
});

// The limit is the mount's level rounded up to a full step. At level 10 it is 10, so a look of
// level 20 is hidden; at level 11 it is already 20.
test.each([
  [0, 0, true],
  [10, 0, false],
  [10, 10, true],
  [20, 10, false],
  [20, 11, true],
])('a look of level %i is shown to a mount of level %i: %s', (levelOfLook, level, isShown) => {
  expect(isAvailable(levelOfLook, level)).toBe(isShown);
});

test('only a look that has come can be chosen, and what the server says next clears the choice', async () => {
  tell({});
  at('n4').click();
  await isOpen(looks);
  // A function, so that the cells are read afresh after each refill.
  const cells = () => at('n10', looks).controls;
  const names = cells().map((cell: { getChild(name: string): { text: string } }) => cell.getChild('n3').text);
  expect(names).toEqual(['枣红马', '雪原白狼', '小红马']);
  // The wolf, second by id, is listed but can't be clicked.
  expect(cells().map(({ enabled }: { enabled: boolean }) => enabled)).toEqual([true, false, true]);
  expect(at('n12', looks).enabled).toBe(false);
  cells()[2].click();
  at('n12', looks).click();
  expect(sent.at(-1)).toMatchObject({ type: 3, id: pony });
  tell({ waiguan: pony });
  expect([at('n12', looks).enabled, cells()[2].getChild('n1').visible]).toEqual([false, true]);
  // The fifth tab: none of the three looks is of its kind.
  at('n9', looks).click();
  expect(cells()).toHaveLength(0);
});

test('a card is used once, when the server allows it, and each attribute shows its own value', async () => {
  void dialogs.showDialog(card, undefined, { type: 1, sItem: { id: 8005, oid: '77', num: 3 }, equipBaseId: 8005 });
  await isOpen(card);
  expect(at('n27', card).enabled).toBe(false);
  const values = at('n44', card).controls.map(
    (row: { getChild(name: string): { text: string } }) => row.getChild('n1').text,
  );
  expect(values.map(Number)).toEqual([40, 30, 40, 50, 20]);
  // The button stays off for state 0 and comes on with state 1.
  hear(new Msg.clickItemRet({ btnState: 0 }));
  expect(at('n27', card).enabled).toBe(false);
  hear(new Msg.clickItemRet({ btnState: 1 }));
  at('n27', card).click();
  // One is used, though the stack holds three.
  expect(sent.filter((message) => message instanceof Msg.shiyongwuping)).toMatchObject([{ oid: '77', num: 1 }]);
  expect(dialogs.dialogVisiable(card)).toBe(false);
});
