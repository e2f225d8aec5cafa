import { showItem } from '../../../common/itemCell';
import { tellItem } from '../../../common/itemTips';
import { showCost } from '../../../common/spending';
import { DataBag } from '../../../data/bag/bag';
import { model } from '../../../framework/data';
import type { Button } from '../../../ui/button';
import type { Label } from '../../../ui/label';

/** Writes how many of an item are needed and how many there are. Returns how many are missing. */
export function writeNeed(label: Label, item: number, needed: number): number {
  const held = model(DataBag).getItemNumByBaseId(item);
  showCost(label, `${needed}/${held}`, held >= needed);
  return Math.max(needed - held, 0);
}

/** Shows a material with its need; without one the cell is empty. Returns how many are missing. */
export function drawConsumed(cell: Button<'yingling.Consumed'>, cost?: { readonly id: number; readonly num: number }) {
  showItem(cell, cost && { id: cost.id });
  cell.touchable = !!cost;
  cell.onlyClick(() => cost && tellItem(cost.id), drawConsumed);
  if (cost) return writeNeed(cell.getChild('n10'), cost.id, cost.num);
  cell.getChild('n10').text = '';
  return 0;
}
