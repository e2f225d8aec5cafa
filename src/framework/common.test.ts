/*
 * Checks the shared helpers at their edges: short, long, rounded and malformed input, and equal
 * positions.
 */
import { expect, test } from 'vitest';
import { Node } from '../engine/node';
import { CommonFunc } from './common';

test('texts and numbers', () => {
  const { getColorRGB, getTimeLeft2BySecond, getTimeMinutesBySecond, includes, prefixInteger } = CommonFunc;
  expect([prefixInteger(0, 2), prefixInteger(3, 5), prefixInteger(123, 2)]).toEqual(['00', '00003', '23']);
  // 59.6 is rounded to 60 before the split. 360000 seconds are 100 hours, of which only the last
  // two digits remain.
  expect([-5, 59.6, 3725, 86399, 360000].map(getTimeLeft2BySecond)).toEqual([
    '00:00:00',
    '00:01:00',
    '01:02:05',
    '23:59:59',
    '00:00:00',
  ]);
  expect([125, 3599, 3600].map(getTimeMinutesBySecond)).toEqual(['02:05', '59:59', '60:00']);
  expect([getColorRGB('#F80'), getColorRGB('#ff8800')]).toEqual([
    [1, 136 / 255, 0],
    [1, 136 / 255, 0],
  ]);
  expect(['', 'f80', '#f800', '#ggg'].map(getColorRGB)).toEqual([undefined, undefined, undefined, undefined]);
  // 3 is found as the text '3'. An empty list doesn't even contain undefined.
  expect([includes(null, 1), includes(['2', '3'], 3), includes([], undefined)]).toEqual([false, true, false]);
});

// The child at 20 goes before the one already at 20. At 40 nothing is further down, so it goes
// last.
test.each([
  [25, 2],
  [20, 1],
  [40, 3],
])('a child at %i goes to place %i', (y, place) => {
  const container = new Node();
  for (const other of [10, 20, 30]) container.addChild(new Node()).y = other;
  const child = new Node();
  child.y = y;
  CommonFunc.addChildSortByY(container, child);
  expect(container.getChildIndex(child)).toBe(place);
});
