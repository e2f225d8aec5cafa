/*
 * Plays the main quests against a game whose clock is held, so that days pass only when a test
 * says so. One test walks the whole table for three jobs, and the others set up a point on the
 * road directly and look at which quest is offered there. They cover quests that wait for a later
 * day, players with older progress, and the rule that a quest is paid once.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { mainQuests } from '../../content/tables/quests';
import { FuncOpen, FuncOpenByDay } from '../../src/constants/functions';
import { Msg } from '../../src/net/messages';
import type { Message } from '../../src/net/schema';
import { clearedStage, clearStage, finishedQuests, finishQuest } from '../data/progress';
import { isOpenTo } from '../data/unlocking';
import { Clock } from '../framework/clock';
import { createGame, createPlayer, nextTuesday } from '../testing/testGame';
import { Wayfarer } from '../testing/wayfarer';

const minute = 60_000;
const day = 24 * 60 * minute;

let clock: Clock;
beforeEach(() => {
  clock = new Clock();
  clock.hold();
  // `nextTuesday` gives a point in time and `advance` wants a span, hence the difference. The
  // tests so begin on the same weekday, whenever they are run.
  clock.advance(nextTuesday(clock.now()) - clock.now());
});
afterEach(() => clock.stop());

const enter = (job: number) => new Wayfarer(createGame(clock, 5), clock, job);

test.each([1, 2, 3])('a hero of job %i goes the whole road, and is always strong enough for it', async (job) => {
  const hero = enter(job);
  const { player } = hero;
  const begun = clock.now();
  for (const each of mainQuests) {
    // The later part of the road takes more than a day.
    if (each.id === 49) {
      expect(clock.now() - begun).toBeLessThan(60 * minute);
      // Makes the hero seven days older without moving the clock, so that quests bound to a later
      // day are no longer left out.
      player.role.created -= 7 * day;
      await hero.ask(new Msg.npcduihua({ npcid: 10024 }));
    }
    expect(hero.quest, each.name).toMatchObject({ id: each.id, wcn: each.times });
    if (each.lv > 30) hero.growTo(each);
    expect(player.role.lv, each.name).toBeGreaterThanOrEqual(each.lv);
    for (let tries = 0; hero.quest!.wc < hero.quest!.wcn; tries++) {
      // Ends the loop for a quest that makes no progress. With `times` 3 thirteen attempts are
      // allowed, and then the test fails and names the refusal.
      expect(tries, `${each.name}: ${hero.refusal}`).toBeLessThan(10 + each.times);
      await hero.do(each);
    }
    // A quest is paid only if its rewards can be taken, so a full bag would leave the hero
    // standing at this one.
    await hero.makeRoom();
    await hero.ask(new Msg.zhuxianrenwuwancheng({ id: each.id }));
    await hero.wearBest();
    expect(each.opens.filter((id) => !isOpenTo(player, id))).toEqual([]);
  }
  expect(hero.quest).toBeUndefined();
});

test('what opens on a later day holds nobody up, and has its turn when that day has come', async () => {
  const hero = enter(1);
  // An index, not an id. Once the quests before it are finished, this one is the next in the
  // table, but its day has not come.
  const gift = mainQuests.findIndex(({ ability }) => ability === FuncOpenByDay.guaiguai);
  for (const { id } of mainQuests.slice(0, gift)) finishQuest(hero.player, id);
  const look = new Msg.zhuxianrenwuwancheng();
  await hero.ask(look);
  // The first quest from there on that needs no ability. It has to be offered in place of the
  // waiting one.
  const next = mainQuests.slice(gift).find(({ ability }) => !ability)!;
  expect(hero.quest).toMatchObject({ id: next.id });
  hero.player.role.created -= day;
  // The hero sends no request here, so the change of quest has to come from the game itself.
  hero.game.look(hero.player);
  expect(hero.quest).toMatchObject({ id: mainQuests[gift].id });
});

test('what is done when the day of another comes is paid all the same', async () => {
  const hero = enter(1);
  const gift = mainQuests.findIndex(({ ability }) => ability === FuncOpenByDay.guaiguai);
  const next = mainQuests.slice(gift).find(({ ability }) => !ability)!;
  for (const { id } of mainQuests.slice(0, gift)) finishQuest(hero.player, id);
  while (clearedStage(hero.player) < next.times) clearStage(hero.player);
  await hero.ask(new Msg.zhuxianrenwuwancheng());
  // From now on the waiting quest comes first in the table, yet the claim is still judged by the
  // quest that was last shown to the player.
  hero.player.role.created -= day;
  await hero.ask(new Msg.zhuxianrenwuwancheng({ id: next.id }));
  expect(finishedQuests(hero.player)).toContain(next.id);
  expect(hero.quest).toMatchObject({ id: mainQuests[gift].id });
});

test('whoever had come to the end of the first road goes on from there, and keeps what was open to him', () => {
  const quests = mainQuests.map(({ id }) => id).filter((id) => id < 49);
  const heard: Message[] = [];
  const shares = { progress: { stage: 80, quests }, unlocking: { byDay: [1] } };
  const player = createPlayer({ lv: 45, shares }, (message) => heard.push(message));
  createGame(clock, 5).enter(player);
  // Entering may send the quest more than once, and only the last message tells what the client
  // ends up with.
  const told = heard.findLast((message): message is Msg.zhuxianrenwuRet => message instanceof Msg.zhuxianrenwuRet);
  expect(told?.sj).toMatchObject([{ id: 49 }]);
  expect([FuncOpen.resTransport, FuncOpen.resMap].map((id) => isOpenTo(player, id))).toEqual([true, false]);
});

test('a quest is paid when it is done, and once', async () => {
  const hero = enter(1);
  const { ask } = hero;
  // Counts the messages about experience, as a paid quest sends one.
  const exps = () => hero.count(Msg.expgaibian);
  const before = exps();
  const claim = new Msg.zhuxianrenwuwancheng({ id: 1 });
  await ask(claim);
  // This NPC is not the one the first quest asks for, so neither claim so far may pay.
  await ask(new Msg.npcduihua({ npcid: 10009 }));
  await ask(claim);
  expect(exps()).toBe(before);
  await ask(new Msg.npcduihua({ npcid: 10001 }));
  // What he has heard stays heard.
  await ask(new Msg.npcduihua({ npcid: 10009 }));
  await ask(claim);
  // The claim before it has moved the hero on, so this id no longer fits the quest shown and
  // nothing is paid.
  await ask(claim);
  expect(exps()).toBe(before + 1);
  expect(hero.latest(Msg.zxquest_finishret)).toMatchObject({ ids: [{ id: 1 }] });
});
