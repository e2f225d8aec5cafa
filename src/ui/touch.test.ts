/*
 * Checks which taps count when what lies under the finger changes between two of them. The package
 * made at the start supplies buttons, pages and a list; before each test a fresh screen gets one
 * button and one row, whose handlers write their names into `taps`. The tests touch a place,
 * change something, move the clock by hand and compare `taps`. The last counted tap is remembered
 * by the touch module, beyond the end of a test, so the clock must also move on between tests.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { plainClock } from '../engine/clock';
import type { Button } from './button';
import { Component } from './component';
import { Control } from './control';
import { givePackage, middleOf, openStage, text, touch, use } from './fixtures';
import type { ControlData } from './format';
import type { Label } from './label';
import type { List } from './list';
import type { Loader } from './loader';
import { createComponent } from './packages';
import { uiRoot } from './root';
import { changeUnderFinger } from './touch';

let screen: Component;
let button: Button;
let goods: List;
const taps: string[] = [];

const icon: ControlData = { type: 'loader', id: 'icon', box: [0, 0, 10, 10] };

beforeAll(async () => {
  await openStage();
  // Its time passes when a test says so.
  vi.spyOn(plainClock, 'advance').mockImplementation(() => {});
  await givePackage({
    Plain: { kind: 'button', children: [text('title'), icon] },
    Page: { kind: 'radio' },
    Pages: {
      width: 120,
      children: ['first', 'second', 'third'].map((name, i) => use(name, 'Page', [i * 38, 0, 36, 36])),
    },
    Row: { width: 300, children: [text('name'), icon, use('buy', 'Plain', [100, 0, 90, 40])] },
    Shelf: {
      width: 300,
      height: 200,
      children: [{ type: 'list', id: 'goods', cell: 'Test/Row', box: [0, 0, 300, 200], direction: 'col' }],
    },
  });
});

beforeEach(() => {
  // Longer than the 400 ms in which a tap is compared with the last one, so the previous test's
  // last tap can't refuse the first one here.
  plainClock.now += 1000;
  // Emptied rather than replaced, as the array is a constant that the handlers share.
  taps.length = 0;
  // Goes through a copy, since removing children changes the list.
  for (const child of [...uiRoot.children]) uiRoot.removeChild(child);
  screen = uiRoot.addChild(new Component().fullScreen());
  screen.solid = true;
  button = put('mount');
  goods = (
    screen.addChild(createComponent('Test', 'Shelf') as unknown as Component).getChild('goods') as List
  ).setPosition(0, 300);
  sell('rye 3');
});

function put(name: string) {
  // Every button made here gets the same position, so a second one covers the first and takes its
  // taps.
  const button = screen.addChild(createComponent('Test', 'Plain') as unknown as Button).setPosition(500, 300);
  button.title = name;
  return button.onClick(() => taps.push(name), taps);
}

function sell(...names: string[]) {
  goods.fill(names, (cell, name) => {
    const row = cell as unknown as Component;
    (row.getChild('name') as Label).text = name;
    // A row may be filled again during a test. Were the earlier handler still there, one tap would
    // add two names and the expected lists wouldn't fit.
    (row.getChild('buy') as Button).onlyClick(() => taps.push(name), taps);
  });
}

const rowIcon = () => (goods.controls[0] as Component).getChild('icon') as Loader;
const buy = () => (goods.controls[0] as Component).getChild('buy') as Button;

// Each case gives the control, the change after the first tap, and the names counted after the
// second. Controls are given as functions because the table is built before `beforeEach` has
// created any.
test.each<[string, () => Button, () => void, string[]]>([
  ['the same button', () => button, () => {}, ['mount', 'mount']],
  ['one whose number changes', buy, () => sell('rye 2'), ['rye 3', 'rye 2']],
  ['one on which a mark has appeared', () => button, () => button.addChild(new Control()), ['mount', 'mount']],
  [
    'one whose picture tells how often it was tapped',
    () => button,
    () => (button.icon = 'ui://Test/blue'),
    ['mount', 'mount'],
  ],
  ['one that says something else now', () => button, () => (button.title = 'dismount'), ['mount']],
  ['one that means something else now', () => button, changeUnderFinger, ['mount']],
  ['one that has come in its place', () => button, () => put('leave'), ['mount']],
  ['a row that holds another thing now', buy, () => sell('oats 3'), ['rye 3']],
  ['a row that shows another thing now', buy, () => (rowIcon().url = 'ui://Test/blue'), ['rye 3']],
])('a second tap on %s', async (_, control, change, counted) => {
  // Measured before the change, so all three touches hit the same point, whatever is there by
  // then.
  const place = middleOf(control());
  await touch(place);
  change();
  // 300 is less than 400, so this touch is still compared with the first.
  plainClock.now += 300;
  await touch(place);
  expect(taps).toEqual(counted);
  // Now 600 ms have passed since the first tap. If the second was refused, it wasn't remembered
  // and the first one's 400 ms are over; if it counted, the target is still the same. Either way
  // this touch must count.
  plainClock.now += 300;
  await touch(place);
  expect(taps).toHaveLength(counted.length + 1);
});

test('pages are turned as quickly as somebody taps', async () => {
  const pages = createComponent('Test', 'Pages') as unknown as Component;
  screen.addChild(pages);
  for (const page of pages.controls) page.onClick(() => taps.push(page.name), taps);
  // The pages' middles are 38 points apart (18, 56, 94), nearer than the 40 within which two taps
  // share a place, and the clock stands still. Compared like the buttons above, the second and
  // third page would be refused.
  for (const page of pages.controls) await touch(middleOf(page));
  expect(taps).toEqual(['first', 'second', 'third']);
});

test('a tap elsewhere counts at once, and so does one after a miss', async () => {
  const places = [middleOf(button), middleOf(buy())];
  // No time passes between these two, so it is the distance alone that lets the second count.
  for (const place of places) await touch(place);
  plainClock.now += 1000;
  // This misses the button but is only 25 points from the next touch. If a miss were remembered
  // like a tap, the next one would be refused.
  await touch({ x: places[0].x, y: places[0].y + 25 });
  await touch(places[0]);
  expect(taps).toEqual(['mount', 'rye 3', 'mount']);
});
