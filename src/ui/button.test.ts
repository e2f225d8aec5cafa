/*
 * Checks how buttons answer to touches: selection, handlers, nesting, waiting, and taps that pass
 * through to the scene. A small package with three kinds of button and two compositions is loaded
 * once, and each test puts fresh components on the shared uiRoot, which is emptied afterwards.
 * Real touches go through tap and touch, while click() and the setters stand for changes by code.
 * The tests compare the order of the calls as well as their number.
 */
import { afterEach, beforeAll, expect, test } from 'vitest';
import { plainClock } from '../engine/clock';
import { Node } from '../engine/node';
import { stage } from '../engine/stage';
import type { Button } from './button';
import { Component } from './component';
import { givePackage, middleOf, openStage, tap, touch, use } from './fixtures';
import type { ComponentData } from './format';
import { createComponent } from './packages';
import { uiRoot } from './root';

const buttons: Record<string, Partial<ComponentData>> = {
  Plain: { kind: 'button' },
  Check: { kind: 'check' },
  Radio: { kind: 'radio' },
};

beforeAll(async () => {
  await openStage();
  await givePackage({
    ...buttons,
    Tabs: {
      width: 300,
      height: 40,
      children: [use('a', 'Radio', [0, 0, 90, 40]), use('b', 'Radio', [100, 0, 90, 40])],
    },
    Goods: { width: 200, kind: 'button', children: [use('buy', 'Plain', [100, 0, 90, 40])] },
  });
});

afterEach(() => {
  // Loops over a copy, since removing a child changes the list.
  for (const child of [...uiRoot.children]) uiRoot.removeChild(child);
});

function show<T extends Component>(name: string): T {
  return uiRoot.addChild(createComponent('Test', name) as unknown as T);
}

test('a check box has flipped when its handler runs, and is silent when code sets it', async () => {
  const box = show<Button>('Check');
  const seen: unknown[] = [];
  box.onClick(() => seen.push(['click', box.selected]), seen).onChange(() => seen.push(['change', box.selected]), seen);
  box.selected = true;
  expect(seen).toEqual([]);
  // The box is on, so the tap turns it off and click() turns it on again. Both times change comes
  // before click, and both handlers see the new state.
  await tap(box);
  box.click();
  expect(seen).toEqual([
    ['change', false],
    ['click', false],
    ['change', true],
    ['click', true],
  ]);
});

test('of radio buttons one is on, whoever chose it', async () => {
  const tabs = show('Tabs');
  const [a, b] = tabs.children as Button[];
  const changes: string[] = [];
  a.onChange(() => changes.push('a'), a);
  b.onChange(() => changes.push('b'), b);
  a.selected = true;
  await tap(b);
  // The second tap hits a radio button that is already on and must report nothing. Button a isn't
  // told either that it went off.
  await tap(b);
  expect([a.selected, b.selected, changes]).toEqual([false, true, ['b']]);
  a.selected = true;
  expect([a.selected, b.selected, changes]).toEqual([true, false, ['b']]);
});

test('a cell that is bound again answers once', async () => {
  const button = show<Button>('Plain');
  let taps = 0;
  const count = () => taps++;
  // The same handler with the same owner, bound three times, has to count as one.
  for (let i = 0; i < 3; i++) button.onClick(count, button);
  await tap(button);
  expect(taps).toBe(1);
  await tap(button.offClick(count, button) as Button);
  expect(taps).toBe(1);
});

test('a tap on the very edge counts, though the button gives way', async () => {
  const button = show<Button>('Plain').setSize(50, 50) as Button;
  const taps: number[] = [];
  for (const x of [1, 49]) {
    // onlyClick replaces the handler of the first round; if it added one, the result would be 1,
    // 1, 49.
    button.onlyClick(() => taps.push(x), taps);
    // The button shrinks under the finger, so x 1 and x 49 of 50 can fall outside it by the time
    // of release.
    await touch(button.localToStage(x, 1), { x: 0, y: 0 });
  }
  expect(taps).toEqual([1, 49]);
});

test('buttons whose screen goes away under the finger are not pressed when it comes back', async () => {
  const goods = show<Button>('Goods');
  const buy = goods.getChild('buy') as Button;
  const size = () => [goods, buy].map(({ node }) => node.scale.x);
  // Steps of no distance keep the finger down while the shrinking is polled for.
  const steps = Array.from({ length: 5 }, () => ({ x: 0, y: 0 }));
  const touched = touch(middleOf(buy), ...steps);
  // The larger of both scales is below 1, so the outer button has shrunk along with the inner one.
  await expect.poll(() => Math.max(...size()), { interval: 5 }).toBeLessThan(1);
  uiRoot.removeChild(goods);
  await touched;
  uiRoot.addChild(goods);
  await expect.poll(size).toEqual([1, 1]);
});

test('a button inside a button keeps its taps, and is as deaf as the one around it', async () => {
  const goods = show<Button>('Goods');
  const buy = goods.getChild('buy') as Button;
  const taps: string[] = [];
  goods.onClick(() => taps.push('goods'), goods);
  // Without a handler on buy the tap goes to goods. Once buy has its own, goods no longer hears
  // it, and disabling goods silences buy as well.
  await tap(buy);
  buy.onClick(() => taps.push('buy'), buy);
  await tap(buy);
  goods.enabled = false;
  await tap(buy);
  expect(taps).toEqual(['goods', 'buy']);
});

test('a button that waits keeps every tap to itself, and comes back as the screen has left it', async () => {
  const goods = show<Button>('Goods');
  const buy = goods.getChild('buy') as Button;
  const taps: string[] = [];
  goods.onClick(() => taps.push('goods'), goods);
  buy.onClick(() => taps.push('buy'), buy);
  buy.waits = true;
  await tap(buy);
  for (const isSoldOut of [true, false]) {
    buy.enabled = !isSoldOut;
    // While it waits, the button reads as disabled whatever was set. The value is remembered and
    // takes effect when waiting ends.
    expect(buy.enabled).toBe(false);
    buy.waits = false;
    expect([buy.enabled, buy.grayed]).toEqual([!isSoldOut, isSoldOut]);
    buy.waits = true;
  }
  // Now just the outer button waits, which must be enough to keep the tap from the inner one.
  goods.waits = true;
  buy.waits = false;
  await tap(buy);
  expect(taps).toEqual([]);
  goods.waits = false;
  await tap(buy);
  expect(taps).toEqual(['buy']);
});

test('a part that waits turns grey only after a while, and a hasty tap on it hits nothing that the answer puts there', async () => {
  const tabs = show('Tabs');
  const sell = tabs.addChild(createComponent('Test', 'Plain') as unknown as Button).setSize(90, 40);
  let sold = 0;
  sell.onClick(() => sold++, sell);
  tabs.waits = true;
  expect(tabs.node.colorMatrix).toBeNull();
  await tap(sell);
  tabs.waits = false;
  // Follows directly on the end of waiting, after a tap made during it, and must not sell. The
  // next tap counts again.
  await touch(middleOf(sell));
  expect(sold).toBe(0);
  await tap(sell);
  expect(sold).toBe(1);
  tabs.waits = true;
  // Moves the clock on by 400 instead of really waiting; the grey shows by then, though it didn't
  // at the start.
  plainClock.advance(400);
  expect(tabs.node.colorMatrix).not.toBeNull();
  tabs.waits = false;
  expect(tabs.node.colorMatrix).toBeNull();
});

test('a tap reaches the scene where a full-screen root has no control that listens', async () => {
  const scene = new Node();
  scene.width = stage.width;
  scene.height = stage.height;
  const taps: string[] = [];
  scene.onDown(({ x }) => taps.push(`scene ${x}`), taps);
  // Index 0 puts the scene beneath the UI, so it gets what the UI lets through.
  stage.root.addChildAt(scene, 0);
  const screen = uiRoot.addChild(new Component().fullScreen());
  const button = screen.addChild(createComponent('Test', 'Plain') as unknown as Button).setPosition(500, 300);
  button.onClick(() => taps.push('button'), taps);

  await tap(button);
  await touch({ x: 200, y: 200 });
  button.touchable = false;
  await touch(middleOf(button));
  // The untouchable button lets the last touch through. It starts at x 500 and its middle is at
  // 550, which the scene reports.
  expect(taps).toEqual(['button', 'scene 200', 'scene 550']);
  // The scene hangs on stage.root, which the cleanup of uiRoot doesn't reach.
  scene.destroy();
});
