/*
 * Adds the deployed goddess to her player's company as a follower at her own place. Her stars
 * choose her skill, and her strength is the hero's own.
 */
import { kindOfGoddess } from '../../../content/tables/goddesses';
import { goddessSkillId } from '../../../content/tables/skills';
import { escortBy, places } from '../../battle/company';
import type { Recruit } from '../../data/fighter';
import { deployedGoddess } from './kept';

/** The goddess isn't seen. She acts when her faith is full. */
escortBy((player, hero) => {
  const goddess = deployedGoddess(player);
  // Nobody is found while deployed is 0, so the hero goes alone.
  if (!goddess) return { hero, followers: [] };
  const { id, lv, stars } = goddess;
  const skills = [goddessSkillId(kindOfGoddess(id), stars)];
  const { strength } = hero;
  const follower: Recruit = { looks: { id, lv, jineng: skills }, strength, skills, isAside: true, isGoddess: true };
  return { hero, followers: [[places.goddess, follower]] };
});
