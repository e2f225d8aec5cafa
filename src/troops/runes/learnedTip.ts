import { GameCommonFunc } from '../../common/game';
import { GameDBCfg } from '../../data/tables';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { type LearnedRune, nextLevelOf } from './rune';

/** What a learned rune does, and what it will do on its next level. */
export class Dialogfuwentips1 extends BaseDialog<'budui.Dialogfuwentips1'> {
  private rune?: LearnedRune;

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.hide, this);
    this.getControl('up').onClick(this.upgrade, this);
  }

  onResume(rune: LearnedRune) {
    super.onResume(rune);
    this.rune = rune;
    const row = GameDBCfg.Instance.getSkillCfg(rune.fuwenSkillID);
    if (!row) return;
    this.getControl('icon').url = GameCommonFunc.getItemIconURL(row.ICON);
    this.getControl('name').text = row.Name;
    this.getControl('type').text = `Lv.${row.Grades}`;
    this.getControl('now').text = row.Discription;
    this.getControl('next').text = nextLevelOf(row)?.Discription ?? '符文已经满级';
  }

  private upgrade() {
    this.hide();
    void show('DIalogfuwenshengji', this.rune!);
  }
}
