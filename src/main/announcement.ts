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
/** The screen's controls; the headline is the words "new function", and a tap anywhere closes. */
const part = { icon: 'n2', headline: 'n6', halo: 'n5', name: 'name', text: 'text', close: 'n4' } as const;

/** A function has just opened: its picture comes out of the sky, and then its name. */
export class DialogNewFuncAni extends BaseDialog<'Common.DialogXingongnengKaiqi'> {
  private moving: Tween[] = [];

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.onClickClose, this);
    this.getControl(part.icon).setPivot(0.5, 0.5);
  }

  onResume(id = 0) {
    super.onResume(id);
    this.stop();
    if (!id) return;
    const button = this.getControl(part.close);
    button.touchable = false;
    gameClock.once(canBeClosed, this, () => {
      button.touchable = true;
    });
    const row = GameDBCfg.Instance.getFuncOpenCfg(functionOfDay[id] ?? id);
    if (row) this.play(row);
  }

  private play({ Icon, name, describe }: FuncOpenRow) {
    const icon = this.getControl(part.icon);
    const around = [part.headline, part.halo, part.name, part.text].map((control) => this.getControl(control));
    icon.url = Icon;
    this.getControl(part.name).text = name;
    this.getControl(part.text).text = describe;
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
