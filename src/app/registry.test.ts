/*
 * Compares lists that are kept in different places: the classes each room exports, the registered
 * screens, the type imports beside them, and the standing message handlers.
 */
import { expect, test } from 'vitest';
import { screens } from './screens';
import source from './screens?raw';
import { lists as standing } from './standing';

const lists = import.meta.glob<object>(['../*/screens.ts', '!./screens.ts'], { eager: true });

test('every screen that a room lists is registered under its very name', () => {
  const listed = Object.entries(lists).flatMap(([path, classes]) =>
    Object.keys(classes).map((name) => [path.split('/')[1], name]),
  );
  expect(listed.length).toBeGreaterThan(0);
  expect(listed.filter(([room, name]) => !(screens as Record<string, object>)[room]?.[name as never])).toEqual([]);
});

test('what the screens of each room are shown with is checked', () => {
  const rooms = Object.keys(lists).map((path) => path.split('/')[1]);
  // Type imports are gone at run time, so this looks for them in the file's text.
  expect(rooms.filter((room) => !source.includes(`typeof import('../${room}/screens')`))).toEqual([]);
});

test('each message that is always heard has one handler', () => {
  const heard = standing.flatMap((handlers) => Object.keys(handlers));
  expect(heard.length).toBeGreaterThan(0);
  // Keeps a name that has stood earlier in the list: of a, b, a the last is left.
  expect(heard.filter((name, i) => heard.indexOf(name) !== i)).toEqual([]);
});
