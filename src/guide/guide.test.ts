/*
 * Tests the guide from its table rows to the pointers and talks on the screen. A test writes rows
 * with `write`, lets `triggerGudide` look for a step that is due, and reads the result from the
 * component tree with `pointers`. The managers and data models are shared singletons, so the hooks
 * open a new screen before each test and clear dialogs, guide and bag after it. The import of the
 * handlers matters too: it gives `GuideMgr` the function that creates pointers.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GuideEventType } from '../constants/events';
import { storyEnd } from '../constants/guide';
import { DataBag } from '../data/bag/bag';
import { DataBattle } from '../data/battle';
import { GuideMgr } from '../data/guide/guide';
import { DataMaze } from '../data/modes/maze';
import { DataPlayer } from '../data/player/player';
import { DataZhuXianRenWu } from '../data/quests/quests';
import type { GuideConditions, GuideRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import { model } from '../framework/data';
import { BaseDialog, DialogSetting } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import { EventSystem } from '../framework/events';
import { inTurn, Moment } from '../framework/moments';
import { BasePanel } from '../framework/panel';
import { SceneMgr } from '../framework/scenes';
import { pass, registerScreen } from '../framework/testScreens';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import type { Button } from '../ui/button';
import type { AnyComponent } from '../ui/component';
import { loadPackage } from '../ui/packages';
import './handlers';
import { DialogPlot } from './plot';

/**
 * A dialog with one panel behind its tabs, so that steps can ask for a control, a list or an open
 * panel.
 */
class Screen extends BaseDialog<'BAG.DialogBAG'> {
  onInit() {
    super.onInit();
    this.registerPanel('Panel', 'ui://BAG/panljuese', BasePanel, this.getControl('tabs'));
  }
}

const dialogs = DialogMgr.Instance;
const guide = GuideMgr.Instance;
const tables = GameDBCfg.Instance;
/**
 * Requests are recorded here and go nowhere, which lets tests count and read them.
 */
const sent = vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation(() => {});
const screen = () => dialogs.getDlg('Screen') as Screen;

beforeAll(async () => {
  await tables.initAllCfg(0);
  for (const name of ['Common', 'BAG', 'Guide']) await loadPackage(`res/ui/${name}`);
  registerScreen('Screen', 'BAG.DialogBAG', Screen);
  registerScreen('DialogPlot', 'Guide.juqingyindao', DialogPlot);
  guide.init();
});
beforeEach(async () => {
  // Drops the steps that came with the loaded tables before the screen opens, since opening it can
  // already bring up a pointer.
  tables.guideJson = {};
  // With job 2 the cases below expect the second id of a triple, such as 102 of 101, 102 and 103.
  model(DataPlayer).job = 2;
  await dialogs.showDialog('Screen');
  // Forgets requests made while the screen opened, but keeps the empty implementation.
  sent.mockClear();
});
afterEach(() => {
  dialogs.destroyAll();
  guide.clear();
  model(DataBag).clear();
});

/** Rows of the guide, each pointing at the button "close" unless it says otherwise. */
function write(steps: Record<number, GuideConditions & { row?: Partial<GuideRow> }>) {
  // The later spread wins: `asked` replaces the default dialog and element, and `row` replaces
  // whole columns, even `Condition`. The shown text is the id of the step, so `pointers` tells
  // which steps are on the screen.
  tables.guideJson = Object.fromEntries(
    Object.entries(steps).map(([id, { row, ...asked }]) => {
      const Condition = JSON.stringify({ Dlg: 'Screen', Element: 'close', ...asked });
      const look = { Type: 3, Target: '', UIRes: 'above', Top: 0, ShowText: id, PosX: 0, PosY: 0 };
      return [id, { ID: Number(id), ...look, Condition, ...row }];
    }),
  );
}

/** The texts of the pointers that are seen. */
const pointers = () => within(screen().root!.parent!).map((pointer) => pointer.getChildByPath('n11.n2').text);
/**
 * Searches the visible controls in depth. A component with an "n12" is taken for a pointer and not
 * searched further. It counts only while its words in "n11" are visible, because a waiting pointer
 * hides its words and keeps its tap area.
 */
const within = (holder: AnyComponent): AnyComponent[] =>
  holder.controls
    .filter(({ visible }) => visible)
    .flatMap((child) => {
      const component = child as AnyComponent;
      if (!component.controls) return [];
      if (component.getChild('n12')) return component.getChild('n11')?.visible ? [component] : [];
      return within(component);
    });
/**
 * Taps the first pointer found in the tree, so it fails if none is seen.
 */
const tapPointer = () => within(screen().root!.parent!)[0].getChild('n12').click();
/**
 * Dispatches the same event with which pointers and talks report their end.
 */
const done = (guideid: number) =>
  EventSystem.Instance.GuideEvent.dispatch(GuideEventType.OneGuideComplete, { guideid });

/**
 * Positions count from 1, so the first id lies in cell 1. Without ids the bag is refreshed with an
 * empty list.
 */
function bagWith(...ids: number[]) {
  const itemtab = ids.map((id, i) => ({ id, pos: i + 1, oid: `${i}` }));
  model(DataBag).refreshBagData(new Msg.huoqusuoyouwupinRet({ itemtab }));
}

/**
 * Each case names a condition, the row that asks for it, and the change that fulfils it.
 */
const holding: [what: string, asked: GuideConditions, prepare: () => void][] = [
  ['the level', { Lv: 5 }, () => (model(DataPlayer).lv = 5)],
  ['a tab', { Panel: 'Panel', Element: 'doll' }, () => screen().showPanel('Panel')],
  ['a hidden control', { Element: 'sort' }, () => (screen().getControl('sort').visible = true)],
  ['enough items in a list', { Element: 'grid', ItemCount: 43 }, () => (screen().getControl('grid').numItems = 43)],
  ['a step', { Guide: 7 }, () => guide.onGuideSaveRet(new Msg.yindaowanchengRet({ yiwancheng: [7] }))],
  [
    'a quest',
    { TaskID: 3 },
    () => model(DataZhuXianRenWu).onTaskFinishData(new Msg.zxquest_finishret({ ids: [{ id: 3 }] })),
  ],
  [
    'a floor of the maze',
    { MazeLv: 3 },
    () => (model(DataMaze).result = new Msg.dixiamigongmianbanRet({ sj: [{ cengshu: 3 }] })),
  ],
  ['the scene', { scene: 'BattleScene' }, () => (SceneMgr.Instance.curSceneName = 'BattleScene')],
  ['all things', { ItemID: [101, 102], itemchecktype: 1 }, () => bagWith(102, 101)],
  ['the thing for his job', { ItemID: [101, 102, 103], itemchecktype: 2 }, () => bagWith(102)],
  [
    'a worn piece',
    { ItemID: [1, 2, 3], itemchecktype: 4 },
    () => model(DataBag).playerEquips.set(1, new Msg.itemdb({ id: 2 })),
  ],
  ['the fight', { GuanQia: 10001 }, () => model(DataBattle).setData(new Msg.tiaozhanguankaRet({ guanka: 10001 }))],
];
test.each(holding)('a step waits for %s', (_, asked, prepare) => {
  // Hidden for all cases, so that the one about a hidden control starts unfulfilled.
  screen().getControl('sort').visible = false;
  write({ 1: asked });
  guide.triggerGudide();
  // Read before `prepare` runs; otherwise a step that came too early would go unnoticed.
  const before = pointers();
  prepare();
  guide.triggerGudide();
  expect([before, pointers()]).toEqual([[], ['1']]);
});

test('each check shows the first step whose time has come, and none while a scene loads', () => {
  // Integer keys are walked in ascending order, however they are written: 2, 9, 10. Step 9 waits
  // for step 10, so the second check passes over it and shows 10. As 10 is only shown and not
  // done, the third check adds nothing.
  write({ 2: {}, 10: {}, 9: { Guide: 10 } });
  SceneMgr.Instance.loading = true;
  guide.triggerGudide();
  expect(pointers()).toEqual([]);
  SceneMgr.Instance.loading = false;
  guide.triggerGudide();
  expect(pointers()).toEqual(['2']);
  guide.triggerGudide();
  expect(pointers()).toEqual(['2', '10']);
  guide.triggerGudide();
  expect(pointers()).toEqual(['2', '10']);
});

test('a step whose screen was closed under its pointer comes again, until it is done', async () => {
  write({ 20: {} });
  guide.triggerGudide();
  // Tries both ways of leaving. The check made while the screen is away must not use the step up.
  for (const leave of ['destroyDialog', 'hideDialog'] as const) {
    dialogs[leave]('Screen');
    guide.triggerGudide();
    // No check is asked for afterwards: opening the screen has to bring the pointer back by
    // itself.
    await dialogs.showDialog('Screen');
    expect(pointers()).toEqual(['20']);
  }
  const tapped = vi.fn();
  screen().getControl('close').onClick(tapped, write);
  tapPointer();
  // The tap on the pointer must reach the button beneath it, and only once.
  expect(tapped).toHaveBeenCalledOnce();
  guide.triggerGudide();
  expect([pointers(), guide.guideComplete(20)]).toEqual([[], true]);
});

test('one that comes again leads there each time its screen opens, until it is old news', async () => {
  // With `Again` set, a tap on the pointer does not report the step as done.
  write({ 20: { Element: 'tabRefine', row: { Again: 1 } } });
  const oldNews = () => guide.onGuideSaveRet(new Msg.yindaowanchengRet({ yiwancheng: [20] }));
  // The first round learns nothing, so the reopened screen shows the pointer again, and the second
  // round starts with it. In that round the server reports step 20 as done, and reopening shows
  // nothing.
  for (const [learn, shown] of [
    [() => {}, ['20']],
    [oldNews, []],
  ] as const) {
    guide.triggerGudide();
    expect([pointers(), guide.isPointing]).toEqual([['20'], true]);
    tapPointer();
    // The target is still there after the tap, so the step counts as shown and this check must not
    // add another pointer.
    guide.triggerGudide();
    expect(pointers()).toEqual([]);
    learn();
    dialogs.destroyDialog('Screen');
    await dialogs.showDialog('Screen');
    expect(pointers()).toEqual(shown);
  }
  // Neither the taps nor the server's news may cause a request.
  expect([sent.mock.calls.length, guide.isPointing]).toEqual([0, false]);
});

test('what nobody can read counts as done, and the steps behind it go on', async () => {
  // Each step waits for the one before it, so 5 appears only once 1 to 4 count as done. Their
  // obstacles differ: a broken condition, an unknown type, a talk that is not in the tables and a
  // missing component.
  write({
    1: {},
    2: { Guide: 1, row: { Type: 99 } },
    3: { Guide: 2, row: { Type: 1, Target: '999999' } },
    4: { Guide: 3, row: { UIRes: 'nothing' } },
    5: { Guide: 4 },
  });
  // Set after `write`, which would turn any condition into valid JSON.
  tables.guideJson[1].Condition = '{"Lv":';
  // A step may take some time to fail, so the clock is moved on and the guide checked again until
  // a pointer is seen.
  await vi.waitUntil(() => {
    gameClock.advance(100);
    guide.triggerGudide();
    return pointers().length > 0;
  });
  expect(pointers()).toEqual(['5']);
});

// Step 3 sends nothing and step 4 asks for a fight. Step 16 reports all steps from 1 to 16 in a
// row, while step 17 reports only itself.
test.each([
  [3, []],
  [4, ['xinshouzhandou 10001']],
  [16, Array.from({ length: 16 }, (_, i) => `yindaowancheng ${i + 1}`)],
  [17, ['yindaowancheng 17']],
])('the end of step %i is told once', (step, told) => {
  // Reported twice on purpose: the second report must add no request.
  done(step);
  done(step);
  // The cast serves only to read `id`, which both kinds of expected messages have.
  const requests = sent.mock.calls.map(([message]) => `${message.$type.name} ${(message as Msg.xinshouzhandou).id}`);
  expect(requests).toEqual(told);
});

test('a skipped talk counts as heard', async () => {
  const [plotid] = Object.keys(tables.poltJson).map(Number);
  await dialogs.showDialog('DialogPlot', undefined, { plotid, guideid: 17 });
  // This button ends the talk without going through its lines.
  (dialogs.getDlg('DialogPlot')!.getControl('n9') as Button).click();
  expect(dialogs.dialogVisiable('DialogPlot')).toBe(false);
  expect(guide.guideComplete(17)).toBe(true);
});

test('after a relogin nothing of the former hero is left', () => {
  // `Top` 1 puts the pointer on the root instead of in the screen, so `clear` has to remove it
  // from there.
  write({ 20: { row: { Top: 1 } } });
  guide.triggerGudide();
  expect(pointers()).toEqual(['20']);
  guide.clear();
  expect(pointers()).toEqual([]);
});

/**
 * Job 2 and slot 3 give 30001 + 2000 + 300 = 32301.
 */
const piece = (job: number, slot: number) => 30001 + job * 1000 + slot * 100;
const wanted = [0, piece(2, 3), 0];
const clover = [101];
// `place` is the index of the cell that must be tapped. Slots 3 and 1 are worn, in this order:
// sorted by slot, the piece of slot 3 is at 1, and as they were told it is at 0. The slot 5 piece
// is expected at 3, behind two worn pieces and the slot 4 piece, although the bag lists it first.
// Of the farm goods 4011 and 4010 the second stays at 1, since 101 is left out and nothing is
// sorted.
test.each([
  ['a thing in the bag', 4, [0, 2001, 0], [102, 2001, 2001], 1],
  ['worn pieces by their slots', 8, wanted, [], 1],
  ['worn pieces as they were told', 10, wanted, [], 0],
  ['a piece in the bag behind the worn ones', 8, [0, piece(2, 5), 0], [piece(2, 5), piece(2, 4)], 3],
  ['a lucky stone, not another one', 9, clover, [102, 101, 103], 1],
  ['a jewel of heroes', 11, [5001], [5004, 5001, 5002], 1],
  ['a farm good, unsorted', 12, [4010], [4011, 101, 4010], 1],
])('points at %s, and taps it', (_, Type, ItemID, held, place) => {
  bagWith(...held);
  const { equips } = model(DataPlayer);
  equips.clear();
  // Put in against the order of the slots, so that sorted and unsorted sequences give different
  // places.
  for (const slot of [3, 1]) equips.set(slot, new Msg.itemdb({ id: piece(2, slot) }));
  const grid = screen().getControl('grid');
  const tapped: number[] = [];
  // Taps can arrive through the data of a cell or through the list. Both write to `tapped`, so a
  // tap that took both ways would show up twice.
  for (const [i, cell] of grid.controls.entries()) cell.data = { onClickItem: () => tapped.push(i) };
  grid.onItemClick(({ index }) => tapped.push(index), tapped);
  write({ 20: { Element: 'grid', ItemID, row: { Type } } });
  guide.triggerGudide();
  tapPointer();
  expect(tapped).toEqual([place]);
});

test('a cell of a list that is out of sight is brought into it', () => {
  bagWith();
  const grid = screen().getControl('grid');
  // Makes the list too low for its last cell, which then lies below the visible part.
  grid.height = 100;
  // The name lets the path "grid.last" lead to this cell.
  grid.controls[grid.numItems - 1].name = 'last';
  write({ 20: { Element: 'grid.last' } });
  guide.triggerGudide();
  expect([pointers(), grid.scrollPosition > 0]).toEqual([['20'], true]);
});

test('what the server calls old news is pointed out no longer', () => {
  write({ 20: {} });
  guide.triggerGudide();
  // The news arrives while the pointer is already on the screen.
  guide.onGuideSaveRet(new Msg.yindaowanchengRet({ yiwancheng: [20] }));
  guide.triggerGudide();
  expect(pointers()).toEqual([]);
});

test('a pointer waits until what is celebrated is over', async () => {
  SceneMgr.Instance.curSceneName = 'MainCityScene';
  let isOpen = true;
  // The last function tells whether the celebration still lasts; it holds the moment until
  // `isOpen` turns false.
  inTurn(
    Moment.opened,
    () => {},
    () => isOpen,
  );
  write({ 20: {} });
  guide.triggerGudide();
  await pass(1000);
  expect(pointers()).toEqual([]);
  isOpen = false;
  await pass(1000);
  expect(pointers()).toEqual(['20']);
});

test('who speaks on the main screen waits until the player has closed his window', async () => {
  // The main screen is registered with the same class and layout, while the "Screen" opened before
  // each test is the window that lies over it.
  dialogs.registerUI(new DialogSetting('res/ui/BAG', 'BAG', 'DialogBAG', 'DialogMain', () => Screen, 20, false));
  await dialogs.showDialog('DialogMain');
  const Target = Object.keys(tables.poltJson)[0];
  write({ 25: { Dlg: 'DialogMain', Element: '', row: { Type: 1, Target } } });
  guide.triggerGudide();
  await pass(1000);
  expect(dialogs.dialogVisiable('DialogPlot')).toBe(false);
  // Closing the window is the only change, so the talk must start without another check.
  dialogs.hideDialog('Screen');
  await pass(1000);
  expect(dialogs.dialogVisiable('DialogPlot')).toBe(true);
});

test('a pointer to a button that leads elsewhere in another scene stays behind', () => {
  SceneMgr.Instance.curSceneName = 'MainCityScene';
  write({ 20: { scene: 'MainCityScene' } });
  guide.triggerGudide();
  const seen = [pointers()];
  for (const scene of ['InnerScene', 'MainCityScene'] as const) {
    SceneMgr.Instance.curSceneName = scene;
    // Gives the pointer a frame in which to notice the new scene and remove itself.
    gameClock.advance(20);
    guide.triggerGudide();
    seen.push(pointers());
  }
  expect(seen).toEqual([['20'], [], ['20']]);
});

test('whoever speaks after a deed lets its reward go first, though that came later', async () => {
  dialogs.registerUI(new DialogSetting('res/ui/BAG', 'BAG', 'DialogBAG', 'DialogMain', () => Screen, 20, false));
  await dialogs.showDialog('DialogMain');
  // With the window gone, only the reward can hold the talk back.
  dialogs.hideDialog('Screen');
  SceneMgr.Instance.curSceneName = 'MainCityScene';
  write({ 25: { Dlg: 'DialogMain', Element: '', row: { Type: 1, Target: Object.keys(tables.poltJson)[0] } } });
  // The talk is asked for before the reward gets in line below; the test depends on this order.
  guide.triggerGudide();
  let isOpen = true;
  const reward = [() => {}, () => isOpen] as const;
  inTurn(Moment.obtained, ...reward);
  await pass(1000);
  expect(dialogs.dialogVisiable('DialogPlot')).toBe(false);
  isOpen = false;
  await pass(1000);
  expect(dialogs.dialogVisiable('DialogPlot')).toBe(true);
});

test('the end of the story stands there before the clouds part, and the HUD comes after it', async () => {
  dialogs.registerUI(new DialogSetting('res/ui/BAG', 'BAG', 'DialogBAG', 'DialogMain', () => Screen, 20, false));
  await dialogs.showDialog('DialogMain');
  guide.onGuideSaveRet(new Msg.yindaowanchengRet({ yiwancheng: [storyEnd] }));
  // Looked up anew on each call, as the opacity is compared during the talk and after it.
  const hud = () => dialogs.getDlg('DialogMain')!.root!.alpha;
  const Target = Object.keys(tables.poltJson)[0];
  write({ 25: { Dlg: 'DialogMain', Element: '', row: { Type: 1, Target } } });
  // Nothing else may speak while a window lies over the main screen.
  guide.triggerGudide();
  await pass(100);
  // The talk is open while the main screen is still fully transparent.
  expect([dialogs.dialogVisiable('DialogPlot'), hud()]).toEqual([true, 0]);
  (dialogs.getDlg('DialogPlot')!.getControl('n9') as Button).click();
  await pass(500);
  expect(hud()).toBe(1);
});

test('what is not there to point at has been learned already', () => {
  // The bag is empty, so step 20 finds no target and counts as done. Step 21 must follow within
  // the same check.
  write({ 20: { Element: 'grid', ItemID: [101], row: { Type: 9 } }, 21: { Guide: 20 } });
  guide.triggerGudide();
  expect(pointers()).toEqual(['21']);
});
