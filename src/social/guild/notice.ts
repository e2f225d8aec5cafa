import { GuildLogic } from '../../common/guild';
import { DataGuild } from '../../data/guild/guild';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';

/** What hangs on the guild's door. The text stays here until it hangs there. */
export class DialogGaigonggao extends BaseDialog<'gonghui.DialogGaigonggao'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('confirm').onClick(this.confirm, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataGuild.Event_DataGuild_OpenGuild, this.close, model(DataGuild).event);
  }

  private confirm() {
    GuildLogic.Instance.modifyGuildNotice(this.getControl('text').text, this.getControl('confirm'));
  }
}
