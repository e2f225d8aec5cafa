/*
 * Adds up what a player has paid and derives the level and its privileges from that sum whenever
 * asked, so no level is stored.
 */
import { type PrivilegeName, privileges, vipLevels } from '../../content/tables/vip';
import type { Player } from '../framework/game';
import { share } from '../framework/shares';

/** In yuan. */
const paid = share('vip', () => ({ yuan: 0 }));

export const paidBy = (player: Player) => paid(player).yuan;

export function addPayment(player: Player, yuan: number): void {
  paid(player).yuan += yuan;
}

/**
 * Needs thresholds in ascending order. Paying exactly a threshold reaches it; below the first, the
 * result is -1.
 */
export const levelFor = (paid: number) => vipLevels.findLastIndex(({ yuan }) => yuan <= paid);
export const vipLevelOf = (player: Player) => levelFor(paidBy(player));

/** How much more the player has than others. */
export const privilegeOf = (player: Player, name: PrivilegeName) => privileges[name].more[vipLevelOf(player)];
