import { expect, test } from 'vitest';
import { inkOf } from './ink';

test.each([
  ['a light colour grows deep and keeps its hue', '#1bd103', '#0f7102'],
  ['a deep one stays', '#2a5f22', '#2a5f22'],
  ['one that is written otherwise stays, too', '#fff8', '#fff8'],
  ['white is none', '#FFFFFF', undefined],
])('%s', (_, color, ink) => {
  expect(inkOf(color)).toBe(ink);
});
