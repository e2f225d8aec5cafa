import { arms } from '../../content/tables/troops';
import { SceneType } from '../../src/constants/battles';
import type { Recruit } from '../data/fighter';
import type { Person } from '../data/people';
import { rivalFrom } from '../data/townspeople';
import { companyOf } from './company';

/** A townsperson with soldiers is as strong as one alone: these are the two parts. */
const ofHero = { attack: 0.8, health: 0.72 };
const ofTroop = { attack: 0.3, health: 0.42 };

/**
 * The team of somebody whom a player challenges in a contest, together as strong as that person's power says. No player
 * leads it.
 */
export const teamOf = (person: Person): Recruit[] => (person.player ? teamOfHero(person) : teamOfNeighbour(person));

/** Without pets and goddesses: the other side of the field has no place for them. */
function teamOfHero({ player }: Person): Recruit[] {
  const [hero, ...others] = companyOf(player!, SceneType.arena).map(({ recruit }) => recruit);
  const { yinlingweizhi: _, ...looks } = hero.looks;
  return [
    { ...hero, looks, isLed: false, shape: undefined, runes: undefined },
    ...others.filter(({ isAside }) => !isAside),
  ];
}

function teamOfNeighbour(person: Person): Recruit[] {
  const hero = rivalFrom(person);
  const kinds = Object.keys(arms).map(Number);
  const id = kinds[Number(person.oid) % kinds.length];
  const { skills } = arms[id];
  return [
    { ...hero, strength: partOf(hero, ofHero) },
    { looks: { id, lv: person.lv, jineng: skills }, strength: partOf(hero, ofTroop), skills, isTroop: true },
  ];
}

const partOf = ({ strength }: Recruit, { attack, health }: { attack: number; health: number }) => ({
  ...strength,
  attack: strength.attack * attack,
  health: Math.round(strength.health * health),
});
