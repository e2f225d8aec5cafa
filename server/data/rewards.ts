import { Currency, type RewardId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import type { Player } from '../framework/game';
import { gainSouls } from './army';
import { gainExp, gainStamina } from './hero';
import { addItem, hasRoomFor, tellBag } from './items';
import { gainRelic, isRelic } from './relics';
import { earn, isMoney } from './wealth';

export interface Reward {
  id: RewardId;
  num: number;
}

/** Tables list things as pairs of id and amount. */
export const toRewards = (things: readonly (readonly [id: RewardId, num: number, ...rest: unknown[]])[]): Reward[] =>
  things.map(([id, num]) => ({ id, num }));

/** Some messages call the amount `n`. */
export const counted = ({ id, num }: Reward) => ({ id, n: num });

/** False for whatever is only a number or has a place of its own. */
export const liesInBag = (id: number) => !(id in Currency) && !isRelic(id);

export const hasRoomForAll = (player: Player, rewards: readonly Reward[]) =>
  hasRoomFor(
    player,
    rewards.filter(({ id }) => liesInBag(id)),
  );

export const noRoom = '背包已满，先整理一下吧';

/** To be asked before a gift is claimed. If the bag has no room, the player is told, and can claim it later. */
export function canTake(player: Player, rewards: readonly Reward[]): boolean {
  const fits = hasRoomForAll(player, rewards);
  if (!fits) player.tip(noRoom);
  return fits;
}

/** Gives the rewards without showing them. */
export function give(player: Player, rewards: readonly Reward[]): void {
  let hasItems = false;
  for (const { id, num } of rewards) {
    if (id === Currency.experience) gainExp(player, num);
    else if (id === Currency.stamina) gainStamina(player, num);
    else if (id === Currency.soul) gainSouls(player, num);
    else if (isMoney(id)) earn(player, id, num);
    else if (isRelic(id)) gainRelic(player, id, num);
    else {
      addItem(player, id, num);
      hasItems = true;
    }
  }
  if (hasItems) tellBag(player);
}

/** Gives the rewards, and shows them to the player. */
export function award(player: Player, rewards: readonly Reward[]): void {
  give(player, rewards);
  player.send(new Msg.huoquwupindb({ jl: rewards }));
}

/** Adds up rewards of the same kind. */
export function sumUp(rewards: readonly Reward[]): Reward[] {
  const sums = new Map<number, number>();
  for (const { id, num } of rewards) sums.set(id, (sums.get(id) ?? 0) + num);
  return [...sums].map(([id, num]) => ({ id, num }));
}
