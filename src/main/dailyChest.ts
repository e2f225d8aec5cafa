import { RedPoint } from '../constants/functions';
import { DataRedPoint } from '../data/functions/redPoints';
import { DataMeiRiBaoXiang } from '../data/quests/quests';
import { clearTweens, tween } from '../engine/tween';
import { CommonFunc } from '../framework/common';
import { Countdown } from '../framework/countdown';
import { model } from '../framework/data';
import type { DialogMain } from './hub';

/** The controls on the main screen. */
const part = { chest: 'n18', time: 'n18.n5' } as const;

/** A chest that can be opened a few times a day, with the time until the next. */
export class DailyChest {
  private readonly countDownTimeBox = new Countdown((left) => this.computeCountDownTimeBox(left));

  constructor(private readonly hub: DialogMain) {}

  onmeiribaoxiangRet() {
    const data = model(DataMeiRiBaoXiang).getData();
    const time = this.hub.getControlByPath(part.time);
    this.stop();
    this.updateVisibility();
    if (!data || data.bxnum === 0) return;
    time.alpha = 1;
    if (data.cd === 0) {
      time.text = '可领取';
      time.color = '#1bd103';
      time.alpha = 0;
      tween(time, { alpha: 1 }, 1000, { ease: 'circInOut', loop: true });
      return;
    }
    time.color = '#ffffff';
    this.countDownTimeBox.start(data.cd);
  }

  /** A red-point count below zero hides the chest. An empty chest is hidden in any case. */
  updateVisibility() {
    const left = model(DataMeiRiBaoXiang).getData()?.bxnum ?? 0;
    const hidden = (model(DataRedPoint).getRedPointNum(RedPoint.dailyChest) ?? 0) < 0;
    this.hub.getControl(part.chest).visible = left > 0 && !hidden;
  }

  private computeCountDownTimeBox(left: number) {
    this.hub.getControlByPath(part.time).text = CommonFunc.getTimeLeft2BySecond(left);
  }

  stop() {
    clearTweens(this.hub.getControlByPath(part.time));
    this.countDownTimeBox.stop();
  }
}
