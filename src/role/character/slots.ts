import { showItem } from '../../common/itemCell';
import { ItemTipsManager } from '../../common/itemTips';
import { ViewEquipType } from '../../constants/items';
import type { Msg } from '../../net/messages';
import type { AnyComponent } from '../../ui/component';

/** One worn piece; a tap tells about it and lets the player take it off. */
export class EquipItem {
  private item?: Msg.itemdb;

  constructor(private readonly cell: AnyComponent) {
    cell.onClick(this.onClick, this);
  }

  setInfo(item?: Msg.itemdb) {
    this.item = item;
    showItem(this.cell, item, { count: item?.qhlv ? `+${item.qhlv}` : '' });
    this.cell.getChild('hint').visible = !item;
  }

  private onClick() {
    if (this.item) ItemTipsManager.Instance.showEquipTipsBysItem(this.item, ViewEquipType.selfBody);
  }
}
