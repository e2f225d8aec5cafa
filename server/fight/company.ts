import { companions, goddesses, troops } from '../../content/art/catalogue';
import { basicBlow, goddessSkillId, troopSkillIds } from '../../content/tables/skills';
import { tables } from '../../content/tables/tables';
import type { Player } from '../game';
import { armamentOfSecond, looksOf, looksOfSecond } from '../hero';
import { runesOf } from '../runes';
import { skillsOf, usualSkills } from '../skills';
import { Fighter, type Recruit, type Strength } from './fighter';
import { heroOf } from './recruits';

/** The client counts the last two to the left side, though nobody stands there. */
export const places = { hero: 1, troop: 2, secondRole: 3, goddess: 99, companion: 200 };
export const ownSide = 1;

/**
 * Until they have places of their own where a player chooses them, every hero is lent his company: a troop, a companion, a
 * second role and a goddess, one after the other as he grows.
 */
const lentFrom = { troop: 5, companion: 8, secondRole: 12, goddess: 16 };
const usesOfRune = 2;

/** The hero comes first. */
export function companyOf(player: Player): Fighter[] {
  const { lv } = player.role;
  const hero = heroOf(player);
  const companion = lv >= lentFrom.companion ? companionOf(player, hero.strength) : undefined;
  const led: Recruit = {
    ...hero,
    looks: { ...hero.looks, ...(companion && { yinlingweizhi: places.companion }) },
    ...(companion && { shape: { actor: companion.looks.id!, skills: companion.looks.jineng!.slice(-3) } }),
    runes: new Map(runesOf(player).map((id) => [id, usesOfRune])),
  };
  const company: [place: number, recruit?: Recruit][] = [
    [places.hero, led],
    [places.secondRole, lv >= lentFrom.secondRole ? secondRoleOf(player, hero.strength) : undefined],
    [places.troop, lv >= lentFrom.troop ? troopOf(player, hero.strength) : undefined],
    [places.companion, companion],
    [places.goddess, lv >= lentFrom.goddess ? goddessOf(player, hero.strength) : undefined],
  ];
  return company.flatMap(([place, recruit]) => (recruit ? [new Fighter(place, ownSide, recruit)] : []));
}

const partOf = (whole: Strength, attack: number, health: number): Strength => ({
  ...whole,
  attack: whole.attack * attack,
  health: Math.round(whole.health * health),
});

/** Heroes of one level do not all have the same company. */
const pick = <T>(list: readonly T[], { role }: Player) => list[(role.lv + role.job) % list.length];

function troopOf(player: Player, strength: Strength): Recruit {
  const troop = pick(troops, player);
  const skills = troopSkillIds(troops.indexOf(troop));
  return { looks: { id: troop.id, lv: player.role.lv, jineng: skills }, strength: partOf(strength, 0.35, 0.5), skills };
}

function companionOf(player: Player, strength: Strength): Recruit {
  const { id } = pick(companions, player);
  const { FollowSkills, Skillstolearn } = tables.petJson[id];
  const skills = FollowSkills.split(',').map(Number);
  return {
    looks: { id, masterwz: places.hero, jineng: [...skills, ...Skillstolearn.split(',').map(Number)] },
    strength: { ...partOf(strength, 0.35, 1), speed: 60 },
    skills,
    isAside: true,
  };
}

/** The one whom the player has chosen and dressed; until then one of another calling than the hero. */
function secondRoleOf(player: Player, strength: Strength): Recruit {
  const { role } = player;
  const chosen = looksOfSecond(player);
  const lent = (role.job % 3) + 1;
  const dierzhujiao = chosen ?? { job: lent, sex: 3 - role.sex, ...looksOf(player, lent) };
  const learned = chosen ? skillsOf(player, 2) : usualSkills(lent, role.lv).slice(0, 3);
  const skills = [basicBlow(dierzhujiao.job), ...learned];
  const armament = armamentOfSecond(player);
  const looks = { dierzhujiao, istoplay: 1, jineng: skills };
  return { looks, strength: partOf(strength, 0.4 * armament, 0.6 * armament), skills };
}

function goddessOf(player: Player, strength: Strength): Recruit {
  const goddess = pick(goddesses, player);
  const skills = [goddessSkillId(goddesses.indexOf(goddess))];
  return { looks: { id: goddess.id, jineng: skills }, strength, skills, isAside: true, isGoddess: true };
}
