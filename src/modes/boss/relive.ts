import { bustOf } from '../../common/portraits';
import { DataBoss } from '../../data/modes/boss';
import { DataPlayer } from '../../data/player/player';
import { CommonFunc } from '../../framework/common';
import { Countdown } from '../../framework/countdown';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';

/** Costs diamonds, so a wish that is under way isn't repeated. */
export const relive = () => ask(new Msg.shijiebossfuhuo(), 'shijiebosssiwangcd');

/** After a defeat by the boss: a countdown to the next fight, or diamonds to fight at once. */
export class DialogRelive extends BaseDialog<'WorldBoss.Dialogfuhuo'> {
  private readonly boss = model(DataBoss);
  private readonly countdown = new Countdown(
    (left) => {
      this.getControl('countdown').text = CommonFunc.getTimeLeft2BySecond(left);
    },
    () => this.onCdZero(),
  );

  onInit() {
    super.onInit();
    this.getControl('relive').onClick(this.onBtnReliveClick, this);
    this.getControl('countdown').text = '';
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.getControl('hero').url = bustOf(model(DataPlayer).looks);
    this.countdown.start(this.boss.msg?.fhcd ?? 0);
  }

  private onCdZero() {
    this.close();
    this.boss.event.dispatch(DataBoss.cdZero);
  }

  private onBtnReliveClick() {
    this.close();
    relive();
  }

  onPause() {
    super.onPause();
    this.countdown.stop();
  }
}
