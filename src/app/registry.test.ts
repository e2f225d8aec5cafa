import { expect, test } from 'vitest';
import { screens } from './screens';

const lists = import.meta.glob<object>(['../*/screens.ts', '!./screens.ts'], { eager: true });

test('every screen that a room lists is registered under its very name', () => {
  const listed = Object.entries(lists).flatMap(([path, classes]) =>
    Object.keys(classes).map((name) => [path.split('/')[1], name]),
  );
  expect(listed.length).toBeGreaterThan(0);
  expect(listed.filter(([room, name]) => !screens[room]?.[name])).toEqual([]);
});
