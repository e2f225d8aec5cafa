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
import { SceneMgr } from '../../framework/scenes';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import { Foe } from '../foe';
import { SecondTap } from '../secondTap';

/** The screen's controls. */
const part = {
  close: 'n30',
  stage: 'n7',
  power: 'n34',
  stamina: 'n10',
  challenge: 'n22',
  automatic: 'n37',
  automaticLabel: 'n38',
  stop: 'n43',
  opening: 'n42',
} as const;

const prizes = ['n13', 'n14', 'n15'] as const;
const places = ['n31', 'n32', 'n33'] as const;

const aboutStage = { type: 1, guankaleixing: 1 };
const untilChallenge = 5000;
const checkPeriod = 100;
/** What comes with the scene, and lies over this screen for a while. */
const covers = ['DialogTransition', 'Dialogtongyonghuode', 'Dialoglixianguaji'];
const enough = '#1bd103';
const tooLittle = '#de1616';

/** The next stage of the idle battle, with its price and its rewards. On request one stage follows the other. */
export class DialogChallenge extends BaseDialog<'Main.Dialogguaiji_zhengzhan'> {
  private readonly idle = model(DataAutoFight);
  private readonly toStop = new SecondTap();
  private foe!: Foe;
  /** Milliseconds until the next challenge by itself. */
  private timeLeft = 0;

  onInit() {
    super.onInit();
    this.foe = new Foe(this.getControl('foe'));
    this.getControl(part.challenge).onClick(this.onBtnChallengeClick, this);
    this.getControl(part.close).onClick(this.onBtnCloseClick, this);
    this.getControl(part.automatic).onClick(this.onBtnClickAutoEnterFight, this);
    this.getControl(part.stop).onClick(this.onClickCloseAutoFight, this);
    this.getControl(part.power).text = '';
    this.getControl(part.opening).visible = false;
    this.showAutomatic(false);
    for (const name of [part.automatic, part.automaticLabel, ...places]) this.getControl(name).visible = false;
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.showAutomatic(false);
    this.hear('guajiguankahuoqshujuRet', this.onMsg);
    const guanka = this.nextStage;
    this.getControl(part.challenge).enabled = this.isThere(guanka);
    if (!guanka) return;
    this.showStage(guanka);
    send(new Msg.guajiguankahuoqshuju({ ...aboutStage, guanka }), 'guajiguankahuoqshujuRet');
    const guided = GuideMgr.Instance.guideComplete(CommonCfg.lastGuidID);
    this.getControl(part.automatic).visible ||= guided;
    this.getControl(part.automaticLabel).visible ||= guided;
  }

  /** 0 while the server has not told how far the player is. */
  private get nextStage() {
    return this.idle.lvData ? this.idle.lvData.guanka + 1 : 0;
  }

  /** False behind the last stage. */
  private isThere(stage: number) {
    return stage > 0 && stage in GameDBCfg.Instance.autoFightLvJson;
  }

  private showStage(id: number) {
    const tables = GameDBCfg.Instance;
    const stage = tables.autoFightLvJson[id];
    this.getControl(part.stage).text = stage?.name ?? '所有关卡都已通过';
    const land = tables.getLvCfg(stage ? id : id - 1)?.featureID ?? 1;
    this.getControl('land').url = `sprites/BG/${land}.jpg`;
    void this.foe.show(stage?.MonsterID);
    const box = this.getControl(part.opening);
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
    if (isAwaited('guajiguankahuoqshujuRet')) return;
    const power = this.getControl(part.power);
    power.text = this.isThere(this.nextStage) ? `推荐战斗力:${tuijianzhanli}` : '';
    power.color = model(DataPlayer).fightNumber >= tuijianzhanli ? enough : tooLittle;
    this.getControl(part.stamina).text = String(xiaohaotili);
    this.showRewards(tgjl);
    this.showRanking(phb);
    if (this.idle.isAutoEnterFight) this.showAutomatic(true);
    this.timeLeft = untilChallenge;
    gameClock.loop(checkPeriod, this, this.challengeByItself);
  }

  private showRewards(rewards: Msg.guajiguankahuoqshujuRet['tgjl']) {
    for (const [i, name] of prizes.entries()) {
      const slot = this.getControl(name);
      slot.visible = i < rewards.length;
      if (!slot.visible) continue;
      slot.getChild('icon').url = iconOf(rewards[i].id);
      slot.getChild('n2').text = String(rewards[i].num);
    }
  }

  private showRanking(ranking: Msg.guajiguankahuoqshujuRet['phb']) {
    for (const [i, name] of places.entries()) {
      const row = this.getControl(name);
      row.visible = i < ranking.length;
      if (!row.visible) continue;
      row.getChild('n0').text = String(ranking[i].paiming);
      row.getChild('n1').text = ranking[i].name;
      row.getChild('n2').text = `${ranking[i].guanka}关`;
    }
  }

  private showAutomatic(on: boolean) {
    this.getControl(part.automatic).selected = on;
    this.getControl(part.stop).visible = on;
  }

  /** The time begins anew as long as something keeps the player's taps from the button that stops it. */
  private challengeByItself() {
    const isCovered = SceneMgr.Instance.loading || covers.some((name) => DialogMgr.Instance.dialogVisiable(name));
    this.timeLeft = isCovered ? untilChallenge : this.timeLeft - checkPeriod;
    if (this.timeLeft > 0) return;
    gameClock.clearAll(this);
    if (this.idle.isAutoEnterFight) this.onBtnChallengeClick();
  }

  private onBtnChallengeClick() {
    const guanka = this.nextStage;
    if (this.isThere(guanka)) goToFight(new Msg.tiaozhanguanka({ guanka, guankaleixing: SceneType.autoFight }));
  }

  private onBtnClickAutoEnterFight() {
    this.idle.isAutoEnterFight = this.getControl(part.automatic).selected;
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
