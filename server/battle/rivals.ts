import { arms } from '../../content/tables/troops';
import { SceneType } from '../../src/constants/battles';
import type { Recruit } from '../data/fighter';
import type { Person } from '../data/people';
import { rivalFrom } from '../data/townspeople';
import { companyOf } from './company';

/** What a townsperson's soldiers do for him, as shares of what he would be alone. */
const ofHero = { attack: 0.8, health: 0.72 };
const ofTroop = { attack: 0.3, health: 0.42 };

/**
 * Somebody with his team, for whoever challenges him in a contest: as strong beside him as his power says. Nobody tells him
 * what to do.
 */
export const teamOf = (person: Person): Recruit[] => (person.player ? teamOfHero(person) : teamOfNeighbour(person));

/** Pets and goddesses stay out of it: the other side of the field has no place for them. */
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
