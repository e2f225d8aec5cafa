/*
 * Checks the list on a real stage, with pointer events sent to the canvas, from the pooling of
 * cells through virtual lists to taps and tabs. The stage and the package "Test" are set up once,
 * and each test puts its own list on the emptied root. Checks can follow a change at once, as
 * setting `numItems` or reading `scrollPosition` lays out the cells without waiting for a frame.
 * Touches do wait, since they land by what was drawn last.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { createChild } from './build';
import type { Button } from './button';
import type { Component } from './component';
import type { Control } from './control';
import { givePackage, middleOf, nextPicture, openStage, tap, text, touch } from './fixtures';
import type { ListData } from './format';
import type { Label } from './label';
import type { List } from './list';
import { uiRoot } from './root';

beforeAll(async () => {
  await openStage();
  // `Row` and `Tab` get their height of 40 from `givePackage`, so five of them fill the 200 points
  // of a list.
  await givePackage({
    Row: { kind: 'button', children: [text('title')] },
    Tall: { height: 100, children: [text('title')] },
    Tab: { kind: 'radio' },
  });
});

beforeEach(() => {
  for (const child of [...uiRoot.children]) uiRoot.removeChild(child);
});

function show(setup: Partial<ListData> = {}): List {
  const box = [0, 0, 100, 200] as ListData['box'];
  return uiRoot.addChild(createChild({ type: 'list', cell: 'Test/Row', direction: 'col', box, ...setup }) as List);
}

const titles = (list: List) => list.children.map((cell) => ((cell as Component).getChild('title') as Label).text);
const write = (index: number, cell: Component) => {
  (cell.getChild('title') as Label).text = index;
};

test('cells come back from the pool with what drives them', () => {
  const list = show();
  const first = list.addItemFromPool()!;
  first.data = 'driver';
  list.addItemFromPool();
  list.removeChildrenToPool();
  expect(list.children).toEqual([]);
  const again = [list.addItemFromPool(), list.addItemFromPool(), list.addItemFromPool()];
  // Two of the three cells come from the pool and one is new. The filter leaves open in which
  // order they come.
  expect(again.map((cell) => cell!.data).filter(Boolean)).toEqual(['driver']);
  expect(list.addItemFromPool('ui://Test/Nothing')).toBeUndefined();
});

test('a nonsensical number of cells ends somewhere', () => {
  const list = show();
  // The limit holds for lists that aren't virtual, as those create a cell for each item.
  list.numItems = 2 ** 31 - 1;
  expect(list.children).toHaveLength(1000);
});

test('the renderer runs for every cell, also when the number stays', () => {
  const list = show({ lanes: 2, gap: [5, 10] });
  let word = 'a';
  list.itemRenderer = (index, cell) => {
    (cell.getChild('title') as Label).text = word + index;
  };
  list.numItems = 3;
  word = 'b';
  list.numItems = 3;
  expect(titles(list)).toEqual(['b0', 'b1', 'b2']);
  const places = list.children.map(({ x, y }) => [x, y]);
  // The second lane starts at 100 + 5, the second line at 40 + 10.
  expect(places).toEqual([
    [0, 0],
    [105, 0],
    [0, 50],
  ]);
});

test('a virtual list of rows of different height keeps only what is seen', () => {
  const list = show();
  list.itemProvider = (index) => (index % 3 === 0 ? 'ui://Test/Tall' : 'ui://Test/Row');
  list.itemRenderer = write;
  list.setVirtual();
  list.numItems = 10_000;
  // These rows start at 0, 100, 140 and 180. The next would start at 280, below the 200 points in
  // view.
  expect(titles(list)).toEqual(['0', '1', '2', '3']);

  list.scrollToBottom();
  expect(list.atBottom).toBe(true);
  expect(titles(list).at(-1)).toBe('9999');
  const last = list.children.at(-1) as Control;
  // The lower edge of the last row meets that of the list, although most lengths above it are
  // still estimates.
  expect(last.y + last.height - list.scrollPosition).toBe(200);

  // Upwards, rows turn out longer than they were thought; what is seen moves by no more than the finger.
  for (let i = 0; i < 20; i++) {
    const row = list.children.at(0) as Control;
    const before = row.y - list.scrollPosition;
    list.scrollPosition -= 10;
    // A tall row comes in with an estimate of 40 and turns out 100 long, so the list has to shift
    // its position by the other 60. A row that has left the list has no place to compare.
    if (row.parent) expect(row.y - list.scrollPosition).toBeCloseTo(before + 10);
  }
  list.scrollTo(5000);
  expect(titles(list)).toContain('5000');
  // The two rows take 100 + 40 of the 200 points, so nothing is left to scroll.
  list.numItems = 2;
  expect([titles(list), list.scrollPosition]).toEqual([['0', '1'], 0]);
});

test('a finger that scrolls taps nothing, and one that stays taps the cell', async () => {
  const list = show();
  const taps: unknown[] = [];
  // Notes `selectedIndex` too, as it must have changed before the handlers run.
  list.onItemClick(({ cell, index }) => taps.push([index, list.selectedIndex, cell.data]), list);
  list.itemRenderer = (index, cell) => {
    cell.data = `cell ${index}`;
  };
  list.numItems = 20;
  const cell = list.children[2] as Button;
  await touch(middleOf(cell), { x: 0, y: -20 }, { x: 0, y: -30 });
  expect(taps).toEqual([]);
  // The finger moves up by 50 in all, and the test asks for no more than half of that.
  expect(list.scrollPosition).toBeGreaterThan(25);

  list.scrollToTop();
  await touch(middleOf(cell), { x: 2, y: -3 });
  list.clickItem(15);
  expect(taps).toEqual([
    [2, 2, 'cell 2'],
    [15, 15, 'cell 15'],
  ]);
});

test('a list that grows short under the finger shows what is left', async () => {
  const list = show();
  list.numItems = 20;
  const gesture = touch(middleOf(list), { x: 0, y: -40 }, { x: 0, y: -60 }, { x: 0, y: -60 });
  // The touch isn't awaited before this, so that the rows can vanish while the finger is down.
  await vi.waitUntil(() => list.scrollPosition > 50);
  list.numItems = 2;
  expect(list.scrollPosition).toBe(0);
  // The moves that are left must not scroll the two rows, which are 80 long together.
  await gesture;
  expect(list.scrollPosition).toBe(0);
});

test('of the tabs in a list one is on', async () => {
  const list = show({ cell: 'Test/Tab' });
  list.numItems = 3;
  const [a, b] = list.children as Button[];
  list.selectedIndex = 0;
  const changes: number[] = [];
  // Reads the list inside the handler, where it must already give 1 when the tab reports its
  // change.
  b.onChange(() => changes.push(list.selectedIndex), list);
  await nextPicture();
  await tap(b);
  expect([a.selected, b.selected, changes]).toEqual([false, true, [1]]);
});
