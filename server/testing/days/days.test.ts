import { expect, test } from 'vitest';
import { add, type Day, live } from './life';

/** `tools/days.ts` tells of all sixty days; these are the ones in which a newcomer becomes a regular. */
test('whoever plays half an hour a day always has something to do, and each evening he has come further', async () => {
  const days: Day[] = [];
  for await (const day of live(8)) days.push(day);

  for (const [i, day] of days.entries()) {
    expect(day.idle, `day ${day.day}`).toBeLessThan(8);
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

  const gains: Day['gains'] = {};
  for (const day of days) for (const [name, gain] of Object.entries(day.gains)) gains[name] = add(gains[name], gain);
  const worthless = ['strengthen', 'refine', 'jewels', 'wash', 'troops', 'pet', 'town', 'seminary', 'mount'].filter(
    (name) => !(gains[name]?.power > 0),
  );
  expect(worthless).toEqual([]);
});
