import type { Gifts } from '../../../content/tables/welfare';
import { hasRoomFor } from '../../data/items';
import { liesInBag, type Reward } from '../../data/rewards';
import type { Player } from '../../framework/game';

/** As features give it, and as most messages tell it. */
export const toRewards = (gifts: Gifts): Reward[] => gifts.map(([id, num]) => ({ id, num }));

export const hasRoomForAll = (player: Player, rewards: readonly Reward[]) =>
  hasRoomFor(
    player,
    rewards.filter(({ id }) => liesInBag(id)),
  );

/** Whoever has no room for all of it is told, and finds it waiting once he has. */
export function canTake(player: Player, rewards: readonly Reward[]): boolean {
  const fits = hasRoomForAll(player, rewards);
  if (!fits) player.tip('背包已满，先整理一下吧');
  return fits;
}
