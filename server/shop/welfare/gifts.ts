import type { Gifts } from '../../../content/tables/welfare';
import type { Reward } from '../../data/rewards';

/** As features give it, and as most messages tell it. */
export const toRewards = (gifts: Gifts): Reward[] => gifts.map(([id, num]) => ({ id, num }));
