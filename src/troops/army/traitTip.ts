import { GameDBCfg } from '../../data/tables';
import { BaseDialog } from '../../framework/dialog';

/** What a troop's trait does. */
export class TroopCharacterTips extends BaseDialog<'Common.DialogTeXingTIPS'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    for (const name of ['type', 'name', 'content'] as const) this.getControl(name).text = '';
  }

  onResume(trait: number) {
    super.onResume(trait);
    const row = GameDBCfg.Instance.getTroopsCharacterCfg(trait);
    if (!row) return;
    this.getControl('icon').url = row.Icon;
    this.getControl('type').text = `Lv.${row.lv}`;
    this.getControl('name').text = row.Name;
    this.getControl('content').text = row.describe;
  }
}
