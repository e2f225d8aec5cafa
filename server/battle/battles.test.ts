/*
 * Tests battles on two levels. The first tests run fights directly, without a server, and count
 * wins over many seeds to check that the power a stage asks for, usual equipment and soldiers
 * matter as they should. The later ones log a client in to a fresh server and follow the messages
 * of a challenge, from its start through its steps to the reward. There the clock is held, so a
 * fight goes on only as far as a test advances it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { traitId } from '../../content/tables/troops';
import { SceneType } from '../../src/constants/battles';
import { Msg } from '../../src/net/messages';
import { change, deploy, form } from '../data/army';
import { Fighter } from '../data/fighter';
import { attributesOf, powerOf } from '../data/hero';
import { clearedStage } from '../data/progress';
import { skillsOf } from '../data/skills';
import type { Player } from '../framework/game';
import { seededRandom } from '../framework/random';
import { equipUsual } from '../login/means';
import { powerFor, recruitsAt } from '../modes/stages';
import { TestClient } from '../testing/testClient';
import { createPlayer } from '../testing/testGame';
import { openServer, type TestServer } from '../testing/testServer';
import { companyOf, ownSide } from './company';
import { Answer, Fight } from './fight';

/** A hero of that job, grown until he is worth as much. */
function heroWorth(power: number, job: number) {
  // Stops at the first level that reaches the power, so the hero may be worth slightly more than
  // was asked.
  const player = createPlayer({ job });
  while (powerOf(attributesOf(player)) < power) player.role.lv++;
  return player;
}

/** Plays like the client's automatic battle: whatever can be used, as soon as the bar is free. */
function wins(player: Player, stage: number, seed: number) {
  // The choice of skills and the fight draw from the same generator, so a seed settles the whole
  // course of a fight.
  const random = seededRandom(seed);
  const company = companyOf(player, SceneType.autoFight);
  const [hero] = company;
  const enemies = recruitsAt(stage).map((enemy, i) => new Fighter(9 + i, 2, enemy));
  const fight = new Fight([...company, ...enemies], random);
  const bar = skillsOf(player).slice(-5);
  let asked = 0;
  while (fight.winner === undefined) {
    const usable = hero.isTransformed ? hero.skills.slice(1) : [...hero.runes.keys(), ...bar];
    // Starts at a random skill and goes round: with four usable ones and a start at 2, the order
    // is 2, 3, 0, 1.
    const first = Math.floor(random() * usable.length);
    const order = [...usable.slice(first), ...usable.slice(0, first)];
    fight.transform(hero, true);
    // Holds the skill that was accepted but not yet played. While it is set, nothing else is
    // wished for; if none is accepted, it stays 0 and the next round tries again.
    asked ||= order.find((id) => fight.wish(hero, id) === Answer.accepted) ?? 0;
    if (fight.step()?.action.magid === asked) asked = 0;
  }
  return fight.winner === ownSide;
}

/**
 * Of 60 fights, full power has to win at least 54 and half of it at most 2.
 */
const fights = 60;
test.each([10, 25, 40, 60, 80])(
  'stage %i is won with the power that it asks for, and lost with half of it',
  (stage) => {
    for (const job of [1, 2, 3]) {
      // Nobody comes to the later ones without companions; whoever is alone has to be stronger himself.
      const alone = stage > 60 ? 1.25 : 1;
      // Both powers meet the same seeds, 0 to 59, so only the hero differs. The factor applies to
      // the halved power too: at stage 80 that hero has 0.625 of what the stage asks for.
      const count = (power: number) => {
        const hero = heroWorth(power * alone, job);
        return Array.from({ length: fights }, (_, seed) => wins(hero, stage, seed)).filter(Boolean).length;
      };
      expect(count(powerFor(stage)), `job ${job}`).toBeGreaterThanOrEqual(fights * 0.9);
      expect(count(powerFor(stage) / 2), `job ${job}, half`).toBeLessThan(fights * 0.05);
    }
  },
);

test.each([12, 30, 44, 56, 66])('whoever is equipped like others of level %i wins the stage that comes next', (lv) => {
  for (const job of [1, 2, 3]) {
    const player = createPlayer({ lv, job });
    equipUsual(player);
    const won = Array.from({ length: 10 }, (_, seed) => wins(player, clearedStage(player) + 1, seed)).filter(Boolean);
    expect(won.length, `job ${job}`).toBeGreaterThanOrEqual(7);
  }
});

test('soldiers, their training and where everybody stands decide a stage that a hero alone loses', () => {
  const player = createPlayer({ lv: 10 });
  const won = () => Array.from({ length: fights }, (_, seed) => wins(player, 29, seed)).filter(Boolean).length;
  const spearmen = 302;
  // Without soldiers every one of the fights is lost, so any win below is owed to them.
  deploy(player, 0);
  expect(won()).toBe(0);

  change(player, spearmen, { lv: 1, soldiers: 10, trait: 0 });
  deploy(player, spearmen);
  const few = won();
  change(player, spearmen, { soldiers: 500 });
  const many = won();
  change(player, spearmen, { lv: 5 });
  const trained = won();
  change(player, spearmen, { trait: traitId(0, 10) });
  const gifted = won();
  // Equal to its sorted copy means that no number falls, and four different values mean that none
  // repeats: each improvement has to bring more wins than the one before.
  expect([few, many, trained, gifted]).toEqual([few, many, trained, gifted].sort((a, b) => a - b));
  expect(new Set([few, many, trained, gifted]).size).toBe(4);

  // Takes the trait back, so that the company is again the one that gave `trained` and only the
  // formation differs.
  change(player, spearmen, { trait: 0 });
  form(player, 3);
  expect(won()).toBeGreaterThan(trained);
});

let server: TestServer;
beforeEach(async () => {
  server = await openServer();
  server.control.do('hold');
});
afterEach(() => server.close());

const enter = () => TestClient.enter(server, 'anna', { job: 1 });

const firstStage = { guanka: 1, guankaleixing: SceneType.autoFight };
/**
 * Also serves to wait: once this answer is here, the messages that the server sent before it have
 * been heard.
 */
const stageOf = async (client: TestClient) =>
  (await client.ask(new Msg.guanqiajiangli(), Msg.guanqiajiangliRet)).guanka;

test('a won stage counts, pays what was promised, and leads to the next', async () => {
  const client = await enter();
  expect(await stageOf(client)).toBe(0);
  // Asks for the promised reward before the fight, to compare it with what is paid at the end.
  const asked = new Msg.guajiguankahuoqshuju({ type: 1, guankaleixing: 1, guanka: 1 });
  const { tgjl } = await client.ask(asked, Msg.guajiguankahuoqshujuRet);
  const { weizhi, shujutab } = await client.ask(new Msg.tiaozhanguanka(firstStage), Msg.tiaozhanguankaRet);
  expect(shujutab.find(({ position }) => position === weizhi)!.waiguan!.name).toBe('anna');

  await client.ask(new Msg.sceneready(), Msg.AttackReturn);
  const skill = 10711;
  await client.ask(new Msg.ReleaseSkills({ id: skill }), Msg.ReleaseSkillsRet);
  for (let i = 0; i < 60; i++) server.control.do('advance', 1000);
  expect(await stageOf(client)).toBe(1);

  const steps = client.heard.filter((message) => message instanceof Msg.AttackReturn);
  // The first step answered `sceneready`, before any skill was asked for, so the wished one has to
  // be the second, played from the hero's own position.
  expect(steps[1]).toMatchObject({ magid: skill, paposition: weizhi, beushu: 1 });
  expect(client.heard.find((message) => message instanceof Msg.tiaozhanguankajiegou)).toMatchObject({ guanka: 1 });
  expect(client.heard.findLast((message) => message instanceof Msg.huoquwupindb)).toMatchObject({ jl: tgjl });
  client.close();
});

test('the client hears a step when it has played the one before, whatever its speed', async () => {
  await server.makeHero('anna', { lv: 10 });
  const client = await enter();
  const next = { ...firstStage, guanka: (await stageOf(client)) + 1 };
  await client.ask(new Msg.tiaozhanguanka(next), Msg.tiaozhanguankaRet);
  await client.ask(new Msg.sceneready(), Msg.AttackReturn);
  const stepsWithin = async (ms: number) => {
    const before = client.heard.length;
    server.control.do('advance', ms);
    // The round trip lets steps that are already on their way arrive before they are counted.
    await stageOf(client);
    return client.heard.slice(before).filter((message) => message instanceof Msg.AttackReturn).length;
  };
  // Comes to 1400 ms, in which no further step may arrive at the usual speed. After the change to
  // double speed, another 110 ms have to bring exactly one.
  const shotAndFlinch = 500 + 300 + 300 + 300;
  expect(await stepsWithin(shotAndFlinch)).toBe(0);
  await client.ask(new Msg.zhandoukuaisushezhi({ beushu: 2 }), Msg.zhandousudufanhui);
  expect(await stepsWithin(110)).toBe(1);
  client.close();
});

test('a doubled challenge costs stamina once', async () => {
  const client = await enter();
  client.tell(new Msg.tiaozhanguanka(firstStage));
  // The first challenge was sent without waiting, so this one follows right behind it. The stage
  // is asked for afterwards so that a second charge would be heard before the count.
  await client.ask(new Msg.tiaozhanguanka(firstStage), Msg.tiaozhanguankaRet);
  await stageOf(client);
  expect(client.heard.filter((message) => message instanceof Msg.playtiligaibian)).toHaveLength(1);
  client.close();
});

test('a fight ends with the login in which it began', async () => {
  const first = await enter();
  await first.ask(new Msg.tiaozhanguanka(firstStage), Msg.tiaozhanguankaRet);
  await first.ask(new Msg.sceneready(), Msg.AttackReturn);
  // The same account logs in again while its fight is running. The minute that follows would be
  // enough to win, yet the stage stays at 0 and the new client hears no step.
  const second = await enter();
  for (let i = 0; i < 60; i++) server.control.do('advance', 1000);
  expect(await stageOf(second)).toBe(0);
  expect(second.heard.some((message) => message instanceof Msg.AttackReturn)).toBe(false);
  second.close();
});

// A new hero may only challenge stage 1: 0 and -3 lie below it, 2 skips it, and 999 is far ahead.
// Each gets an error message instead of a battle.
test.each([0, -3, 2, 999])('stage %i is no stage to begin with', async (guanka) => {
  const client = await enter();
  await client.ask(new Msg.tiaozhanguanka({ ...firstStage, guanka }), Msg.cuowutishi);
  expect(client.heard.some((message) => message instanceof Msg.tiaozhanguankaRet)).toBe(false);
  client.close();
});
