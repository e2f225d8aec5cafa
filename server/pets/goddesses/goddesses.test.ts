/*
 * Tests waking, raising and deploying goddesses, and the daily trials that yield their shards.
 * Requests go through the real message handlers, and the tests compare the last reply with the
 * player's bag, diamonds and attributes. Both start from a fresh level 60 player, but the steps
 * within a test build on each other, so moving one changes the numbers after it.
 */
import { beforeEach, expect, test } from 'vitest';
import { goddessId, goddessKinds } from '../../../content/tables/goddesses';
import { shardOfGoddess } from '../../../content/tables/goddessGoods';
import { SceneType } from '../../../src/constants/battles';
import { TrialRequest, GoddessRequest as Wish } from '../../../src/constants/goddesses';
import { Currency, ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { companyOf } from '../../battle/company';
import { attributesOf } from '../../data/hero';
import { addItem, countOf } from '../../data/items';
import { amountOf, earn } from '../../data/wealth';
import { begin, clock, game, last, player } from '../../testing/soloGame';
import { findGoddess, shardsForStar } from './kept';

beforeEach(() => begin({ lv: 60, shares: { unlocking: { byDay: [5] } } }, 5));

async function wish(type: Wish, id = 0, num = 0) {
  // The handler replies after refused wishes too, so last returns the current state in either
  // case.
  await game.answer(player, new Msg.nvshengmianban({ type, id, num }));
  return last(Msg.nvshenmianbanret);
}
const [first, moon] = [goddessId(0), goddessId(1)];

test('a goddess wakes once, grows and rises with what she is given, and fights for whoever sends her out', async () => {
  const shard = shardOfGoddess(0);
  // One shard too few: the wish must leave the list empty.
  addItem(player, shard, goddessKinds[0].shards - 1);
  expect((await wish(Wish.wake, first)).nvshen).toEqual([]);
  addItem(player, shard, 1 + shardsForStar(1));
  expect((await wish(Wish.look)).jihuo).toEqual([first]);
  const before = attributesOf(player).Live;
  await wish(Wish.wake, first);
  // The second wish must not take shards again. The three for the next star remain.
  await wish(Wish.wake, first);
  expect(countOf(player, shard)).toBe(shardsForStar(1));
  expect(attributesOf(player).Live).toBeGreaterThan(before);

  addItem(player, ItemId.prayerFlower, 3);
  // Level 1 takes 20 experience and a flower gives 10. Two flowers reach level 2, and the third
  // leaves 10 of the next 20, so one more is needed.
  expect((await wish(Wish.grow, first, 3)).nvshen[0]).toMatchObject({ lv: 2, exp: 10, uplvnum: 1 });
  for (const nonsense of [-5, 0, 7]) await wish(Wish.grow, first, nonsense);
  expect(findGoddess(player, first)).toMatchObject({ lv: 2, exp: 10 });

  // She takes 3 of the 99 that are offered, because a request brings one star at most. The second
  // star then asks for level 4, which is why the 50 shards below are refused and kept.
  const risen = await wish(Wish.rise, first, 99);
  expect(risen.nvshen[0]).toMatchObject({ xlv: 2, spexp: 0, shengjielv: 4 });
  expect(countOf(player, shard)).toBe(0);
  addItem(player, shard, 50);
  expect((await wish(Wish.rise, first, 50)).nvshen[0].xlv).toBe(2);
  expect(countOf(player, shard)).toBe(50);

  const helps = () => companyOf(player, SceneType.common).find(({ recruit }) => recruit.isGoddess)?.recruit.skills;
  expect(helps()).toBeUndefined();
  // This goddess is still asleep, so she can't be sent out.
  await wish(Wish.deploy, moon);
  expect(helps()).toBeUndefined();
  const { nvshen } = await wish(Wish.deploy, first);
  expect(helps()).toEqual([nvshen[0].jinengid]);
  await wish(Wish.deploy, 0);
  expect(helps()).toBeUndefined();
});

test('trials open one after the other; the day has three, and more for diamonds', async () => {
  const ask = (type: TrialRequest, level = 1, goddess = 2) =>
    game.answer(player, new Msg.lilisi({ type, nvshenId: goddess, challengeIndex: level }));
  const state = async () => {
    await ask(TrialRequest.look);
    return last(Msg.lilisiRet);
  };
  // Each pair is the challenge button followed by the sweep button: '10' can be fought but not
  // swept.
  const levels = async () => (await state()).itemArr.map((one) => [one.challengeBtn, one.saodangBtn].join(''));
  expect((await levels()).slice(0, 3)).toEqual(['10', '00', '00']);
  // Three refusals: a sweep before any victory, a trial that isn't open and a goddess who has no
  // trial.
  await ask(TrialRequest.sweep);
  await ask(TrialRequest.challenge, 2);
  await ask(TrialRequest.challenge, 1, 6);
  expect(last(Msg.tiaozhanguankaRet)).toBeUndefined();

  await ask(TrialRequest.challenge);
  expect(last(Msg.tiaozhanguankaRet).guankaleixing).toBe(SceneType.nvshenfuben);
  await game.answer(player, new Msg.sceneready());
  clock.advance(10 * 60_000);
  expect((await levels()).slice(0, 3)).toEqual(['11', '10', '00']);
  expect(await state()).toMatchObject({ surplusNum: 2, fragmentIndex: 2 });
  expect(countOf(player, shardOfGoddess(1))).toBe(3);

  // Brings the balance to exactly 60, enough for one purchase at 50. Of five sweeps, two use the
  // day's attempts, one is bought and two fail, so 3 shards become 12.
  earn(player, Currency.diamond, 60 - amountOf(player, Currency.diamond));
  for (let i = 0; i < 5; i++) await ask(TrialRequest.sweep);
  expect(countOf(player, shardOfGoddess(1))).toBe(12);
  expect(amountOf(player, Currency.diamond)).toBe(10);
  expect(await state()).toMatchObject({ surplusNum: 0, surplusBuyNum: 2 });

  // Moves to one second before midnight. The fight ends on the next day, whose three attempts must
  // stay untouched.
  clock.advance(clock.today() + 24 * 60 * 60_000 - 1000 - clock.now());
  earn(player, Currency.diamond, 50);
  await ask(TrialRequest.challenge);
  await game.answer(player, new Msg.sceneready());
  clock.advance(10 * 60_000);
  expect(countOf(player, shardOfGoddess(1))).toBe(15);
  expect(await state()).toMatchObject({ surplusNum: 3, surplusBuyNum: 3 });

  for (let i = 0; i < 2; i++) await ask(TrialRequest.sweep);
  await ask(TrialRequest.challenge);
  await game.answer(player, new Msg.sceneready());
  // This sweep uses the last attempt while the fight is running, so the victory brings nothing: 15
  // shards and three sweeps make 24.
  await ask(TrialRequest.sweep);
  clock.advance(10 * 60_000);
  expect(countOf(player, shardOfGoddess(1))).toBe(24);
  expect(await state()).toMatchObject({ surplusNum: 0, surplusBuyNum: 3 });
});
