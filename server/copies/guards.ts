import { monstersFor } from '../fight/recruits';

/** Enemies whom a hero of that level beats with what he has learned; `share` makes them weaker or stronger. */
export const guardsFor = (lv: number, arts: readonly string[], share = 1) =>
  monstersFor((300 + 68 * lv) * share, arts, lv);
