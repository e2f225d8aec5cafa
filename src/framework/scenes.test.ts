/*
 * Sends a new `SceneMgr` through changes between scenes that write their steps to `log`, then
 * checks the order of the steps and the state left behind. Promises that a test resolves by hand
 * hold a change at a chosen point, so that other requests can come in between. The game channel is
 * shared by the tests, so its listeners are dropped before each one; its events land in the same
 * `log`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventSystem, SystemEventType } from './events';
import { BaseScene, SceneMgr, type SceneName } from './scenes';

const log: string[] = [];
let scenes: SceneMgr;

beforeEach(() => {
  log.length = 0;
  scenes = new SceneMgr();
  EventSystem.Instance.GameEvent.removeAllListener();
  for (const type of Object.values(SystemEventType)) {
    EventSystem.Instance.GameEvent.addListener(type, () => log.push(type), scenes);
  }
});

interface Behaviour {
  /** Until the scene's code has come. */
  code?: Promise<void>;
  preload?(data?: unknown): Promise<void> | void;
  exit?(): void;
  build?(): void;
}

/** Registers a scene that tells what becomes of it. */
function scene(id: string, { code, preload, exit, build }: Behaviour = {}) {
  const name = id as SceneName;
  class Scene extends BaseScene {
    constructor() {
      super();
      build?.();
    }

    async preload(data?: unknown) {
      log.push(`${name} prepares ${data ?? ''}`.trim());
      await preload?.(data);
    }

    onExit() {
      super.onExit();
      log.push(`${name} exits`);
      exit?.();
    }
  }
  scenes.register(name, () => (code ? code.then(() => Scene) : Scene));
  return name;
}

const fail = () => {
  throw new Error('This scene is broken');
};

test('requests during a change follow one after the other, each with its own data', async () => {
  let finish = () => {};
  const first = scenes.changeScene(scene('A', { preload: () => new Promise((done) => (finish = done)) }));
  expect([scenes.loading, scenes.curSceneName]).toEqual([true, 'A']);
  // This resolves while 'A' is still preparing, as `finish` is called further down; if it waited
  // for 'B', the test would hang. The end of 'C' is therefore awaited through its callback.
  await scenes.changeScene(scene('B'), 1 as never, () => log.push('B is there'));
  const last = new Promise<void>((done) => void scenes.changeScene(scene('C'), 2 as never, done));
  finish();
  await first;
  await last;
  // Event names contain no space, so this keeps the lines of the scenes and the callback.
  expect(log.filter((line) => line.includes(' '))).toEqual([
    'A prepares',
    'A exits',
    'B prepares 1',
    'B is there',
    'B exits',
    'C prepares 2',
  ]);
});

// The last column tells whether `sceneFailed` is expected once the first change is over. A scene
// that fails on leaving has arrived normally by then and throws when 'Next' replaces it.
test.each([
  ['building', { build: fail }, true],
  ['preparing', { preload: fail }, true],
  ['leaving', { exit: fail }, false],
])('a scene that fails while %s leaves the way free', async (_when, broken, isIncomplete) => {
  vi.spyOn(window, 'reportError').mockReturnValueOnce();
  await scenes.changeScene(scene('Broken', broken));
  expect(log.includes(SystemEventType.sceneFailed)).toBe(isIncomplete);
  const { curScene } = scenes;
  await scenes.changeScene(scene('Next'));
  // If the constructor threw, there may be no scene to look at, which counts as destroyed.
  expect([scenes.loading, scenes.curSceneName, curScene?.destroyed ?? true]).toEqual([false, 'Next', true]);
});

test('the old scene stays until the code of the new one has come', async () => {
  let arrive = () => {};
  await scenes.changeScene(scene('Old'));
  const change = scenes.changeScene(scene('New', { code: new Promise((done) => (arrive = done)) }));
  expect([scenes.loading, scenes.curSceneName, scenes.curScene?.destroyed]).toEqual([true, 'Old', false]);
  arrive();
  await change;
  expect([scenes.loading, scenes.curSceneName]).toEqual([false, 'New']);
});

test.each([
  ['code', ['Login prepares']],
  ['preload', ['Dead prepares', 'Dead exits', 'Login prepares']],
] as const)('a relogin waits for no %s and drops what was queued', async (step, lines) => {
  let answer = () => {};
  const late = new Promise<void>((done) => (answer = done));
  const dead = scene('Dead', step === 'code' ? { code: late } : { preload: () => late });
  // Not awaited, as this promise must stay unresolved. 'too late' and 'goes on' contain a space,
  // so either would show up in the lines compared below.
  void scenes.changeScene(dead, null as never, () => log.push('too late')).then(() => log.push('goes on'));
  void scenes.changeScene(scene('Queued'));

  scenes.abandon();
  await scenes.changeScene(scene('Login'));
  answer();
  // Gives whatever waited for `late` a turn to run, so that a line absent from the log means the
  // step didn't happen.
  await new Promise((done) => setTimeout(done));
  expect([scenes.loading, scenes.curSceneName]).toEqual([false, 'Login']);
  expect(log.filter((line) => line.includes(' '))).toEqual(lines);
});

test('a scene that nobody knows leaves the player where he is', async () => {
  await scenes.changeScene(scene('Here'));
  await scenes.changeScene('Nowhere' as SceneName);
  expect([scenes.loading, scenes.curSceneName, scenes.curScene?.destroyed]).toEqual([false, 'Here', false]);
});
