import { expect, test } from 'vitest';
import { inkOf } from './ink';

test.each([
  ['a light colour grows deep and keeps its hue', '#1bd103', '#118102'],
  ['a deep one stays', '#ae00ce', '#ae00ce'],
  ['white is none', '#FFFFFF', undefined],
])('%s', (_, color, ink) => {
  expect(inkOf(color)).toBe(ink);
});
