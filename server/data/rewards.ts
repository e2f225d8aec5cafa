import { Msg } from '../../src/net/messages';
import type { Player } from '../framework/game';
import { gainSouls } from './army';
import { gainExp, gainStamina } from './hero';
import { addItem, tellBag } from './items';
import { earn, isCurrency } from './wealth';

export interface Reward {
  id: number;
  num: number;
}

const experience = 1;
export const stamina = 3;
export const soul = 5;

/** All that is no amount of the hero's own. */
export const liesInBag = (id: number) => ![experience, stamina, soul].includes(id) && !isCurrency(id);

/** Gives what it is, without a word. */
export function give(player: Player, rewards: readonly Reward[]): void {
  let hasItems = false;
  for (const { id, num } of rewards) {
    if (id === experience) gainExp(player, num);
    else if (id === stamina) gainStamina(player, num);
    else if (id === soul) gainSouls(player, num);
    else if (isCurrency(id)) earn(player, id, num);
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
