import { expect, test } from 'vitest';
import { BattleSlot, mostCompanions, GuaiGuaiSendMsgType as Wish } from '../../../src/constants/companions';
import { Currency } from '../../../src/constants/items';
import { MapId } from '../../../src/constants/maps';
import { Msg } from '../../../src/net/messages';
import { begin, clock, enter, game, heard, last, player } from '../../testing/soloGame';

const ask = (type: Wish) => game.answer(player, new Msg.guaiguai({ type }));
const goTo = async (mapid: MapId) => {
  await game.answer(player, new Msg.mapmove({ mapid }));
  await game.answer(player, new Msg.sceneready());
};
const freeVisits = async () => {
  await ask(Wish.OpenGuaiGuaiForest);
  return last(Msg.guaiguaisenlinmianban).num;
};

test('whoever is cut off on his way into the forest, or in it, goes on with the visit that he began', async () => {
  begin({ lv: 60, shares: { unlocking: { byDay: [4] } } });
  const before = await freeVisits();
  await ask(Wish.EnterGuaiGuaiForest);
  clock.advance(10 * 60_000);
  for (const seconds of [60, 0]) {
    enter(player.role);
    await ask(Wish.EnterGuaiGuaiForest);
    await goTo(MapId.monsterForest);
    await ask(Wish.GetBagReward);
    clock.advance(seconds * 1000);
  }
  await ask(Wish.EnterGuaiGuaiForest);
  expect(last(Msg.guaiguaisenlinjinruret)).toMatchObject({ baoxiangshuliang: 3, cd: 120 });
  expect(await freeVisits()).toBe(before - 1);

  await goTo(MapId.mainCity);
  await ask(Wish.EnterGuaiGuaiForest);
  expect(last(Msg.guaiguaisenlinjinruret).baoxiangshuliang).toBe(5);
});

test('nobody pays for a visit without room for another companion', async () => {
  const list = Array.from({ length: mostCompanions }, () => ({ slot: BattleSlot.rest }));
  const wealth = { [Currency.diamond]: 50 };
  begin({ lv: 60, shares: { unlocking: { byDay: [4] }, companions: { list }, wealth } });
  for (const isLetIn of [true, true, false]) {
    heard.length = 0;
    await ask(Wish.EnterGuaiGuaiForest);
    expect(!!last(Msg.guaiguaisenlinjinruret)).toBe(isLetIn);
    await goTo(MapId.monsterForest);
    await goTo(MapId.mainCity);
  }
});
