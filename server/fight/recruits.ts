/*
 * Turns a player's hero, or a list of monster arts, into recruits with looks, strength and skills.
 * The hero's strength is computed from his attributes and the gifts among his learned skills.
 * Monsters get theirs from a single power number, which is split among the group by weight.
 */
import { monsters } from '../../content/art/catalogue';
import { bosses } from '../../content/art/monsters/monsters';
import { monsterMoves } from '../../content/tables/creatureSkills';
import { at } from '../../content/tables/deeds';
import { basicBlow, deeds, monsterSkillId } from '../../content/tables/skills';
import type { Player } from '../game';
import { attributesOf, looksOf } from '../hero';
import { learnedBy, usableBy } from '../skills';
import type { Recruit, Strength } from './fighter';

/** The player's own hero, as strong as he is. */
export function heroOf(player: Player): Recruit {
  const { role } = player;
  const { name, job, sex, lv } = role;
  const blow = basicBlow(job);
  return {
    looks: { waiguan: { name, job, sex, lv, ...looksOf(player) }, jineng: [blow, ...learnedBy(role)] },
    strength: strengthOf(player),
    skills: [blow, ...usableBy(role)],
    isLed: true,
  };
}

const magician = 3;

export function strengthOf(player: Player): Strength {
  const own = attributesOf(player);
  // A ForceHit of 600 gives a luck of 0.05 + 600 / 1200 = 0.55.
  const strength = {
    attack: player.role.job === magician ? own.MagicAttack + own.Intellect : own.Attack + own.Power,
    defence: (own.Defence + own.MagicDefence) / 2 + own.Armor / 2,
    health: own.Live + own.Physique * 5,
    speed: 100,
    luck: 0.05 + own.ForceHit / (own.ForceHit + 600),
  };
  // Gifts multiply one after the other, so two of 10 percent on the same value make 1.21, not 1.2.
  for (const id of learnedBy(player.role)) {
    const { does, level } = deeds[id];
    if ('gift' in does) strength[does.gift] *= 1 + at(does.amount, level) / 100;
  }
  // Rounded only here, so that gifts work on the exact health.
  return { ...strength, health: Math.round(strength.health) };
}

/** How much of a hero's strength there is in a hero of this power. */
const share = { attack: 0.19, defence: 0.09, health: 2 };
const weight = (art: string) => (bosses.includes(art) ? 3 : 1);
const piecesOfBoss = 5;

/** A group that a hero of this power beats nine times of ten. */
export function monstersFor(power: number, arts: readonly string[], lv: number): Recruit[] {
  const scale = power * 0.82 - 90;
  const all = arts.reduce((sum, art) => sum + weight(art), 0);
  return arts.map((art) => {
    // A boss beside one ordinary monster has 3/4 of the weight. At power 1000 the scale is 730, so
    // their health is 2190 and 730. Attack goes by the root of the part, about 0.87 and 0.5, and
    // defence isn't divided at all.
    const part = weight(art) / all;
    const isBoss = bosses.includes(art);
    return {
      looks: {
        id: monsters.find((monster) => monster.art === art)!.id,
        lv,
        boss: isBoss ? 1 : 0,
        xuetiao: piecesOfBoss,
      },
      strength: {
        attack: scale * share.attack * Math.sqrt(part),
        defence: scale * share.defence,
        health: Math.round(scale * share.health * 2 * part),
        speed: 100,
        luck: 0.05,
      },
      skills: monsterMoves[art].map(monsterSkillId),
    };
  });
}
