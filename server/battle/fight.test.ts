/*
 * Plays small fights on the real rules and skill tables and checks what the steps report. A test
 * asks for a skill with wish or transform, and a later step carries it out, so the order of these
 * calls decides whose action is seen. Rage, cool-downs and awakening are set on the fighters
 * directly. Chance is either fixed at 0.5 or seeded, which makes the results repeatable.
 */
import { expect, test } from 'vitest';
import { tables } from '../../content/tables/tables';
import { Fighter, fullAwakening, type Recruit } from '../data/fighter';
import { seededRandom } from '../framework/random';
import { Answer, Fight } from './fight';

const blow = 10000;
/** Strikes for 130 where nothing changes it: half of his attack, and 2.6 times that. */
const plain = { attack: 100, defence: 100, health: 10_000, speed: 100, luck: 0 };
/**
 * The first skill is what a turn falls back on. As the fighter is led, the others are used only
 * when wished for.
 */
const recruit = (skills: number[], change: Partial<Recruit> = {}): Recruit => ({
  looks: { id: 600001 },
  strength: plain,
  skills: [blow, ...skills],
  isLed: true,
  ...change,
});
/** Chance that never changes anything. */
const even = () => 0.5;

function pair(skills: number[], change?: Partial<Recruit>) {
  const [hero, enemy] = [new Fighter(1, 1, recruit(skills, change)), new Fighter(9, 2, recruit([]))];
  hero.rage = 1000;
  return { hero, enemy, fight: new Fight([hero, enemy], even) };
}

/** What the enemy and the hero lose in the skill's own step and in the next ones. */
test.each([
  ['a blow', 10711, [195], [0]],
  ['one that pierces armour', 20111, [390], [0]],
  ['one that is critical', 20811, [234], [0]],
  ['a flame, which burns on', 10111, [169, 20], [0, 130]],
  ['a guard', 10411, [0], [0, 91]],
  ['a shield', 30911, [0], [0, 0]],
  ['a war cry', 10211, [0, 0, 181], [0, 130]],
  ['fear', 11111, [0], [0, 84]],
])('%s does what its text says', (_, skill, toEnemy, toHero) => {
  const { hero, enemy, fight } = pair([skill]);
  expect(fight.wish(hero, skill)).toBe(Answer.accepted);
  const steps = Array.from({ length: 3 }, () => fight.step()!.action.Attackdata!);
  // A blow that a shield takes up entirely enters no damage, so it counts as 0 here.
  const lost = ({ position }: Fighter) =>
    steps.map((told) => told.find((entry) => entry.position === position)?.damage ?? 0);
  // Only the steps that the row lists are compared. Attack counts twice in a blow: 125 against a
  // defence of 100 gives 2.6 * 125 * 125 / 225, rounded 181, as after the war cry.
  expect(lost(enemy).slice(0, toEnemy.length)).toEqual(toEnemy);
  expect(lost(hero).slice(0, toHero.length)).toEqual(toHero);
});

test('who is stunned loses one turn, never two running', () => {
  const { hero, fight } = pair([10611]);
  const seen = [];
  for (let i = 0; i < 6; i++) {
    // Otherwise the cool-down would refuse the later wishes.
    hero.cooling.clear();
    fight.wish(hero, 10611);
    seen.push(fight.step()?.action.paposition);
  }
  // Missing step 2 makes the enemy wary, so the skill in step 3 can't stop him in step 4. After
  // that turn he can be stunned again.
  expect(seen).toEqual([1, undefined, 1, 9, 1, undefined]);
});

test('a skill is the next step, if there is rage for it and it has cooled down', () => {
  const { hero, fight } = pair([10711, 11011]);
  expect(fight.wish(hero, 30711)).toBe(Answer.unknownSkill);
  hero.rage = 299;
  expect(fight.wish(hero, 11011)).toBe(Answer.tooLittleRage);
  fight.step();
  expect(fight.wish(hero, 10711)).toBe(Answer.accepted);
  expect(fight.step()!.action).toMatchObject({ magid: 10711, paposition: 1 });
  expect(fight.wish(hero, 10711)).toBe(Answer.notYet);
  // The cool-down is in seconds and runs from the start of the step that used the skill; doubling
  // it leaves room for the step before.
  while (fight.time < tables.skillJson[10711].CoolDown * 2000) fight.step();
  expect(fight.wish(hero, 10711)).toBe(Answer.accepted);
});

test('a rune need not rest, but has only so many uses', () => {
  const { hero, fight } = pair([]);
  const rune = 30911;
  hero.runes.set(rune, 2);
  // Each use lowers the count, and at 0 the rune is unknown, as it isn't among his skills either.
  for (const answer of [Answer.accepted, Answer.accepted, Answer.unknownSkill]) {
    expect(fight.wish(hero, rune)).toBe(answer);
    // Between two wishes of his somebody else has a turn.
    for (let i = 0; i < 2; i++) fight.step();
  }
});

test('a hero who is fully awake takes on the shape of his companion until he has spent himself', () => {
  const { hero, fight } = pair([], { shape: { actor: 500001, skills: [820001], strength: 1.2 } });
  // Does nothing: awakening is checked at the request, so filling it afterwards comes too late.
  fight.transform(hero, true);
  hero.awakening = fullAwakening;
  fight.step();
  expect(hero.isTransformed).toBe(false);

  fight.transform(hero, true);
  // The acting fighter's entry is opened first, hence index 0.
  expect(fight.step()!.action.Attackdata![0]).toMatchObject({ position: 1, ylbiansheng: 500001 });
  expect(fight.wish(hero, 820001)).toBe(Answer.accepted);
  for (let i = 0; i < 20; i++) fight.step();
  expect(hero.isTransformed).toBe(false);
  expect(fight.wish(hero, 820001)).toBe(Answer.unknownSkill);
});

test('the same chance gives the same fight, and every fight ends', () => {
  const play = (seed: number) => {
    const side = (position: number) => new Fighter(position, position < 9 ? 1 : 2, recruit([30511], { isLed: false }));
    const fight = new Fight([side(1), side(2), side(9), side(10)], seededRandom(seed));
    const steps = [];
    // A missed turn would be kept as null in the JSON, so it is compared, too.
    while (fight.winner === undefined) steps.push(fight.step());
    return JSON.stringify(steps);
  };
  expect(play(3)).toBe(play(3));
  expect(play(3)).not.toBe(play(4));
});
