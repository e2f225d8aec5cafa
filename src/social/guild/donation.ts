import { GuildLogic } from '../../common/guild';
import { Donation } from '../../constants/guild';
import { BaseDialog } from '../../framework/dialog';
import { TipsManager } from '../../framework/tips';

const kinds = { diamonds: Donation.diamonds, gold: Donation.gold };

/** Gives diamonds or gold to the guild. */
export class DialogJuanxian extends BaseDialog<'gonghui.DialogJuanxian'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    for (const kind of ['diamonds', 'gold'] as const) {
      this.getControlByPath(`${kind}.donate`).onClick(() => this.donate(kind), this);
    }
  }

  private donate(kind: keyof typeof kinds) {
    const field = this.getControlByPath(`${kind}.amount`);
    const amount = Number(field.text);
    if (!amount) {
      TipsManager.Instance.addTips('请输入捐献的数量');
      return;
    }
    GuildLogic.Instance.guildDonate(kinds[kind], amount);
    field.text = '';
  }
}
