import { showItem } from '../../../common/itemCell';
import { ItemTipsManager, ViewItemType } from '../../../common/itemTips';
import { DataBag } from '../../../data/bag/bag';
import { model } from '../../../framework/data';
import type { Button } from '../../../ui/button';
import type { Label } from '../../../ui/label';

export const [enough, lacking] = ['#ffffff', '#de1616'];

/** How many are needed and there, in red when they don't suffice. Answers how many are missing. */
export function writeNeed(label: Label, item: number, needed: number): number {
  const held = model(DataBag).getItemNumByBaseId(item);
  label.text = `${needed}/${held}`;
  label.color = held < needed ? lacking : enough;
  return Math.max(needed - held, 0);
}

export const tellItem = (id: number) => ItemTipsManager.Instance.showItemTipsByBaseId(id, ViewItemType.prepareView);

/** Answers how many of it are missing. */
export function drawConsumed(cell: Button<'yingling.Consumed'>, cost?: { readonly id: number; readonly num: number }) {
  showItem(cell, cost && { id: cost.id });
  cell.touchable = !!cost;
  cell.onlyClick(() => cost && tellItem(cost.id), drawConsumed);
  if (cost) return writeNeed(cell.getChild('n10'), cost.id, cost.num);
  cell.getChild('n10').text = '';
  return 0;
}
