import { GuildLogic } from '../../common/guild';
import { firstOdds } from '../../constants/guild';
import { DataGuild } from '../../data/guild/guild';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';

const tiers = ['low', 'common', 'luxury'] as const;

/** Prayers of three sizes, one or ten at a time. They cost contribution to the guild. */
export class DIalogGonghuiQidao extends BaseDialog<'gonghui.DIalogGonghuiQidao'> {
  onInit() {
    super.onInit();
    const logic = GuildLogic.Instance;
    this.getControl('close').onClick(this.close, this);
    tiers.forEach((tier, i) => {
      const [once, ten, odds] = (['once', 'ten', 'odds'] as const).map((name) => this.getControl(tier).getChild(name));
      once.onClick(() => logic.openGuildPrayView(2 * i + 1, once), this);
      ten.onClick(() => logic.openGuildPrayView(2 * i + 2, ten), this);
      odds.onClick(() => logic.openGuildPrayView(firstOdds + i, odds), this);
    });
  }

  onResume(data?: unknown) {
    super.onResume(data);
    const panel = model(DataGuild).hanghuiqifuRet;
    if (!panel) return;
    this.getControl('contribution').text = `当前贡献：${panel.contribution}`;
    this.getControl('left').text = `今日剩余次数：${panel.praysNum}`;
    for (const tier of tiers) {
      this.getControl(tier).getChild('price1').text = `消耗贡献：${panel[`${tier}ExpendNum1`]}`;
      this.getControl(tier).getChild('price10').text = `消耗贡献：${panel[`${tier}ExpendNum2`]}`;
    }
  }
}
