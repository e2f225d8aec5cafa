import { type Goods, goods } from '../../content/tables/goods';
import { Currency, ItemId } from '../../src/constants/items';
import { GoodsPage } from '../../src/constants/shop';
import type { Msg } from '../../src/net/messages';
import type { Money } from '../data/wealth';
import { hour, minute } from '../framework/clock';

type PriceField = 'zuanshi' | 'youqingdian' | 'mgyingbi' | 'rongyu' | 'jifen' | 'xhcaizhuan';

interface Shelf {
  readonly paidIn: Money | ItemId.mazeCoin;
  /** The field of a record that holds the price. */
  readonly price?: PriceField;
  /** In hours. Each turn begins at such a multiple of the local time, and weeks on Monday. */
  readonly restocked?: number;
  /** How many goods are shown at a time. The others follow in later turns. */
  readonly shows?: number;
  /** Goods that can be bought only once are still shown when they are sold out, with a mark. */
  readonly marksLimit?: true;
}

const [aQuarterDay, aDay, aWeek] = [6, 24, 7 * 24];
const diamonds = { paidIn: Currency.diamond, price: 'zuanshi' } as const;
const colourDiamonds = { paidIn: Currency.colourDiamond, price: 'xhcaizhuan' } as const;

export const shelves: Record<GoodsPage, Shelf> = {
  [GoodsPage.hot]: diamonds,
  [GoodsPage.sale]: { ...diamonds, restocked: aDay, shows: 4 },
  [GoodsPage.mystery]: { ...diamonds, restocked: aQuarterDay, shows: 8 },
  [GoodsPage.points]: { paidIn: Currency.points, price: 'jifen', restocked: aWeek },
  [GoodsPage.items]: diamonds,
  [GoodsPage.maze]: { paidIn: ItemId.mazeCoin, price: 'mgyingbi', restocked: aWeek, marksLimit: true },
  [GoodsPage.honour]: { paidIn: Currency.honour, price: 'rongyu', restocked: aWeek, marksLimit: true },
  [GoodsPage.friendship]: { paidIn: Currency.friendship, price: 'youqingdian', restocked: aDay, marksLimit: true },
  [GoodsPage.colourDiamonds]: colourDiamonds,
  [GoodsPage.privilege]: { ...colourDiamonds, restocked: aWeek },
  [GoodsPage.home]: { paidIn: Currency.gold },
};

const firstMonday = 4 * aDay * hour;

function period(page: GoodsPage, now: number) {
  const length = (shelves[page].restocked ?? aWeek) * hour;
  const onTheWall = now - new Date(now).getTimezoneOffset() * minute - firstMonday;
  const turn = Math.floor(onTheWall / length);
  return { turn, left: (turn + 1) * length - onTheWall };
}

/** The number of the page's present turn. */
export const turnOf = (page: GoodsPage, now: number) => period(page, now).turn;

/** In milliseconds. */
export const untilRestocked = (page: GoodsPage, now: number) => period(page, now).left;

export function lyingOn(page: GoodsPage, now: number): Goods[] {
  const all = goods.filter((one) => one.page === page);
  const { shows } = shelves[page];
  if (!shows) return all;
  const first = turnOf(page, now) * shows;
  return Array.from({ length: shows }, (_, i) => all[(first + i) % all.length]);
}

export function recordOf({ id, page, item, num, price, most }: Goods, bought: number): Partial<Msg.shangchengdb> {
  const { price: field } = shelves[page];
  const hq = [{ id: item, num }] as Msg.itemjianlgi[];
  return { biaoqian: id, hq, maxgounum: most, yigounum: bought, ...(field && { [field]: price }) };
}
