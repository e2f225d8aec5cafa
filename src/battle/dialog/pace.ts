/*
 * Controls the speed of the fight and the automatic battle. A tap on the speed button only sends a
 * request, and the clock changes in onChangeBattleSpeed. The automatic battle is switched here at
 * once: the flag in DataBattle is set, the display follows, and Orders is asked for the next step.
 * rest() stops the wheel and gives the shared clock its normal speed back.
 */
import { FuncOpen } from '../../constants/functions';
import { DataBattle } from '../../data/battle';
import { DataFunctionOpen } from '../../data/functions/functions';
import { gameClock } from '../../engine/clock';
import { type Tween, tween } from '../../engine/tween';
import { model } from '../../framework/data';
import { TipsManager } from '../../framework/tips';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { DialogFight } from './fight';
import type { Orders } from './orders';

const roundOfWheel = 18_000;
const fastest = 3;

/** The controls. The covers lie over the two buttons while they are locked, and tell how to unlock them. */
const part = { speed: 'n90', auto: 'n40', autoNotice: 'n88', speedCover: 'n101', autoCover: 'n102' } as const;
const covers = [part.speedCover, part.autoCover];

/** How fast the fight goes, and whether it goes by itself. */
export class Pace {
  private readonly battle = model(DataBattle);
  /**
   * The endless turn of the wheel, at most one at a time.
   */
  private turning?: Tween;

  constructor(
    private readonly dialog: DialogFight,
    private readonly orders: Orders,
  ) {
    dialog.getControl(part.speed).onClick(this.onClickAccelerating, this);
    dialog.getControl(part.auto).onClick(this.onClickAutoFight, this);
    dialog.getControl(part.autoNotice).getChild('n0').onClick(this.onClickCancelAutoFight, this);
    for (const cover of covers) {
      dialog.getControl(cover).onClick(() => TipsManager.Instance.addTips('通关征战第15关后开启'), this);
    }
    this.showAuto(false);
  }

  /** Speed and automatic battle are unlocked on the idle stages, and not every map allows them. */
  refresh() {
    // Two separate conditions: the unlocked function enables the buttons and lifts the covers,
    // while the map's own flags decide whether the buttons are seen.
    const isOpen = model(DataFunctionOpen).isFuncOpen(FuncOpen.battleSpeedUp);
    const { isCanSppedUpBattle, isCanAutoBattle } = this.battle;
    for (const button of [part.speed, part.auto]) this.dialog.getControl(button).enabled = isOpen;
    for (const cover of covers) this.dialog.getControl(cover).visible = !isOpen;
    this.dialog.getControl(part.speed).visible = isCanSppedUpBattle === 1;
    this.dialog.getControl(part.auto).visible = isCanAutoBattle === 1;
    this.onChangeBattleSpeed(this.battle.getBattleSpeed());
    for (const button of [part.auto, part.autoNotice]) this.battle.getAutoBattleState(this.dialog.getControl(button));
  }

  private onClickAccelerating() {
    const speed = this.battle.getBattleSpeed();
    // Goes round: 1, 2, 3 and then 1 again.
    send(new Msg.zhandoukuaisushezhi({ beushu: speed >= fastest ? 1 : speed + 1 }));
  }

  /** Runs when the server has confirmed the speed. */
  onChangeBattleSpeed(speed: number) {
    // This clock is shared: the timers of News and Ending run on it, too.
    gameClock.scale = speed;
    this.dialog.getControl(part.speed).getChild('n1').url = `ui://Zhandou/but${speed}`;
  }

  refreshAutoBattleState(isOn: boolean) {
    if (this.battle.isCanAutoBattle !== 1) return;
    this.showAuto(isOn);
    this.orders.choose();
  }

  private onClickAutoFight() {
    // Must come before choose(), which returns without an order while this flag is off.
    this.battle.currentAutoBattleState = true;
    TipsManager.Instance.addTips('开启自动战斗');
    this.showAuto(true);
    this.orders.choose();
  }

  private onClickCancelAutoFight() {
    // Stops further choices, but a request already sent isn't called back.
    this.battle.currentAutoBattleState = false;
    TipsManager.Instance.addTips('取消自动战斗');
    this.showAuto(false);
  }

  private showAuto(isOn: boolean) {
    const wheel = this.dialog.getControl(part.auto).getChild('n1');
    this.dialog.getControl(part.autoNotice).visible = isOn;
    wheel.visible = isOn;
    // The old turn must stop before the rotation is reset, or two tweens would drive the same
    // wheel.
    this.turning?.stop();
    wheel.setPivot(0.5, 0.5);
    wheel.rotation = 0;
    // 360 degrees in 18 seconds, so 20 degrees a second at normal speed.
    if (isOn) this.turning = tween(wheel, { rotation: 360 }, roundOfWheel, { loop: true });
  }

  rest() {
    // A looping tween has no end of its own.
    this.turning?.stop();
    gameClock.scale = 1;
  }
}
