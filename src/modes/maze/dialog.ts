import { GameCommonFunc } from '../../common/game';
import { tellObtained } from '../../common/obtained';
import { Result } from '../../constants/battles';
import { Currency } from '../../constants/items';
import { MazeRequest } from '../../constants/modes';
import { ShopTab } from '../../constants/shop';
import { DataMaze } from '../../data/modes/maze';
import { DataPlayer } from '../../data/player/player';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';
import { SecondTap } from '../secondTap';
import { PanelMazeRank } from './ranking';
import { PanelSaoDang } from './sweep';
import { wish } from './wishes';

const difficulties = ['n19', 'n20', 'n21'] as const;
const effects = ['zhandouqian', 'youbaoxiang', 'meibaoxiang', 'shibai'] as const;
const untilNextFloor = 5000;
const untilAskedAgain = 500;
/** By then the fight has taken the screen's place, or the server has refused it. */
const untilRefused = 1500;
const floorsBeforeAuto = 10;
/** Experience and gold need no chest. */
const isThing = ({ id }: { id: number }) => id !== Currency.experience && id !== Currency.gold;

type Report = Msg.dixiamigongtiaozhanjieshu;

/** Before the next floor of the maze, in one of three difficulties. */
export class DialogMaze extends BaseDialog<'dixiamigong.Dialogdixiamigong'> {
  private readonly maze = model(DataMaze);
  private ranks?: Msg.dixiamigongzijipaiming;
  private index = 0;
  private readonly toStop = new SecondTap();
  /** Whether the server has told since the screen came where the hero stands. */
  private isTold = false;

  onInit() {
    super.onInit();
    this.registerPanel('PanelSaoDang', 'ui://dixiamigong/Dialogsaodangtishi', PanelSaoDang);
    this.registerPanel('PanelMazeRank', 'ui://dixiamigong/Dialogpaihangbang', PanelMazeRank);
    this.getControl('n1').onClick(this.onBtnCloseClick, this);
    this.getControl('n32').onClick(() => show('DialogShop', ShopTab.maze), this);
    this.getControl('n40').onClick(() => this.showPanel('PanelMazeRank', this.index + 1), this);
    this.getControl('n55').onClick(this.onClickCloseAutoFight, this);
    this.getControlByPath('n43.n5').onClick(this.onBtnQuickBattleClick, this);
    this.getControlByPath('n43.n6').onClick(() => wish(MazeRequest.reset, this.index + 1), this);
    this.getControlByPath('n43.n7').onClick(this.onBtnStartClick, this);
    this.getControlByPath('n43.n8').onClick(this.onBtnClickAutoEnterFight, this);
    difficulties.forEach((name, i) => {
      this.getControl(name).onClick(() => this.onBtnMazeClick(i), this).touchable = false;
    });

    const { job, sex } = model(DataPlayer);
    this.getControlByPath('n44.n1').url = `ui://dixiamigong/touxiangxiao_${job}_${sex}`;
    for (const name of ['n46', 'n53', 'n54', 'n55'] as const) this.getControl(name).visible = false;
    this.getControlByPath('n55.title1').visible = false;
    this.getControlByPath('n43.n7').visible = false;
    this.getControl('n43').visible = false;
    this.getControl('n28').setPivot(0.5, 0.5);
    this.getControl('n28').url = `ui://dixiamigong/BG_${this.maze.result?.shangcinandu || 1}`;
  }

  onResume(info?: { result: Report }) {
    super.onResume(info);
    this.lighten();
    this.hear('dixiamigongmianbanRet', this.onOpenMsg);
    this.hear('dixiamigongzijipaiming', this.onMyRank);
    this.showAutomatic(false);
    wish(MazeRequest.look);
    wish(MazeRequest.ranks);
    if (info?.result) this.showResultEffect(info.result);
  }

  /** As the hall looks while nobody walks on or falls. */
  private lighten() {
    this.getControl('n50').alpha = 0;
    this.getControl('n51').alpha = 0;
    this.getControl('n28').setScale(1);
  }

  private showAutomatic(on: boolean) {
    this.getControl('n54').visible = on;
    this.getControl('n55').visible = on;
    this.getControlByPath('n43.n8').selected = on;
  }

  private onOpenMsg(state: Msg.dixiamigongmianbanRet) {
    this.maze.result = state;
    this.isTold = true;
    this.getControl('n43').visible = true;
    difficulties.forEach((name, i) => {
      this.getControl(name).enabled = i < state.sj.length;
    });
    // Who has not been there yet begins with the first.
    const last = state.shangcinandu - 1;
    this.onBtnMazeClick(state.sj[last] ? last : 0);
  }

  private onBtnMazeClick(index: number) {
    this.index = index;
    this.getControl(difficulties[index]).selected = true;
    this.refreshDlg();
  }

  private get run() {
    return this.maze.result?.sj[this.index];
  }

  private refreshDlg() {
    const { run } = this;
    if (!run) return;
    const isPassed = run.cengshu >= run.maxcnegshu;
    const isReset = run.chongzhi === 1;
    this.getControl('n28').url = `ui://dixiamigong/BG_${this.index + 1}`;
    this.getControl('n53').visible = isPassed;
    this.getControl('n47').text = isPassed ? '已通关' : `当前层数:${run.cengshu + 1}`;
    this.getControl('n49').text = isReset ? '0/1' : '1/1';
    this.getControlByPath('n43.n7').visible = !isPassed;
    this.getControlByPath('n43.n6').enabled = !isReset && run.shifoujinru !== 1;
    this.getControlByPath('n43.n5').grayed = run.cengshu >= run.zuigaoceng;
    for (const path of ['n43.n8', 'n43.n9'] as const) {
      this.getControlByPath(path).visible = run.zuigaoceng > floorsBeforeAuto;
    }
    this.refreshMyRank();
    globalThis.checkGuide?.();
  }

  private onMyRank(ranks: Msg.dixiamigongzijipaiming) {
    this.ranks = ranks;
    this.refreshMyRank();
  }

  private refreshMyRank() {
    const { mgndamax, mgndbmax, mgndcmax } = this.ranks ?? {};
    this.getControl('n39').text = [mgndamax, mgndbmax, mgndcmax][this.index] || '>999';
  }

  private onBtnStartClick() {
    if (this.run?.cengshu !== 0) {
      this.start(MazeRequest.start);
      return;
    }
    GameCommonFunc.showDialogAlert({
      alertContent: '是否消耗迷宫钥匙或者50钻石获得双倍经验?\n（本日只可选择一次请谨慎选择）',
      callBack: () => this.start(MazeRequest.startDouble),
      cancel: () => this.start(MazeRequest.start),
    });
  }

  private start(kind: MazeRequest) {
    this.play('zhandouqian', () => {
      wish(kind, this.index + 1);
      if (this.maze.result) this.maze.result.shangcinandu = this.index + 1;
      gameClock.once(untilRefused, this, this.lighten);
    });
  }

  /** Until it has ended, nothing can be tapped. */
  private play(effect: (typeof effects)[number], onEnd?: () => void) {
    const mask = this.getControl('n46');
    mask.visible = true;
    this.root!.getTransition(effect).play({
      onEnd: () => {
        mask.visible = false;
        onEnd?.();
      },
    });
  }

  private showResultEffect({ guanka, jichujiangli, baoxiangjiangli }: Report) {
    tellObtained(jichujiangli);
    if (guanka !== Result.won) {
      this.maze.isAutoFight = false;
      this.play('shibai');
      return;
    }
    this.play(baoxiangjiangli.some(isThing) ? 'youbaoxiang' : 'meibaoxiang', () => {
      if (baoxiangjiangli.length > 0 && !this.maze.isAutoFight) GameCommonFunc.showRewardEffect(baoxiangjiangli);
    });
    if (this.maze.isAutoFight) this.showAutomatic(true);
    gameClock.once(untilNextFloor, this, this.goOnByItself);
  }

  private goOnByItself() {
    const { run } = this;
    if (!this.maze.isAutoFight) return;
    if (!this.isTold || !run) {
      gameClock.once(untilAskedAgain, this, this.goOnByItself);
      return;
    }
    this.onBtnStartClick();
    // The server says that the way ends here.
    if (run.cengshu >= run.maxcnegshu) this.stopAutomatic();
  }

  private stopAutomatic() {
    this.maze.isAutoFight = false;
    this.showAutomatic(false);
  }

  private onBtnQuickBattleClick() {
    this.showPanel('PanelSaoDang', { data: this.run, cost: this.maze.result?.sdxhgold ?? 0 });
  }

  private onBtnClickAutoEnterFight() {
    this.maze.isAutoFight = this.getControlByPath('n43.n8').selected;
  }

  private onClickCloseAutoFight() {
    if (!this.toStop.counts()) return;
    this.stopAutomatic();
  }

  private onBtnCloseClick() {
    this.maze.isAutoFight = false;
    this.close();
  }

  onPause() {
    super.onPause();
    for (const effect of effects) this.root!.getTransition(effect).stop();
    this.getControl('n46').visible = false;
    this.getControl('n23').alpha = 0;
    gameClock.clearAll(this);
  }
}
