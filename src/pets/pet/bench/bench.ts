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

/** A bench for one piece of pets' gear, which is chosen from a grid with those of the pet and of the bag. */
export abstract class PetBench<K extends string = string> extends Hearing {
  protected readonly bag = model(DataBag);
  /** The piece on the bench. */
  protected piece?: Msg.itemdb;
  private worn: readonly Msg.itemdb[] = [];

  constructor(
    readonly root: Component<K>,
    private readonly grid: List<'yingling.GearCell'>,
  ) {
    super();
  }

  /** Starts and ends with an empty bench. The grid is filled when the pet's record comes. */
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

  /** Registers the handlers of the replies that the bench needs. */
  protected abstract listen(): void;
  /** Shows the piece on the bench, or that there is none. */
  protected abstract draw(): void;

  protected refreshUI({ itemtab }: Msg.yinglingdangeshuju): void {
    this.worn = itemtab;
    this.put();
  }

  protected onBagRefresh(): void {
    this.refreshGrid();
  }

  /** Puts a piece on the bench, or clears it. */
  protected put(piece?: Msg.itemdb): void {
    this.piece = piece;
    this.draw();
    this.refreshGrid();
  }

  /** Keeps a piece as the server has changed it. Returns whether it is the one on the bench. */
  protected take(piece: Msg.itemdb | null): piece is Msg.itemdb {
    this.bag.refreshBagItem(piece);
    this.worn = this.worn.map((known) => (piece && known.oid === piece.oid ? piece : known));
    this.refreshGrid();
    return !!piece && piece.oid === this.piece?.oid;
  }

  protected get rowOfPiece() {
    return this.piece && GameDBCfg.Instance.getItemCfg(this.piece.id);
  }

  /** What the grid offers besides gear. */
  protected get materials(): readonly Msg.itemdb[] {
    return [];
  }

  /** Whether it is on the bench already. Its cell in the grid is then empty. */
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
