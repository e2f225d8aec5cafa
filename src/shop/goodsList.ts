/*
 * Sorts a set of goods and draws it into a list, one page at a time. `take` stores new goods and
 * picks a page, and `turn` moves by one page if that page exists. Both go through `turnTo`, which
 * sets the page, then the number of cells, then calls `onDraw`. The renderer finds a cell's goods
 * from the current page and the cell's index.
 */
import { showItem } from '../common/itemCell';
import { GameDBCfg } from '../data/tables';
import { show } from '../framework/dialogs';
import type { Msg } from '../net/messages';
import type { Component } from '../ui/component';
import type { List } from '../ui/list';
import { moneyIcons, type PriceField } from './money';

export interface GoodsLook {
  price: PriceField;
  perPage: number;
  /** Marks goods that a hero may buy only once. */
  marksLimit?: boolean;
}

/** Goods in the order of their numbers, a page at a time. */
export class GoodsList {
  /** Counted from 1; 0 until the goods are there. */
  page = 0;
  private goods: readonly Msg.shangchengdb[] = [];

  constructor(
    private readonly list: List<'Shangdian.GoodsCell'>,
    private readonly look: GoodsLook,
    private readonly onDraw: () => void,
  ) {
    list.itemRenderer = (index, cell) => this.draw(cell, this.goods[this.first + index]);
  }

  get pages(): number {
    return Math.ceil(this.goods.length / this.look.perPage);
  }

  private get first(): number {
    // With 10 per page, page 2 starts at index 10.
    return (this.page - 1) * this.look.perPage;
  }

  take(goods: readonly Msg.shangchengdb[], page = 1): void {
    // Sorting works in place, so a copy keeps the caller's array in its own order.
    this.goods = [...goods].sort((a, b) => a.biaoqian - b.biaoqian);
    // The lower bound comes last: no goods give 0 pages, yet the page becomes 1.
    this.turnTo(Math.max(Math.min(page, this.pages), 1));
  }

  turn(by: 1 | -1): void {
    const page = this.page + by;
    if (page >= 1 && page <= this.pages) this.turnTo(page);
  }

  private turnTo(page: number): void {
    // The page must be set first, because `first` and the renderer depend on it.
    this.page = page;
    // The last page may be shorter: 15 goods leave 5 for page 2.
    this.list.numItems = Math.min(this.goods.length - this.first, this.look.perPage);
    this.onDraw();
  }

  private draw(cell: Component<'Shangdian.GoodsCell'>, goods: Msg.shangchengdb): void {
    const { price, marksLimit } = this.look;
    const isUnique = !!marksLimit && goods.maxgounum === 1;
    const isSoldOut = isUnique && goods.yigounum === goods.maxgounum;
    const [item] = goods.hq;
    cell.enabled = !isSoldOut;
    cell.getChild('limit').visible = isUnique;
    cell.getChild('name').text = GameDBCfg.Instance.getItemCfg(item?.id ?? 0)?.name ?? '';
    showItem(cell.getChild('goods'), item);
    const buy = cell.getChild('buy');
    buy.icon = moneyIcons[price];
    buy.title = String(goods[price]);
    buy.onlyClick(() => show('DIaloggoumai1', goods), this);
  }
}
