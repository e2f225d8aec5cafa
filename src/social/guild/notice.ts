import { GuildLogic } from '../../common/guild';
import { BaseDialog } from '../../framework/dialog';

/** Changes the guild's notice. */
export class DialogGaigonggao extends BaseDialog<'gonghui.DialogGaigonggao'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('confirm').onClick(this.confirm, this);
  }

  private confirm() {
    GuildLogic.Instance.modifyGuildNotice(this.getControl('text').text);
    this.close();
  }
}
