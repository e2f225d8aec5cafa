/*
 * Steps a countdown through the game clock by hand and compares all it tells.
 */
import { expect, test } from 'vitest';
import { gameClock } from '../engine/clock';
import { Countdown } from './countdown';

test.each([
  { last: 0, heard: [2, 1, 0, 'end'] },
  { last: 1, heard: [2, 1, 'end'] },
])('tells each second down to $last, then ends once', ({ last, heard }) => {
  const told: unknown[] = [];
  const countdown = new Countdown(
    (left) => told.push(left),
    () => told.push('end'),
    last,
  );
  // The start with 9 must leave no timer behind. Six seconds outlast the countdown, so a second
  // 'end' would show.
  countdown.start(9);
  told.length = 0;
  countdown.start(2);
  for (let second = 0; second < 6; second++) gameClock.advance(1000);
  expect(told).toEqual(heard);
});
