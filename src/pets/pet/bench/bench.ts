import { showItem } from '../../../common/itemCell';
import { GameEventType } from '../../../constants/events';
import { ItemBaseType } from '../../../constants/items';
import { DataBag } from '../../../data/bag/bag';
import { DataPet } from '../../../data/pets/pet';
import { GameDBCfg } from '../../../data/tables';
import { model } from '../../../framework/data';
import { Hearing } from '../../../framework/hearing';
import type { Msg } from '../../../net/messages';
import type { Component } from '../../../ui/component';
import type { List } from '../../../ui/list';

const cellsARow = 10;
const leastRows = 2;

/** One of the works on a pet's gear: the pieces of the chosen pet and of the bag, and a place for the one in work. */
export abstract class PetBench<K extends string = string> extends Hearing {
  protected readonly bag = model(DataBag);
  /** The piece in work. */
  protected piece?: Msg.itemdb;
  private worn: readonly Msg.itemdb[] = [];

  constructor(
    readonly root: Component<K>,
    private readonly grid: List<'yingling.GearCell'>,
  ) {
    super();
  }

  /** Empty whenever it is shown or hidden; the pet's record fills the grid. */
  showPanel(isShown: boolean): void {
    this.stopHearing();
    this.root.visible = isShown;
    this.put();
    if (!isShown) return;
    this.listen();
    this.on(GameEventType.refreshSinglePetData, this.refreshUI);
    this.on(DataBag.refreshBag, this.onBagRefresh, this.bag.event);
    model(DataPet).getCurrentShowPetData();
  }

  /** The replies that this work waits for. */
  protected abstract listen(): void;
  /** Shows the piece in work, or that there is none. */
  protected abstract draw(): void;

  protected refreshUI({ itemtab }: Msg.yinglingdangeshuju): void {
    this.worn = itemtab;
    this.put();
  }

  protected onBagRefresh(): void {
    this.refreshGrid();
  }

  /** Onto the bench, or off it. */
  protected put(piece?: Msg.itemdb): void {
    this.piece = piece;
    this.draw();
    this.refreshGrid();
  }

  /** The piece as the work has left it, if it still lies here. Answers whether it does. */
  protected take(piece: Msg.itemdb | null): piece is Msg.itemdb {
    this.bag.refreshBagItem(piece);
    this.worn = this.worn.map((known) => (piece && known.oid === piece.oid ? piece : known));
    this.refreshGrid();
    return !!piece && piece.oid === this.piece?.oid;
  }

  protected get rowOfPiece() {
    return this.piece && GameDBCfg.Instance.getItemCfg(this.piece.id);
  }

  /** What else can be chosen. */
  protected get materials(): readonly Msg.itemdb[] {
    return [];
  }

  /** Lies on the bench already. */
  protected isTaken({ oid }: Msg.itemdb): boolean {
    return oid === this.piece?.oid;
  }

  protected choose(item: Msg.itemdb): void {
    this.put(item);
  }

  protected refreshGrid(): void {
    const items = [...this.worn, ...this.bag.getBagItemsByType(ItemBaseType.petEquip), ...this.materials];
    const rows = Math.max(Math.ceil(items.length / cellsARow), leastRows);
    this.grid.itemRenderer = (index, cell) => {
      const item = items[index];
      const isThere = !!item && !this.isTaken(item);
      showItem(cell, isThere ? item : undefined);
      cell.touchable = isThere;
      cell.onlyClick(() => this.choose(item), this);
    };
    this.grid.numItems = rows * cellsARow;
  }
}

// biome-ignore lint/suspicious/noExplicitAny: of whatever component
export type AnyBench = PetBench<any>;
