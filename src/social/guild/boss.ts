import { GameAnimation } from '../../actors/animation';
import { GameCommonFunc } from '../../common/game';
import { GuildLogic } from '../../common/guild';
import { comeInTurn, showItem } from '../../common/itemCell';
import { showProgress } from '../../common/progress';
import { GuildBossRequest } from '../../constants/guild';
import { DataGuild } from '../../data/guild/guild';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';

/** The alpha of a defeated boss, until the next day brings another one. */
const pale = 0.55;
/** From the middle of its place to the boss's feet. */
const foot = { x: 80, y: 170 };
export const notRanked = '未上榜';

/** The guild's boss. Its health is shared: every member's fight takes some of it. */
export class DialogGonghuiBoss extends BaseDialog<'gonghui.DialogGonghuiBoss'> {
  private readonly guild = model(DataGuild);
  private readonly animation = new GameAnimation();
  private bossId = 0;

  onInit() {
    super.onInit();
    const logic = GuildLogic.Instance;
    this.getControl('close').onClick(this.close, this);
    this.getControl('ranking').onClick(() => show('DialogBOSSPaihangbang'), this);
    this.getControl('challenge').onClick(() => logic.openGuildBoss(GuildBossRequest.challenge), this);
    const place = this.getControl('place');
    this.animation.position.set(place.width / 2 + foot.x, place.height / 2 + foot.y);
    place.node.addChild(this.animation);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataGuild.Event_DataGuild_RefreshPlayerRank, this.showRank, this.guild.event);
    const panel = this.guild.hanghuibossmianban;
    if (!panel) return;
    const { bosslv, hp, maxhp, zengshangjob, jinrunum, maxjinrunum, jishajiangli, tiaozhanjiangli } = panel;
    this.getControl('level').text = `首领 ${bosslv}级`;
    showProgress(this.getControl('health'), hp, maxhp);
    const hasFallen = hp <= 0;
    this.getControl('fallen').visible = hasFallen;
    this.animation.alpha = hasFallen ? pale : 1;
    this.getControlByPath('job.value').text = GameCommonFunc.getJobName(String(zengshangjob));
    this.getControl('left').text = maxjinrunum - jinrunum;
    this.showRank();
    this.showRewards('killRewards', jishajiangli);
    this.showRewards('fightRewards', tiaozhanjiangli);
    void this.showBoss(panel.bossid);
  }

  private showRank() {
    const own = this.guild.hanghuibossmianban?.phb.find(({ name }) => name === model(DataPlayer).roleName);
    this.getControlByPath('rank.value').text = own?.mingci ?? notRanked;
  }

  private showRewards(name: 'killRewards' | 'fightRewards', rewards: readonly Msg.jichudb[]) {
    this.getControl(name).fill(rewards, (cell, reward, index) => {
      showItem(cell, reward, { tip: true });
      comeInTurn(cell, index);
    });
  }

  private async showBoss(id: number) {
    const tables = GameDBCfg.Instance;
    const feature = tables.getFeatureCfg(tables.getActorCfg(id)?.FeatureID ?? 0);
    if (id === this.bossId || !feature) return;
    this.bossId = id;
    await this.animation.loadAnimAsync(feature.respath);
    this.animation.playAnimation('stand', 0, true);
  }
}
