/*
 * Brings the deployed pet into battle with its master. The callback works out the pet's own
 * strength through recruitOf, as strengthened lends a part of it to the hero. The hero gets the
 * pet's shape and active skills to change into, while the pet itself follows at its own place.
 * Without a deployed pet the hero goes as he is.
 */
import { at, type Gift } from '../../../content/tables/deeds';
import { deeds } from '../../../content/tables/skills';
import { tables } from '../../../content/tables/tables';
import { escortBy, places } from '../../battle/company';
import type { Recruit, Strength } from '../../data/fighter';
import { attributesOfPet, deployedPet, isActive, type Pet, shapeOf, speedOf } from '../../data/pets';
import type { Player } from '../../framework/game';

/** The share of a pet's defence and health that is added to the hero's. */
const lent = 0.2;

/** The deployed pet fights beside the hero, who can take on its shape. */
escortBy((player, hero) => {
  const pet = deployedPet(player);
  if (!pet) return { hero, followers: [] };
  const follower = recruitOf(player, pet);
  const skills = pet.skills.filter(isActive);
  const looks = { ...hero.looks, yinlingweizhi: places.pet };
  const shape = { actor: pet.id, skills, strength: shapeOf(pet) };
  return {
    hero: { ...hero, looks, shape, strength: strengthened(hero.strength, follower.strength, pet) },
    followers: [[places.pet, follower]],
  };
});

function recruitOf(player: Player, pet: Pet): Recruit {
  const { Attack, MagicAttack, Defence, MagicDefence, Live } = attributesOfPet(player, pet);
  const skills = tables.petJson[pet.id].FollowSkills.split(',').map(Number);
  return {
    looks: { id: pet.id, masterwz: places.hero, jineng: [...skills, ...pet.skills.filter(isActive)] },
    strength: {
      attack: (Attack + MagicAttack) / 2,
      defence: (Defence + MagicDefence) / 2,
      health: Live,
      speed: speedOf(pet),
      luck: 0.05,
    },
    skills,
    isAside: true,
  };
}

function strengthened(hero: Strength, pet: Strength, { skills }: Pet): Strength {
  // Copies the hero's strength, so that the original stays as it was. A pet with 500 health lends
  // 100.
  const strength = { ...hero, defence: hero.defence + pet.defence * lent, health: hero.health + pet.health * lent };
  // Passive skills raise the sum of own and lent strength, so they have to come after the loan:
  // 1000 health and 100 lent make 1100, and a gift of 10 percent makes 1210. Two skills for the
  // same gift multiply.
  for (const skill of skills.filter((each) => !isActive(each))) {
    const { gift, amount } = deeds[skill].does as Gift;
    strength[gift] *= 1 + at(amount) / 100;
  }
  // Rounded at the very end, so that the gifts work on the exact number.
  return { ...strength, health: Math.round(strength.health) };
}
