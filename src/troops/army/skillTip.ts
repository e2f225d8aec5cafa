import { GameDBCfg } from '../../data/tables';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';

const firstOfCompanions = 660_000;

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
    const folder = skill < firstOfCompanions ? 'budui' : 'guaiguai';
    this.getControl('icon').url = `res/Skillicon/${folder}/${row.ICON}.png`;
    this.getControl('name').text = row.Name;
    this.getControl('type').text = model(DataSkill).getSkillTypeDisplay(row.AcceptObject);
    this.getControl('text').text = row.Discription;
  }
}
