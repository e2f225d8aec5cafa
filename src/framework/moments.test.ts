/*
 * Queues celebrations that note their name in `seen` and set `isOpen`, lets time pass and compares
 * what was shown. `isOpen` stands for the screen of the latest celebration, so the next one waits
 * until a test or `closeAll` sets it to false. The queue and the scene name outlive a test, so
 * they are reset before each one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { DataMgr } from './data';
import { DialogMgr } from './dialogs';
import { EventSystem, SystemEventType } from './events';
import { inTurn, isCelebrating, Moment } from './moments';
import { SceneMgr } from './scenes';
import { pass } from './testScreens';

const seen: string[] = [];
let isOpen = false;

const celebrate = (kind: Moment, name: string, show = () => {}) =>
  inTurn(
    kind,
    () => {
      seen.push(name);
      // Set before `show` runs, so even a celebration that throws holds up the next one until it
      // is closed.
      isOpen = true;
      show();
    },
    () => isOpen,
  );

/**
 * A round shows at most one celebration, as `isOpen` then holds back the rest. With 'word' already
 * open, the first round closes it, three more show 'sword', 'shield' and 'level', and the fifth
 * lets the queue run empty.
 */
async function closeAll() {
  for (let i = 0; i < 5; i++) {
    await pass(200);
    isOpen = false;
  }
}

beforeEach(() => {
  DataMgr.Instance.clear();
  seen.length = 0;
  isOpen = false;
  SceneMgr.Instance.curSceneName = 'MainCityScene';
});

test('what one deed brings is seen in its order, each once the last is closed', async () => {
  vi.spyOn(window, 'reportError').mockReturnValueOnce();
  celebrate(Moment.levelUp, 'level');
  celebrate(Moment.obtained, 'sword', () => {
    throw new Error('a broken screen');
  });
  celebrate(Moment.obtained, 'shield');
  celebrate(Moment.done, 'word');
  await pass(1000);
  expect(seen).toEqual(['word']);
  await closeAll();
  expect(seen).toEqual(['word', 'sword', 'shield', 'level']);
  celebrate(Moment.obtained, 'later');
  await closeAll();
  expect(seen.at(-1)).toBe('later');
});

test('nothing is celebrated in a fight, and a relogin drops what waits', async () => {
  SceneMgr.Instance.curSceneName = 'BattleScene';
  celebrate(Moment.obtained, 'sword');
  await closeAll();
  expect(seen).toEqual([]);
  SceneMgr.Instance.curSceneName = 'AutoFightScene';
  await closeAll();
  expect(seen).toEqual(['sword']);
  celebrate(Moment.obtained, 'of another hero');
  DataMgr.Instance.clear();
  await closeAll();
  expect(seen).toEqual(['sword']);
});

test('a new level waits until the windows over the main screen are closed, and the end of all is told', async () => {
  const covers = vi.spyOn(DialogMgr.Instance, 'coversScene', 'get').mockReturnValue(true);
  const over = vi.fn();
  EventSystem.Instance.UIEvent.addListener(SystemEventType.uncovered, over, seen);
  celebrate(Moment.levelUp, 'level');
  await pass(1000);
  expect([seen, isCelebrating()]).toEqual([[], false]);
  // Its kind sorts before `levelUp`, so it overtakes the waiting level and shows although a window
  // covers the scene.
  celebrate(Moment.obtained, 'found in the bag');
  await pass(1000);
  expect([seen, isCelebrating()]).toEqual([['found in the bag'], true]);
  covers.mockReturnValue(false);
  isOpen = false;
  await pass(1000);
  // The level is open but doesn't count as celebrating. The queue ends after it closes, so
  // `uncovered` is still to come.
  expect([seen.at(-1), isCelebrating(), over.mock.calls.length]).toEqual(['level', false, 0]);
  celebrate(Moment.obtained, 'brought by the same deed');
  expect(isCelebrating()).toBe(true);
  isOpen = false;
  await pass(1000);
  expect(seen.at(-1)).toBe('brought by the same deed');
  isOpen = false;
  await pass(1000);
  expect([isCelebrating(), over.mock.calls.length]).toEqual([false, 1]);
});
