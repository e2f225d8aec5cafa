import { GameCommonFunc } from '../../common/game';
import { GuildLogic } from '../../common/guild';
import { DataGuild } from '../../data/guild/guild';
import { DataPlayer } from '../../data/player/player';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { ActionPaneloObj } from './memberMenu';

/** The members of the guild, each with a menu. */
export class DialogGonghuichengyuan extends BaseDialog<'gonghui.DialogGonghuichengyuan'> {
  private readonly guild = model(DataGuild);
  private menu!: ActionPaneloObj;

  onInit() {
    super.onInit();
    this.menu = new ActionPaneloObj(this.getControl('menu'));
    this.getControl('close').onClick(this.leave, this);
    this.getControl('members').setVirtual();
  }

  onResume(data?: unknown) {
    super.onResume(data);
    const { sj } = this;
    this.getControl('members').fill(sj, (cell, member) => this.showMember(cell, member));
    this.menu.follow(sj, this.own?.zhiwei ?? 0);
  }

  private get sj() {
    return this.guild.hanghuihuoqusuoyouwanjiaret?.sj ?? [];
  }

  private get own() {
    return this.sj.find(({ oid }) => oid === model(DataPlayer).onlyID);
  }

  private showMember(cell: Component<'gonghui.MemberRow'>, member: Msg.hanghuiwanjiashujudb) {
    const { name, job, lv, zhiwei, gongxian, lixiantime } = member;
    cell.getChild('face').url = `ui://gonghui/calling_${job}`;
    cell.getChild('medal').url = zhiwei > 0 ? `ui://gonghui/office_${zhiwei}` : '';
    cell.getChild('name').text = name;
    cell.getChild('job').text = GameCommonFunc.getJobName(String(job));
    cell.getChild('level').text = lv;
    cell.getChild('office').text = this.guild.getOfficalName(zhiwei);
    cell.getChild('contribution').text = gongxian;
    cell.getChild('time').text = lixiantime;
    cell.onlyClick(() => this.choose(cell, member), this);
  }

  private choose(cell: Component<'gonghui.MemberRow'>, member: Msg.hanghuiwanjiashujudb) {
    if (member.oid === model(DataPlayer).onlyID) this.menu.hide();
    else this.menu.show(cell.localToStage(cell.width, 0), member);
  }

  /** Opens the hall anew if the number of members or the player's office has changed. */
  private leave() {
    const { playnum, pzhiwei } = this.guild.hanghuimianbandakairet ?? {};
    this.close();
    if (playnum !== this.sj.length || pzhiwei !== this.own?.zhiwei) GuildLogic.Instance.openGuild();
  }
}
