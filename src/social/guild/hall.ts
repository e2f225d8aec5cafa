import { GuildLogic } from '../../common/guild';
import { showProgress } from '../../common/progress';
import { GuildActivity, GuildBossRequest, prayerLook } from '../../constants/guild';
import { DataGuild } from '../../data/guild/guild';
import type { GuildActivityRow } from '../../data/rows';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Component } from '../../ui/component';
import type { Control } from '../../ui/control';

const rename = 2;

const activities: Record<number, { about: string; enter(button: Control): void } | undefined> = {
  [GuildActivity.prayer]: {
    about: '用贡献换一个心愿',
    enter: (button) => GuildLogic.Instance.openGuildPrayView(prayerLook, button),
  },
  [GuildActivity.technology]: {
    about: '教会大家一起变强',
    enter: (button) => GuildLogic.Instance.openGuildTecView(0, button),
  },
  [GuildActivity.boss]: {
    about: '每天一只大家伙',
    enter: (button) => GuildLogic.Instance.openGuildBoss(GuildBossRequest.look, button),
  },
};

/** The guild's hall: its members, its notice and its activities. */
export class DialogGuild extends BaseDialog<'gonghui.DialogGonghuiMian'> {
  private readonly guild = model(DataGuild);

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('rename').onClick(() => show('DialogCreateGuild', { type: rename }), this);
    this.getControl('editNotice').onClick(() => show('DialogGaigonggao'), this);
    this.getControl('donate').onClick(() => show('DialogJuanxian'), this);
    this.getControl('leave').onClick(this.askToLeave, this);
    const logic = GuildLogic.Instance;
    const [applications, members] = [this.getControl('applications'), this.getControl('memberList')];
    const others = this.getControl('others');
    applications.onClick(() => logic.openGuildApplyView(applications), this);
    members.onClick(() => logic.getAllGuildMembers(members), this);
    others.onClick(() => logic.getAllGuilds(others), this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    // Opened by its name, without data: asks the server, which leads to the right screen.
    if (!this.guild.hanghuimianbandakairet) {
      this.close();
      GuildLogic.Instance.openGuild();
      return;
    }
    this.on(DataGuild.Event_DataGuild_GuildChange, this.refresh, this.guild.event);
    this.refresh();
  }

  private refresh() {
    const { name, lv, huizhangname, playnum, caifu, gonggao, exp, maxexp, pzhiwei } =
      this.guild.hanghuimianbandakairet!;
    this.getControl('name').text = name;
    this.getControl('level').text = `${lv}级`;
    this.getControlByPath('leader.value').text = huizhangname;
    this.getControlByPath('members.value').text = playnum;
    this.getControlByPath('wealth.value').text = caifu;
    this.getControl('notice').text = gonggao;
    showProgress(this.getControl('exp'), exp, maxexp);
    for (const control of ['rename', 'editNotice', 'applications'] as const) {
      this.getControl(control).visible = pzhiwei > 0;
    }
    this.showActivities(lv);
  }

  private showActivities(lv: number) {
    const rows = this.guild.allActivitys;
    this.getControl('activities').fill(rows, (cell, activity) => this.showActivity(cell, activity, lv));
  }

  private showActivity(cell: Component<'gonghui.ActivityRow'>, { ID, Name, NeedLevel }: GuildActivityRow, lv: number) {
    const enter = cell.getChild('enter');
    const isOpen = lv >= NeedLevel;
    cell.getChild('icon').url = `ui://gonghui/activity_${ID}`;
    cell.getChild('name').text = Name;
    cell.getChild('about').text = activities[ID]?.about ?? '';
    cell.getChild('about').visible = isOpen;
    cell.getChild('tip').visible = !isOpen;
    cell.getChild('tip').text = `公会${NeedLevel}级开始`;
    enter.enabled = isOpen;
    enter.onlyClick(() => activities[ID]?.enter(enter), this);
  }

  private askToLeave() {
    GuildLogic.Instance.showAlert({
      alertTitle: '是否确定要退出公会？',
      alertContent: '（24小时内无法加入其他公会）',
      callBack: () => {
        GuildLogic.Instance.exitGuild();
        this.close();
      },
    });
  }
}
