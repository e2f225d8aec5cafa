/*
 * Plays the weapon requests through a game with a single hero, set up afresh before each test, and
 * reads the last answers along with the looks and the bag.
 */
import { beforeEach, expect, test } from 'vitest';
import { looksUntil } from '../../content/tables/ancientWeapons';
import { ArmsPanel, ArmsRequest } from '../../src/constants/ancientWeapons';
import { ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { addItem, countOf } from '../data/items';
import { looksOf } from '../data/looks';
import { begin, game, last, player } from '../testing/soloGame';

beforeEach(() => begin({ lv: 60, job: 3, shares: { progress: { stage: 100 } } }));

const raise = (panel: ArmsPanel, order = 0) =>
  game.answer(player, new Msg.arms_func({ type: ArmsRequest.raise, panel, order }));
const transform = (id: number) => game.answer(player, new Msg.arms_func({ type: ArmsRequest.transform, id }));

test('blow by blow a weapon comes back, and a hero carries the looks of his own calling only', async () => {
  const own = looksOf(player).wuqi;
  const [first, second] = looksUntil(6, 3).map(({ featureid }) => featureid);
  // Both are refused: at level 1 only the first look is awake, and the other belongs to job 1, not
  // 3.
  await transform(second);
  await transform(looksUntil(1, 1)[0].featureid);
  expect(looksOf(player).wuqi).toBe(own);
  await raise(ArmsPanel.weapon);
  expect(last(Msg.arms_ret)).toMatchObject({ maxlv: 1, curexp: 0, ids: [{}] });
  addItem(player, ItemId.armsEssence, 10);
  // Below level 10 a level takes 20 exp, which is two blows of 10 at one essence each. Ten
  // essences therefore lead from level 1 to 6, and the eleventh blow is refused.
  for (let i = 0; i < 11; i++) await raise(ArmsPanel.weapon);
  expect(last(Msg.arms_ret)).toMatchObject({ maxlv: 6, curexp: 0, num: 0, ids: [{}, {}] });
  await transform(second);
  expect([looksOf(player).wuqi, last(Msg.arms_ret).changeid]).toEqual([second, second]);
  await transform(first);
  await transform(0);
  expect(looksOf(player).wuqi).toBe(own);
});

test('parts and stars wake up with the weapon, and never get ahead of it', async () => {
  addItem(player, ItemId.gauntletShard, 9);
  addItem(player, ItemId.plateShard, 9);
  addItem(player, ItemId.starTear, 9);
  // Only the first raise succeeds and costs 2 of 9 shards. The second would pass the weapon's
  // level 1, part 2 still sleeps, and orders 0 and 9 name no part.
  for (const order of [1, 1, 2, 0, 9]) await raise(ArmsPanel.parts, order);
  expect(last(Msg.parts_ret).dataTab).toMatchObject([
    { state: 1, lv: 1, csm: 0, num: 7 },
    { state: 0, lv: 0 },
    { state: 0 },
  ]);
  await raise(ArmsPanel.stars, 1);
  expect(last(Msg.starts_ret)).toMatchObject({ dataTab: [{ lv: 1 }, { state: 0 }, {}, {}], num: 7 });
  expect(countOf(player, ItemId.plateShard)).toBe(9);
  // A mage's gauntlet helps his magic.
  expect(last(Msg.parts_ret).dataTab[0].atr[0]).toMatchObject({ shuxingid: 10, shuxingnum: 6 });
});
