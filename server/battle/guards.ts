import { powerOfHero } from '../data/hero';
import { monstersFor } from '../data/recruits';
import type { Player } from '../framework/game';

/** Enemies whom a usual hero of that level beats; `share` makes them weaker or stronger. */
export const guardsFor = (lv: number, arts: readonly string[], share = 1) =>
  monstersFor((300 + 68 * lv) * share, arts, lv);

/** Enemies as strong as this hero, however strong that is; `share` makes them weaker or stronger. */
export const rivalsFor = (player: Player, arts: readonly string[], share = 1) =>
  monstersFor(powerOfHero(player) * share, arts, player.role.lv);
