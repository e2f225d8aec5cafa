/*
 * Fills its controls from the skill row whose id is passed to onResume, so the caller picks the
 * skill by that id alone.
 */
import { GameCommonFunc } from '../../common/game';
import { GameDBCfg } from '../../data/tables';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';

/** Tells what a rune does that isn't learned yet. */
export class Dialogfuwentips extends BaseDialog<'budui.Dialogfuwentips'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.hide, this);
  }

  onResume(id: number) {
    super.onResume(id);
    const row = GameDBCfg.Instance.getSkillCfg(id);
    // An id without a row leaves the controls untouched, with whatever they held before.
    if (!row) return;
    this.getControl('icon').url = GameCommonFunc.getItemIconURL(row.ICON);
    this.getControl('name').text = row.Name;
    this.getControl('type').text = model(DataSkill).getSkillTypeDisplay(row.AcceptObject);
    this.getControl('description').text = row.Discription;
  }
}
