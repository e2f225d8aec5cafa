import { beforeEach, expect, test } from 'vitest';
import { EventSystem, SystemEventType } from './events';
import { BaseScene, SceneMgr } from './scenes';

const log: string[] = [];
let scenes: SceneMgr;

beforeEach(() => {
  log.length = 0;
  scenes = new SceneMgr();
  EventSystem.Instance.GameEvent.removeAllListener();
  for (const type of [SystemEventType.startScene, SystemEventType.sceneChanged]) {
    EventSystem.Instance.GameEvent.addListener(type, () => log.push(type), scenes);
  }
});

interface Behaviour {
  preload?(data?: unknown): Promise<void> | void;
  exit?(): void;
  build?(): void;
}

function scene(name: string, { preload, exit, build }: Behaviour = {}) {
  return class extends BaseScene {
    constructor() {
      super();
      build?.();
      this.name = name;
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
  };
}

const fail = () => {
  throw new Error('This scene is broken');
};

test('requests during a change follow one after the other, each with its own data', async () => {
  let finish = () => {};
  const first = scenes.changeScene(scene('A', { preload: () => new Promise((done) => (finish = done)) }));
  expect([scenes.loading, scenes.curSceneName]).toEqual([true, 'A']);
  await scenes.changeScene(scene('B'), 1, () => log.push('B is there'));
  const last = new Promise<void>((done) => void scenes.changeScene(scene('C'), 2, done));
  finish();
  await first;
  await last;
  expect(log.filter((line) => line.includes(' '))).toEqual([
    'A prepares',
    'A exits',
    'B prepares 1',
    'B is there',
    'B exits',
    'C prepares 2',
  ]);
});

test.each([
  ['building', { build: fail }],
  ['preparing', { preload: fail }],
  ['leaving', { exit: fail }],
])('a scene that fails while %s leaves the way free', async (_when, broken) => {
  await scenes.changeScene(scene('Broken', broken));
  const { curScene } = scenes;
  await scenes.changeScene(scene('Next'));
  expect([scenes.loading, scenes.curSceneName, curScene?.destroyed ?? true]).toEqual([false, 'Next', true]);
});

test('a relogin waits for no preparation and drops what was queued', async () => {
  let answer = () => {};
  const waiting = scene('Dead', { preload: () => new Promise((done) => (answer = done)) });
  void scenes.changeScene(waiting, null, () => log.push('too late')).then(() => log.push('goes on'));
  void scenes.changeScene(scene('Queued'));

  scenes.abandon();
  await scenes.changeScene(scene('Login'));
  answer();
  await new Promise((done) => setTimeout(done));
  expect([scenes.loading, scenes.curSceneName]).toEqual([false, 'Login']);
  expect(log).toEqual(['startScene', 'Dead prepares', 'startScene', 'Dead exits', 'Login prepares', 'sceneChanged']);
});
