import { FuncOpen, FuncOpenByDay } from '../constants/functions';
import { DataFunctionOpen } from '../data/functions/functions';
import type { FuncOpenRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import { type Tween, tween } from '../engine/tween';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';

const functionOfDay: Record<number, FuncOpen> = {
  [FuncOpenByDay.guaiguai]: FuncOpen.guaiguaiForest,
  [FuncOpenByDay.nvshen]: FuncOpen.nvshenfuben,
};
const [falls, appears, canBeClosed] = [500, 1000, 1000];
const [far, near] = [5, 1.5];

/** A function has just opened: its picture comes out of the sky, and then its name. */
export class DialogNewFuncAni extends BaseDialog<'Common.DialogXingongnengKaiqi'> {
  private moving: Tween[] = [];

  onInit() {
    super.onInit();
    this.getControl('n4').onClick(this.onClickClose, this);
    this.getControl('n2').setPivot(0.5, 0.5);
  }

  onResume(id = 0) {
    super.onResume(id);
    this.stop();
    if (!id) return;
    const button = this.getControl('n4');
    button.touchable = false;
    gameClock.once(canBeClosed, this, () => {
      button.touchable = true;
    });
    const row = GameDBCfg.Instance.getFuncOpenCfg(functionOfDay[id] ?? id);
    if (row) this.play(row);
  }

  private play({ Icon, name, describe }: FuncOpenRow) {
    const [icon, ...around] = (['n2', 'n6', 'n5', 'name', 'text'] as const).map((part) => this.getControl(part));
    this.getControl('n2').url = Icon;
    this.getControl('name').text = name;
    this.getControl('text').text = describe;
    for (const control of [icon, ...around]) control.alpha = 0;
    icon.setScale(far, far);
    const appear = () => {
      this.moving = around.map((control) => tween(control, { alpha: 1 }, appears));
    };
    this.moving = [tween(icon, { scaleX: near, scaleY: near, alpha: 1 }, falls, { onEnd: appear })];
  }

  private onClickClose() {
    model(DataFunctionOpen).checkIsHaveNewFunc();
    this.close();
  }

  private stop() {
    for (const one of this.moving) one.stop();
    gameClock.clearAll(this);
  }

  onPause() {
    super.onPause();
    this.stop();
  }
}
