import { DataBoss } from '../../data/modes/boss';
import { gameClock } from '../../engine/clock';
import { CommonFunc } from '../../framework/common';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

/** Who fell before the boss waits, or pays. */
export class DialogRelive extends BaseDialog<'WorldBoss.Dialogfuhuo'> {
  private readonly boss = model(DataBoss);
  private left = 0;

  onInit() {
    super.onInit();
    this.getControl('relive').onClick(this.onBtnReliveClick, this);
    this.getControl('countdown').text = '';
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.left = this.boss.msg?.fhcd ?? 0;
    this.showCountdown();
    gameClock.loop(1000, this, this.onCutDown);
  }

  private showCountdown() {
    this.getControl('countdown').text = CommonFunc.getTimeLeft2BySecond(this.left);
  }

  private onCutDown() {
    if (this.left > 0) {
      this.left--;
      this.showCountdown();
      return;
    }
    this.close();
    this.boss.event.dispatch(DataBoss.cdZero);
  }

  private onBtnReliveClick() {
    this.close();
    send(new Msg.shijiebossfuhuo());
  }

  onPause() {
    super.onPause();
    gameClock.clearAll(this);
  }
}
