/*
 * Stores the server's item lists in two maps, one for the bag and one for worn pieces, and answers
 * look-ups from them. A new list replaces its map as a whole, while a changed piece is swapped in
 * by its oid. Only a new bag list fires the refresh event.
 */
import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';
import { GameDBCfg } from '../tables';
import { replaceItem } from './replaceItem';

/** The bag's cells, and a copy of the worn equipment. Look-ups search in the order of the server's last list. */
export class DataBag extends BaseData {
  /**
   * Listeners get the live map of cells, not a copy.
   */
  static readonly refreshBag = 'refreshBag';

  /** Cell number, from 1, to item. */
  readonly items = new Map<number, Msg.itemdb>();
  readonly playerEquips = new Map<number, Msg.itemdb>();
  /**
   * Undefined until the first bag list has come.
   */
  openGridNum?: number;

  refreshBagData(msg: Msg.huoqusuoyouwupinRet) {
    // Cells that the new list leaves out become empty.
    this.items.clear();
    this.openGridNum = msg.baoguonum;
    for (const item of msg.itemtab) this.items.set(item.pos, item);
    this.event.dispatch(DataBag.refreshBag, this.items);
  }

  refreshEquip(msg: Msg.huoqusuoyouwupinRet) {
    this.playerEquips.clear();
    for (const item of msg.itemtab) this.playerEquips.set(item.pos, item);
  }

  /**
   * Does nothing for null or for an oid that isn't in the bag. A swapped item keeps its place in
   * the search order.
   */
  refreshBagItem(item: Msg.itemdb | null) {
    replaceItem(this.items, item);
  }

  updateBodyEquips(sitem: Msg.itemdb | null) {
    replaceItem(this.playerEquips, sitem);
  }

  getItemsByType(itemType: number) {
    return [...this.items.values()].filter((item) => GameDBCfg.Instance.getItemCfg(item.id)?.Type === itemType);
  }

  /**
   * Sorts a fresh array, so the cells keep their order. Items with equal ids stay in list order
   * either way.
   */
  getBagItemsByType(itemType: number, isAscendingOrder = true) {
    const order = isAscendingOrder ? 1 : -1;
    return this.getItemsByType(itemType).sort((a, b) => (a.id - b.id) * order);
  }

  getItemByBaseId(baseId: number) {
    for (const item of this.items.values()) if (item.id === baseId) return item;
    return undefined;
  }

  getItemByOid(oid: string) {
    for (const item of this.items.values()) if (item.oid === oid) return item;
    for (const item of this.playerEquips.values()) if (item.oid === oid) return item;
    return null;
  }

  getItemNumByBaseId(baseId: number) {
    let sum = 0;
    for (const item of this.items.values()) if (item.id === baseId) sum += item.num;
    return sum;
  }

  /**
   * Returns -1 if there is none, which can't be a cell, as those start from 1.
   */
  getItemKeyByBaseId(baseId: number) {
    for (const [cell, item] of this.items) if (item.id === baseId) return cell;
    return -1;
  }

  getItemNumByType(type: number) {
    return this.getItemsByType(type).reduce((sum, item) => sum + item.num, 0);
  }

  getCanTransitionItems() {
    return [...this.items.values()].filter((item) => (GameDBCfg.Instance.getItemCfg(item.id)?.Transform ?? 0) > 0);
  }

  /** Worn equipment and open cells stay until the next lists arrive. */
  clear() {
    this.items.clear();
  }
}
