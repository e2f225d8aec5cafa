/*
 * Drives a fresh dialog manager through shows, hides and destroys, and checks which screen
 * callbacks run, in which order, and what is left on the UI root. The test screens write their
 * callbacks to one shared log, and a listener adds 'open' for each open event. Code that arrives
 * late is played by a promise that a test resolves itself, so a step can fall in the middle of
 * loading.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { gameClock } from '../engine/clock';
import { giveFiles } from '../engine/fixtures';
import { loadPackage } from '../ui/packages';
import { uiRoot } from '../ui/root';
import { BaseDialog, DialogSetting, type ScreenClass } from './dialog';
import { DialogMgr } from './dialogs';
import { EventSystem, SystemEventType } from './events';
import { DialogLoadingDlg } from './loading';
import { Log } from './log';
import { TipsManager } from './tips';

vi.spyOn(TipsManager.Instance, 'addTips').mockImplementation(() => {});

const log: string[] = [];
let dialogs: DialogMgr;
/** The code of the screen "Late" comes when a test calls this. */
let codeArrives: (Cls?: ScreenClass) => void;
let code: Promise<ScreenClass | undefined>;

/**
 * Logs its data as text, so a show without data reads 'resume undefined'.
 */
class Screen extends BaseDialog<'Loding.DialogLoding'> {
  onInit() {
    super.onInit();
    log.push('init');
  }

  onResume(data?: unknown) {
    super.onResume(data);
    log.push(`resume ${data}`);
  }

  onPause() {
    super.onPause();
    log.push('pause');
  }

  onDestroy() {
    super.onDestroy();
    log.push('destroy');
  }
}

/**
 * Throws after the base constructor has run, so no screen comes of it, and none of its callbacks
 * reaches the log.
 */
class Broken extends Screen {
  constructor() {
    super();
    throw new Error('A broken screen');
  }
}

/**
 * Logs only its creation. A later show of the same veil therefore leaves just 'open'.
 */
class Veil extends BaseDialog<'Loding.DialogLoding'> {
  onInit() {
    super.onInit();
    log.push('veil');
  }
}

beforeAll(() => loadPackage('res/ui/Loding'));

beforeEach(() => {
  dialogs = new DialogMgr();
  // The executor runs at once, so `codeArrives` is set before any test can call it. Each test gets
  // a promise of its own, still pending.
  code = new Promise<ScreenClass | undefined>((done) => (codeArrives = done));
  // Passes false for `showLoading`, so these screens load without the veil. The ones registered
  // below without that argument get it.
  const register = (name: string, dlgCls: DialogSetting['dlgCls'], pack = 'Loding', layer = 30) =>
    dialogs.registerUI(new DialogSetting(`res/ui/${pack}`, pack, 'DialogLoding', name, dlgCls, layer, false));
  register('Screen', () => Screen);
  register('Above', () => Screen, 'Loding', 60);
  register('Late', () => code);
  register('Unbuilt', () => undefined);
  register('NoPackage', () => Screen, 'Nowhere');
  register('DialogLoadingDlg', () => Veil, 'Loding', 99);
  dialogs.registerUI(new DialogSetting('res/ui/Loding', 'Loding', 'Nothing', 'NoComponent', () => Screen, 30, false));
  dialogs.registerUI(new DialogSetting('res/ui/Nowhere', 'Nowhere', 'No', 'Veiled', () => Screen, 30));
  dialogs.registerUI(new DialogSetting('res/ui/Odd', 'Odd', 'Dialog', 'Odd', () => Screen, 30));
  dialogs.registerUI(new DialogSetting('res/ui/Loding', 'Loding', 'DialogLoding', 'Broken', () => Broken, 30));
  // The event system is one instance for all tests. Without this, listeners would pile up and log
  // 'open' several times.
  EventSystem.Instance.UIEvent.removeAllListener();
  EventSystem.Instance.UIEvent.addListener(SystemEventType.onDialogOpen, () => log.push('open'), log);
  log.length = 0;
});

const component = { width: 1136, height: 640, children: [] };
const odd = { name: 'Odd', pictures: {}, clips: {}, looks: {}, components: { Dialog: component } };

type Step = () => unknown;
const give = (file: object) => () => giveFiles({ 'res/ui/Odd.txt': file });
/**
 * Returns the promise, so the loop over the steps waits until the show is done.
 */
const show = (name: string, data?: unknown) => () => dialogs.showDialog(name, null, data);
/** Doesn't wait for the screen. */
const start = (name: string, data?: unknown) => () => void dialogs.showDialog(name, null, data);
const hide = (name: string) => () => dialogs.hideDialog(name);
const destroy = (name: string) => () => dialogs.destroyDialog(name);
/**
 * Hands over the class, then gives the manager 20 ms of real time to build and show the screen.
 */
const arrive = () => {
  codeArrives(Screen);
  return new Promise((done) => setTimeout(done, 20));
};
/** The veil lifts when time has passed. */
const showVeiled = (name: string) => async () => {
  // Nothing else here advances the game clock, so this adds 50 ms of game time every 5 ms while
  // the show is pending.
  const time = setInterval(() => gameClock.advance(50), 5);
  await dialogs.showDialog(name);
  clearInterval(time);
};

// Each row has a title, its steps, the expected log and the names on the UI root from bottom to
// top. 'destroy' without 'init' means that the screen object existed but never got its component;
// a screen destroyed before its code came logs nothing. In the row with two quick shows, one
// 'open' comes before the screen is built, and the data of the first show is what it receives. In
// the last row Screen is shown second but lies below, as its layer is 30 and that of Above is 60.
test.each<[string, Step[], string[], shown: string[]]>([
  ['shown twice', [show('Screen', 1), show('Screen', 2)], ['init', 'resume 1', 'open', 'resume 2', 'open'], ['Screen']],
  [
    'hidden and shown again',
    [show('Screen', 1), hide('Screen'), hide('Screen'), show('Screen', 2)],
    ['init', 'resume 1', 'open', 'pause', 'resume 2', 'open'],
    ['Screen'],
  ],
  [
    'hidden while loading: it comes all the same',
    [start('Late', 1), hide('Late'), arrive],
    ['init', 'resume 1', 'open'],
    ['Late'],
  ],
  ['destroyed while its code loads', [start('Late', 1), destroy('Late'), arrive], [], []],
  [
    'destroyed while its package loads',
    [start('Screen', 1), destroy('Screen'), show('Screen', 2)],
    ['destroy', 'init', 'resume 2', 'open'],
    ['Screen'],
  ],
  [
    'two quick shows build one screen',
    [start('Late', 1), start('Late', 2), arrive],
    ['open', 'init', 'resume 1', 'open'],
    ['Late'],
  ],
  [
    'destroyed when shown',
    [show('Screen', 1), destroy('Screen')],
    ['init', 'resume 1', 'open', 'pause', 'destroy'],
    [],
  ],
  ['not written yet, or unknown', [show('Unbuilt'), show('screen')], [], []],
  ['without a component in its package', [show('NoComponent')], ['destroy'], []],
  ['without a package, again and again', [show('NoPackage'), show('NoPackage')], ['destroy', 'destroy'], []],
  ['without a package, under the veil', [showVeiled('Veiled')], ['veil', 'open', 'destroy'], []],
  [
    'with a package that is no package at first, under the veil',
    [give(new TextEncoder().encode('<html>')), showVeiled('Odd'), give(odd), showVeiled('Odd')],
    ['veil', 'open', 'destroy', 'open', 'init', 'resume undefined', 'open'],
    ['Odd'],
  ],
  [
    'whose class fails, under the veil',
    [() => vi.spyOn(window, 'reportError').mockReturnValueOnce(), showVeiled('Broken')],
    ['veil', 'open'],
    [],
  ],
  [
    'a higher layer stays above',
    [show('Above'), show('Screen')],
    ['init', 'resume undefined', 'open', 'init', 'resume undefined', 'open'],
    ['Screen', 'Above'],
  ],
])('%s', async (_name, steps, calls, shown) => {
  // One after the other, since a step may rely on the state that the one before it left.
  for (const step of steps) await step();
  expect(log).toEqual(calls);
  expect(uiRoot.children.map(({ name }) => name)).toEqual(shown);
  // The UI root is shared, so a screen left on it would appear in the next row's names.
  dialogs.destroyAll();
  expect(uiRoot.children).toEqual([]);
});

test('the veil takes taps only while a screen loads for the first time', async () => {
  // Registers the two names again, now with the real loading screen as the veil, and only Late
  // asks for it.
  const register = (name: string, pack: string, component: string, Cls: DialogSetting['dlgCls']) =>
    dialogs.registerUI(new DialogSetting(`res/ui/${pack}`, pack, component, name, Cls, 30, name === 'Late'));
  register('DialogLoadingDlg', 'DuahuakuangLoding', 'DialogDuahuakuangLoding', () => DialogLoadingDlg);
  register('Late', 'Loding', 'DialogLoding', () => code);
  const veil = () => dialogs.getDlg('DialogLoadingDlg')?.root;
  start('Late')();
  // The veil's own package has to load first, so its root may not exist yet.
  await vi.waitUntil(() => veil()?.visible);
  expect(veil()!.touchable).toBe(true);
  await arrive();
  start('Late')();
  // A turn of the event loop lets the second show get under way. No game time passes in this test,
  // so the veil is still visible, but taps go through it.
  await new Promise((done) => setTimeout(done));
  expect([veil()!.visible, veil()!.touchable]).toEqual([true, false]);
});

test.each([
  ['Unbuilt', 'screens.ts'],
  ['NoComponent', 'Loding 里没有组件 Nothing'],
  ['NoPackage', '没有界面包 Nowhere'],
])('whoever opens %s is told what is missing', async (name, missing) => {
  // Only watches: the real `Log.error` still runs.
  const error = vi.spyOn(Log, 'error');
  await show(name)();
  expect(error).toHaveBeenLastCalledWith(expect.stringContaining(missing));
  error.mockRestore();
});

test('a control that is not there is told by its path and its component', async () => {
  await show('Screen')();
  // The cast gets a path past the type check that the component's type doesn't offer, to reach the
  // error at run time.
  const path = 'box.word' as never;
  expect(() => dialogs.getDlg('Screen')!.getControlByPath(path)).toThrow('Loding/DialogLoding has no control box.word');
});
