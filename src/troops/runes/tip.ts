import { GameDBCfg } from '../../data/tables';
import { BaseDialog } from '../../framework/dialog';

/** What a rune does that is not learned yet. */
export class Dialogfuwentips extends BaseDialog<'budui.Dialogfuwentips'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.hide, this);
  }

  onResume(id: number) {
    super.onResume(id);
    const row = GameDBCfg.Instance.getSkillCfg(id);
    this.getControl('name').text = row?.Name ?? '';
    this.getControl('description').text = row?.Discription ?? '';
  }
}
