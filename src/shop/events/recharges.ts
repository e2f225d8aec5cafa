import { showItem, showItems } from '../../common/itemCell';
import { timeLeft } from '../../common/timeLeft';
import { RechargeGiftRequest } from '../../constants/welfare';
import { Countdown } from '../../framework/countdown';
import { show } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import type { Control } from '../../ui/control';

const { look, claim } = RechargeGiftRequest;

/** Rewards for recharging several days in a row. */
export class PanelContinuousRecharage extends BasePanel<'jingcaihuodong.Comlianchonghaoli'> {
  private days: readonly Msg.lchlItem[] = [];

  onInit() {
    this.getControl('left').text = '';
    this.getControl('days').itemRenderer = (index, row) => this.showDay(row, this.days[index]);
    this.getControl('days').numItems = 0;
  }

  onResume() {
    this.hear('lianchonghaoliRet', this.onContinousRechargeDataRet);
    send(new Msg.lianchonghaoli({ type: look }), 'lianchonghaoliRet');
  }

  private onContinousRechargeDataRet({ rowArr, surplusTime }: Msg.lianchonghaoliRet) {
    this.days = rowArr;
    this.getControl('left').text = `${surplusTime}天`;
    this.getControl('days').numItems = rowArr.length;
  }

  private showDay(row: Component<'jingcaihuodong.StreakRow'>, { dayNum, rewardArr, state }: Msg.lchlItem) {
    row.getChild('day').text = `第${dayNum}天`;
    showItems(row.getChild('rewards'), rewardArr, { tip: true });
    const button = row.getChild('claim');
    showClaim(button, row.getChild('mark'), state);
    const request = new Msg.lianchonghaoli({ type: claim, dayId: dayNum });
    button.onlyClick(() => ask(request, 'lianchonghaoliRet', button), this);
  }
}

/** `state` is -1 for a claimed reward, 0 for one that can be claimed, and 1 for one that can't yet. */
export function showClaim(button: Control, mark: Control, state: number) {
  mark.visible = state === -1;
  button.visible = state !== -1;
  button.enabled = state === 0;
}

/** The states of the day's reward. */
const [notYet, claimed, ready] = [-1, 0, 1];

/** The day's reward for any recharge. */
export class PanelEveryDayRecharge extends BasePanel<'jingcaihuodong.Commeirichongzhi'> {
  private readonly countdown = new Countdown((left) => {
    this.getControl('left').text = timeLeft(left);
  });

  onInit() {
    for (const name of ['time', 'left', 'about'] as const) this.getControl(name).text = '';
    for (const name of ['recharge', 'claim'] as const) this.getControl(name).visible = false;
    this.getControl('recharge').onClick(() => show('Dialogchongzhi'), this);
    this.getControl('claim').onClick(this.onClickGetReward, this);
  }

  onResume() {
    this.hear('meirichongzhiRet', this.onDailyRechargeRet);
    send(new Msg.meirichongzhi({ type: look }), 'meirichongzhiRet');
  }

  private onDailyRechargeRet({ rewardArr, surplusTime, hdTime, hdsm, getState }: Msg.meirichongzhiRet) {
    this.getControl('rewards').fill(rewardArr, (cell, reward) => showItem(cell, reward, { tip: true }));
    this.countdown.start(surplusTime);
    this.getControl('time').text = hdTime;
    this.getControl('about').text = hdsm;
    if (![notYet, claimed, ready].includes(getState)) return;
    this.getControl('recharge').visible = getState === notYet;
    this.getControl('claim').visible = getState !== notYet;
    this.getControl('claim').enabled = getState === ready;
  }

  private onClickGetReward() {
    ask(new Msg.meirichongzhi({ type: claim }), 'meirichongzhiRet', this.getControl('claim'));
  }

  onPause() {
    this.countdown.stop();
  }
}
