/*
 * Checks both ways of buying a parcel with a full bag: a purchase for diamonds is refused without
 * cost, while one for money is counted at once and delivered later. One player goes through both
 * cases, so the steps depend on the order in which they stand.
 */
import { expect, test } from 'vitest';
import { parcels } from '../../../content/tables/events';
import { equipmentId } from '../../../content/tables/items';
import { tables } from '../../../content/tables/tables';
import { Currency, ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import type { Message } from '../../../src/net/schema';
import { addItem, countOf, hasRoom, inBag, takeItem } from '../../data/items';
import { amountOf } from '../../data/wealth';
import { Clock } from '../../framework/clock';
import { createGame, createPlayer } from '../../testing/testGame';

test('with a full bag nothing is sold for diamonds, and what was paid in money comes as soon as there is room', async () => {
  const clock = new Clock();
  clock.hold();
  const game = createGame(clock, 3);
  const heard: Message[] = [];
  const player = createPlayer({ lv: 30 }, (message) => heard.push(message));
  game.enter(player);
  // Pieces are added until another one doesn't fit, whatever the size of the bag.
  while (hasRoom(player, equipmentId(1, 1, 1))) addItem(player, equipmentId(1, 1, 1), 1);

  const stones = parcels.find(({ item }) => item[0] === ItemId.blessedStone)!;
  const tickets = parcels.find(({ item }) => item[0] === ItemId.boxTicket)!;
  const before = amountOf(player, Currency.diamond);
  await game.answer(player, new Msg.leijigoumai({ type: 2, buyId: stones.id }));
  expect([amountOf(player, Currency.diamond), countOf(player, ItemId.blessedStone)]).toEqual([before, 0]);

  game.sell(player, tickets.id, tables.productJson[tickets.id]);
  // The parcel has to wait, yet the day of the purchase already counts, as the latest answer
  // shows.
  expect(countOf(player, ItemId.boxTicket)).toBe(0);
  expect(heard.findLast((message) => message instanceof Msg.leijigoumaiRet)).toMatchObject({ leijinum: 1 });
  // Removing a whole stack frees one place.
  takeItem(player, inBag(player)[0], inBag(player)[0].num);
  // The second look shows that the parcel isn't delivered twice.
  for (let i = 0; i < 2; i++) {
    game.look(player);
    expect(countOf(player, ItemId.boxTicket)).toBe(tickets.item[1]);
  }
  clock.stop();
});
