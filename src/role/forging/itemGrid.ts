import { showItem } from '../../common/itemCell';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import type { Control } from '../../ui/control';
import type { List } from '../../ui/list';

const cellsARow = 6;

/** A grid of items to pick from. While an item lies in a slot its cell stays empty. */
export class ItemGrid {
  private items: readonly (Msg.itemdb | undefined)[] = [];
  private taken = new Set<string>();

  constructor(
    private readonly list: List<'Duanzao.ForgeCell'>,
    /** Shows that there are more cells than are seen. */
    private readonly more: Control,
    private readonly onPick: (item: Msg.itemdb) => void,
    private readonly look: { readonly rows: number; readonly level?: false } = { rows: 3 },
  ) {
    list.itemRenderer = (index, cell) => this.draw(cell, this.items[index]);
    list.onItemClick(({ cell }) => (cell.data as GuidedCell | undefined)?.onClickItem(), this);
  }

  show(items: readonly (Msg.itemdb | undefined)[], taken: readonly (Msg.itemdb | undefined)[]) {
    this.items = items;
    this.taken = new Set(taken.map((item) => item?.oid ?? ''));
    const rows = Math.max(Math.ceil(items.length / cellsARow), this.look.rows);
    this.more.visible = rows > this.look.rows;
    this.list.numItems = rows * cellsARow;
  }

  private draw(cell: Component<'Duanzao.ForgeCell'>, item?: Msg.itemdb) {
    const isThere = !!item && !this.taken.has(item.oid);
    showItem(cell, isThere ? item : undefined, { level: this.look.level });
    cell.touchable = isThere;
    const guided: GuidedCell | undefined = isThere ? { onClickItem: () => this.onPick(item) } : undefined;
    cell.data = guided;
  }
}

/** The newcomer's guide taps a cell by calling this. */
interface GuidedCell {
  onClickItem(): void;
}
