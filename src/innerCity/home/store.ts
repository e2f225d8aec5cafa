/*
 * Sells goods for the home from a table that is read when the dialog is created. What may be
 * bought depends on the home's level, which the server tells after each resume, so the list stays
 * empty until then. Two drop-downs choose order and kind; `refreshList` turns them into `listed`,
 * and the list control draws its rows from that by index. The purse follows its own event and
 * needs no redraw of the goods.
 */
import { showItem } from '../../common/itemCell';
import { GameEventType } from '../../constants/events';
import { GoodsRequest } from '../../constants/shop';
import { DataMoney } from '../../data/player/money';
import type { HomeStoreRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

/** The screen's controls. */
const part = { close: 'n10', gold: 'gold', order: 'n3', kind: 'n5', goods: 'n7' } as const;
/** The controls of a row. */
const goodsRow = {
  item: 'item',
  name: 'n0',
  price: 'n1',
  growth: 'n3',
  harvest: 'n4',
  buy: 'n5',
  level: 'n6',
} as const;

/** The entries of the drop-down for the order. */
const [longestFirst, shortestFirst] = [0, 1];

/** Which goods each entry of the other drop-down lists: all, or those of a kind. */
const kinds: ((leixing: number) => boolean)[] = [
  () => true,
  (leixing) => leixing === 1,
  (leixing) => leixing === 2,
  (leixing) => leixing === 3,
  (leixing) => leixing === 5,
  (leixing) => leixing > 5,
];

/** Seeds and animals for gold. */
export class DialogHomeStore extends BaseDialog<'jiayuanshangdian.DialogShangdian'> {
  /**
   * The keys become numbers before sorting, since as text '10' would come before '9'. An id
   * without a row is dropped by the empty array.
   */
  private readonly goods = GameDBCfg.Instance.getAllHomeStoreKeys()
    .map(Number)
    .sort((a, b) => a - b)
    .flatMap((id) => GameDBCfg.Instance.getHomeStore(id) ?? []);
  /**
   * The renderer looks rows up here by index, so this has to be replaced before `numItems` is set.
   */
  private listed: HomeStoreRow[] = [];
  /** Nothing until the server has told it. */
  private nowHomeLv?: number;

  onInit() {
    super.onInit();
    // Both choices are made before the handlers are bound, so setting them can't call
    // `refreshList`.
    this.getControl(part.order).selectedIndex = shortestFirst;
    this.getControl(part.kind).selectedIndex = 0;
    this.getControl(part.order).onChange(this.refreshList, this);
    this.getControl(part.kind).onChange(this.refreshList, this);
    this.getControl(part.goods).itemRenderer = (index, row) => this.showGoods(row, this.listed[index]);
    this.getControl(part.goods).numItems = 0;
    this.getControl(part.close).onClick(this.close, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    // The level may arrive again with each resume; rows are then redrawn, as goods may have been
    // unlocked.
    this.hear('jiayuandengji', ({ lv }) => {
      this.nowHomeLv = lv;
      this.refreshList();
    });
    this.on(GameEventType.goldChange, this.showPurse);
    this.showPurse();
    send(new Msg.jiayuandengji());
  }

  private showPurse() {
    this.getControl(part.gold).text = model(DataMoney).gold;
  }

  private refreshList() {
    // The player can already use the drop-downs while the level is unknown. Listing goods then
    // would show them all as locked.
    if (this.nowHomeLv === undefined) return;
    // Turns the comparison around for longest first: with times 8 and 2 it gives -1 * (8 - 2) =
    // -6, which puts the 8 in front.
    const order = this.getControl(part.order).selectedIndex === longestFirst ? -1 : 1;
    // The index of the entry is the index in `kinds`, so both must keep the same order and length.
    const isListed = kinds[this.getControl(part.kind).selectedIndex];
    // `filter` makes a new array, so sorting leaves `goods` in order of id. Goods with equal times
    // keep that order, as the sort is stable.
    this.listed = this.goods.filter(({ leixing }) => isListed(leixing)).sort((a, b) => order * (a.Time - b.Time));
    this.getControl(part.goods).numItems = this.listed.length;
  }

  private showGoods(
    row: Component<'jiayuanshangdian.StoreRow'>,
    { ID, Name, money, Time, chanchu, kaiqi }: HomeStoreRow,
  ) {
    // Goods that open at level 3 show the needed level instead of the button while the home is at
    // 2, and the button from 3 on.
    const isOpen = kaiqi <= (this.nowHomeLv ?? 0);
    showItem(row.getChild(goodsRow.item), { id: ID }, { tip: true });
    row.getChild(goodsRow.name).text = Name;
    row.getChild(goodsRow.price).text = money;
    row.getChild(goodsRow.growth).text = `${Time}小时`;
    row.getChild(goodsRow.harvest).text = chanchu;
    row.getChild(goodsRow.buy).visible = isOpen;
    row.getChild(goodsRow.level).visible = !isOpen;
    row.getChild(goodsRow.level).text = `农场等级${kaiqi}级开启`;
    // Each tap buys another one.
    const order = new Msg.shangchengmianban({ type: GoodsRequest.buy, biaoqian: ID, num: 1 });
    // The same row may be drawn again for other goods after a change of order or kind. Its handler
    // has to take the place of the former one, or a tap would also buy what the row showed before.
    row.getChild(goodsRow.buy).onlyClick(() => send(order), this);
  }
}
