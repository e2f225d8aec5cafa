/*
 * Shows the maze's hall, starts the fights and, if wished, goes from floor to floor by itself. On
 * being shown it asks the server for the runs and the ranks; the runs are kept in the shared maze
 * model, and a redraw follows each answer and each choice of difficulty. A fight begins with an
 * effect, and only at its end is the request sent. After a fight the screen is shown again with
 * the report, and a timer may start the next one. The wish to go on lives in the model, so it
 * survives while a fight replaces the screen.
 */
import { GameCommonFunc } from '../../common/game';
import { tellObtained } from '../../common/obtained';
import { isUnderWay } from '../../common/travel';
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

/** The screen's controls. */
const part = {
  hall: 'n28',
  shadow: 'n50',
  fallen: 'n51',
  chest: 'n23',
  passed: 'n53',
  hero: 'n44.n1',
  floor: 'n47',
  rank: 'n39',
  resets: 'n49',
  ranking: 'n40',
  shop: 'n32',
  leave: 'n1',
  goesOn: 'n54',
  stop: 'n55',
  stopTitle: 'n55.title1',
  deck: 'n43',
  reset: 'n43.n6',
  sweep: 'n43.n5',
  challenge: 'n43.n7',
  automatic: 'n43.n8',
  automaticLabel: 'n43.n9',
  cover: 'n46',
} as const;

const difficulties = ['n19', 'n20', 'n21'] as const;
/**
 * Names of the screen's transitions. `onPause` stops each of them, so a new one belongs in this
 * list.
 */
const effects = ['zhandouqian', 'youbaoxiang', 'meibaoxiang', 'shibai'] as const;
const untilNextFloor = 5000;
const untilAskedAgain = 500;
/** By then the fight has taken the screen's place, or the server has refused it. */
const untilRefused = 1500;
/**
 * The record has to exceed this, so the automatic run is offered from a record of 11 floors.
 */
const floorsBeforeAuto = 10;
/** Experience and gold need no chest. */
const isThing = ({ id }: { id: number }) => id !== Currency.experience && id !== Currency.gold;

type Report = Msg.dixiamigongtiaozhanjieshu;

/** The hall before the next floor of the maze. The player chooses one of three difficulties, each with its own run. */
export class DialogMaze extends BaseDialog<'dixiamigong.Dialogdixiamigong'> {
  private readonly maze = model(DataMaze);
  private ranks?: Msg.dixiamigongzijipaiming;
  private index = 0;
  private readonly toStop = new SecondTap();
  /** Whether the server has sent the runs since the screen was shown. */
  private isTold = false;

  onInit() {
    super.onInit();
    this.registerPanel('PanelSaoDang', 'ui://dixiamigong/Dialogsaodangtishi', PanelSaoDang);
    this.registerPanel('PanelMazeRank', 'ui://dixiamigong/Dialogpaihangbang', PanelMazeRank);
    this.getControl(part.leave).onClick(this.onBtnCloseClick, this);
    this.getControl(part.shop).onClick(() => show('DialogShop', ShopTab.maze), this);
    this.getControl(part.ranking).onClick(() => this.showPanel('PanelMazeRank', this.index + 1), this);
    this.getControl(part.stop).onClick(this.onClickCloseAutoFight, this);
    this.getControlByPath(part.sweep).onClick(this.onBtnQuickBattleClick, this);
    const deck = this.getControl(part.deck);
    this.getControlByPath(part.reset).onClick(() => wish(MazeRequest.reset, this.index + 1, deck), this);
    this.getControlByPath(part.challenge).onClick(this.onBtnStartClick, this);
    this.getControlByPath(part.automatic).onClick(this.onBtnClickAutoEnterFight, this);
    difficulties.forEach((name, i) => {
      // The difficulties cannot be tapped until `onOpenMsg` has enabled those that have a run.
      this.getControl(name).onClick(() => this.onBtnMazeClick(i), this).touchable = false;
    });

    const { job, sex } = model(DataPlayer);
    this.getControlByPath(part.hero).url = `ui://dixiamigong/touxiangxiao_${job}_${sex}`;
    for (const name of [part.cover, part.passed, part.goesOn, part.stop]) this.getControl(name).visible = false;
    this.getControlByPath(part.stopTitle).visible = false;
    this.getControlByPath(part.challenge).visible = false;
    deck.visible = false;
    this.getControl(part.hall).setPivot(0.5, 0.5);
    // The last difficulty may be unknown or 0, and then the first background is taken.
    this.getControl(part.hall).url = `ui://dixiamigong/BG_${this.maze.result?.shangcinandu || 1}`;
  }

  onResume(info?: { result: Report }) {
    super.onResume(info);
    this.lighten();
    // Both answers are listened for before the requests go out.
    this.hear('dixiamigongmianbanRet', this.onOpenMsg);
    this.hear('dixiamigongzijipaiming', this.onMyRank);
    // Must come before `showResultEffect`, which turns these controls on again when the automatic
    // run continues.
    this.showAutomatic(false);
    wish(MazeRequest.look);
    wish(MazeRequest.ranks);
    if (info?.result) this.showResultEffect(info.result);
  }

  /** Undoes what the effects of a start or a defeat leave behind. */
  private lighten() {
    this.getControl(part.shadow).alpha = 0;
    this.getControl(part.fallen).alpha = 0;
    this.getControl(part.hall).setScale(1);
  }

  private showAutomatic(on: boolean) {
    this.getControl(part.goesOn).visible = on;
    this.getControl(part.stop).visible = on;
    this.getControlByPath(part.automatic).selected = on;
  }

  private onOpenMsg(state: Msg.dixiamigongmianbanRet) {
    this.maze.result = state;
    this.getControl(part.deck).visible = true;
    difficulties.forEach((name, i) => {
      // With two runs in the answer, the first two difficulties are enabled and the third is not.
      this.getControl(name).enabled = i < state.sj.length;
    });
    // Only the first answer chooses for the player. Before the first run there is no last difficulty.
    const chosen = this.isTold ? this.index : state.shangcinandu - 1;
    this.isTold = true;
    // Without a last difficulty, 0 - 1 gives -1, for which there is no run, so the first is
    // chosen. The call also redraws the screen when the choice stays the same.
    this.onBtnMazeClick(state.sj[chosen] ? chosen : 0);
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
    this.getControl(part.hall).url = `ui://dixiamigong/BG_${this.index + 1}`;
    this.getControl(part.passed).visible = isPassed;
    // `cengshu` counts the floors already passed: at 4 the player stands before floor 5, and at
    // `maxcnegshu` the run is complete.
    this.getControl(part.floor).text = isPassed ? '已通关' : `当前层数:${run.cengshu + 1}`;
    this.getControl(part.resets).text = isReset ? '0/1' : '1/1';
    this.getControlByPath(part.challenge).visible = !isPassed;
    // A reset needs both: it has not been used yet, and `shifoujinru` is not 1.
    this.getControlByPath(part.reset).enabled = !isReset && run.shifoujinru !== 1;
    // There is something to sweep only while the run is below its own record.
    this.getControlByPath(part.sweep).grayed = run.cengshu >= run.zuigaoceng;
    for (const path of [part.automatic, part.automaticLabel] as const) {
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
    // Uses `||` so that a rank of 0 or an empty one shows as >999 too, as do ranks that have not
    // arrived.
    this.getControl(part.rank).text = [mgndamax, mgndbmax, mgndcmax][this.index] || '>999';
  }

  private onBtnStartClick() {
    if (isUnderWay()) return;
    // The question about double experience belongs to the first floor of a run. A run that is not
    // known yet also takes this branch and starts without it.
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
      // Sent only when the effect has ended, so leaving the screen during the effect is not meant
      // to start a fight. The server counts difficulties from 1, the screen from 0.
      wish(kind, this.index + 1);
      // Kept in the model so that `onInit` picks the matching background the next time the screen
      // is built.
      if (this.maze.result) this.maze.result.shangcinandu = this.index + 1;
      // If the screen is still here after this time, the hall is made visible again. `onPause`
      // clears the timer when a fight has taken over.
      gameClock.once(untilRefused, this, this.lighten);
    });
  }

  /** Nothing can be tapped until the effect has ended. */
  private play(effect: (typeof effects)[number], onEnd?: () => void) {
    const mask = this.getControl(part.cover);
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
      // A defeat ends the automatic run, and no timer for a next floor is set.
      this.maze.isAutoFight = false;
      this.play('shibai');
      return;
    }
    // The chest is shown only for things. One with nothing but gold and experience plays the other
    // effect, though its contents are still listed afterwards.
    this.play(baoxiangjiangli.some(isThing) ? 'youbaoxiang' : 'meibaoxiang', () => {
      if (baoxiangjiangli.length > 0 && !this.maze.isAutoFight) GameCommonFunc.showRewardEffect(baoxiangjiangli);
    });
    if (this.maze.isAutoFight) this.showAutomatic(true);
    // Set even without an automatic run, since `goOnByItself` checks the wish when the time is up.
    // Ticking the box within these five seconds is therefore enough to go on.
    gameClock.once(untilNextFloor, this, this.goOnByItself);
  }

  private goOnByItself() {
    const { run } = this;
    if (!this.maze.isAutoFight) return;
    // The model may still hold the runs from before the fight. Only an answer to this screen tells
    // the current floor, so it looks again every half second until there is one.
    if (!this.isTold || !run) {
      gameClock.once(untilAskedAgain, this, this.goOnByItself);
      return;
    }
    this.onBtnStartClick();
    // Past the last floor the server refuses, and tells the player why.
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
    // Takes over the button's own state, so the same tap handler turns the wish on and off.
    this.maze.isAutoFight = this.getControlByPath(part.automatic).selected;
  }

  private onClickCloseAutoFight() {
    if (!this.toStop.counts()) return;
    this.stopAutomatic();
  }

  private onBtnCloseClick() {
    // Leaving by hand gives up the automatic run. `onPause` must not do this, because the screen
    // is also put away for each fight.
    this.maze.isAutoFight = false;
    this.close();
  }

  onPause() {
    super.onPause();
    for (const effect of effects) this.root!.getTransition(effect).stop();
    // The mask is lifted here too, without relying on a stopped effect to call its `onEnd`;
    // otherwise it could block the screen when shown again.
    this.getControl(part.cover).visible = false;
    this.getControl(part.chest).alpha = 0;
    // Drops the timers for the next floor, the repeated look and the lightening, so none of them
    // acts on a hidden screen.
    gameClock.clearAll(this);
  }
}
