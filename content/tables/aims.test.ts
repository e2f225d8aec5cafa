/*
 * Checks hand-written tables against each other and against the text of the server's source. Most
 * tests gather the entries that break a rule and expect an empty list, so a failure shows the
 * culprits themselves. The paths are relative, so the tests have to run from the folder that holds
 * server.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { FuncOpen } from '../../src/constants/functions';
import { achievements } from './achievements';
import { activities } from './activities';
import { fashions } from './fashions';
import { openingRows } from './functions';
import { items } from './items';
import { mainQuests } from './quests';
import { sources } from './sources';
import { activityChests, bounties, challenges, tasks } from './tasks';
import { titlesOf } from './titles';
import { idleStages } from './world';

test('the aims ask only for what the game counts, and never for more than there is', () => {
  const files = readdirSync('server', { recursive: true, encoding: 'utf8' }).filter((name) => /(?<!test)\.ts$/.test(name));
  const server = files.map((name) => readFileSync(join('server', name), 'utf8')).join();
  const titles = Object.values(titlesOf).flat();
  const asked = [...achievements, ...tasks, ...challenges, ...bounties, ...titles].map(({ does }) => does);
  // Nothing is run here: the doing must appear in the source as did('dig' or : 'dig', quotes
  // included, so another way of writing the call wouldn't be found.
  expect([...new Set(asked)].filter((does) => !server.includes(`did('${does}'`) && !server.includes(`: '${does}'`))).toEqual([]);

  const most = { levelUp: 66, clearStage: Object.keys(idleStages).length - 1, quest: mainQuests.length, gainFashion: fashions.length };
  const goals = [...achievements, ...titles.map(({ does, times }) => ({ does, goal: times }))];
  // A doing without an entry in most has no upper limit, hence Infinity.
  expect(goals.filter(({ does, goal }) => goal > (most[does as keyof typeof most] ?? Infinity))).toEqual([]);
});

test('every prize is a thing of the game, and whatever is sold or found says where', () => {
  const prizes = [
    ...[...achievements, ...activities].flatMap(({ rewards }) => rewards),
    ...[...tasks, ...challenges].map(({ reward }) => reward),
    ...activityChests.flat(),
  ];
  expect(prizes.filter(([id, num]) => !(id in items) || num < 1)).toEqual([]);
  const known = new Set(Object.values(sources).map(({ obtainItemId }) => obtainItemId));
  expect(prizes.map(([id]) => id).filter((id) => !known.has(id))).toEqual([]);
});

test('each hour of the calendar has one activity on every day', () => {
  const places = activities.flatMap(({ hour, days = [1, 2, 3, 4, 5, 6, 7] }) => days.map((day) => `${day} ${hour}`));
  expect(new Set(places).size).toBe(places.length);
  // The line before rules out doubles, this one holes: eight different hours need 56 places.
  expect(places.length).toBe(7 * new Set(activities.map(({ hour }) => hour)).size);
});

test('every function opens, with something new at least every three levels up to fifty', () => {
  // A numeric enum also lists its names among its values, so only the numbers are counted.
  expect(openingRows.length).toBe(Object.values(FuncOpen).filter((id) => typeof id === 'number').length);
  const levels = openingRows.map(({ Level }) => Level);
  expect(levels).toEqual(levels.toSorted((a, b) => a - b));
  // The first level is measured from 1, so it may be 4 at most.
  expect(levels.filter((level, i) => level - (levels[i - 1] ?? 1) > 3)).toEqual([]);
  expect(levels.at(-1)).toBeGreaterThanOrEqual(50);
});
