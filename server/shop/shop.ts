/*
 * Shows the pages of the shop and sells what lies on them. A purchase passes `refuse`, which
 * changes nothing, then `charge`, then `deliver`, so nothing is handed out before it is paid for.
 * Each player's share keeps what he bought of limited goods together with the turn of the page;
 * such counts lapse by comparison with the present turn, and nobody has to clear them. A timer
 * renews the red point of the mystery shop at each restocking.
 */
import { type Goods, goods } from '../../content/tables/goods';
import { homeStoreRows } from '../../content/tables/home';
import { RedPoint } from '../../src/constants/functions';
import { Currency, ItemId } from '../../src/constants/items';
import { GoodsPage, GoodsRequest } from '../../src/constants/shop';
import { Msg } from '../../src/net/messages';
import { homeLevelOf } from '../data/home';
import { hasRoom, takeKinds, tellBag } from '../data/items';
import { tellRedPoint } from '../data/redPoints';
import { award, give, liesInBag, noRoom } from '../data/rewards';
import { amountOf, earn, pay } from '../data/wealth';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';
import { lyingOn, recordOf, shelves, turnOf, untilRestocked } from './shelves';

/**
 * Takes the place of a limit for goods that have none. Nothing is counted for those, so it bounds
 * a single purchase and not their sum.
 */
const mostAtOnce = 999;
const diamondsAPoint = 10;

const customers = share('shop', () => ({
  /** For goods with a limit: how many were bought, and in which turn of their page. */
  bought: {} as Record<number, { turn: number; num: number }>,
  /** The turn of the mystery shop that the player saw last. */
  seen: -1,
}));

export default (game: Game) => {
  game.onEnter(tellStock);
  // This timer fires once, so `restock` has to set the next one itself.
  game.clock.once(untilRestocked(GoodsPage.mystery, game.clock.now()), restock);

  game.on('shangchengmianban', (player, { type, biaoqian, num }) => {
    // `tell` reads `shelves[page]` without a check of its own, so an unknown page has to stop
    // here. It gets no answer.
    if (type === GoodsRequest.look && biaoqian in shelves) look(player, biaoqian);
    // In this request `biaoqian` is the number of the goods and not that of a page.
    if (type === GoodsRequest.buy) buy(player, biaoqian, num);
  });

  function restock() {
    for (const player of game.players.values()) tellStock(player);
    game.clock.once(untilRestocked(GoodsPage.mystery, game.clock.now()), restock);
  }

  function tellStock(player: Player) {
    const isNew = customers(player).seen !== turnOf(GoodsPage.mystery, game.clock.now());
    tellRedPoint(player, RedPoint.mysteryShop, isNew);
  }

  function look(player: Player, page: GoodsPage) {
    tell(player, page);
    if (page !== GoodsPage.mystery) return;
    // Must be set before `tellStock` compares it, or the red point would stay lit after the visit.
    customers(player).seen = turnOf(page, game.clock.now());
    tellStock(player);
  }

  function tell(player: Player, page: GoodsPage) {
    const now = game.clock.now();
    // Sold-out goods disappear, except for those with a limit of 1 on a page that marks limits:
    // they stay and are shown as bought.
    const isThere = (one: Goods) => leftOf(player, one) > 0 || (shelves[page].marksLimit && one.most === 1);
    player.send(
      new Msg.shangchengmianbanret({
        biaoqian: page,
        sj: lyingOn(page, now)
          .filter(isThere)
          .map((one) => recordOf(one, boughtOf(player, one))),
        cd: Math.ceil(untilRestocked(GoodsPage.sale, now) / 1000),
        youqingdian: amountOf(player, Currency.friendship),
        rongyu: amountOf(player, Currency.honour),
        jifen: amountOf(player, Currency.points),
      }),
    );
  }

  function boughtOf(player: Player, { id, page }: Goods) {
    const kept = customers(player).bought[id];
    // A count from another turn is worth nothing: 2 bought in turn 7 are 0 in turn 8.
    return kept?.turn === turnOf(page, game.clock.now()) ? kept.num : 0;
  }

  const leftOf = (player: Player, one: Goods) => (one.most ?? mostAtOnce) - boughtOf(player, one);

  /** The page is sent again, whether or not anything was bought. */
  function buy(player: Player, id: number, num: number) {
    const one = goods.find((other) => other.id === id);
    if (!one) {
      player.tip('这件商品已经下架了');
      return;
    }
    const refusal = refuse(player, one, num);
    if (refusal) player.tip(refusal);
    else if (charge(player, one, num)) deliver(player, one, num);
    tell(player, one.page);
  }

  // The reason why the purchase can't be made, or undefined if it can. The first that applies is
  // told.
  function refuse(player: Player, one: Goods, num: number): string | undefined {
    const left = leftOf(player, one);
    // Comes before anything is reckoned with `num`: with -1 the price would be negative and paying
    // would turn into earning.
    if (!(Number.isInteger(num) && num > 0)) return '请选择购买数量';
    // The player may still see a page from before the restocking. This compares the objects
    // themselves, so `lyingOn` has to return the entries of `goods` and not copies.
    if (!lyingOn(one.page, game.clock.now()).includes(one)) return '这件商品已经换下货架了';
    if (one.page === GoodsPage.home && homeStoreRows[one.id].kaiqi > homeLevelOf(player)) return '农场等级还不够';
    if (left <= 0) return '已经卖完了，等下次补货吧';
    if (num > left) return one.most ? `最多还能买${left}份` : `一次最多买${left}份`;
    // Room is needed for the pieces, not the packs: 3 packs of 10 need room for 30.
    if (liesInBag(one.item) && !hasRoom(player, one.item, one.num * num)) return noRoom;
    return undefined;
  }

  // Returns whether the price was paid. Maze coins are an item in the bag, so they are taken from
  // there, and the changed bag and the tip are seen to here.
  function charge(player: Player, { page, price }: Goods, num: number) {
    const { paidIn } = shelves[page];
    if (paidIn !== ItemId.mazeCoin) return pay(player, paidIn, price * num);
    const hasPaid = takeKinds(player, [{ id: ItemId.mazeCoin, num: price * num }]);
    if (hasPaid) tellBag(player);
    else player.tip('迷宫币不足');
    return hasPaid;
  }

  function deliver(player: Player, one: Goods, num: number) {
    const { id, page, item, price, most } = one;
    // `boughtOf` gives 0 for a count of an older turn, so the first purchase in a new turn starts
    // over instead of adding to it.
    if (most) customers(player).bought[id] = { turn: turnOf(page, game.clock.now()), num: boughtOf(player, one) + num };
    // Rounded once for the whole purchase: 3 at 25 diamonds make 75 and give 7 points, where
    // rounding each would give 6.
    const points = Math.floor((price * num) / diamondsAPoint);
    if (shelves[page].paidIn === Currency.diamond) earn(player, Currency.points, points);
    // Seeds are bought with many quick taps, which no window may interrupt.
    const hand = page === GoodsPage.home ? give : award;
    hand(player, [{ id: item, num: one.num * num }]);
    // Counts the packs bought, not the pieces in them.
    player.did('buy', num);
  }
};
