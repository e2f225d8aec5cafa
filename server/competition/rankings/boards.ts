/*
 * Puts all persons in order for a given ranking. Each board but the arena's is made by measuring
 * everybody, dropping those with nothing to show and sorting the rest. Real players are measured
 * by their own progress, while persons without a `player` get a value worked out from level and
 * `talentOf`. That involves no chance, so their values stay the same from call to call as long as
 * their level does.
 */
import { petKinds } from '../../../content/art/pets';
import { tables } from '../../../content/tables/tables';
import { idleStages } from '../../../content/tables/world';
import { Ranking } from '../../../src/constants/competition';
import { luckOf } from '../../collections/astrology';
import { powerOf } from '../../data/hero';
import { everybody, type Person } from '../../data/people';
import { attributesOfPet, ceilingsOf, type Pet, petsOf } from '../../data/pets';
import { clearedStage } from '../../data/progress';
import type { Game, Player } from '../../framework/game';
import { Standings } from '../arena/standings';
import { talentOf } from '../talents';

export interface Entry {
  person: Person;
  value: number;
  /** The name of the pet that is ranked. */
  pet?: string;
}

type Measure = (person: Person) => Omit<Entry, 'person'>;

const lastStage = Object.keys(idleStages).length - 1;
const levelOfFirstStar = 22;
const levelOfGrownPet = 50;

/** Everybody who counts in a ranking, the best first. */
export function boardOf(game: Game, ranking: Ranking): Entry[] {
  // The arena has no entry in `measures`, so it must be handled before the lookup.
  if (ranking === Ranking.arena) return arenaBoard(game);
  const measure = measures[ranking];
  const entries = everybody(game).map((person) => ({ person, ...measure(person) }));
  // Equal values are ordered by power.
  return entries.filter(({ value }) => value > 0).sort((a, b) => b.value - a.value || b.person.power - a.person.power);
}

/** The order is that of the arena's places, also among those with as many points. */
const arenaBoard = (game: Game): Entry[] =>
  new Standings(game).between(1, Number.POSITIVE_INFINITY).map((person) => ({ person, value: person.points }));

const measures: Record<Exclude<Ranking, Ranking.arena>, Measure> = {
  [Ranking.power]: ({ power }) => ({ value: power }),
  [Ranking.pets]: (person) => petOf(person),
  [Ranking.stages]: (person) => ({ value: person.player ? clearedStage(person.player) : stageOf(person) }),
  [Ranking.stars]: (person) => ({ value: person.player ? luckOf(person.player) : starsOf(person) }),
};

/** From this level on, the best have cleared nearly all stages. */
const levelOfTraveller = 66;
/**
 * At level 33 with a talent of 0.5 this is 0.5 × 0.85, or 42.5% of `lastStage`. The level factor
 * stops at 1, so the result never exceeds `lastStage`.
 */
const stageOf = (person: Person) =>
  Math.round(lastStage * Math.min(person.lv / levelOfTraveller, 1) * (0.7 + 0.3 * talentOf(person, Ranking.stages)));

/**
 * Zero up to level 22, which keeps such persons off the board. At level 66 the 44 levels above it
 * give from 92 (talent 0) to 172 (talent 1).
 */
const starsOf = (person: Person) =>
  Math.round(Math.max(person.lv - levelOfFirstStar, 0) * 3 * (0.7 + 0.6 * talentOf(person, Ranking.stars)));

/** The person's strongest pet. */
function petOf(person: Person): Omit<Entry, 'person'> {
  const pets = person.player ? petsOf(person.player) : [petOfNeighbour(person)];
  // For a person without a player this object has nothing but `role`, so the cast holds only while
  // `attributesOfPet` reads no other part of it.
  const master = (person.player ?? { role: person }) as Player;
  const ranked = pets.map((pet) => ({
    value: powerOf(attributesOfPet(master, pet)),
    pet: tables.petJson[pet.id].Name,
  }));
  // Someone without pets gets 0 and is dropped by `boardOf`.
  return ranked.sort((a, b) => b.value - a.value)[0] ?? { value: 0 };
}

/**
 * Makes up a pet that is the same each time: the id picks the pair of kinds, level 50 brings the
 * grown one, and level 66 gives 3 stars. Aptitudes lie between half and all of their ceilings.
 */
function petOfNeighbour(person: Person): Pet {
  const [found, grown] = petKinds[Number(person.oid) % petKinds.length];
  const { id } = person.lv < levelOfGrownPet ? found : grown;
  const form = { id, stars: Math.floor(person.lv / 20) };
  const aptitudes = ceilingsOf(form).map((ceiling) =>
    Math.round(ceiling * (0.5 + 0.5 * talentOf(person, Ranking.pets))),
  );
  return { oid: '', ...form, exp: 0, aptitudes, skills: [], worn: [], learnsAt: 0 };
}
