/*
 * Moves pieces from a grid into ten slots, asks the server what they would yield and sends them
 * off to be taken apart. Three pieces of state drive the view: offered fixes the cells of the
 * grid, pending fills the slots and gains holds the preview. Changes to them end in refresh, which
 * draws everything anew. What was sent is remembered apart in burning, because the slots may
 * change before the answer comes.
 */
import { showItem } from '../../common/itemCell';
import { DecomposeRequest } from '../../constants/forging';
import { EquipStoneType, ItemBaseType } from '../../constants/items';
import { DataBag } from '../../data/bag/bag';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import { TipsManager } from '../../framework/tips';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import type { Component } from '../../ui/component';
import { celebrate } from './bench';
import { ItemGrid } from './itemGrid';

const { preview, decompose } = DecomposeRequest;
const slots = 10;
const [results, stones] = [3, 18];

/** Takes equipment apart, up to ten pieces at once. */
export class PanelDecompose extends BasePanel<'Duanzao.DialogFenjie'> {
  private readonly bag = model(DataBag);
  private grid!: ItemGrid;
  /** The `oid`s of the pieces in the grid, each in its place for as long as the forge is open. */
  private offered: readonly string[] = [];
  /**
   * One entry for each slot, where undefined marks a free one.
   */
  private pending: (Msg.itemdb | undefined)[] = [];
  private gains: readonly Msg.fengjieDB[] = [];
  /** The `oid`s of what is being taken apart, each in its slot. */
  private burning: readonly (string | undefined)[] = [];

  onInit() {
    this.getControl('second').enabled = false;
    this.grid = new ItemGrid(this.getControl('equips'), this.getControl('moreEquips'), (item) => this.add(item), {
      rows: 3,
      level: false,
    });
    // The order is fixed once, so a piece keeps its cell when others leave the bag.
    this.offered = this.pieces.map(({ oid }) => oid);
    const pending = this.getControl('pending');
    pending.itemRenderer = (index, cell) => showItem(cell, this.pending[index], { level: false });
    // A tap passes no item and thereby empties the slot.
    pending.onItemClick(({ index }) => this.put(index), this);
    this.getControl('gains').itemRenderer = (index, cell) => showItem(cell, this.gains[index], { tip: true });
    this.getControl('decompose').onClick(this.onClickDecompose, this);
  }

  onResume() {
    this.hear('fenjiemianban', this.onDecomposePreview);
    this.hear('fenjieRet', this.onDecomposeSuccess);
    this.on(DataBag.refreshBag, this.onBagRefresh, this.bag.event);
    // The fill is needed: indexOf skips the holes of a bare Array(10), so add would find no free
    // slot.
    this.pending = Array(slots).fill(undefined);
    this.gains = [];
    this.refresh();
  }

  private add(item: Msg.itemdb) {
    const free = this.pending.indexOf(undefined);
    if (free < 0) TipsManager.Instance.addTips('没有空闲的分解槽位');
    else this.put(free, item);
  }

  /** Without an item the slot is emptied. */
  private put(slot: number, item?: Msg.itemdb) {
    // Tapping a free slot changes nothing and needs no new preview.
    if (!item && !this.pending[slot]) return;
    this.pending[slot] = item;
    this.askForPreview();
    this.refresh();
  }

  private askForPreview() {
    ask(this.messageFor(preview), 'fenjiemianban');
  }

  private messageFor(type: number) {
    // The server gets the pieces without gaps, so the slot numbers don't reach it.
    const pieces = this.pending.filter((item) => !!item);
    return new Msg.fenjie({ type, sj: pieces.map(({ oid, num }) => ({ id: oid, num })) });
  }

  private onDecomposePreview({ hq }: Msg.fenjiemianban) {
    // After two quick changes two previews are on their way. The first answer fits the older
    // choice and is dropped while the second is still awaited.
    if (isAwaited('fenjiemianban')) return;
    this.gains = hq;
    this.refresh();
  }

  private onClickDecompose() {
    // Taken down as oids at the moment of sending, so a piece put in afterwards is not cleared
    // along with them.
    this.burning = this.pending.map((item) => item?.oid);
    ask(this.messageFor(decompose), 'fenjieRet', this.root);
  }

  /** The bag may tell earlier or later that the pieces are gone. */
  private onDecomposeSuccess() {
    const { burning } = this;
    // The oid is blanked and not removed, or the pieces after it would move up a cell.
    this.offered = this.offered.map((oid) => (burning.includes(oid) ? '' : oid));
    // Only what was sent leaves the slots. A piece added during the wait stays for the next round.
    this.pending = this.pending.map((item) => (burning.includes(item?.oid) ? undefined : item));
    this.gains = [];
    this.refresh();
    const cells = this.getControl('pending').controls as Component<'Common.ItemCell'>[];
    // The sparks go by what was sent and not by pending, whose slots have just been cleared.
    celebrate(this.root, ...cells.filter((_, slot) => burning[slot]).map((cell) => cell.getChild('n10')));
    TipsManager.Instance.addTips('分解成功');
  }

  private onBagRefresh() {
    // Pieces are looked up anew, so the slots hold what the bag has now. A null becomes undefined,
    // the only value that add takes for a free slot.
    const there = this.pending.map((item) => (item && this.bag.getItemByOid(item.oid)) ?? undefined);
    // Only a slot that lost its piece counts as a change here. A bag update that leaves the slots
    // filled costs no request.
    const isLess = there.some((item, slot) => !item !== !this.pending[slot]);
    this.pending = there;
    if (isLess) this.askForPreview();
    this.refresh();
  }

  /** What lies in the bag and comes apart. */
  private get pieces() {
    const old = this.bag.getBagItemsByType(ItemBaseType.decomposeEquip);
    return [...old, ...this.bag.getBagItemsByType(ItemBaseType.equip)];
  }

  private refresh() {
    const { bag, pending, pieces } = this;
    // A piece that has left the bag gives undefined, which keeps its cell empty but in place.
    const left = this.offered.map((oid) => pieces.find((piece) => piece.oid === oid));
    this.grid.show(left, pending);
    this.getControl('pending').numItems = slots;
    this.getControl('gains').numItems = results;
    this.getControl('decompose').enabled = pending.some((item) => item);
    const held = bag
      .getBagItemsByType(ItemBaseType.strengthenStone, false)
      .filter(({ id }) => GameDBCfg.Instance.getItemCfg(id)?.SonType === EquipStoneType.xilianStone);
    const list = this.getControl('stones');
    list.itemRenderer = (index, cell) => showItem(cell, held[index], { tip: true });
    list.numItems = stones;
  }
}
