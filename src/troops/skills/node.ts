/*
 * Draws one place of the skill tree and opens the skill's dialog on a click. A draw looks up the
 * row for the position, sets the looks and then decides on the glow; the row and the learned flag
 * are kept for the click, which hands them to the dialog through DataSkill. The owner has to draw
 * again after a change of skills or level, and to stop the glow when the tree is left.
 */
import { GameCommonFunc } from '../../common/game';
import { DataPlayer } from '../../data/player/player';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { DataSkill } from '../../data/troops/skills';
import { isPassive } from '../../data/troops/usage';
import { type Tween, tween } from '../../engine/tween';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import type { Button } from '../../ui/button';
import type { Control } from '../../ui/control';
import { missingFor, nextLevelOf } from './needs';

const pulse = 800;

const locked = 0.5;

/** A skill in the tree. It glows while its next level can be taken, also if it isn't learned yet. */
export class SkillNode {
  private row?: SkillRow;
  private isLearned = false;
  private glowing?: Tween;

  constructor(
    private readonly button: Button<'budui.SkillNode'>,
    private readonly position: number,
    /** The line that leads here from the skill before. */
    private readonly way?: Control,
  ) {
    button.onClick(this.onClick, this);
  }

  draw(job: number) {
    const skills = model(DataSkill);
    const learned = skills.getLearnedSkillByIndex(this.position);
    // A learned id wins, so the node shows the level reached. Without any id there is no row, and
    // the node is drawn empty and ignores clicks.
    const id = learned > 0 ? learned : skills.getSkillId(this.position);
    this.isLearned = learned > 0;
    this.row = id ? GameDBCfg.Instance.getSkillCfg(id) : undefined;
    if (this.way) this.way.visible = this.isLearned;
    this.describe(this.row, job);
    this.refreshGlow();
  }

  private describe(row: SkillRow | undefined, job: number) {
    const { button, isLearned } = this;
    const icon = button.getChild('icon');
    icon.url = row && GameCommonFunc.getSkillIconURL(job, row.ICON);
    icon.grayed = !isLearned;
    button.getChildByPath('glow.icon').url = icon.url;
    const kind = button.getChild('kind');
    kind.visible = !!row && isPassive(row);
    kind.grayed = !isLearned;
    button.getChild('name').text = row?.Name ?? '';
    // With Grades 1 and MaxGrade 5 this reads 0/5 before learning and 1/5 after.
    button.getChild('level').text = row ? `${isLearned ? row.Grades : 0}/${row.MaxGrade}` : '';
  }

  private refreshGlow() {
    // Draws repeat, so the old endless tween must stop before its handle is overwritten.
    this.stopGlow();
    const next = this.row && nextLevelOf(this.row, this.isLearned);
    const isReady = !!next && model(DataPlayer).lv >= next.NeedPlayerGrade && missingFor(next).length === 0;
    this.button.getChild('ready').visible = isReady;
    this.button.getChild('icon').alpha = this.isLearned || isReady ? 1 : locked;
    if (!isReady) return;
    const glow = this.button.getChild('glow');
    glow.visible = true;
    // A stopped tween can leave the alpha anywhere between 1 and 0.
    glow.alpha = 1;
    this.glowing = tween(glow, { alpha: 0 }, pulse, { loop: true, yoyo: true });
  }

  stopGlow() {
    this.glowing?.stop();
    this.button.getChild('glow').visible = false;
  }

  private onClick() {
    if (!this.row) return;
    const skills = model(DataSkill);
    skills.currentCheckSkillCfg = this.row;
    skills.currentSkillIsLearned = this.isLearned;
    void show('DialogJNTIPS');
  }
}
