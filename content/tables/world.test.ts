/*
 * Checks the early idle stages for variety, and that quests point to stages where the monster they
 * name appears.
 */
import { expect, test } from 'vitest';
import { mainQuests } from './quests';
import { enemiesOf, stagesPerMap } from './world';

// Names are made unique and sorted, so a mere change of number or order does not count as
// different.
test('the first three lands show other faces at each stage', () => {
  const companies = Array.from({ length: 3 * stagesPerMap }, (_, i) => [...new Set(enemiesOf(i + 1))].sort().join());
  for (const [i, company] of companies.slice(1).entries()) expect(company, `stage ${i + 2}`).not.toBe(companies[i]);
  expect(new Set([1, 2, 3, 4, 5, 6].flatMap(enemiesOf)).size).toBe(7);
});

test.each([
  ['蜂群与蜜', 'bee'],
  ['史莱姆也有国王', 'slimeKing'],
  ['狐狸的岔路', 'fox'],
  ['狐狸的国度', 'foxSpirit'],
  ['强盗的营火', 'bandit'],
  ['骨头将军', 'boneGeneral'],
  ['蛛网与月光', 'spider'],
])('the quest %s leads to whom it names', (name, art) => {
  // The quest's times serves as the stage number.
  expect(enemiesOf(mainQuests.find((quest) => quest.name === name)!.times)).toContain(art);
});
