/*
 * Drives the real dialogs with made-up server messages and compares what they show with what they
 * send. Tables and packages are loaded once; before each test all dialogs are destroyed, the model
 * is cleared and the main dialog is opened afresh. A test then usually feeds in a list, answers
 * the request for details that follows from it, taps controls and looks at the recorded requests.
 * Time passes only where a test advances the clocks itself.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GuaiGuaiSendMsgType as Wish } from '../../constants/companions';
import { DataGuaiGuai } from '../../data/pets/companions';
import { DataMoney } from '../../data/player/money';
import { GameDBCfg } from '../../data/tables';
import type { FrameAnimation } from '../../engine/animation';
import { gameClock, plainClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { control, hear, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { createComponent, loadPackage } from '../../ui/packages';
import { DialogGuaiGuaiMain } from './dialog';
import { CompanionFigures } from './figures';
import { DialogGuaiGuaiStarUp } from './starUp';
import { DialogSkillTransform } from './training';

const [main, training, starUp] = ['DialogGuaiGuaiMain', 'DialogSkillTransform', 'DialogGuaiGuaiStarUp'];
const [feeding, skills, book] = ['PanelGuaiGuaiFeeding', 'PanelGuaiGuaiSkill', 'PanelGuaiGuaiImg'];
const dialogs = DialogMgr.Instance;
registerScreen(main, 'Guaiguai.DialogGuaiguaimian', DialogGuaiGuaiMain);
registerScreen(training, 'Guaiguai.Dialogxunlian', DialogSkillTransform);
registerScreen(starUp, 'Guaiguai.Dialogjinhua', DialogGuaiGuaiStarUp);

const at = (path: string, panel?: string, screen = main) => control(screen, path, panel);
const isOpen = (name: string) => vi.waitUntil(() => dialogs.dialogVisiable(name));

const [slime, fox] = [660001, 660005];
type Monster = Partial<Msg.guaiguaijichudb>;
/**
 * By default a resting slime with one star at level 1; a test names only the fields that matter to
 * it.
 */
const monster = (oid: string, more: Monster = {}) => ({
  oid,
  id: slime,
  chuzhan: 0,
  xlv: 1,
  lv: 1,
  tunshiexp: 40,
  ...more,
});
/**
 * Feeds in the main message: monsters, ovens, and how many of item 4001 the player owns.
 */
const listOf = (guai: Monster[], kaolu: object[] = [], food = 5) =>
  hear(new Msg.guaiguaidakaimianban({ guai, kaolu, item: [{ id: 4001, n: food }] } as never));
/**
 * Answers a request for details. The dialog drops the answer unless the oid is the one it asked
 * for last.
 */
const detailOf = (oid: string, more: object = {}) =>
  hear(
    new Msg.guaiguaidb({
      ...{ oid, id: slime, chuzhan: 0, xlv: 1, lv: 3, exp: 50, maxexp: 200, sxxh: 3 },
      jineng: [{ id: 660001, exp: 10, maxexp: 100 }],
      ...more,
    }),
  );

/** Taps on a monster, after the first one's details have come. */
function choose(oid: string, more?: object) {
  // The list has already triggered a request, and taps are ignored until it is answered, so that
  // answer must come before the click.
  detailOf(sent.at(-1)!.oid);
  at('n9.n0')
    .controls.find(({ data }: { data: Monster }) => data.oid === oid)
    .click();
  detailOf(oid, more);
}

beforeAll(async () => {
  await Promise.all([
    GameDBCfg.Instance.initAllCfg(0),
    ...['Common', 'ICON', 'tanchuang', 'Guaiguai'].map((name) => loadPackage(`res/ui/${name}`)),
  ]);
});
beforeEach(async () => {
  dialogs.destroyAll();
  model(DataGuaiGuai).clear();
  void dialogs.showDialog(main);
  await isOpen(main);
  // Opening the dialog sends a request of its own, which would otherwise be counted by the tests.
  sent.length = 0;
});

test('those who fight come first, then the best; whoever is chosen is asked for again after every change', () => {
  listOf([monster('a'), monster('b', { id: fox }), monster('c', { xlv: 2 }), monster('d', { chuzhan: 1 })]);
  // biome-ignore lint/suspicious/noExplicitAny: a list's cells
  const order = at('n9.n0').controls.map(({ data }: any) => data.oid);
  // Here d fights, c has two stars, and b and a differ only in kind, where the fox precedes the
  // slime.
  expect(order).toEqual(['d', 'c', 'b', 'a']);
  expect(sent).toMatchObject([{ type: Wish.getSingleAttribute, oid: 'd' }]);
  detailOf('d');
  at('n9.n0').controls[3].click();
  detailOf('a');
  // Tapping the monster that is already chosen sends nothing. The three requests come from the
  // first list (d), the first tap (a) and the second list (a again).
  at('n9.n0').controls[3].click();
  listOf([monster('a', { lv: 4 }), monster('b')]);
  expect(sent.map(({ oid }) => oid)).toEqual(['d', 'a', 'a']);
});

test('only whoever has no monster is invited into the forest, also when he comes back', async () => {
  listOf([monster('a')]);
  dialogs.destroyDialog(main);
  void dialogs.showDialog(main);
  await isOpen(main);
  // No new list has arrived since reopening, so the dialog goes by the one that the model still
  // holds.
  expect([at('n8').visible, at('nobody').visible]).toEqual([true, false]);
  listOf([]);
  expect([at('n8').visible, at('nobody').visible]).toEqual([false, true]);
});

test('a silent server keeps nobody from choosing for ever', () => {
  listOf([monster('a'), monster('b')]);
  at('n9.n0').controls[1].click();
  expect(sent).toHaveLength(1);
  // The request for a is still unanswered, so the first tap on b is dropped. After 9000
  // milliseconds the wait has lapsed, and the same tap goes through.
  plainClock.advance(9000);
  at('n9.n0').controls[1].click();
  expect(sent).toHaveLength(2);
});

test('while another friend is on the way, the one who is still shown can not be trained in his place', () => {
  listOf([monster('a'), monster('b')]);
  detailOf('a');
  listOf([monster('a'), monster('b')]);
  // The second list asks again for a, who is already on show, so the tabs stay usable. Asking for
  // b below does block them until his details arrive.
  expect(at('n8').waits).toBe(false);
  detailOf('a');
  at('n9.n0').controls[1].click();
  expect(at('n8').waits).toBe(true);
  detailOf('b');
  expect(at('n8').waits).toBe(false);
});

test('what runs out can not be fed, and a grown monster is led to its next star', async () => {
  listOf([monster('a')]);
  at('n4').click();
  detailOf('a');
  at('n41', feeding).click();
  expect(at('n54.n5', feeding).fillAmount).toBe(1);
  at('n44', feeding).click();
  expect(sent.at(-1)).toMatchObject({ type: Wish.LevelUpGuaiGuai, oid: 'a', id: 4001, num: 1 });
  listOf([monster('a')], [], 0);
  // With none left, the button is disabled, the choice is dropped and the preview of the fed
  // experience goes back to 0.
  expect([at('n41', feeding).enabled, at('n54.n5', feeding).fillAmount]).toEqual([false, 0]);
  // Level 40 is the limit for one star, so the feed button now opens the other dialog, even though
  // no food is chosen.
  detailOf('a', { lv: 40 });
  at('n44', feeding).click();
  await isOpen(starUp);
});

test('an oven goes on baking while another tab is shown', () => {
  listOf([monster('a')], [{ id: 1, lv: 1, zhizuo: 1, cd: 65 }]);
  at('n4').click();
  const time = () => at('n53', feeding).controls[0].getChildByPath('n7.n2').text;
  expect(time()).toBe('00:01:05');
  at('n3').click();
  gameClock.advance(5000);
  plainClock.advance(5000);
  at('n4').click();
  // The panel subtracts the 5 whole seconds that passed since the message: 65 - 5 = 60, which
  // reads 00:01:00.
  expect(time()).toBe('00:01:00');
});

test.each([
  [299, 'DialogShop', undefined],
  [300, '是否消耗300钻石开启烤炉？', Wish.OpenKaoLu],
])('with %i diamonds a new oven asks for %s', (diamond, _, type) => {
  model(DataMoney).diamond = diamond;
  // Nothing really opens here. The spy records the arguments, and the third one carries the
  // callback that confirming would run.
  const show = vi.spyOn(dialogs, 'showDialog').mockResolvedValue();
  listOf([monster('a')]);
  at('n4').click();
  at('n53', feeding).controls[0].getChild('n8').click();
  const alert = show.mock.lastCall![2] as { callBack(): void };
  const before = sent.length;
  // Two in a row are two ovens.
  for (let i = 0; type && i < 2; i++) alert.callBack();
  expect(sent.slice(before).map((wish) => wish.type)).toEqual(type ? [type, type] : []);
  // The next test opens real dialogs again, so the spy has to go.
  show.mockRestore();
});

test('training costs gold by the stars of those who help, and a new level is shown at once', async () => {
  listOf([monster('a'), monster('b'), monster('c', { xlv: 3 }), monster('d', { chuzhan: 1 })]);
  choose('a');
  at('n5').click();
  // With one star it knows the first of its three skills.
  at('n33', skills).controls[0].getChild('n9').click();
  await isOpen(training);
  const cells = () => at('n19', undefined, training).controls;
  // Only b and c are offered: a is the one being trained, and d is fighting.
  expect(cells()).toHaveLength(2);
  for (const cell of cells()) cell.click();
  expect(at('n23', undefined, training).text).toBe('5000');
  cells()[0].click();
  // Both together cost 5000. Taking back the first cell, c with three stars, leaves 1000 for b
  // with one star, so c accounted for 4000.
  expect(at('n23', undefined, training).text).toBe('1000');
  at('n24', undefined, training).click();
  // The wish is last but one because another request follows it.
  expect(sent.at(-2)).toMatchObject({ type: Wish.LevelUpSkill, oid: 'a', id: 660001, oidtab: ['b'] });
  expect(at('n19', undefined, training).waits).toBe(true);
  detailOf('a', { jineng: [{ id: 660002, exp: 0, maxexp: 200 }] });
  // The answer alone refreshes the open dialog: the skill reads level 2, and the cost is back to 0
  // as no helper is selected any more.
  expect([at('n17', undefined, training).text, at('n23', undefined, training).text]).toEqual(['2', '0']);
});

test('only resting copies with one star help to the next, as many as it takes', async () => {
  const others = [monster('b'), monster('c'), monster('e'), monster('f')];
  listOf([
    monster('a', { lv: 40 }),
    ...others,
    monster('g', { xlv: 2 }),
    monster('h', { id: fox }),
    monster('i', { chuzhan: 2 }),
  ]);
  choose('a', { lv: 40 });
  void dialogs.showDialog(starUp);
  await isOpen(starUp);
  const cells = at('n19', undefined, starUp).controls;
  expect(cells).toHaveLength(30);
  // Four monsters qualify: b, c, e and f. The others drop out for having two stars (g), being a
  // fox (h) or fighting (i). Of the five taps only the first three count, since this star takes
  // three helpers.
  for (let i = 0; i < 5; i++) cells[i].click();
  at('n38.n7', undefined, starUp).click();
  expect(sent.at(-2)).toMatchObject({ type: Wish.StarUpGuaiGuai, oid: 'a', oidtab: ['b', 'c', 'e'] });
  detailOf('a', { lv: 40, xlv: 2 });
  expect(dialogs.dialogVisiable(starUp)).toBe(false);
});

test('the book keeps its page, and shows eight at once', () => {
  at('n6').click();
  at('n59', book).click();
  at('n59', book).click();
  at('n3').click();
  at('n6').click();
  // Two steps forward lead to page 3, which survives the change of tab. Its 7 cells after two
  // pages of 8 make 23 monsters, and the arrow forward is disabled there.
  expect([at('n61', book).text, at('n57', book).controls.length, at('n59', book).enabled]).toEqual(['3/3', 7, false]);
});

test('the tallest and the widest friends fit into their cards, too', async () => {
  const room = { width: 204, height: 112 };
  const figures = new CompanionFigures(room);
  const at = createComponent('Guaiguai', 'BookCell').getChild('n6');
  const feet = at.node.getGlobalPosition();
  const [nineTails, stag] = [660017, 660023];
  for (const id of [nineTails, stag, slime]) {
    figures.show([{ id, at }]);
    const body = at.node.children.at(-1)!.children[0].children[0] as FrameAnimation;
    // The figure is added to its marker before its pictures are ready, so measuring has to wait
    // until something is drawn.
    await vi.waitUntil(() => body.drawn.width > 1);
    const { x, y, width } = body.drawn;
    const [left, right] = [body.toGlobal({ x, y }), body.toGlobal({ x: x + width, y })];
    // The marker is the point on the ground: the body must be centred on it, and its height is
    // measured upwards from it.
    expect((left.x + right.x) / 2, `${id}`).toBeCloseTo(feet.x);
    expect([right.x - left.x <= room.width, feet.y - left.y <= room.height], `${id}`).toEqual([true, true]);
  }
  figures.destroy();
});
