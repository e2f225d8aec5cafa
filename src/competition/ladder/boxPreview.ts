/*
 * Fills a tip with the items of a QRZlibaoRet and places it by the box position kept in
 * DataQianren. The ladder screen stores that position before it asks for the box, so it is there
 * when the answer opens this dialog.
 */
import { showItem } from '../../common/itemCell';
import { DataQianren } from '../../data/ladder/ladder';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';

const height = 250;

/** Previews what the box will hold, above the box. */
export class Dialogbyulantips extends BaseDialog<'Qianrenzhidi.Dialogbyulantips'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControlByPath('tip.text').text = '打开可以获得以下奖励';
  }

  onResume({ libaoTab }: Msg.QRZlibaoRet) {
    super.onResume();
    const { positionX, positionY } = model(DataQianren);
    // A box at y 600 puts the tip at 350.
    this.getControl('tip').setPosition(positionX, positionY - height);
    this.getControlByPath('tip.list').fill(libaoTab, (row, item) => {
      showItem(row.getChild('cell'), item);
      row.getChild('name').text = GameDBCfg.Instance.getItemCfg(item.id)?.name ?? '';
    });
  }
}
