import type { Game, Player } from '../framework/game';
import { powerOfHero } from './hero';
import { portraitOf } from './looks';
import { outfitOf, type Townsperson, townspeople } from './townspeople';

/** Somebody whom players can look up, write to or compete with: a hero, here or away, or one of the townspeople. */
export interface Person {
  oid: string;
  name: string;
  job: number;
  sex: number;
  lv: number;
  power: number;
  looks: Partial<ReturnType<typeof portraitOf>>;
  /** Townspeople have none. */
  player?: Player;
}

export function personOf(player: Player): Person {
  const { oid, name, job, sex, lv } = player.role;
  return { oid, name, job, sex, lv, power: powerOfHero(player), looks: portraitOf(player), player };
}

function neighbour(person: Townsperson): Person {
  const { name, job, sex, lv, guild } = person;
  return { ...person, looks: { name, job, sex, lv, gname: guild, ...outfitOf(person) } };
}

/** In no order. */
export const everybody = (game: Game): Person[] => [
  ...townspeople.map(neighbour),
  ...[...game.roles()].map((role) => personOf(game.heroOf(role))),
];

/** By name or id. Names go first, as some look like ids. */
export function findPerson(game: Game, wanted: string): Person | undefined {
  return search(game, ({ name }) => name === wanted) ?? personWithId(game, wanted);
}

/** Only by id, so that a name that looks like an id can't be mistaken for one. */
export const personWithId = (game: Game, wanted: string) => search(game, ({ oid }) => oid === wanted);

function search(game: Game, isWanted: (one: { name: string; oid: string }) => boolean): Person | undefined {
  const person = townspeople.find(isWanted);
  if (person) return neighbour(person);
  for (const role of game.roles()) if (isWanted(role)) return personOf(game.heroOf(role));
  return undefined;
}

const [hoursAwake, hoursApart] = [18, 7];
/** Whether a message would be heard now. */
export const isAbout = (game: Game, { oid, player }: Pick<Person, 'oid' | 'player'>): boolean =>
  player ? game.players.has(oid) : hoursAsleep(game, oid) === 0;

/** How long a townsperson has been asleep; 0 for those who are awake. Each has hours of their own. */
export function hoursAsleep(game: Game, oid: string): number {
  const hour = (hourOf(game.clock.now()) + hoursApart * Number(oid)) % 24;
  return Math.max(hour - hoursAwake + 1, 0);
}

const latest = { now: Number.NaN, hour: 0 };

/** Remembers the last answer: it is asked for all townspeople at once, and working out the hour is slow. */
function hourOf(now: number): number {
  if (latest.now !== now) Object.assign(latest, { now, hour: new Date(now).getHours() });
  return latest.hour;
}
