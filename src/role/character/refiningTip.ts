/*
 * Shows the name of one refined slot with up to two of its attributes, and places the box near
 * that slot. Slot and attributes come from the opener, so nothing is requested here.
 */
import { GameCommonFunc } from '../../common/game';
import { positionOf } from '../../data/bag/slots';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';

/** Beside the slots at the left and at the right. */
const columns = [180, 490];
const rows = [115, 185, 250, 315];

/** What a refined slot gives. */
export class DialogJianLianTips extends BaseDialog<'BAG.ComjinglianTIPS'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
  }

  onResume(slot: { pos: number; sx: readonly Msg.shxuingDB[] }) {
    super.onResume(slot);
    const { pos, sx } = slot;
    const box = this.getControl('box');
    box.getChild('name').text = GameCommonFunc.getEquipPosName(positionOf(pos));
    // The box has two lines. One without an attribute is hidden, as it may still hold the text of
    // an earlier slot.
    for (const i of [0, 1]) {
      const line = box.getChild(`line${(i + 1) as 1}`);
      line.visible = !!sx[i];
      if (sx[i]) line.text = `${GameCommonFunc.getAttributeDisplayName(sx[i].shuxingid)}  ${sx[i].shuxingnum}`;
    }
    // Slots 1 to 4 use the left column and 5 to 8 the right. Slot 6 gives column 1 and row 1, so
    // the box goes to 490, 185. Any other slot leaves the box where it is.
    if (pos >= 1 && pos <= 8) box.setPosition(columns[Math.floor((pos - 1) / 4)], rows[(pos - 1) % 4]);
  }
}
