/*
 * Plays a number of days with one simulated hero and yields a report for each evening played. The
 * generator holds its clock and advances it explicitly, so an evening lasts as long as the hero's
 * requests and fights make it last. The hero goes through the habits in order, then twice more
 * through the repeatable ones, until the time is used up. Each action runs inside `measure`, which
 * subtracts the state before from the state after, and `add` sums these differences by habit name.
 */
import { openingRows } from '../../../content/tables/functions';
import { Currency, ItemId } from '../../../src/constants/items';
import { soulsOf } from '../../data/army';
import { clearedStage } from '../../data/progress';
import type { Money } from '../../data/wealth';
import { Clock, hour, minute } from '../../framework/clock';
import { hasSecondPage } from '../../innerCity/seminary';
import { createGame, nextTuesday } from '../testGame';
import { again, type Habit, habits } from './habits';
import { Regular } from './regular';

const minutesADay = 30;

export interface Day {
  day: number;
  lv: number;
  stage: number;
  power: number;
  company: number;
  quest: number;
  /** How many minutes of the half hour were left with nothing to do. */
  idle: number;
  holds: Record<string, number>;
  /** By habit: what it has brought, and how many minutes it took. */
  gains: Record<string, Gain>;
  refusals: string[];
  /** The functions that opened on this day. */
  opened: string[];
}

/** What is counted each evening, by its name in the report. */
const things: [name: string, id: number][] = [
  ['金币', Currency.gold],
  ['钻石', Currency.diamond],
  ['木材', Currency.wood],
  ['石材', Currency.stone],
  ['荣誉', Currency.honour],
  ['友情', Currency.friendship],
  ['积分', Currency.points],
  ['精铁', ItemId.ore],
  ['秘银', ItemId.silver],
  ['结晶', ItemId.crystal],
  ['洗练石', ItemId.washStone],
  ['染料', ItemId.ink],
  ['光晶', ItemId.lightCrystal],
  ['魔尘', ItemId.magicDust],
  ['兽魂石', ItemId.mountSoul],
  ['精粹', ItemId.armsEssence],
  ['祈愿花', ItemId.prayerFlower],
  ['灵兽果', ItemId.beastFruit],
  ['凝神珠', ItemId.spiritBead],
  ['迷宫币', ItemId.mazeCoin],
];

interface Gain {
  power: number;
  minutes: number;
  exp: number;
  gold: number;
  souls: number;
}
const nothing: Gain = { power: 0, minutes: 0, exp: 0, gold: 0, souls: 0 };
/**
 * The default lets a habit's first gain be added to an entry that doesn't exist yet.
 */
export const add = (a: Gain = nothing, b: Gain): Gain => ({
  power: a.power + b.power,
  minutes: a.minutes + b.minutes,
  exp: a.exp + b.exp,
  gold: a.gold + b.gold,
  souls: a.souls + b.souls,
});

async function measure(hero: Regular, act: Habit['act']): Promise<Gain> {
  // The order must match the destructuring below. Spending shows as a negative gain: 1000 gold
  // before and 700 after give -300.
  const state = () => [
    hero.company,
    hero.clock.now() / minute,
    hero.experience,
    hero.purse(Currency.gold),
    soulsOf(hero.player),
  ];
  const before = state();
  await act(hero);
  const [power, minutes, exp, gold, souls] = state().map((now, i) => now - before[i]);
  return { power, minutes, exp, gold, souls };
}

export interface Ways {
  job?: number;
  seed?: number;
  /** The names of habits that this player doesn't have. */
  without?: readonly string[];
  /** This player stays away every so many days. */
  restsEach?: number;
}

/** Plays that many days, beginning with a new hero. */
export async function* live(
  days: number,
  { job = 1, seed = 5, without = [], restsEach = Infinity }: Ways = {},
): AsyncGenerator<Day> {
  const own = habits.filter(({ name }) => !without.includes(name));
  const later = own.filter(({ name }) => again.includes(name));
  // A habit named in `again` gets up to three turns an evening: one in the first pass and two
  // afterwards.
  const evening = [...own, ...later, ...later];
  const clock = new Clock();
  clock.hold();
  clock.advance(nextTuesday(clock.now()) + 9.5 * hour - clock.now());
  const hero = new Regular(createGame(clock, seed), clock, job);
  const known = new Set<string>();
  for (let day = 1; day <= days; day++) {
    const begun = clock.now();
    // With `restsEach` 3, days 3, 6 and 9 pass without a report. The default never matches, as
    // `day % Infinity` is `day`.
    if (day % restsEach === 0) {
      clock.advance(24 * hour);
      continue;
    }
    // Coming back is measured like a habit, so what the time away has brought isn't credited to
    // the first one.
    const gains: Day['gains'] = { absence: await measure(hero, async () => hero.begin(minutesADay)) };
    const refusals = new Set<string>();
    for (const { name, opens, act } of evening) {
      // Checked between habits, so one may run past the end; `idle` is therefore kept from going
      // below 0.
      if (hero.timeLeft <= 0) break;
      if (opens && !hero.isOpen(opens)) continue;
      hero.forget();
      gains[name] = add(gains[name], await measure(hero, act));
      if (hero.refusal) refusals.add(`${name}: ${hero.refusal}`);
    }
    const open = openingRows.filter(({ templateld }) => hero.isOpen(templateld)).map(({ name }) => name);
    if (hasSecondPage(hero.player)) open.push('神学院第二页');
    const opened = open.filter((name) => !known.has(name));
    for (const name of opened) known.add(name);
    // Ids found among the enum's keys are read from the purse, others are counted in the bag.
    const held = things.map(([name, id]) => [name, id in Currency ? hero.purse(id as Money) : hero.has(id)]);
    yield {
      day,
      lv: hero.player.role.lv,
      stage: clearedStage(hero.player),
      power: hero.power,
      company: hero.company,
      quest: hero.quest?.id ?? 0,
      idle: Math.max(hero.timeLeft / minute, 0),
      holds: { ...Object.fromEntries(held), 战魂: soulsOf(hero.player), 体力: hero.stamina },
      gains,
      refusals: [...refusals],
      opened,
    };
    hero.end();
    // Counts from `begun`, so evenings start exactly 24 hours apart, even after one that ran over
    // its time.
    clock.advance(begun + 24 * hour - clock.now());
  }
  clock.stop();
}
