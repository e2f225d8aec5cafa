/*
 * Shows the skill that the shared DataSkill model holds as currentCheckSkillCfg, and reports its
 * removal by an event. The model has to be filled before the dialog opens, as BarSlot does on a
 * click. DialogJineng listens for the event and empties the slot.
 */
import { GameCommonFunc } from '../../common/game';
import { GameEventType } from '../../constants/events';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { raise } from '../../framework/events';
import { showRage } from './rage';

/** Tells about a skill on the bar, and takes it off. */
export class DialogXiexia extends BaseDialog<'TIPS.DialogXiexia'> {
  private readonly skills = model(DataSkill);

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.hide, this);
    this.getControl('remove').onClick(this.remove, this);
  }

  onResume() {
    super.onResume();
    const row = this.skills.currentCheckSkillCfg;
    if (!row) return;
    this.getControl('icon').url = GameCommonFunc.getSkillIconURL(row.Career, row.ICON);
    this.getControl('name').text = row.Name;
    this.getControl('type').text = this.skills.getSkillTypeDisplay(row.AcceptObject);
    this.getControl('coolDown').text = row.CoolDown;
    showRage(this.getControl('rage'), row);
    this.getControl('description').text = row.Discription;
  }

  private remove() {
    // The slot number comes from the model too, so it must belong to the same click as the row.
    raise(GameEventType.equipOutSkill, this.skills.shortCutIndex);
    this.hide();
  }
}
