/*
 * Pins down how a route is searched, how a map file is read, how points, cells and the camera's
 * view relate, and which tiles exist and show. Maps for the search are drawn as text and become a
 * Grid; the expected routes list each cell, so they also fix the choice among equally short ones.
 * The tests on revisited and forgotten tiles refresh one TileWindow repeatedly, since the result
 * depends on tiles kept from earlier calls.
 */
import { describe, expect, test } from 'vitest';
import { Node } from '../../engine/node';
import { AStar } from './astar';
import { GameCamera } from './camera';
import { cellAt, placeOfCell } from './cells';
import { Grid } from './grid';
import { readMapFile } from './mapFile';
import { TileWindow } from './tiles';

/** Finds the way from A to B; # is blocked. Gives the cells as "column,row". */
function route(...rows: string[]) {
  // The first row sets the width, so all rows must be equally long.
  const grid = new Grid(rows[0].length, rows.length);
  rows.forEach((row, y) => {
    [...row].forEach((sign, x) => {
      if (sign === '#') grid.setWalkable(x, y, false);
      if (sign === 'A') grid.setStartNode(x, y);
      if (sign === 'B') grid.setEndNode(x, y);
    });
  });
  const search = new AStar();
  return search.findPath(grid) ? search.path.map(({ x, y }) => `${x},${y}`).join(' ') : 'none';
}

describe('path search', () => {
  // Order settles ties: in the first case (1,0) and (1,1) both score 2 + √2, and (1,0) is visited
  // first because it entered the open list first.
  test.each([
    ['goes straight first', ['A....', '...B.'], '0,0 1,0 2,0 3,1'],
    ['turns as late as it can', ['A.....', '......', '.....B'], '0,0 1,0 2,0 3,0 4,1 5,2'],
    ['goes diagonally first on the way back', ['.....', '.....', '.....', 'B....', '....A'], '4,4 3,3 2,3 1,3 0,3'],
    ['rounds a block on its left', ['A..', '.#.', '..B'], '0,0 0,1 0,2 1,2 2,2'],
    ['cuts no corner', ['A#.', '.B.', '...'], '0,0 0,1 1,1'],
    ['rounds a wall', ['.....', '..#..', 'A.#.B', '..#..', '.....'], '0,2 1,1 1,0 2,0 3,0 3,1 4,2'],
    ['squeezes through no diagonal gap', ['A#', '#B'], 'none'],
    ['finds no way over a wall', ['A#B', '.#.'], 'none'],
  ])('%s', (_, rows, expected) => {
    expect(route(...rows)).toBe(expected);
  });

  test('stays where it is when the end is the start', () => {
    const grid = new Grid(3, 3);
    grid.setStartNode(1, 2);
    grid.setEndNode(1, 2);
    const search = new AStar();
    expect(search.findPath(grid)).toBe(true);
    expect(search.path).toEqual([{ x: 1, y: 2 }]);
  });

  test('leads neither out of a blocked cell nor into one', () => {
    const grid = new Grid(3, 1);
    // The start is still cell 0, now blocked and thus in region 0, which never counts as
    // connected.
    grid.setWalkable(0, 0, false);
    grid.setEndNode(2, 0);
    expect(new AStar().findPath(grid)).toBe(false);
    grid.setStartNode(2, 0);
    grid.setEndNode(0, 0);
    expect(new AStar().findPath(grid)).toBe(false);
  });

  test('refuses a cell off the grid', () => {
    const grid = new Grid(3, 2);
    // Both coordinates need checking: (0, 2) would give index 2, which is really cell (1, 0).
    expect([grid.setStartNode(3, 0), grid.setStartNode(0, 2), grid.setEndNode(-1, 0), grid.setEndNode(2, 1)]).toEqual([
      false,
      false,
      false,
      true,
    ]);
  });
});

test('a map file gives its flags as columns of rows', () => {
  const bytes = new Uint8Array(48 + 2 * 6);
  bytes.set([2, 0, 3, 0], 42);
  // Words have their low byte first, so the pair 1, 1 reads as 257.
  bytes.set([1, 0, 17, 0, 0, 0, 1, 1, 0, 0, 1, 0], 48);
  expect(readMapFile(bytes).map((column) => [...column])).toEqual([
    [1, 17, 0],
    [257, 0, 1],
  ]);
  // One byte short of the 60 that 2 by 3 cells need.
  expect(() => readMapFile(bytes.subarray(0, 59))).toThrow(RangeError);
});

test('a point belongs to the cell whose lower right corner it reaches', () => {
  expect(cellAt({ x: 56, y: 40 })).toEqual({ x: 1, y: 1 });
  expect(cellAt({ x: 57, y: 41 })).toEqual({ x: 2, y: 2 });
  expect(cellAt(placeOfCell({ x: 61, y: 47 }))).toEqual({ x: 61, y: 47 });
});

// The last case is held at the far edges: 11150 lies beyond 11200 - 568, so the view starts at
// 10064.
test.each([
  [100, 100, 0, 0],
  [5000, 2000, 5000 - 568, 2000 - 320],
  [11150, 3990, 11200 - 1136, 4000 - 640],
])('the camera follows to %i, %i and stays on the map', (x, y, left, top) => {
  const scene = new Node();
  const camera = new GameCamera(scene, 11200, 4000);
  camera.setTarget(x, y);
  expect(scene.scrollRect).toMatchObject({ x: left, y: top, width: 1136, height: 640 });
  expect(camera.getCameraPos()).toEqual({ x: left + 568, y: top + 320 });
});

test('tiles are fetched round the view, and only what is in view is drawn', () => {
  const root = new Node();
  const tiles = new TileWindow(root, 'none', 5600, 4000);
  const shown = () => root.children.filter(({ visible }) => visible).map(({ x, y }) => `${x / 256 + 1}-${y / 256 + 1}`);
  tiles.refresh(568, 320);
  expect(root.children).toHaveLength(7 * 5);
  expect(shown()).toHaveLength(5 * 3);

  // 5600 / 256 is 21.875, so a partly filled 22nd column must still be fetched.
  tiles.refresh(5600 - 568, 4000 - 320);
  expect(shown()).toContain('22-16');
  expect(shown()).toHaveLength(5 * 3);

  const made = root.children.length;
  tiles.refresh(568, 320);
  // The 35 tiles here and 28 at the far corner stay below the limit of 96, so none was dropped and
  // made anew.
  expect(root.children).toHaveLength(made);
});

test('ground lies ready beyond both edges of the widest screen', () => {
  const root = new Node();
  // Just past the tile edge at 2048, where the fetched ground reaches least far to the left: it
  // begins at 1024, and 1082 is needed.
  new TileWindow(root, 'none', 5600, 4000).refresh(2050, 2000);
  const places = root.children.map(({ x }) => x);
  expect(Math.min(...places)).toBeLessThan(2050 - 768 - 200);
  expect(Math.max(...places) + 256).toBeGreaterThan(2050 + 768 + 200);
});

test('tiles left far behind are given up', () => {
  const root = new Node();
  const tiles = new TileWindow(root, 'none', 8960, 6400);
  for (let y = 320; y < 6400; y += 640) for (let x = 568; x < 8960; x += 1136) tiles.refresh(x, y);
  expect(root.children.length).toBeLessThan(100);
  // The last view, in the map's corner, covers 4 by 3 tiles; dropping the oldest must spare these
  // 12.
  expect(root.children.filter(({ visible }) => visible).length).toBeGreaterThan(11);
});
