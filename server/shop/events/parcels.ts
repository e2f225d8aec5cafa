import { customerGifts, parcels } from '../../../content/tables/events';
import { Currency, ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { award } from '../../data/rewards';
import { pay } from '../../data/wealth';
import { type Game, type Player, share, shareOfDay } from '../../framework/game';
import { toRewards } from '../welfare/gifts';
import { callToActivities } from './recharges';

enum Wish {
  claim = 1,
  buy,
}
const [taken, ready, notYet] = [1, 0, -1];

const customers = share('parcels', () => ({ days: 0, last: 0, taken: [] as number[] }));
const today = shareOfDay('parcelsToday', () => ({ bought: {} as Record<number, number> }));

const stateOf = (player: Player, days: number) => {
  const kept = customers(player);
  if (kept.taken.includes(days)) return taken;
  return kept.days >= days ? ready : notYet;
};

callToActivities((player) => customerGifts.some(([days]) => stateOf(player, days) === ready));

/** Parcels for money or diamonds, and a thank-you for the days on which somebody bought one. */
export default (game: Game) => {
  const leftOf = (player: Player, id: number, most: number) =>
    Math.max(most - (today(player, game).bought[id] ?? 0), 0);

  game.on('leijigoumai', (player, { type, dayNum, buyId }) => {
    if (type === Wish.claim) claim(player, dayNum);
    if (type === Wish.buy) buy(player, buyId);
    tell(player);
  });

  /** What was paid in money is handed over in any case. */
  game.onSale((player, product) => {
    if (hand(player, product)) tell(player);
  });

  function claim(player: Player, dayNum: number) {
    const gift = customerGifts.find(([days]) => days === dayNum)?.[1];
    if (!gift || stateOf(player, dayNum) !== ready) return;
    const kept = customers(player);
    kept.taken = [...kept.taken, dayNum];
    award(player, toRewards([gift]));
  }

  function buy(player: Player, id: number) {
    const parcel = parcels.find((one) => one.id === id);
    if (!parcel || parcel.currency === ItemId.money) return;
    if (leftOf(player, id, parcel.most) === 0) player.tip('今天已经买完了，明天再来吧');
    else if (pay(player, Currency.diamond, parcel.price)) hand(player, id);
  }

  function hand(player: Player, id: number): boolean {
    const parcel = parcels.find((one) => one.id === id);
    if (!parcel) return false;
    const { bought } = today(player, game);
    bought[id] = (bought[id] ?? 0) + 1;
    const kept = customers(player);
    if (kept.last !== game.clock.today()) Object.assign(kept, { last: game.clock.today(), days: kept.days + 1 });
    award(player, toRewards([parcel.item]));
    return true;
  }

  function tell(player: Player) {
    player.send(
      new Msg.leijigoumaiRet({
        leijinum: customers(player).days,
        rowArr: customerGifts.map(([dayNum, gift]) => ({
          dayNum,
          rewardArr: toRewards([gift]),
          state: stateOf(player, dayNum),
        })),
        downRowArr: parcels.map(({ id, currency, price, item, most }) => ({
          rewardArr: toRewards([item]),
          xhId: currency,
          xhNum: price,
          suplus: leftOf(player, id, most),
          buyId: id,
        })),
      }),
    );
  }
};
