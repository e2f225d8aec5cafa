/*
 * Checks laid-out maps cell by cell, without drawing them. Each test takes a layout from layoutOf,
 * turns points or route coordinates into cells where needed, and looks them up in
 * flags[column][row]. Places that fail are gathered into a list that must be empty, so a failing
 * test shows where they are.
 */
import { expect, test } from 'vitest';
import { npcRows } from '../tables/npcs';

import './jobs';
import { boardCells, walkable } from './layout';
import { layoutOf } from './painting';
import { plans } from './plans';
import { walks } from './routes';

const plan = (id: number) => plans.find((candidate) => candidate.id === id)!;

test('players arrive in the town and reach its people', () => {
  const { flags } = layoutOf(plan(1000));
  // A row off the map counts as closed, since undefined & walkable is 0; a column off the map
  // throws instead.
  const isClosed = ([column, row]: number[]) => !(flags[column][row] & walkable);
  const around = (column: number, row: number) =>
    [-3, 0, 3].flatMap((dx) => [-3, 0, 3].map((dy) => [column + dx, row + dy]));
  const arrivals = [
    [44, 47],
    [56, 40],
    [61, 24],
    [75, 61],
  ].flatMap(([column, row]) => around(column, row));
  const people = Object.values(npcRows).flatMap(({ PositionX, PositionY }) => [
    [PositionX, PositionY],
    [PositionX, PositionY - 1],
  ]);
  expect([...arrivals, ...people].filter(isClosed)).toEqual([]);
});

test.each(plans.filter(({ roamed }) => roamed))('walks on $name lead over open ground', (roamedPlan) => {
  const { flags } = layoutOf(roamedPlan);
  const { path, botpath, box } = walks(layoutOf(roamedPlan));
  expect(botpath.length % 3).toBe(0);
  expect(box.length).toBeGreaterThan(8);
  const blocked = [...path, ...botpath]
    .flatMap((route) =>
      route.flatMap((from, i) => {
        // The last point leads back to the first, so the closing leg is tested too.
        const to = route[(i + 1) % route.length];
        // The end of a leg is left out because the next leg begins with it. Routes count in units
        // of 64 points: x = 7 is point 448, which is cell 8.
        return Array.from({ length: 20 }, (_, step) => [
          from.x + ((to.x - from.x) * step) / 20,
          from.y + ((to.y - from.y) * step) / 20,
        ]);
      }),
    )
    .filter(([x, y]) => !(flags[Math.ceil((x * 64) / 56)][Math.ceil((y * 64) / 40)] & walkable));
  expect(blocked).toEqual([]);

  // At the end of a round the hero takes up any other, and never races there.
  const changes = path.flatMap((round) =>
    path.map(([first]) => Math.hypot(first.x - round.at(-1)!.x, first.y - round.at(-1)!.y)),
  );
  expect(path.length).toBeGreaterThan(1);
  expect(Math.max(...changes)).toBeLessThan(12);
});

test('nothing hides the piece on its way across the board', () => {
  const layout = layoutOf(plans.find(({ board }) => board)!);
  const cells = boardCells(layout);
  const places = cells.flatMap(([x, y], i) => {
    // The last cell has no successor and stands in for its own.
    const [toX, toY] = cells[i + 1] ?? [x, y];
    return [0, 0.25, 0.5, 0.75].map((part) => [x + (toX - x) * part, y + (toY - y) * part]);
  });
  // Compared whole and not by its bit: a cell that is walkable but carries another flag as well
  // fails here.
  const hidden = places.filter(([x, y]) => layout.flags[Math.ceil(x / 56)][Math.ceil(y / 40)] !== walkable);
  expect(hidden).toEqual([]);
});
