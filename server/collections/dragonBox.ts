/*
 * Sells draws from a box in exchange for tickets or diamonds. A request is matched to a count and
 * a price, the payment is taken, and then the prizes are drawn, shown, given and counted as a
 * deed. A type without a row in the table is dropped without an answer.
 */
import { boxPrizes, drawFrom } from '../../content/tables/luck';
import { BoxDraw } from '../../src/constants/collections';
import { Currency, ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { takeKinds, tellBag } from '../data/items';
import { give, type Reward } from '../data/rewards';
import { pay } from '../data/wealth';
import type { Game, Player } from '../framework/game';

const draws: Record<BoxDraw, { count: number; diamonds: number }> = {
  [BoxDraw.once]: { count: 1, diamonds: 200 },
  [BoxDraw.tenTimes]: { count: 10, diamonds: 1800 },
};

export default (game: Game) => {
  game.on('molongbaoxiang', (player, { type }) => {
    const wanted = draws[type as BoxDraw];
    if (!wanted) return;
    const { count, diamonds } = wanted;
    const byTicket = takeKinds(player, [{ id: ItemId.boxTicket, num: count }]);
    // Tickets go first, and diamonds are asked for when the tickets do not suffice. The two are
    // not mixed: a hero who lacks the ten tickets for a draw of ten owes the full 1800 diamonds.
    if (byTicket || pay(player, Currency.diamond, diamonds)) open(player, count);
  });

  /**
   * The result is sent before the new bag: when it comes, the client works out the next price from the bag that it
   * knows.
   */
  function open(player: Player, count: number): void {
    const prizes: Reward[] = Array.from({ length: count }, () => drawFrom(boxPrizes, game.random));
    player.send(new Msg.molongbaoxiangret({ hq: prizes }));
    give(player, prizes);
    tellBag(player);
    player.did('dragonBox', count);
  }
};
