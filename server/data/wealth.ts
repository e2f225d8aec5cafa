/*
 * Keeps each player's balances and tells the client when one changes. Earning and paying both go
 * through `earn`, so the stored amount and the message stay in step. On entering, a player is sent
 * the balances that have a number in `kinds`.
 */
import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';

/** Currencies that are only a balance. */
export type Money = Exclude<Currency, Currency.experience | Currency.stamina | Currency.soul>;

/** Their numbers in `goldgaibian`. The others are sent by the screens that show them. */
const kinds: Partial<Record<Money, number>> = {
  [Currency.gold]: 1,
  [Currency.diamond]: 2,
  [Currency.stone]: 3,
  [Currency.wood]: 4,
  [Currency.colourDiamond]: 5,
};
const names: Record<Money, string> = {
  [Currency.gold]: '金币',
  [Currency.diamond]: '钻石',
  [Currency.stone]: '石材',
  [Currency.wood]: '木材',
  [Currency.colourDiamond]: '彩钻',
  [Currency.honour]: '荣誉',
  [Currency.friendship]: '友情点',
  [Currency.points]: '积分',
};

const purse = share(
  'wealth',
  (): Record<Money, number> => ({
    [Currency.gold]: 10_000,
    [Currency.diamond]: 500,
    [Currency.stone]: 1_000,
    [Currency.wood]: 1_000,
    [Currency.colourDiamond]: 0,
    [Currency.honour]: 0,
    [Currency.friendship]: 0,
    [Currency.points]: 0,
  }),
);

/**
 * `names` has an entry for each `Money`, so it doubles as the list of valid ids; experience,
 * stamina and soul give false.
 */
export const isMoney = (id: number): id is Money => id in names;

/**
 * Checks nothing: `pay` passes a negative amount after making sure that the balance covers it.
 */
export function earn(player: Player, currency: Money, amount: number): void {
  purse(player)[currency] += amount;
  tell(player, currency);
}

export const amountOf = (player: Player, currency: Money) => purse(player)[currency];

/**
 * A negative amount is refused, since paying -5 would otherwise add 5.
 */
export const canPay = (player: Player, currency: Money, amount: number) =>
  amount >= 0 && amount <= purse(player)[currency];

/** Returns whether the player could pay; if not, they are told. */
export function pay(player: Player, currency: Money, amount: number): boolean {
  if (!canPay(player, currency, amount)) {
    player.tip(`${names[currency]}不足`);
    return false;
  }
  earn(player, currency, -amount);
  return true;
}

function tell(player: Player, currency: Money): void {
  const type = kinds[currency];
  if (type) player.send(new Msg.goldgaibian({ type, num: amountOf(player, currency) }));
}

export default (game: Game) => {
  game.onEnter((player) => {
    // Object keys are strings, so they are turned back into numbers.
    for (const currency of Object.keys(kinds)) tell(player, Number(currency));
  });
};
