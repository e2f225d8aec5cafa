import { monsters } from '../../content/art/catalogue';
import { bosses } from '../../content/art/monsters/monsters';
import { monsterMoves } from '../../content/tables/creatureSkills';
import { at } from '../../content/tables/deeds';
import { basicBlow, deeds, monsterSkillId } from '../../content/tables/skills';
import { Job } from '../../src/constants/figures';
import type { Player } from '../framework/game';
import type { Recruit, Strength } from './fighter';
import { attributesOf } from './hero';
import { portraitOf } from './looks';
import { learnedBy, skillsOf, usableBy } from './skills';

/** The player's hero. Led by a player, it can use every level of its skills; otherwise only the highest. */
export function recruitOfHero(player: Player, isLed = true): Recruit {
  const { job } = player.role;
  const best = [basicBlow(job), ...skillsOf(player)];
  return {
    looks: { waiguan: portraitOf(player), jineng: best },
    strength: strengthOf(player),
    skills: isLed ? [basicBlow(job), ...usableBy(player)] : best,
    isLed,
  };
}

export function strengthOf(player: Player): Strength {
  const own = attributesOf(player);
  const strength = {
    attack: player.role.job === Job.FaShi ? own.MagicAttack + own.Intellect : own.Attack + own.Power,
    defence: (own.Defence + own.MagicDefence) / 2 + own.Armor / 2,
    health: own.Live + own.Physique * 5,
    speed: 100,
    luck: 0.05 + own.ForceHit / (own.ForceHit + 600),
  };
  for (const id of learnedBy(player)) {
    const { does, level } = deeds[id];
    if ('gift' in does) strength[does.gift] *= 1 + at(does.amount, level) / 100;
  }
  return { ...strength, health: Math.round(strength.health) };
}

/** The strength of a hero with power 1. */
const share = { attack: 0.19, defence: 0.09, health: 2 };
const weight = (art: string) => (bosses.includes(art) ? 3 : 1);
/** Bosses have more health, so that they mostly fall last. */
const bulk = (art: string) => (bosses.includes(art) ? 5 : 1);
const piecesOfBoss = 5;
const weakest = 80;

/** Monsters that a hero of this power, with the company that is usual by then, beats nine times out of ten. */
export function monstersFor(power: number, arts: readonly string[], lv: number): Recruit[] {
  const scale = Math.max(power * (0.97 + power / 15_000) - 150, weakest);
  const shareOf = (art: string, worth: (art: string) => number) =>
    worth(art) / arts.reduce((sum, one) => sum + worth(one), 0);
  // Skills that hit several enemies make larger groups easier.
  const toughness = 1.7 + 0.12 * arts.length;
  return arts.map((art) => {
    const isBoss = bosses.includes(art);
    return {
      looks: {
        id: monsters.find((monster) => monster.art === art)!.id,
        lv,
        ...(isBoss && { boss: 1, xuetiao: piecesOfBoss }),
      },
      strength: {
        attack: scale * share.attack * Math.sqrt(shareOf(art, weight)),
        defence: scale * share.defence,
        health: Math.round(scale * share.health * toughness * shareOf(art, bulk)),
        speed: 100,
        luck: 0.05,
      },
      skills: monsterMoves[art].map(monsterSkillId),
    };
  });
}
