import { GuildLogic } from '../../common/guild';
import { DataGuild } from '../../data/guild/guild';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';

/** Changes the guild's notice. It stays open until the server has taken the text, so that nothing written is lost. */
export class DialogGaigonggao extends BaseDialog<'gonghui.DialogGaigonggao'> {
  private isSent = false;

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('confirm').onClick(this.confirm, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataGuild.Event_DataGuild_OpenGuild, this.onGuild, model(DataGuild).event);
  }

  /** It may also come for another reason, while the player still writes. */
  private onGuild() {
    if (this.isSent) this.close();
  }

  private confirm() {
    this.isSent = true;
    GuildLogic.Instance.modifyGuildNotice(this.getControl('text').text, this.getControl('confirm'));
  }
}
