/*
 * Plays the contest for the places in the mine through messages, with a held clock that the tests
 * advance. Before each test a hero of level 70 is equipped and enters the mine, without a crowd
 * unless a test sets one. What he is sent collects in heard, and state reads the newest report on
 * the places from there, so the checks see what a client was last told. A fight takes him out of
 * the mine, so fightFor has to bring him back before the next check.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { MapId } from '../../src/constants/maps';
import { Msg } from '../../src/net/messages';
import type { Message } from '../../src/net/schema';
import { decideFight } from '../battle/battles';
import { Clock } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { equipUsual } from '../login/means';
import { createGame, createPlayer } from '../testing/testGame';

const second = 1000;
const minute = 60 * second;
/** A round of the wind begins. */
const start = new Date(2030, 0, 1, 9).getTime();
const own = '7';

let clock: Clock;
let game: Game;
let player: Player;
const heard: Message[] = [];

beforeEach(async () => {
  clock = new Clock(start);
  clock.hold();
  // Moves on to the next full ten minutes. If the clock already stands on one, the remainder is 0
  // and it advances by ten whole minutes.
  clock.advance(10 * minute - (clock.now() % (10 * minute)));
  game = createGame(clock, 5);
  game.crowd = 0;
  heard.length = 0;
  player = createPlayer({ lv: 70 }, (message) => heard.push(message));
  equipUsual(player);
  game.enter(player);
  await arrive();
});
afterEach(() => clock.stop());

async function arrive(who = player) {
  await game.answer(who, new Msg.mapmove({ mapid: MapId.mine }));
  await game.answer(who, new Msg.sceneready());
}
const state = () => heard.findLast((message) => message instanceof Msg.ziyuanqiangduorun)!;
const point = (oid: string) => state().sj.find((one) => one.oid === oid)!;
/**
 * One request serves for attacking a place, occupying an empty one and picking up a pack; what
 * lies behind the id decides.
 */
const take = (oid: string) => game.answer(player, new Msg.ziyuanzhanlingduizhanjinru({ oid }));
const giveUp = (oid: string) => game.answer(player, new Msg.ziyuanqiangduofangqi({ oid }));
const tips = () => heard.filter((message) => message instanceof Msg.cuowutishi).map(({ text }) => text);
/**
 * A copy, so that an earlier purse keeps its numbers for the comparison.
 */
const purse = () => ({ ...player.role.shares.wealth }) as Record<number, number>;

/** Wins, or runs away; then he is back on the plain. */
async function fightFor(oid: string, wins: boolean) {
  await take(oid);
  expect(heard.at(-1)).toBeInstanceOf(Msg.tiaozhanguankaRet);
  if (wins) {
    await game.answer(player, new Msg.sceneready());
    // Goes in steps of one second because the loop looks at the last message alone; a long step
    // could run past the result.
    while (!(heard.at(-1) instanceof Msg.tiaozhanguankajiegou)) clock.advance(second);
  } else await game.answer(player, new Msg.playtuichuzhandou());
  await arrive();
}

/** One that the hero can beat. */
const weak = () => state().sj.filter(({ type }) => type % 3 === 1 && type < 7);

test('each place has its master, and the best belong to the most famous', () => {
  expect(state().sj.length).toBe(24);
  expect(new Set(state().sj.map(({ pname }) => pname)).size).toBe(24);
  // Types come in groups of three, and a remainder of 0 marks the best of a group.
  expect(state().sj.find(({ pname }) => pname === '一剑霜寒')!.type % 3).toBe(0);
});

test('a place that was won is loaded first and then held, goes on without the hero, and brings its wares', async () => {
  const [{ oid }] = weak();
  await fightFor(oid, true);
  expect(point(oid)).toMatchObject({ poid: own });
  expect(state().zl).toMatchObject([{ oid }]);
  const before = purse();

  await game.answer(player, new Msg.mapmove({ mapid: MapId.mainCity }));
  clock.advance(16 * minute);
  await arrive();
  expect([point(oid).poid, state().zl]).toEqual(['', []]);
  // Adds up both kinds of wares, so the sum is right whichever of them the place yields.
  const gained = [14, 15].reduce((sum, id) => sum + purse()[id] - before[id], 0);
  // Fifteen minutes at 20 each and 60 on top for holding out to the end. The 16 minutes away
  // outlast the holding, so the place is free again.
  expect(gained).toBe(15 * 20 + 60);
});

test('while he loads he can take nothing else; then up to four, and one has to go', async () => {
  const [first, another, ...others] = weak();
  await fightFor(first.oid, true);
  await take(another.oid);
  expect([state().zl.length, tips()]).toEqual([1, ['正在采集，请稍候']]);
  // Loading takes ten seconds, the maxtime checked further down; after that the next place can be
  // taken.
  clock.advance(10 * second);
  for (const { oid } of others.slice(0, 3)) {
    await fightFor(oid, true);
    clock.advance(10 * second);
  }
  // The first place and three others make four, so a fifth is refused.
  await take(another.oid);
  expect([state().zl.length, tips().at(-1)]).toEqual([4, '采集队都派出去了，先放弃一处吧']);

  await giveUp(first.oid);
  // The second request finds nothing left to give up and must not touch the other three.
  await giveUp(first.oid);
  expect(state().zl.map(({ oid }) => oid)).toEqual(others.slice(0, 3).map(({ oid }) => oid));
  expect(point(first.oid)).toMatchObject({ pname: '', zhanlingcd: 0 });
  // Nobody has to be beaten for what was given up.
  await take(first.oid);
  // Loading starts at once, with no fight in between.
  expect(point(first.oid)).toMatchObject({ poid: own, maxtime: 10, caijicd: 10 });
});

test('whoever loses rests, and a doubled or foolish request changes nothing', async () => {
  const [{ oid, poid }] = weak();
  await fightFor(oid, false);
  // Running away counts as a defeat: 30 seconds of rest, and the place keeps its master and is no
  // longer contested.
  expect([state().qdcd, point(oid).poid, point(oid).zhuangtai]).toEqual([30, poid, 0]);
  // An attack during the rest, giving up somebody else's place and an unknown id must all leave
  // the master as he was.
  await take(oid);
  await giveUp(oid);
  await take('nowhere');
  expect(point(oid).poid).toBe(poid);
  clock.advance(30 * second);
  expect(state().qdcd).toBe(0);
});

test('what another hero takes from one who leaves meanwhile is paid until then, and only once', async () => {
  const [{ oid }] = weak();
  await fightFor(oid, true);
  clock.advance(5 * minute);
  // The rival's name equals the hero's id, so a mix-up of names and ids would show here.
  const rival = createPlayer({ oid: '8', name: own, lv: 70 });
  game.enter(rival);
  await arrive(rival);
  await game.answer(rival, new Msg.ziyuanzhanlingduizhanjinru({ oid }));
  // While the rival fights for it, the place is closed even to its own master.
  await take(oid);
  expect(tips().at(-1)).toBe('有人正在这里交手');

  const before = purse();
  game.roles = () => [player.role, rival.role];
  // He leaves before the fight is decided, so the place changes hands while he is away.
  game.leave(player);
  decideFight(rival, true);
  await game.answer(rival, new Msg.sceneready());
  clock.advance(20 * minute);
  game.enter(player);
  await arrive();
  const gained = [14, 15].reduce((sum, id) => sum + purse()[id] - before[id], 0);
  // Five minutes at 20 make 100. The rival's 20 minutes add nothing, and neither does the 60 for a
  // completed holding.
  expect([gained, state().zl]).toEqual([5 * 20, []]);
});

test('the wind brings packs, which one may pick up, and takes what is left', async () => {
  // The wind comes 480 seconds into a round of ten minutes, and its packs lie there for the
  // remaining two.
  expect(state()).toMatchObject({ qiangduoshengyucd: 480, clnum: 0 });
  clock.advance(8 * minute);
  expect(state()).toMatchObject({ qiangduoshengyucd: 0, clnum: 18 });
  const pack = state().sj.at(-1)!;
  const isNear = ({ x, y }: typeof pack) => Math.abs(x - pack.x) <= 2 && Math.abs(y - pack.y) <= 5;
  // No other pack or place may lie within two columns and five rows of this one.
  expect(state().sj.filter(isNear)).toEqual([pack]);
  const before = purse();
  await take(pack.oid);
  // The second request for the same pack must not pay again.
  await take(pack.oid);
  const gained = [14, 15].reduce((sum, id) => sum + purse()[id] - before[id], 0);
  expect([gained, state().clnum]).toEqual([[60, 120, 240][(pack.type - 1) % 3], 17]);
  clock.advance(2 * minute);
  expect(state()).toMatchObject({ qiangduoshengyucd: 480, clnum: 0 });
});

test('townspeople walk about, take from each other and from a hero who looks on, but not from one who is away', async () => {
  game.crowd = 30;
  const [{ oid }] = weak();
  await fightFor(oid, true);
  await game.answer(player, new Msg.mapmove({ mapid: MapId.mainCity }));
  clock.advance(5 * minute);
  await arrive();
  // Five minutes with a crowd about have not cost the absent hero his place.
  expect(point(oid).poid).toBe(own);
  const masters = () => state().sj.map(({ poid }) => poid);
  const before = masters();
  clock.advance(3 * minute);
  expect(masters().filter((master, i) => master !== before[i]).length).toBeGreaterThan(2);

  const contested = () => state().sj.filter(({ zhuangtai }) => zhuangtai === 1).length;
  while (contested() === 0) clock.advance(second);
  await game.answer(player, new Msg.mapmove({ mapid: MapId.mainCity }));
  await arrive();
  // Once the hero has left and come back, no fight between the others is still going on.
  expect(contested()).toBe(0);
});

test('whoever attacks a place of the hero can be met there, and has it if he wins', async () => {
  const [{ oid }] = weak();
  game.crowd = 30;
  await fightFor(oid, true);
  // Ends as soon as the place is attacked or lost; the check after it makes sure that it was the
  // attack.
  while (point(oid).zhuangtai === 0 && point(oid).poid === own) clock.advance(second);
  expect(point(oid)).toMatchObject({ poid: own, zhuangtai: 1 });
  await fightFor(oid, false);
  const { poid, pname } = point(oid);
  // By running away from the attacker he loses the place, and it passes to a new master instead of
  // becoming empty.
  expect([poid === own, pname === '', state().zl]).toEqual([false, false, []]);
});
