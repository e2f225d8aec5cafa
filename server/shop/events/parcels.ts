/*
 * Sells parcels for diamonds on request and delivers those paid with money, and counts the days
 * with a purchase, which unlock further gifts. The two ways meet in `count`, which keeps the daily
 * limits and the number of days. Diamond purchases need room beforehand; paid parcels go into
 * `waiting`, and `handOver` gives them out when they fit, at the sale or after any later change.
 */
import { customerGifts, parcels } from '../../../content/tables/events';
import { Currency, ItemId } from '../../../src/constants/items';
import { ParcelRequest } from '../../../src/constants/welfare';
import { Msg } from '../../../src/net/messages';
import { award, canTake, hasRoomForAll, toRewards } from '../../data/rewards';
import { pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';
import { onNewDay } from '../../framework/newDay';
import { share, shareOfDay } from '../../framework/shares';
import { callToActivities } from './recharges';

const [taken, ready, notYet] = [1, 0, -1];

/** `waiting` holds parcels that are paid, but didn't fit into the bag yet. */
const customers = share('parcels', () => ({ days: 0, last: 0, taken: [] as number[], waiting: [] as number[] }));
const today = shareOfDay('parcelsToday', () => ({ bought: {} as Record<number, number> }));

const parcelOf = (id: number) => parcels.find((one) => one.id === id);

const stateOf = (player: Player, days: number) => {
  const kept = customers(player);
  // This comes first because the number of days stays high enough after a claim, and the gift
  // would look ready again.
  if (kept.taken.includes(days)) return taken;
  return kept.days >= days ? ready : notYet;
};

callToActivities((player) => customerGifts.some(([days]) => stateOf(player, days) === ready));

/** Parcels for money or diamonds, and gifts for the number of days on which the player bought one. */
export default (game: Game) => {
  const leftOf = (player: Player, id: number, most: number) =>
    Math.max(most - (today(player, game).bought[id] ?? 0), 0);

  game.on('leijigoumai', (player, { type, dayNum, buyId }) => {
    if (type === ParcelRequest.claim) claim(player, dayNum);
    if (type === ParcelRequest.buy) buy(player, buyId);
    tell(player);
  });

  /** What was paid with money is always delivered. */
  game.onSale((player, product) => {
    if (!parcelOf(product)) return;
    const kept = customers(player);
    kept.waiting = [...kept.waiting, product];
    // Counting before the delivery lets the purchase count today even if the bag is full.
    count(player, product);
    handOver(player);
    if (kept.waiting.length > 0) player.tip('背包已满，腾出位置后礼包会自动送达');
    tell(player);
  });
  // A change may have made room, so waiting parcels are tried again each time.
  game.onAnyChange(handOver);
  // The daily limits start afresh on a new day, so the client needs new numbers.
  onNewDay(game, () => game.clock.today(), tell);

  function handOver(player: Player) {
    const kept = customers(player);
    // The loop runs over the old array, since `toSpliced` makes a copy, so removing an id doesn't
    // skip the next one.
    for (const id of kept.waiting) {
      const rewards = toRewards([parcelOf(id)!.item]);
      // Goes on instead of stopping: a later parcel may fit where this one doesn't.
      if (!hasRoomForAll(player, rewards)) continue;
      // Takes out a single entry, so a parcel that was bought twice still waits once more. It
      // leaves the list before the award, so nothing that follows finds it waiting.
      kept.waiting = kept.waiting.toSpliced(kept.waiting.indexOf(id), 1);
      award(player, rewards);
    }
  }

  function claim(player: Player, dayNum: number) {
    const gift = customerGifts.find(([days]) => days === dayNum)?.[1];
    // Room is checked before the gift is marked, so a full bag doesn't use it up.
    if (!gift || stateOf(player, dayNum) !== ready || !canTake(player, toRewards([gift]))) return;
    const kept = customers(player);
    kept.taken = [...kept.taken, dayNum];
    award(player, toRewards([gift]));
  }

  function buy(player: Player, id: number) {
    const parcel = parcelOf(id);
    // Parcels for money come through `onSale`; a request must not get them for diamonds.
    if (!parcel || parcel.currency === ItemId.money) return;
    const rewards = toRewards([parcel.item]);
    if (leftOf(player, id, parcel.most) === 0) player.tip('今天已经买完了，明天再来吧');
    else if (canTake(player, rewards) && pay(player, Currency.diamond, parcel.price)) {
      count(player, id);
      award(player, rewards);
    }
  }

  function count(player: Player, id: number) {
    const { bought } = today(player, game);
    bought[id] = (bought[id] ?? 0) + 1;
    const kept = customers(player);
    // Several purchases on one day count once, and days without any don't reset the number: buying
    // on Monday twice and on Thursday once makes 2.
    if (kept.last !== game.clock.today()) Object.assign(kept, { last: game.clock.today(), days: kept.days + 1 });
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
