/*
 * Dresses one hero per calling in six kinds of gear in turn and checks the outfit ids that
 * `outfitFor` derives from the worn pieces.
 */
import { expect, test } from 'vitest';
import { equipmentId } from '../../content/tables/items';
import { tables } from '../../content/tables/tables';
import { createPlayer } from '../testing/testGame';
import { worn } from './items';
import { outfitFor } from './looks';

test.each([1, 2, 3])('every kind of gear looks different on calling %i, and the first as it always has', (job) => {
  const player = createPlayer({ lv: 60, job });
  const looks = [1, 2, 3, 4, 5, 6].map((kind) => {
    // Changes the worn pieces in place; `id` is readonly, which `Object.assign` doesn't check.
    for (const item of worn(player)) Object.assign(item, { id: equipmentId(job, item.pos, kind) });
    return outfitFor(player, job);
  });
  // For job 2 these are 2001 and 2101.
  expect(looks[0]).toEqual({ yifu: job * 1000 + 1, wuqi: job * 1000 + 101 });
  for (const ids of [looks.map(({ yifu }) => yifu), looks.map(({ wuqi }) => wuqi)]) {
    expect(new Set(ids).size).toBe(looks.length);
    // Comparing with an empty list makes a failure show the ids without a row.
    expect(ids.filter((id) => !tables.featureJson[id])).toEqual([]);
  }
});
