import { showItem } from '../../common/itemCell';
import { DataGuild } from '../../data/guild/guild';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';

/** The chances of a prayer's rewards, the rarest first. */
export class DialogGailv extends BaseDialog<'gonghui.DialogGailv'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    const { itemArr = [] } = model(DataGuild).hhqfQueryProbabilityRet ?? {};
    const rows = [...itemArr].sort((a, b) => a.probability - b.probability);
    this.getControl('odds').fill(rows, (cell, { id, num, probability }) => {
      const item = GameDBCfg.Instance.getItemCfg(id);
      showItem(cell.getChild('cell'), item && { id, num }, { tip: true });
      cell.getChild('name').text = item?.name ?? '';
      cell.getChild('chance').text = `${probability.toFixed(2)}%`;
    });
  }
}
