/*
 * Checks the finished tables against what must agree with them: the skill pictures, the layout of
 * the home screen and the line width of the pointers' words.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { skillIcons } from '../art/pictures/skills';
import { marks } from './deeds';
import { homeFeatures } from './home';
import { shapeSkills } from './petSkills';
import { tables } from './tables';

const pictures = new Set(skillIcons.map(({ address }) => address));
const skills = Object.values(tables.skillJson);
const learned = skills.filter(({ SkillMapPosition, Career }) => SkillMapPosition && Career);
/** What a hero is seen to prepare besides. */
const prepared = skills.filter(({ id, SkillMapPosition, Career }) => id in shapeSkills || (SkillMapPosition && !Career));

test('every skill that is learned, every mark and every skill of a pet has its picture', () => {
  const wanted = [
    ...[...learned, ...prepared].map(({ Career, ICON }) => `${Career}/${ICON}`),
    ...Object.values(marks).flatMap((id) => [1, 2, 3].map((job) => `${job}/${id}`)),
    ...Object.values(tables.petJson).flatMap((row) =>
      `${row.FollowSkills},${row.Skillstolearn}`.split(',').map((id) => `yingling/${id}`),
    ),
  ];
  // Keeps the names without a picture, so a failure lists exactly what is still to be drawn.
  expect(wanted.filter((name) => !pictures.has(`res/Skillicon/${name}.png`))).toEqual([]);
});

test("a skill's number of a picture stands for its name alone", () => {
  // The map keeps the last name for each number, so the filter finds a number with two names.
  // Comparing the sizes then finds one name under two numbers.
  const names = new Map(learned.map(({ ICON, Name }) => [ICON, Name]));
  expect(learned.filter(({ ICON, Name }) => names.get(ICON) !== Name)).toEqual([]);
  expect(new Set(names.values()).size).toBe(names.size);
});

test("the closed doors at home name the farm's level, which opens them", () => {
  // The path is relative, so the tests have to run from the project's root. Doors must stand in
  // the file in the order of `homeFeatures`.
  const yard = readFileSync('content/ui/jiayuan/Dialogjiayou.xml', 'utf8');
  const named = [...yard.matchAll(/need\.text="(.*?)"/g)].map(([, words]) => words);
  expect(named).toEqual(homeFeatures.slice(1).map((level) => `农场${level}级开启`));
});

test('no sign of what a pointer says is left alone on a line', () => {
  const lines = Object.values(tables.guideJson).flatMap(({ ShowText }) => ShowText.split('\n'));
  // Eleven signs still pass. `inLines` breaks only after punctuation, so a longer clause without
  // any fails here.
  expect(lines.filter(({ length }) => length > 11)).toEqual([]);
});
