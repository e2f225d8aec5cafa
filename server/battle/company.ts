import { basicBlow } from '../../content/tables/skills';
import { levelOfHelper } from '../../content/tables/story';
import { arms } from '../../content/tables/troops';
import type { SceneType } from '../../src/constants/battles';
import { deployedTroop, formationOf } from '../data/army';
import { cardsFor, type Played } from '../data/cards';
import { Fighter, type Recruit, type Strength } from '../data/fighter';
import { armamentOfSecond } from '../data/hero';
import { looksOfSecond, outfitFor } from '../data/looks';
import { recruitOfHero } from '../data/recruits';
import { runesOf } from '../data/runes';
import { skillsOf, usualSkills } from '../data/skills';
import type { Player } from '../framework/game';

/** 99 and 200 belong to the left side, too, but are no places on the field. */
export const places = { hero: 1, goddess: 99, pet: 200 };
const firstLine = { troop: 2, secondRole: 3 };
const secondLine = { troop: 7, secondRole: 8 };
export const ownSide = 1;

const usesOfRune = 2;

/** The hero, changed by those who come along, and each of them with their place. */
export interface Escort {
  hero: Recruit;
  followers: readonly (readonly [place: number, recruit: Recruit])[];
}

const escorts: ((player: Player, hero: Recruit) => Escort)[] = [];
/** Each feature that lets somebody fight beside the hero adds them here. */
export const escortBy = (bring: (player: Player, hero: Recruit) => Escort) => void escorts.push(bring);

/** Everybody on the player's side, the hero first. */
export function companyOf(player: Player, kind: SceneType): Fighter[] {
  const { lv } = player.role;
  const alone = playCards(recruitOfHero(player), cardsFor(player, kind));
  let escort: Escort = { hero: alone, followers: [] };
  for (const bring of escorts) {
    const { hero, followers } = bring(player, escort.hero);
    escort = { hero, followers: [...escort.followers, ...followers] };
  }
  const led: Recruit = { ...escort.hero, runes: new Map(runesOf(player).map((id) => [id, usesOfRune])) };
  const heroesLead = formationOf(player) <= 2;
  const troopLeads = formationOf(player) % 2 === 1;
  const secondRole = lv >= levelOfHelper ? secondRoleOf(player, alone.strength) : undefined;
  const company: (readonly [place: number, recruit?: Recruit])[] = [
    [places.hero, heroesLead ? led : stepBack(led)],
    heroesLead ? [firstLine.secondRole, secondRole] : [secondLine.secondRole, stepBack(secondRole)],
    troopLeads ? [firstLine.troop, troopOf(player)] : [secondLine.troop, stepBack(troopOf(player))],
    ...escort.followers,
  ];
  return company.flatMap(([place, recruit]) => (recruit ? [new Fighter(place, ownSide, recruit)] : []));
}

/** The tavern's cards make the hero stronger, and with that also those whose strength is a share of the hero's. */
function playCards(hero: Recruit, cards: readonly Played[]): Recruit {
  const strength = { ...hero.strength };
  for (const { gift, percent } of cards) strength[gift] *= 1 + percent / 100;
  const kapai = cards.map(({ id, lv }) => ({ id, lv }));
  return { ...hero, looks: { ...hero.looks, kapai }, strength: { ...strength, health: Math.round(strength.health) } };
}

const partOf = (whole: Strength, attack: number, health: number): Strength => ({
  ...whole,
  attack: whole.attack * attack,
  health: Math.round(whole.health * health),
});

/** In the second line one does less harm and takes less. */
function stepBack(recruit?: Recruit): Recruit | undefined {
  if (!recruit) return undefined;
  const { strength } = recruit;
  const changed = { ...strength, attack: strength.attack * 0.95, defence: strength.defence * 1.6 };
  return { ...recruit, isBehind: true, strength: changed };
}

function troopOf(player: Player): Recruit | undefined {
  const troop = deployedTroop(player);
  if (!troop) return undefined;
  const { id, lv, strength } = troop;
  const { skills } = arms[id];
  return { looks: { id, lv, jineng: skills }, strength, skills, isTroop: true };
}

/** The second role as the player has chosen and dressed it; before that a helper of another job than the hero's. */
function secondRoleOf(player: Player, strength: Strength): Recruit {
  const { role } = player;
  const chosen = looksOfSecond(player);
  const lent = (role.job % 3) + 1;
  const dierzhujiao = chosen ?? { job: lent, sex: 3 - role.sex, ...outfitFor(player, lent) };
  const learned = chosen ? skillsOf(player, 2) : usualSkills(lent, role.lv).slice(0, 3);
  const skills = [basicBlow(dierzhujiao.job), ...learned];
  // The root keeps a well-equipped second role from outdoing the hero.
  const armament = Math.sqrt(armamentOfSecond(player));
  const looks = { dierzhujiao, istoplay: 1, jineng: skills };
  return { looks, strength: partOf(strength, 0.4 * armament, 0.6 * armament), skills };
}
