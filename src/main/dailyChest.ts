import { RedPoint } from '../constants/functions';
import { DataRedPoint } from '../data/functions/redPoints';
import { DataMeiRiBaoXiang } from '../data/quests/quests';
import { clearTweens, tween } from '../engine/tween';
import { CommonFunc } from '../framework/common';
import { Countdown } from '../framework/countdown';
import { model } from '../framework/data';
import type { DialogMain } from './hub';

/** A chest that can be opened a few times a day, with the time until the next. */
export class DailyChest {
  private readonly countDownTimeBox = new Countdown((left) => this.computeCountDownTimeBox(left));

  constructor(private readonly hub: DialogMain) {}

  onmeiribaoxiangRet() {
    const data = model(DataMeiRiBaoXiang).getData();
    const time = this.hub.getControlByPath('n18.n5');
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

  /** The server hides it by a count below zero; an empty chest stays away whatever the count. */
  updateVisibility() {
    const left = model(DataMeiRiBaoXiang).getData()?.bxnum ?? 0;
    const hidden = (model(DataRedPoint).getRedPointNum(RedPoint.dailyChest) ?? 0) < 0;
    this.hub.getControl('n18').visible = left > 0 && !hidden;
  }

  private computeCountDownTimeBox(left: number) {
    this.hub.getControlByPath('n18.n5').text = CommonFunc.getTimeLeft2BySecond(left);
  }

  stop() {
    clearTweens(this.hub.getControlByPath('n18.n5'));
    this.countDownTimeBox.stop();
  }
}
