/*
 * Turns a row of the guide into a control to point at and a function that passes the tap on. A
 * plain control is looked up by its path and clicked. For an item in a list, `placeOf` works out
 * the index from the player's data, and the list reveals the cell at that index. If no control or
 * cell is found, the result is undefined.
 */
import { StepType } from '../constants/guide';
import { EquipStoneType, ItemBaseType, JewelType } from '../constants/items';
import { DataBag } from '../data/bag/bag';
import { itemOfJob } from '../data/guide/conditions';
import { DataPlayer } from '../data/player/player';
import type { GuideRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { DialogMgr } from '../framework/dialogs';
import { Log } from '../framework/log';
import type { Control } from '../ui/control';
import { List } from '../ui/list';

/** What a step points at, and how the player's tap reaches it. */
export interface Target {
  readonly control: Control;
  tap(): void;
}

/** Cells of the bag's first page; the last one has no pointer. */
const bagCells = 41;

interface Item {
  readonly id: number;
}
/**
 * The index of an item here is used as the index of its cell, so each sequence must keep the order
 * in which its list shows the items.
 */
const sequences: Partial<Record<StepType, () => readonly Item[]>> = {
  [StepType.equipBySlot]: () => [...wornBySlot(), ...bagEquipment()],
  [StepType.equip]: () => [...model(DataPlayer).equips.values(), ...bagEquipment()],
  [StepType.luckyStone]: () => ofKind(ItemBaseType.strengthenStone, EquipStoneType.luckyStone),
  [StepType.jewel]: () => ofKind(ItemBaseType.jewel, JewelType.playerJewel),
  [StepType.farmGood]: () => model(DataBag).getItemsByType(ItemBaseType.farmGoods),
};

/**
 * Sorts a copy by slot number, so slots 3 and 1 become 1 and 3 while the player's map keeps its
 * order.
 */
const wornBySlot = () => [...model(DataPlayer).equips].sort(([a], [b]) => a - b).map(([, item]) => item);
const bagEquipment = () => model(DataBag).getBagItemsByType(ItemBaseType.equip);

function ofKind(type: ItemBaseType, sonType: number) {
  const all = model(DataBag).getBagItemsByType(type, false);
  // An item without a table row has no `SonType` and drops out.
  return all.filter(({ id }) => GameDBCfg.Instance.getItemCfg(id)?.SonType === sonType);
}

/** Finds what a step points at. There may be nothing, as when the player has used up the item. */
export function findTarget({ Type, Target: part, conditions }: GuideRow): Target | undefined {
  const { Dlg = '', Panel, Element = '', ItemID = [] } = conditions ?? {};
  const control = DialogMgr.Instance.getElemenmt(Dlg, Panel, Element) ?? undefined;
  if (Type === StepType.control) {
    const list = control?.parent;
    // A cell may be scrolled out of sight, where a pointer could not be seen.
    if (control && list instanceof List) list.scrollTo(list.controls.indexOf(control));
    return control && { control, tap: () => control.click() };
  }
  if (!(control instanceof List)) return undefined;
  if (Type === StepType.partOfFirstItem) return partOf(control, part);
  const index = placeOf(Type, ItemID);
  if (index < 0) Log.error('物品不存在');
  const cell = index < 0 ? undefined : control.reveal(index);
  // These lists handle taps themselves; in the others the cell carries its own handler.
  const isByList = Type === StepType.bagCell || Type === StepType.farmGood;
  return cell && { control: cell, tap: () => (isByList ? control.clickItem(cell) : tapItem(cell)) };
}

function partOf(list: List, path: string): Target | undefined {
  // Here the row's `Target` is a path inside the first cell. If there is no such cell or part,
  // nothing is pointed at.
  const first = list.reveal(0) as { getChildByPath?(path: string): Control | undefined } | undefined;
  const control = first?.getChildByPath?.(path);
  return control && { control, tap: () => control.click() };
}

function placeOf(type: StepType, items: readonly number[]): number {
  if (type === StepType.bagCell) {
    const cell = model(DataBag).getItemKeyByBaseId(itemOfJob(items));
    // Cells count from 1 and list places from 0: cell 41 gives 40, while cell 42 lies beyond the
    // page and gives -1.
    return cell > bagCells ? -1 : cell - 1;
  }
  const isOfJob = type === StepType.equipBySlot || type === StepType.equip;
  // For equipment the ids are alternatives by job; otherwise the first id is meant.
  const wanted = isOfJob ? itemOfJob(items) : items[0];
  // Gives the first match if an item occurs twice, and -1 if it is absent or the type has no
  // sequence.
  return sequences[type]?.().findIndex(({ id }) => id === wanted) ?? -1;
}

/** Cells of the smithy keep what a tap does in their `data`. */
function tapItem({ data }: Control) {
  // A cell without such a handler ignores the tap.
  (data as { onClickItem?(): void } | undefined)?.onClickItem?.();
}
