import { GameCommonFunc } from '../../common/game';
import { GuildLogic } from '../../common/guild';
import { Verdict } from '../../constants/guild';
import { DataGuild } from '../../data/guild/guild';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import type { Control } from '../../ui/control';

/** The players who have applied to join the guild. */
export class DialogShenqingguanli extends BaseDialog<'gonghui.DialogShenqingguanli'> {
  private hasAccepted = false;

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.leave, this);
    this.getControl('applicants').setVirtual();
  }

  onResume(data?: unknown) {
    super.onResume(data);
    const { sj = [] } = model(DataGuild).hanghuishengqingmianbanret ?? {};
    this.getControl('applicants').fill(sj, (cell, { oid, name, lv, job }) => {
      cell.getChild('name').text = name;
      cell.getChild('level').text = `${lv}级`;
      cell.getChild('job').text = GameCommonFunc.getJobName(String(job));
      cell.getChild('accept').onlyClick(() => this.answer(cell, oid, Verdict.accept), this);
      cell.getChild('refuse').onlyClick(() => this.answer(cell, oid, Verdict.refuse), this);
    });
    this.getControl('none').visible = sj.length === 0;
  }

  private answer(row: Control, oid: string, verdict: Verdict) {
    this.hasAccepted ||= verdict === Verdict.accept;
    GuildLogic.Instance.handleApplyAction(oid, verdict, row);
  }

  /** The hall shows the number of members: it is opened anew if there are more. */
  private leave() {
    this.close();
    if (this.hasAccepted) GuildLogic.Instance.openGuild();
  }
}
