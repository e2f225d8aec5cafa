import { iconOf } from '../../common/itemCell';
import { goToFight } from '../../common/travel';
import { SceneType } from '../../constants/battles';
import { CommonCfg } from '../../constants/config';
import { GuideMgr } from '../../data/guide/guide';
import { DataAutoFight } from '../../data/idle/idle';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr } from '../../framework/dialogs';
import { isCelebrating } from '../../framework/moments';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { Foe } from '../foe';
import { SecondTap } from '../secondTap';

const aboutStage = { type: 1, guankaleixing: 1 };
const untilChallenge = 5000;
const beat = 250;
const enough = '#1bd103';
const tooLittle = '#de1616';

/** The next stage of the idle battle: what it asks and gives, and the way into the fight, on request one after another. */
export class DialogChallenge extends BaseDialog<'Main.Dialogguaiji_zhengzhan'> {
  private readonly idle = model(DataAutoFight);
  private readonly toStop = new SecondTap();
  private foe!: Foe;
  private toldAt = 0;
  /** Since then nothing lies over the button that stops it. */
  private freeSince = 0;

  onInit() {
    super.onInit();
    this.foe = new Foe(this.getControl('foe'));
    this.getControl('n22').onClick(this.onBtnChallengeClick, this);
    this.getControl('n30').onClick(this.onBtnCloseClick, this);
    this.getControl('n37').onClick(this.onBtnClickAutoEnterFight, this);
    this.getControl('n43').onClick(this.onClickCloseAutoFight, this);
    this.getControl('n34').text = '';
    this.getControl('n42').visible = false;
    this.showAutomatic(false);
    for (const name of ['n37', 'n38', 'n31', 'n32', 'n33'] as const) this.getControl(name).visible = false;
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.showAutomatic(false);
    this.hear('guajiguankahuoqshujuRet', this.onMsg);
    const guanka = this.nextStage;
    this.getControl('n22').enabled = this.isThere(guanka);
    if (!guanka) return;
    this.showStage(guanka);
    send(new Msg.guajiguankahuoqshuju({ ...aboutStage, guanka }));
    const guided = GuideMgr.Instance.guideComplete(CommonCfg.lastGuidID);
    this.getControl('n37').visible ||= guided;
    this.getControl('n38').visible ||= guided;
  }

  /** 0 while the server has not told how far the player is. */
  private get nextStage() {
    return this.idle.lvData ? this.idle.lvData.guanka + 1 : 0;
  }

  /** The road ends somewhere. */
  private isThere(stage: number) {
    return stage > 0 && stage in GameDBCfg.Instance.autoFightLvJson;
  }

  private showStage(id: number) {
    const tables = GameDBCfg.Instance;
    const stage = tables.autoFightLvJson[id];
    this.getControl('n7').text = stage?.name ?? '所有关卡都已通过';
    const land = tables.getLvCfg(stage ? id : id - 1)?.featureID ?? 1;
    this.getControl('land').url = `sprites/BG/${land}.jpg`;
    void this.foe.show(stage?.MonsterID);
    const box = this.getControl('n42');
    const opening = stage && tables.getNextAutoFightOpenFunc(Object.values(tables.autoFightLvJson).indexOf(stage));
    if (!opening) {
      box.visible = false;
      return;
    }
    const func = tables.getFuncOpenCfg(opening.funcid);
    if (!func) return;
    box.getChild('n1').url = func.Icon;
    box.getChild('name').text = func.name;
    box.getChild('n2').text = `距离功能开启还有\n${opening.ID - stage.ID + 1}关`;
    box.visible = true;
  }

  private onMsg({ tuijianzhanli, xiaohaotili, tgjl, phb }: Msg.guajiguankahuoqshujuRet) {
    const power = this.getControl('n34');
    power.text = this.isThere(this.nextStage) ? `推荐战斗力:${tuijianzhanli}` : '';
    power.color = model(DataPlayer).fightNumber >= tuijianzhanli ? enough : tooLittle;
    this.getControl('n10').text = String(xiaohaotili);
    this.showRewards(tgjl);
    this.showRanking(phb);
    if (this.idle.isAutoEnterFight) this.showAutomatic(true);
    this.toldAt = this.freeSince = gameClock.now;
    gameClock.loop(beat, this, this.challengeByItself);
  }

  private showRewards(rewards: Msg.guajiguankahuoqshujuRet['tgjl']) {
    for (const [i, name] of (['n13', 'n14', 'n15'] as const).entries()) {
      const slot = this.getControl(name);
      slot.visible = i < rewards.length;
      if (!slot.visible) continue;
      slot.getChild('icon').url = iconOf(rewards[i].id);
      slot.getChild('n2').text = String(rewards[i].num);
    }
  }

  private showRanking(places: Msg.guajiguankahuoqshujuRet['phb']) {
    for (const [i, name] of (['n31', 'n32', 'n33'] as const).entries()) {
      const row = this.getControl(name);
      row.visible = i < places.length;
      if (!row.visible) continue;
      row.getChild('n0').text = String(places[i].paiming);
      row.getChild('n1').text = places[i].name;
      row.getChild('n2').text = `${places[i].guanka}关`;
    }
  }

  private showAutomatic(on: boolean) {
    this.getControl('n37').selected = on;
    this.getControl('n43').visible = on;
  }

  /** Whoever wants to stop it has time for that once the last reward no longer lies over the button. */
  private challengeByItself() {
    const { now } = gameClock;
    const isTime = now - this.toldAt >= untilChallenge;
    if (isCelebrating()) {
      if (isTime) DialogMgr.Instance.destroyDialog('Dialogtongyonghuode');
      this.freeSince = now;
    } else if (now - this.freeSince >= untilChallenge) {
      gameClock.clear(this, this.challengeByItself);
      if (this.idle.isAutoEnterFight) this.onBtnChallengeClick();
    }
  }

  private onBtnChallengeClick() {
    const guanka = this.nextStage;
    if (this.isThere(guanka)) goToFight(new Msg.tiaozhanguanka({ guanka, guankaleixing: SceneType.autoFight }));
  }

  private onBtnClickAutoEnterFight() {
    this.idle.isAutoEnterFight = this.getControl('n37').selected;
  }

  private onClickCloseAutoFight() {
    if (!this.toStop.counts()) return;
    this.idle.isAutoEnterFight = false;
    this.showAutomatic(false);
  }

  private onBtnCloseClick() {
    this.idle.isAutoEnterFight = false;
    this.close();
  }

  onPause() {
    gameClock.clearAll(this);
    super.onPause();
  }
}
