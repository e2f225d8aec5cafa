import { beforeEach, expect, test } from 'vitest';
import { companionKinds } from '../../../content/tables/companions';
import { SceneType } from '../../../src/constants/battles';
import {
  BattleSlot,
  companionFoods,
  mostCompanions,
  GuaiGuaiSendMsgType as Wish,
} from '../../../src/constants/companions';
import { Currency, ItemId } from '../../../src/constants/items';
import { MapId } from '../../../src/constants/maps';
import { Msg } from '../../../src/net/messages';
import { companyOf } from '../../battle/company';
import { addItem, countOf } from '../../data/items';
import { amountOf, earn } from '../../data/wealth';
import { begin, clock, game, heard, last, player } from '../../testing/soloGame';
import { companions, lessonOf, tame } from './kept';

beforeEach(() => begin({ lv: 60, shares: { unlocking: { byDay: [4] } } }));

type Fields = Partial<{ oid: string; id: number; num: number; oidtab: string[] }>;
const ask = (type: Wish, fields: Fields = {}) => game.answer(player, new Msg.guaiguai({ type, ...fields }));
const [slime, king] = [companionKinds[0].id, companionKinds[15].id];

test('a monster is fed to the end of its star, raised by its own kind, and trained', async () => {
  const one = tame(player, slime);
  addItem(player, ItemId.herb, 40);
  const feed = () => ask(Wish.LevelUpGuaiGuai, { oid: one.oid, id: companionFoods[2].id, num: 1 });
  for (let i = 0; i < 40; i++) await feed();
  expect(one.lv).toBe(40);
  const left = countOf(player, ItemId.herb);
  expect(left).toBeGreaterThan(0);

  const copies = [tame(player, slime), tame(player, slime), tame(player, slime)];
  const stranger = tame(player, king);
  const rise = (...oidtab: string[]) => ask(Wish.StarUpGuaiGuai, { oid: one.oid, oidtab });
  await rise(copies[0].oid, copies[0].oid, stranger.oid, one.oid);
  expect(one.stars).toBe(1);
  await rise(...copies.map(({ oid }) => oid));
  expect(one.stars).toBe(2);
  expect(companions(player).list).toEqual([one, copies[2], stranger]);

  await ask(Wish.getSingleAttribute, { oid: one.oid });
  const [first, second] = last(Msg.guaiguaidb).jineng;
  expect([first.id, second.id].map((id) => id % 100)).toEqual([1, 1]);
  const gold = amountOf(player, Currency.gold);
  const lesson = lessonOf(stranger);
  await ask(Wish.LevelUpSkill, { oid: one.oid, id: second.id, oidtab: [stranger.oid, stranger.oid] });
  expect(amountOf(player, Currency.gold)).toBe(gold - 1000);
  expect(one.skills[1].exp + 100 * (one.skills[1].lv - 1)).toBe(lesson);
  earn(player, Currency.gold, -amountOf(player, Currency.gold));
  await ask(Wish.LevelUpSkill, { oid: one.oid, id: first.id, oidtab: [copies[2].oid] });
  expect(companions(player).list).toContain(copies[2]);
});

test('ovens bake by the clock, each wish is paid once, and what is done is taken out once', async () => {
  const diamonds = () => amountOf(player, Currency.diamond);
  const start = diamonds();
  await ask(Wish.LevelUpkaolu, { id: 1 });
  await ask(Wish.MakeKaoLu, { id: 1 });
  await ask(Wish.LevelUpkaolu, { id: 1 });
  await ask(Wish.HarvestKaolu, { id: 1 });
  expect([diamonds(), countOf(player, ItemId.cookie)]).toEqual([start - 200, 0]);
  expect(last(Msg.guaiguaidakaimianban).kaolu).toMatchObject([{ id: 1, lv: 2, zhizuo: 1, cd: 900 }]);

  heard.length = 0;
  clock.advance(900_000);
  expect(last(Msg.guaiguaidakaimianban).kaolu).toMatchObject([{ cd: 0 }]);
  for (const type of [Wish.QuickComplete, Wish.CancelOvenMake, Wish.HarvestKaolu, Wish.HarvestKaolu]) {
    await ask(type, { id: 1 });
  }
  expect([diamonds(), countOf(player, ItemId.cookie)]).toEqual([start - 200, 8]);
  await ask(Wish.OpenKaoLu);
  await ask(Wish.OpenKaoLu);
  expect([diamonds(), companions(player).ovens.length]).toEqual([start - 500, 2]);
});

test('the two in the battle slots fight beside the hero, and nobody trains with them', async () => {
  const [one, other, third] = [slime, king, slime].map((id) => tame(player, id));
  await ask(Wish.ToBattle, { oid: one.oid, id: BattleSlot.main });
  await ask(Wish.ToBattle, { oid: other.oid, id: BattleSlot.assistant });
  await ask(Wish.ToBattle, { oid: third.oid, id: BattleSlot.main });
  expect([one, other, third].map(({ slot }) => slot)).toEqual([0, 2, 1]);
  expect(last(Msg.guaiguaishangxian)).toMatchObject({ zid: slime, fid: king });
  const ids = companyOf(player, SceneType.common).map(({ recruit }) => recruit.looks.id);
  expect(ids).toEqual(expect.arrayContaining([slime, king]));

  await ask(Wish.LevelUpSkill, { oid: one.oid, id: companionKinds[0].skills[0], oidtab: [other.oid, third.oid] });
  expect(companions(player).list).toHaveLength(3);
});

test('a stay in the forest is paid once, ends with its time, and gives no more than five monsters', async () => {
  const state = () => last(Msg.guaiguaisenlinjinruret);
  const start = amountOf(player, Currency.diamond);
  const arrive = async () => {
    await ask(Wish.EnterGuaiGuaiForest);
    await ask(Wish.EnterGuaiGuaiForest);
    await game.answer(player, new Msg.mapmove({ mapid: MapId.monsterForest }));
    await game.answer(player, new Msg.sceneready());
  };
  await arrive();
  expect(state()).toMatchObject({ syshuliang: 5, baoxiangshuliang: 5, cd: 180 });
  for (let tries = 0; tries < 60; tries++) {
    const [wild] = state().weizhua;
    await ask(Wish.CaptureGuaiGuai, { oid: wild.oid });
    await ask(Wish.GetBagReward);
  }
  expect(state()).toMatchObject({ syshuliang: 0, baoxiangshuliang: 0 });
  expect(companions(player).list.map(({ id }) => id)).toEqual(state().yizhua.map(({ id }) => id));
  expect(state().yizhua).toHaveLength(5);

  await game.answer(player, new Msg.mapmove({ mapid: MapId.mainCity }));
  await arrive();
  expect(state().yizhua).toEqual([]);
  clock.advance(180_000);
  await ask(Wish.CaptureGuaiGuai, { oid: state().weizhua[0].oid });
  expect(companions(player).list).toHaveLength(5);

  const before = amountOf(player, Currency.diamond);
  expect(before).toBeGreaterThanOrEqual(start);
  await arrive();
  expect(amountOf(player, Currency.diamond)).toBe(before - 50);
  while (companions(player).list.length < mostCompanions) tame(player, slime);
  for (const { oid } of state().weizhua) await ask(Wish.CaptureGuaiGuai, { oid });
  expect(companions(player).list).toHaveLength(mostCompanions);
});
