import { expect, test } from 'vitest';
import { complaintsOf, gainsOf } from './complaints';
import { type Day, live } from './life';

/** `tools/days.ts` tells of all sixty days; these are the ones in which a newcomer becomes a regular. */
test('whoever plays half an hour a day always has something to do, and each evening he has come further', async () => {
  const days: Day[] = [];
  for await (const day of live(8)) days.push(day);

  expect(complaintsOf(days)).toEqual([]);
  for (const [i, day] of days.entries()) {
    if (i > 0)
      expect(day.power + 100 * day.stage, `day ${day.day}`).toBeGreaterThan(
        days[i - 1].power + 100 * days[i - 1].stage,
      );
  }
  const last = days.at(-1)!;
  expect(last.lv).toBeGreaterThan(33);
  // The rest of the way is for the two months that follow.
  expect(last.lv).toBeLessThan(45);
  expect(last.stage).toBeLessThan(95);

  const gains = gainsOf(days);
  const worthless = ['strengthen', 'refine', 'jewels', 'wash', 'troops', 'pet', 'seminary', 'mount'].filter(
    (name) => !(gains[name]?.power > 0),
  );
  expect(worthless).toEqual([]);
});
