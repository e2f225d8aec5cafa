/*
 * Follows one month card from a purchase that can't be paid for to a renewal after it has run out.
 * The clock is held and moved by hand, so each payout can be worked out exactly.
 */
import { expect, test } from 'vitest';
import { monthCards as cards } from '../../content/tables/recharge';
import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import type { Message } from '../../src/net/schema';
import { earn } from '../data/wealth';
import { Clock } from '../framework/clock';
import { Game } from '../framework/game';
import { createPlayer } from '../testing/testGame';
import monthCards from './monthCards';

const day = 24 * 60 * 60 * 1000;

test('a month card pays at once and on thirty days, and a doubled purchase is paid once', async () => {
  const clock = new Clock(new Date(2030, 0, 2, 12).getTime());
  clock.hold();
  const game = new Game(clock, () => 0);
  monthCards(game);
  const heard: Message[] = [];
  const player = createPlayer({}, (message) => heard.push(message));
  const { price, getnum, paynum } = cards[1901];
  // Type 0 matches no card, so it only asks. Earlier answers stay in `heard`, hence the search
  // from the end.
  const daysLeft = async (type = 0) => {
    await game.answer(player, new Msg.yuekagoumai({ type }));
    return (heard.findLast((message) => message instanceof Msg.yuekagoumaiRet) as Msg.yuekagoumaiRet).commonSurplusDay;
  };
  const wealth = () => player.role.shares.wealth as Record<number, number>;

  expect(await daysLeft(1)).toBe(0);
  // Enough for two cards, so the second purchase is refused for the 30 days left, not for want of
  // money.
  earn(player, Currency.colourDiamond, 2 * price);
  const { [Currency.diamond]: before } = wealth();
  expect([await daysLeft(1), await daysLeft(1)]).toEqual([30, 30]);
  expect(wealth()).toMatchObject({ [Currency.diamond]: before + getnum, [Currency.colourDiamond]: price });

  clock.advance(day);
  await game.answer(player, new Msg.sceneready());
  expect(wealth()[Currency.diamond]).toBe(before + getnum + paynum);
  // Of these 60 days only 29 are paid, as one of the 30 was paid before.
  clock.advance(60 * day);
  expect(await daysLeft()).toBe(0);
  expect(wealth()[Currency.diamond]).toBe(before + getnum + 30 * paynum);
  // The price that was kept back buys the new card.
  expect(await daysLeft(1)).toBe(30);
});
