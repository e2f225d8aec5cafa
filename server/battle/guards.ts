import { powerOfHero } from '../data/hero';
import { monstersFor } from '../data/recruits';
import type { Player } from '../framework/game';

/** Enemies whom a hero of that level beats with what he has learned; `share` makes them weaker or stronger. */
export const guardsFor = (lv: number, arts: readonly string[], share = 1) =>
  monstersFor((300 + 68 * lv) * share, arts, lv);

/** Enemies who are a match for this hero, or for a share of him, however strong he has become. */
export const rivalsFor = (player: Player, arts: readonly string[], share = 1) =>
  monstersFor(powerOfHero(player) * share, arts, player.role.lv);
