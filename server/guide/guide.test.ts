/*
 * Exercises the guide from three sides: through a real server and client, through an in-process
 * game whose sent messages are collected, and through bare fights without any connection. The
 * lists of finished steps that the guide sends are the main evidence. The server tests depend on
 * order, since a list is sent on entering and later ones follow as answers or after deeds.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { firstUses } from '../../content/tables/firstUses';
import { newbieFights } from '../../content/tables/story';
import { SceneType } from '../../src/constants/battles';
import { buildingType } from '../../src/constants/buildings';
import { storyEnd } from '../../src/constants/guide';
import { Msg } from '../../src/net/messages';
import type { Message } from '../../src/net/schema';
import { companyOf, ownSide } from '../battle/company';
import { Fight } from '../battle/fight';
import { Fighter } from '../data/fighter';
import { finishQuest } from '../data/progress';
import { Clock } from '../framework/clock';
import type { Player } from '../framework/game';
import { seededRandom } from '../framework/random';
import * as solo from '../testing/soloGame';
import { TestClient } from '../testing/testClient';
import { createGame, createPlayer } from '../testing/testGame';
import { openServer, type TestServer } from '../testing/testServer';
import { enemiesOf } from './guide';

let server: TestServer;
beforeEach(async () => {
  server = await openServer();
});
// The arrow function reads the variable when it runs, so a server that a test has put in place by
// restarting is the one closed.
afterEach(() => server.close());

async function enterAsNewcomer() {
  const client = new TestClient(server.port);
  await client.logIn('anna');
  await client.ask(new Msg.createPlayer({ name: '小满', job: 2, sex: 1 }), Msg.createPlayerRet);
  await client.ask(new Msg.gameready(), Msg.gamereadyRet);
  return client;
}

/**
 * Takes the first list heard, which is the one sent on entering. Later lists, such as the answer
 * to the last step of a way, are ignored.
 */
const stepsOf = ({ heard }: TestClient) =>
  heard.find((message) => message instanceof Msg.yindaowanchengRet)!.yiwancheng;

test('a newcomer begins with the story, and what he has done of the guide stays done', async () => {
  const client = await enterAsNewcomer();
  expect(stepsOf(client)).toEqual([]);
  // 41 is half a lesson.
  for (const id of [16, 17, 17, 41, 52, 999_999]) client.tell(new Msg.yindaowancheng({ id, type: 1 }));
  // Tells bring no reply to wait for. This request waits its turn behind them, so its answer shows
  // that the steps were handled before the connection closes.
  await client.ask(new Msg.PlayNuQi(), Msg.PlayNuQiRet);
  client.close();

  server = await server.restart();
  expect(stepsOf(await TestClient.enter(server, 'berta'))).toContain(300_012);
  const again = new TestClient(server.port);
  await again.logIn('anna');
  await again.ask(new Msg.gameready(), Msg.gamereadyRet);
  // The second 17 and the unknown 999_999 were ignored, and 52 brought in 50 and 51 as the end of
  // their way. Step 41 is held back because its lesson is incomplete.
  expect(stepsOf(again)).toEqual([16, 17, 50, 51, 52]);
});

test('what a quest has opened is pointed out until two more are done', () => {
  const clock = new Clock();
  clock.hold();
  const game = createGame(clock, 5);
  const heard: Message[] = [];
  const player = createPlayer({ lv: 1 }, (message) => heard.push(message));
  game.enter(player);
  const { id, quest } = firstUses.find(({ quest }) => quest === 10)!;
  // Looks through all lists heard so far, so once a step has been reported as done, it stays that
  // way.
  const isPointedOut = () => !heard.some((one) => one instanceof Msg.yindaowanchengRet && one.yiwancheng.includes(id));
  // The guide ignores the latest finished quests, as many as the entry's lasts. With 2, quest 10
  // is still among them after 10 and 11, and drops out of them after 12.
  const seen = [quest, 11, 12].map((done) => {
    finishQuest(player, done);
    // This deed is what makes the guide send its list of outdated steps again.
    player.did('quest');
    return isPointedOut();
  });
  expect(seen).toEqual([true, true, false]);
  clock.stop();
});

test('nobody is led to what he has found by himself, or has built already', async () => {
  const learnedNow = () => solo.last(Msg.yindaowanchengRet).yiwancheng;
  solo.begin({ lv: 30 });
  const uses = (plot: buildingType) => firstUses.filter(({ building }) => building === plot).map(({ id }) => id);
  expect(learnedNow()).toEqual(expect.arrayContaining(uses(buildingType.labFactory)));

  solo.begin({ lv: 5 });
  const way = uses(buildingType.office);
  expect(learnedNow()).not.toContain(way[0]);
  // Reporting the last step alone completes the whole way, and the answer lists all its steps.
  await solo.ask(new Msg.yindaowancheng({ id: way.at(-1), type: 1 }));
  expect(learnedNow()).toEqual(expect.arrayContaining(way));

  solo.begin({ lv: 1 });
  const wear = [40, 41, 42];
  expect(learnedNow()).not.toContain(wear[0]);
  // The lesson prepares for this quest, so finishing it makes all three steps pointless, though
  // none was reported.
  finishQuest(solo.player, 3);
  solo.player.did('quest');
  expect(learnedNow()).toEqual(expect.arrayContaining(wear));
});

test('the story teaches what the hero keeps', async () => {
  const client = await enterAsNewcomer();
  const battle = await client.ask(new Msg.xinshouzhandou({ id: 10001 }), Msg.tiaozhanguankaRet);
  expect([battle.guankaleixing, battle.guanka]).toEqual([SceneType.guide, 10001]);
  const use = (id: number) => client.ask(new Msg.ReleaseSkills({ id }), Msg.ReleaseSkillsRet);
  expect((await use(20711)).perror).toBe(1);
  client.tell(new Msg.yindaowancheng({ id: storyEnd, type: 1 }));
  const bar = await client.ask(new Msg.qianduanshujuqu({ id: 'SkillSetting' }), Msg.qianduanshujuquRet);
  expect(bar.shuju).toBe('1_20711+2_20811+');
});

const newcomer = { oid: '1', name: '小满', sex: 1, lv: 1, created: 0 };
test.each(Object.entries(newbieFights))('nobody loses newbie battle %s, even if he does nothing', (_, fight) => {
  for (const job of [1, 2, 3]) {
    for (let seed = 0; seed < 20; seed++) {
      // A new role with empty shares for each run keeps anything a feature stores on it from
      // reaching the next fight. Three jobs and twenty seeds make 60 fights for each battle.
      const company = companyOf({ role: { ...newcomer, job, shares: {} } } as Player, SceneType.guide);
      const enemies = enemiesOf(fight).map((enemy, i) => new Fighter(9 + i, 2, enemy));
      const course = new Fight([...company, ...enemies], seededRandom(seed));
      while (course.winner === undefined) course.step();
      expect(course.winner).toBe(ownSide);
    }
  }
});
