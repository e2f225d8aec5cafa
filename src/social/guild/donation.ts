import { GuildLogic } from '../../common/guild';
import { Donation } from '../../constants/guild';
import { DataGuild } from '../../data/guild/guild';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { TipsManager } from '../../framework/tips';

const kinds = { diamonds: Donation.diamonds, gold: Donation.gold };

/** Diamonds or gold for the guild, as much as the player writes. */
export class DialogJuanxian extends BaseDialog<'gonghui.DialogJuanxian'> {
  /** What was given last. Its amount stays until the guild has it. */
  private given?: keyof typeof kinds;

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    for (const kind of ['diamonds', 'gold'] as const) {
      this.getControlByPath(`${kind}.donate`).onClick(() => this.donate(kind), this);
    }
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataGuild.Event_DataGuild_OpenGuild, this.onThanks, model(DataGuild).event);
  }

  private donate(kind: keyof typeof kinds) {
    const amount = Number(this.getControlByPath(`${kind}.amount`).text);
    if (!amount) {
      TipsManager.Instance.addTips('请输入捐献的数量');
      return;
    }
    this.given = kind;
    GuildLogic.Instance.guildDonate(kinds[kind], amount, this.getControlByPath(`${kind}.donate`));
  }

  private onThanks() {
    if (this.given) this.getControlByPath(`${this.given}.amount`).text = '';
    this.given = undefined;
  }
}
