import {
  giftsOf,
  goddessId,
  goddessKinds,
  highestLevelOfGoddess,
  kindOfGoddess,
} from '../../../content/tables/goddesses';
import { mostGoddessStars } from '../../../src/constants/goddesses';
import type { Player } from '../../framework/game';
import { share } from '../../framework/shares';

export interface Goddess {
  readonly id: number;
  lv: number;
  /** The experience towards the next level. */
  exp: number;
  stars: number;
  /** The shards towards the next star. */
  shards: number;
}

export const goddesses = share('goddesses', () => ({ list: [] as Goddess[], deployed: 0 }));

export const findGoddess = (player: Player, id: number) => goddesses(player).list.find((goddess) => goddess.id === id);
export const deployedGoddess = (player: Player) => findGoddess(player, goddesses(player).deployed);

export function wake(player: Player, id: number): void {
  const kept = goddesses(player);
  kept.list = [...kept.list, { id, lv: 1, exp: 0, stars: 1, shards: 0 }].sort((a, b) => a.id - b.id);
}

export const shardsToWake = (id: number) => goddessKinds[kindOfGoddess(id)].shards;
export const allIds = goddessKinds.map((_, kind) => goddessId(kind));

const expOfFlower = 10;
export const isFullyGrown = ({ lv }: Goddess) => lv >= highestLevelOfGoddess;
export const expForLevel = (lv: number) => expOfFlower * (2 + Math.floor(lv / 4 + lv ** 2 / 400));
/** How many flowers the next level takes. */
export const flowersForLevel = ({ lv, exp }: Goddess) => Math.ceil((expForLevel(lv) - exp) / expOfFlower);

/** Returns how many flowers she took. She takes none at the highest level. */
export function grow(goddess: Goddess, flowers: number): number {
  let taken = 0;
  while (taken < flowers && !isFullyGrown(goddess)) {
    taken++;
    goddess.exp += expOfFlower;
    if (goddess.exp < expForLevel(goddess.lv)) continue;
    goddess.exp = 0;
    goddess.lv++;
  }
  return taken;
}

export const hasAllStars = ({ stars }: Goddess) => stars >= mostGoddessStars;
export const shardsForStar = (stars: number) => 3 + Math.floor(stars / 3);
/** The level that she needs for each star. */
export const levelForStar = (stars: number) => Math.min(2 * stars, highestLevelOfGoddess);
export const canRise = (goddess: Goddess) => !hasAllStars(goddess) && goddess.lv >= levelForStar(goddess.stars);

/** Raises her by one star at most. Returns how many shards she took. */
export function rise(goddess: Goddess, shards: number): number {
  const taken = Math.min(shards, shardsForStar(goddess.stars) - goddess.shards);
  goddess.shards += taken;
  if (goddess.shards >= shardsForStar(goddess.stars)) {
    goddess.shards = 0;
    goddess.stars++;
  }
  return taken;
}

/** What she gives the hero for her level, and for her stars. */
export const giftsOfLevel = ({ id }: Goddess, lv: number) => giftsOf(kindOfGoddess(id), lv);
export const giftsOfStars = ({ id, stars }: Goddess) => giftsOf(kindOfGoddess(id), stars);
