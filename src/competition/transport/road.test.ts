/*
 * Checks where a car stands on its way, given the time left and the time of the whole journey.
 * Places go by length, not by the number of bends.
 */
import { expect, test } from 'vitest';
import { getCurrentCarPos } from './road';

/**
 * Four legs of 100 and, in the middle, one of length 0, which must not upset the reckoning. With
 * 20 of 80 left, 300 of 400 are done: (200, 100).
 */
const way = [
  [0, 0],
  [100, 0],
  [100, 100],
  [100, 100],
  [200, 100],
  [200, 200],
].map(([x, y]) => ({ x, y }));

test.each([
  ['sets out', 80, 80, [0, 0]],
  ['is half way, at a bend', 40, 80, [100, 100]],
  ['has a quarter to go', 20, 80, [200, 100]],
  ['has arrived', 0, 80, [200, 200]],
  ['is early', 100, 80, [-100, 0]],
  ['has no time', 0, 0, undefined],
])('a car that %s', (_, left, whole, place) => {
  const found = getCurrentCarPos(way, left, whole);
  expect(found && [found.x, found.y]).toEqual(place);
});
