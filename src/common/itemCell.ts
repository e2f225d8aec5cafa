import { ItemBaseType } from '../constants/items';
import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import type { AnyComponent } from '../ui/component';
import type { Control } from '../ui/control';
import type { List } from '../ui/list';
import type { Loader } from '../ui/loader';
import { GameCommonFunc } from './game';
import { ItemTipsManager, tellItem } from './itemTips';

/** A reward, or a piece that the hero owns. */
interface Item {
  readonly id: number;
  readonly num?: number;
  /** The number, as some messages call it. */
  readonly n?: number;
  /** How far a piece of equipment is strengthened. Only pieces that somebody owns have it. */
  readonly qhlv?: number;
}

interface Look {
  /** Shown in the corner instead of the number; '' for nothing. Owned equipment shows no number. */
  readonly count?: string | number;
  /** Hides how far equipment is strengthened. */
  readonly level?: false;
  /** Marked as taken already. */
  readonly taken?: boolean;
  /** A tap opens the tip about this kind of item. For the tip of an owned piece, bind your own tap. */
  readonly tip?: boolean;
}

/** Shows an item in any cell that has the controls of `ItemCell`. Without an item the cell is empty. */
export function showItem(cell: AnyComponent, item?: Item, look: Look = {}): void {
  const row = item && GameDBCfg.Instance.getItemCfg(item.id);
  showFace(cell.getChild('icon'), cell.getChild('iconpinzhi'), item?.id);
  const isEquip = row?.Type === ItemBaseType.equip || row?.Type === ItemBaseType.petEquip;
  const isPiece = isEquip && item?.qhlv !== undefined;
  const count = look.count ?? (isPiece ? '' : (item?.num ?? item?.n));
  const level = isEquip && look.level !== false && item?.qhlv ? `+${item.qhlv}` : '';
  write(cell, 'n8', count ?? '');
  write(cell, 'n9', level);
  const taken = cell.getChild('n12') as Control | undefined;
  if (taken) taken.visible = look.taken ?? false;

  cell.offClick(undefined, showItem);
  if (look.tip && item) cell.onClick(() => tellKind(item.id, isEquip), showItem);
}

/** Only an item's picture and its quality frame. Without an item both are empty. */
export function showFace(icon: Loader, frame: Loader, id?: number): void {
  const row = id ? GameDBCfg.Instance.getItemCfg(id) : undefined;
  icon.url = row ? GameCommonFunc.getItemIconURL(row.Icon) : '';
  frame.url = row ? GameCommonFunc.getItemQualityIconURL(row.Quality) : '';
}

export function iconOf(id?: number): string {
  const row = id ? GameDBCfg.Instance.getItemCfg(id) : undefined;
  return row ? GameCommonFunc.getItemIconURL(row.Icon) : '';
}

export function showItems(list: List<'Common.ItemCell'>, items: readonly Item[], look?: Look): void {
  list.fill(items, (cell, item) => showItem(cell, item, look));
}

const betweenItems = 100;

/** For a list whose cells appear one after the other. */
export function comeInTurn(cell: Control, index: number): void {
  cell.visible = false;
  gameClock.once(betweenItems * index, cell, () => {
    cell.visible = true;
  });
}

function write(cell: AnyComponent, name: string, text: string | number) {
  const label = cell.getChild(name);
  if (!label) return;
  label.text = String(text);
  label.visible = text !== '';
}

function tellKind(id: number, isEquip: boolean) {
  if (isEquip) ItemTipsManager.Instance.showEquipTipsByBaseID(id);
  else tellItem(id);
}
