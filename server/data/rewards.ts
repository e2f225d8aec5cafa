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

/** As some messages tell of it. */
export const counted = ({ id, num }: Reward) => ({ id, n: num });

/** All that is no amount of the hero's own. */
export const liesInBag = (id: number) => !(id in Currency) && !isRelic(id);

export const hasRoomForAll = (player: Player, rewards: readonly Reward[]) =>
  hasRoomFor(
    player,
    rewards.filter(({ id }) => liesInBag(id)),
  );

export const noRoom = '背包已满，先整理一下吧';

/** Asked before a gift is claimed: whoever has no room for it is told, and can claim it later. */
export function canTake(player: Player, rewards: readonly Reward[]): boolean {
  const fits = hasRoomForAll(player, rewards);
  if (!fits) player.tip(noRoom);
  return fits;
}

/** Gives what it is, without a word. */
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

/** Gives it, and shows the player what he got. */
export function award(player: Player, rewards: readonly Reward[]): void {
  give(player, rewards);
  player.send(new Msg.huoquwupindb({ jl: rewards }));
}

/** Each thing once. */
export function sumUp(rewards: readonly Reward[]): Reward[] {
  const sums = new Map<number, number>();
  for (const { id, num } of rewards) sums.set(id, (sums.get(id) ?? 0) + num);
  return [...sums].map(([id, num]) => ({ id, num }));
}
