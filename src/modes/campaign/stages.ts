import { GameCommonFunc } from '../../common/game';
import { GameEventType } from '../../constants/events';
import { Difficulty } from '../../constants/modes';
import { DataCampaign } from '../../data/modes/campaign';
import type { CampaignDataRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { FrameAnimation } from '../../engine/animation';
import { CommonFunc } from '../../framework/common';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import { createComponent } from '../../ui/packages';
import { breathe } from '../foe';
import { MonsterColumn } from './pillar';

const aboveSiblings = 10;
/** The tables place everything on a stage of this width; a wider or a narrower one shows it in its middle. */
const widthOfTables = 1136;

/** A monster, and the stage at which it waits. */
interface Waiting {
  stage?: number;
  figure: FrameAnimation;
}

/** A dungeon: a row of pillars, each with the monster of a stage. The stages are fought in their order. */
export class DIalogguanka extends BaseDialog<'guanka.DIalogguanka'> {
  private readonly campaign = model(DataCampaign);
  private columns: MonsterColumn[] = [];
  private monsters: Waiting[] = [];

  onInit() {
    super.onInit();
    this.getControl('n2').sortingOrder = aboveSiblings;
    this.getControl('n2').onClick(this.onClickClose, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    const dungeon = this.campaign.getGuanQiaRet();
    if (!dungeon) {
      this.close();
      return;
    }
    this.inItMonster(dungeon);
    this.campaign.isBattling = true;
    raise(GameEventType.hideDialogMainBattleBtn, false);
    DialogMgr.Instance.destroyDialog('DialogZhanyi');
  }

  private inItMonster({ guankaidda, leixing, xiaoguan }: Msg.zhanyijinruguankaRet) {
    const tables = GameDBCfg.Instance;
    const row = tables.getCampaignDataCfg(guankaidda);
    if (!row) return;
    this.getControl('title').text = tables.getCampaignCfg(guankaidda)?.Name ?? '';
    this.getControl('land').url = `sprites/BG/${tables.getLvCfg(xiaoguan[0])?.featureID}.jpg`;
    const sequence = { [Difficulty.normal]: row.NlevelSequence, [Difficulty.hero]: row.HlevelSequence }[leixing];
    const stages = this.campaign.getIdDic(sequence).map(Number);
    this.buildColumns(row, stages);
    globalThis.checkGuide?.();
    this.buildMonsters(row, stages);
    this.refreshUI();
  }

  private get shift() {
    return (this.root!.width - widthOfTables) / 2;
  }

  private buildColumns({ MonsterNum, PillarID, PillarPosition, MonsterID }: CampaignDataRow, stages: number[]) {
    const names = this.campaign.getIdDic(PillarID);
    const places = this.campaign.getPosDic(PillarPosition);
    const monsters = this.campaign.getIdDic(MonsterID);
    for (let i = 0; i < MonsterNum; i++) {
      const pillar = createComponent('guanka', names[i] as 'pillar');
      pillar.name = names[i];
      const [x, y] = places[i];
      const column = new MonsterColumn(pillar, x + this.shift, y);
      this.root!.addChild(pillar);
      if (stages[i]) column.setData(stages[i], GameDBCfg.Instance.getActorCfg(Number(monsters[i]))?.Name);
      this.columns.push(column);
    }
  }

  private buildMonsters({ MonsterID, MonsterPosition, MonsterSize }: CampaignDataRow, stages: number[]) {
    const places = this.campaign.getPosDic(MonsterPosition);
    const sizes = this.campaign.getPosDic(MonsterSize);
    for (const [i, id] of this.campaign.getIdDic(MonsterID).entries()) {
      const actor = GameDBCfg.Instance.getActorCfg(Number(id));
      const look = actor && GameDBCfg.Instance.getFeatureCfg(actor.FeatureID);
      if (!look) continue;
      const figure = new FrameAnimation();
      figure.pivot.set(sizes[i][0] / 2, sizes[i][1] / 2);
      figure.position.set(places[i][0] + this.shift, places[i][1]);
      this.root!.addChild(figure);
      this.monsters.push({ stage: stages[i], figure });
      void this.refreshAnim(figure, look.neiguanrespath);
    }
  }

  private async refreshAnim(figure: FrameAnimation, atlas: string) {
    await figure.load(atlas);
    figure.play('', 0, true);
    breathe(figure);
  }

  /** The first stage that is not passed is open; 0 when there is none. */
  private refreshUI() {
    const [open = 0] = [...this.campaign.getDicData()].find(([, isPassed]) => !isPassed) ?? [];
    for (const column of this.columns) column.refreshUI(open);
    for (const { stage, figure } of this.monsters) {
      if (stage) CommonFunc.setGray(figure, open === 0 || stage < open);
    }
  }

  private onClickClose() {
    // Whoever has challenged the next monster fights it.
    if (isAwaited('tiaozhanguankaRet')) return;
    GameCommonFunc.showDialogAlert({
      alertContent: '副本尚未结束\n中途退出将无法获得通关后的珍贵奖励！',
      callBack: () => this.giveUp(),
    });
  }

  private giveUp() {
    this.campaign.clearGuanQiaData();
    this.campaign.isBattling = false;
    this.close();
    raise(GameEventType.hideDialogMainBattleBtn, true);
  }

  onPause() {
    for (const { figure } of this.monsters.splice(0)) figure.destroy();
    for (const column of this.columns.splice(0)) column.dispose();
    super.onPause();
  }
}
