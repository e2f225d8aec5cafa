import { showItem, showItems } from '../../common/itemCell';
import { timeLeft } from '../../common/timeLeft';
import { Countdown } from '../../framework/countdown';
import { show } from '../../framework/dialogs';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import type { Component } from '../../ui/component';
import type { Control } from '../../ui/control';
import { ActivityTab } from './tab';

const [ask, claim] = [0, 1];

/** For recharging on days in a row. */
export class PanelContinuousRecharage extends ActivityTab<'jingcaihuodong.Comlianchonghaoli'> {
  private days: readonly Msg.lchlItem[] = [];

  onInit() {
    this.getControl('left').text = '';
    this.getControl('days').itemRenderer = (index, row) => this.showDay(row, this.days[index]);
    this.getControl('days').numItems = 0;
  }

  onResume(place: { x: number; y: number }) {
    super.onResume(place);
    this.hear('lianchonghaoliRet', this.onContinousRechargeDataRet);
    send(new Msg.lianchonghaoli({ type: ask }));
  }

  private onContinousRechargeDataRet({ rowArr, surplusTime }: Msg.lianchonghaoliRet) {
    this.days = rowArr;
    this.getControl('left').text = `${surplusTime}天`;
    this.getControl('days').numItems = rowArr.length;
  }

  private showDay(row: Component<'jingcaihuodong.StreakRow'>, { dayNum, rewardArr, state }: Msg.lchlItem) {
    row.getChild('day').text = `第${dayNum}天`;
    showItems(row.getChild('rewards'), rewardArr, { tip: true });
    const ask = () => send(new Msg.lianchonghaoli({ type: claim, dayId: dayNum }));
    showClaim(row.getChild('claim'), row.getChild('mark'), state, ask);
  }
}

/** -1 was claimed already, 0 can be, and 1 not yet. */
export function showClaim<K extends string>(button: Button<K>, mark: Control, state: number, ask: () => void) {
  mark.visible = state === -1;
  button.visible = state !== -1;
  button.enabled = state === 0;
  button.onlyClick(() => {
    // The next tap waits for what has become of this one.
    button.enabled = false;
    ask();
  }, button);
}

/** A present for any recharge of the day. */
export class PanelEveryDayRecharge extends ActivityTab<'jingcaihuodong.Commeirichongzhi'> {
  private readonly countdown = new Countdown((left) => {
    this.getControl('left').text = timeLeft(left);
  });

  onInit() {
    for (const name of ['time', 'left', 'about'] as const) this.getControl(name).text = '';
    for (const name of ['recharge', 'claim'] as const) this.getControl(name).visible = false;
    this.getControl('recharge').onClick(() => show('Dialogchongzhi'), this);
    this.getControl('claim').onClick(this.onClickGetReward, this);
  }

  onResume(place: { x: number; y: number }) {
    super.onResume(place);
    this.hear('meirichongzhiRet', this.onDailyRechargeRet);
    send(new Msg.meirichongzhi({ type: ask }));
  }

  private onDailyRechargeRet({ rewardArr, surplusTime, hdTime, hdsm, getState }: Msg.meirichongzhiRet) {
    const rewards = this.getControl('rewards');
    rewards.itemRenderer = (index, cell) => showItem(cell, rewardArr[index], { tip: true });
    rewards.numItems = rewardArr.length;
    this.countdown.start(surplusTime);
    this.getControl('time').text = hdTime;
    this.getControl('about').text = hdsm;
    this.getControl('recharge').visible = getState === -1;
    this.getControl('claim').visible = getState !== -1;
    this.getControl('claim').enabled = getState === 1;
  }

  private onClickGetReward() {
    this.getControl('claim').enabled = false;
    send(new Msg.meirichongzhi({ type: claim }));
  }

  onPause() {
    this.countdown.stop();
  }
}
