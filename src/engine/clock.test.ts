import { afterEach, expect, test, vi } from 'vitest';
import { Clock, gameClock } from './clock';
import { clearTweens, tween } from './tween';

afterEach(() => vi.restoreAllMocks());

/** Lets whoever waits on a promise go on. */
const settle = () => new Promise((resolve) => setTimeout(resolve));

test('timers fire when due, in the order of their time, and loops make up for a long frame', () => {
  const clock = new Clock();
  const log: string[] = [];
  const say = (word: string) => () => log.push(word);
  clock.once(300, clock, say('late'));
  clock.once(100, clock, say('early'));
  clock.loop(120, clock, say('loop'));
  clock.frameLoop(2, clock, say('second frame'));
  clock.advance(90);
  expect(log).toEqual([]);
  clock.advance(210);
  expect(log).toEqual(['second frame', 'early', 'loop', 'loop', 'late']);
});

test('the same handler of the same owner replaces the pending one; others stand beside it', () => {
  const clock = new Clock();
  const [one, other] = [{}, {}];
  const fn = vi.fn();
  clock.once(100, one, fn);
  clock.once(100, other, fn);
  clock.loop(150, one, fn);
  clock.advance(100);
  expect(fn).toHaveBeenCalledTimes(1);
  clock.advance(50);
  expect(fn).toHaveBeenCalledTimes(2);
});

test('clearing an owner drops its timers and the waits that its code stands in', async () => {
  const clock = new Clock();
  const [gone, alive] = [{}, {}];
  const resumed = vi.fn();
  void clock.wait(100, gone).then(() => resumed('gone'));
  void clock.wait(100, alive).then(() => resumed('alive'));
  clock.loop(50, gone, resumed);
  clock.clearAll(gone);
  clock.advance(200);
  await settle();
  expect(resumed.mock.calls).toEqual([['alive']]);
});

test('the scale speeds everything up, and takes nothing but 1 to 3', () => {
  const clock = new Clock();
  const fn = vi.fn();
  clock.scale = 3;
  for (const refused of [0, -1, 4, Number.NaN]) clock.scale = refused;
  clock.once(3000, clock, fn);
  clock.advance(1000);
  expect(fn).toHaveBeenCalled();
  expect([clock.now, clock.delta, clock.scale]).toEqual([3000, 3000, 3]);
});

test('a handler that fails, or clears itself, leaves the others alone', () => {
  const told = vi.spyOn(window, 'reportError').mockImplementation(() => {});
  const clock = new Clock();
  const rest = vi.fn();
  const once = vi.fn(() => clock.clear(clock, once));
  clock.frameLoop(1, clock, () => {
    throw new Error('broken');
  });
  clock.loop(10, clock, once);
  clock.loop(10, clock, rest);
  clock.advance(10);
  clock.advance(10);
  expect([once.mock.calls.length, rest.mock.calls.length, told.mock.calls.length]).toEqual([1, 2, 1]);
});

test('tweens arrive exactly, ahead of the timers of that frame', () => {
  const node = { x: 0.1, y: 5 };
  const seen: number[] = [];
  tween(node, { x: 0.7 }, 100, { onUpdate: () => seen.push(node.x), onEnd: () => seen.push(-1) });
  gameClock.once(100, node, () => seen.push(node.x));
  gameClock.advance(50);
  gameClock.advance(50);
  expect(seen).toEqual([0.4, 0.7, -1, 0.7]);
});

test.each([
  ['no time at all', 0, {}, [10, 10]],
  ['after a delay', 100, { delay: 50 }, [0, 5, 10]],
  ['there and back', 100, { yoyo: true }, [5, 10, 5, 0, 0]],
  ['round and round', 100, { loop: true }, [5, 0, 5, 0]],
  ['to and fro for ever', 100, { loop: true, yoyo: true }, [5, 10, 5, 0, 5]],
])('a tween takes %s', (_, ms, options, path) => {
  const node = { x: 0 };
  tween(node, { x: 10 }, ms, options);
  const places = path.map(() => {
    gameClock.advance(50);
    return node.x;
  });
  clearTweens(node);
  expect(places).toEqual(path);
});

test('a new way can end the earlier ones, whose end then never runs', () => {
  const node = { x: 0 };
  const onEnd = vi.fn();
  tween(node, { x: 100 }, 100, { onEnd });
  tween(node, { x: -10 }, 100, { replace: true });
  gameClock.advance(200);
  expect([node.x, onEnd.mock.calls.length]).toEqual([-10, 0]);
});
