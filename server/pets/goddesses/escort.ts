import { kindOfGoddess } from '../../../content/tables/goddesses';
import { goddessSkillId } from '../../../content/tables/skills';
import { escortBy, places } from '../../battle/company';
import type { Recruit } from '../../data/fighter';
import { deployedGoddess } from './kept';

/** Nobody sees her, but once her hero's side believes in her enough she does what only she can. */
escortBy((player, hero) => {
  const goddess = deployedGoddess(player);
  if (!goddess) return { hero, followers: [] };
  const { id, lv, stars } = goddess;
  const skills = [goddessSkillId(kindOfGoddess(id), stars)];
  const { strength } = hero;
  const follower: Recruit = { looks: { id, lv, jineng: skills }, strength, skills, isAside: true, isGoddess: true };
  return { hero, followers: [[places.goddess, follower]] };
});
