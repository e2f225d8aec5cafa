import { GuildLogic } from '../../common/guild';
import { Application } from '../../constants/guild';
import { DataGuild } from '../../data/guild/guild';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { TipsManager } from '../../framework/tips';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { showGuild } from './guildRow';

const create = 1;

/** For players without a guild: find one, apply to it, or found one. */
export class DialogJoinGuild extends BaseDialog<'gonghui.DialogShenqing'> {
  private readonly guild = model(DataGuild);
  /** What the list shows: all guilds, unless the player has searched. */
  private found?: Msg.hanghuijichudb[];

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('find').onClick(this.search, this);
    this.getControl('all').onClick(this.showAll, this);
    this.getControl('create').onClick(() => show('DialogCreateGuild', { type: create }), this);
    this.getControl('guilds').setVirtual();
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataGuild.Event_DataGuild_RefreshGuildList, this.refresh, this.guild.event);
    this.on(DataGuild.Event_DataGuild_CreateGuildSucc, this.close, this.guild.event);
    this.refresh();
  }

  private search() {
    const { text } = this.getControl('search');
    const found = this.guild.getSearchGuild(text);
    if (!text) TipsManager.Instance.addTips('公会名称不能为空');
    else if (found.length === 0) TipsManager.Instance.addTips('请输入正确的公会名称');
    else {
      this.found = found;
      this.getControl('all').visible = true;
      this.refresh();
    }
  }

  private showAll() {
    this.found = undefined;
    this.getControl('all').visible = false;
    this.refresh();
  }

  private refresh() {
    const { sj = [], shengqingliebiao = [] } = this.guild.hanghuimeiyouhanghuiret ?? {};
    const guilds = this.found ?? sj;
    this.getControl('guilds').fill(guilds, (cell, guild) => this.showRow(cell, guild));

    this.getControl('applications').fill(shengqingliebiao, (cell, name) => {
      const button = cell.getChild('withdraw');
      cell.getChild('name').text = name;
      button.onlyClick(() => GuildLogic.Instance.applyGuild(name, Application.withdraw, button), this);
    });
    this.getControl('none').visible = shengqingliebiao.length === 0;
  }

  private showRow(cell: Component<'gonghui.JoinRow'>, guild: Msg.hanghuijichudb) {
    const isFull = guild.playnum >= guild.maxplaynum;
    const isApplied = !isFull && this.guild.isGuildApply(guild.name);
    const apply = cell.getChild('apply');
    showGuild(cell, guild);
    cell.getChild('full').visible = isFull;
    cell.getChild('applied').visible = isApplied;
    apply.visible = !isFull && !isApplied;
    apply.onlyClick(() => GuildLogic.Instance.applyGuild(guild.name, Application.apply, apply), this);
  }
}
