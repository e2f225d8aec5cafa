import { GameDBCfg } from '../../data/tables';
import { BaseDialog } from '../../framework/dialog';

/** What a skill of a troop or of a companion does. */
export class DialogbuduiJNtips extends BaseDialog<'budui.DialogbuduiJNtips'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.hide, this);
  }

  onResume(skill: number) {
    super.onResume(skill);
    const row = GameDBCfg.Instance.getSkillCfg(skill);
    if (!row) return;
    this.getControl('name').text = row.Name;
    this.getControl('text').text = row.Discription;
  }
}
