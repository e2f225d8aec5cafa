/*
 * Checks legible row by row, with the ground, the colour given and the one expected.
 */
import { expect, test } from 'vitest';
import { legible } from './ink';

// Black has light 0, so each channel becomes 0.3, and 255 * 0.3 ** (1 / 2.2) rounds to 148, hex
// 94.
test.each([
  ['a light colour grows deep on parchment and keeps its hue', 'paper', '#1bd103', '#0f7102'],
  ['a deep one stays there', 'paper', '#2a5f22', '#2a5f22'],
  ['one that is written otherwise stays, too', 'paper', '#fff8', '#fff8'],
  ['white is none there', 'paper', '#FFFFFF', undefined],
  ['a deep colour grows light on a dark ground', 'dark', '#ae00ce', '#c178d8'],
  ['a light one stays there', 'dark', '#1bd103', '#1bd103'],
  ['black is read there, too', 'dark', '#000000', '#949494'],
] as const)('%s', (_, ground, color, read) => {
  expect(legible(color, ground)).toBe(read);
});
