import { daysOfCard, monthCards } from '../../content/tables/recharge';
import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { award, give } from '../data/rewards';
import { pay } from '../data/wealth';
import { day } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';

/** The cards by the type of the request that buys them. */
const cardOf: Record<number, number> = { 1: 1901, 2: 1902 };
/** A card can be prolonged only in its last days, so a hasty second tap isn't paid for. */
const lastDays = 3;

/** How many days each card will still pay, and the midnight up to which all have paid. */
const cards = share('monthCards', () => ({ left: { 1901: 0, 1902: 0 } as Record<number, number>, paidUntil: 0 }));

/** A card pays on every day after the one on which it was bought. */
export default (game: Game) => {
  game.on('yuekagoumai', (player, { type }) => {
    payDue(player);
    if (cardOf[type]) buy(player, cardOf[type]);
    tell(player);
  });

  game.onSceneReady(payDue);

  function buy(player: Player, id: number) {
    const { left } = cards(player);
    const { price, getnum } = monthCards[id];
    if (left[id] > lastDays) player.tip(`月卡还有${left[id]}天，最后${lastDays}天再来续期吧`);
    else if (pay(player, Currency.colourDiamond, price)) {
      left[id] += daysOfCard;
      award(player, [{ id: Currency.diamond, num: getnum }]);
    }
  }

  /** Also pays for the days on which the player was away. */
  function payDue(player: Player) {
    const kept = cards(player);
    const today = game.clock.today();
    const passed = Math.round((today - kept.paidUntil) / day);
    kept.paidUntil = today;
    let num = 0;
    for (const [id, left] of Object.entries(kept.left)) {
      const days = Math.min(left, passed);
      kept.left[Number(id)] -= days;
      num += days * monthCards[Number(id)].paynum;
    }
    if (num === 0) return;
    give(player, [{ id: Currency.diamond, num }]);
    player.tellNews(`月卡送来${num}钻石`);
  }
};

function tell(player: Player) {
  const { left } = cards(player);
  player.send(
    new Msg.yuekagoumaiRet({
      commonSurplusDay: left[1901],
      luxurySurplusDay: left[1902],
      commonExpendNum: monthCards[1901].price,
      luxuryExpendNum: monthCards[1902].price,
    }),
  );
}
