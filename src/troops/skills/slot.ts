import { GameCommonFunc } from '../../common/game';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import type { Button } from '../../ui/button';

/** A slot of the bar that a role has in battle. */
export class BarSlot {
  row?: SkillRow;

  constructor(
    private readonly button: Button<'budui.BarSlot'>,
    private readonly slot: number,
  ) {
    button.onClick(this.onClick, this);
    // The server has yet to tell what the slot holds.
    button.touchable = false;
  }

  hold(id: number, job: number) {
    this.row = id ? GameDBCfg.Instance.getSkillCfg(id) : undefined;
    this.button.getChild('icon').url = this.row && GameCommonFunc.getSkillIconURL(job, this.row.ICON);
    this.button.touchable = !!this.row;
  }

  private onClick() {
    const skills = model(DataSkill);
    skills.currentCheckSkillCfg = this.row;
    skills.currentSkillIsLearned = true;
    skills.shortCutIndex = this.slot;
    void show('DialogXiexia');
  }
}
