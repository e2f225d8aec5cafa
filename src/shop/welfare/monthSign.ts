import { GameCommonFunc } from '../../common/game';
import { showItem } from '../../common/itemCell';
import { GiftRequest } from '../../constants/welfare';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const { look, claim } = GiftRequest;
const [canSign, hasSigned] = [1, 2];
const [signedDay, dueDay] = [1, 2];

/** A gift for each day of the month on which the player signs in. */
export class DialogMonthSignIn extends BaseDialog<'qiandao.Dialogyuejiangli'> {
  onInit() {
    super.onInit();
    this.getControl('days').numItems = 0;
    this.getControl('sign').onClick(this.sign, this);
    this.getControl('close').onClick(this.close, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('monthsignret', this.onSignRet);
    this.hear('monthsignreward', ({ reward }) => GameCommonFunc.showRewardEffect(reward));
    send(new Msg.monthsign({ type: look }));
  }

  private onSignRet({ state, data_tab }: Msg.monthsignret) {
    const isDue = state === 0;
    const today = indexOfToday(data_tab, isDue);
    this.getControl('days').fill(data_tab, (cell, day, i) => showDay(cell, day, i - today));
    if (data_tab.length === 0) return;
    this.showPresent(data_tab[today]);
    this.getControl('sign').enabled = isDue;
    model(DataPlayer).monthSignInState = isDue ? canSign : hasSigned;
  }

  private showPresent(today?: Msg.monthsigndb) {
    const present = this.getControl('present');
    present.visible = !!today;
    if (!today) return;
    const [reward] = today.reward_tab;
    present.getChild('date').text = `第${today.day}天`;
    present.getChild('thing').text = (reward && GameDBCfg.Instance.getItemCfg(reward.id)?.name) ?? '';
    present.getChild('done').visible = today.state === signedDay;
    showItem(present.getChild('gift'), reward, { tip: true });
  }

  private sign() {
    ask(new Msg.monthsign({ type: claim }), 'monthsignret', this.getControl('sign'));
  }
}

/** Below 0 if it isn't known, since not every server marks the day that is due. */
const indexOfToday = (days: readonly Msg.monthsigndb[], isDue: boolean) =>
  days.findLastIndex(({ state }) => state === (isDue ? dueDay : signedDay));

/** Missed days are pale. */
function showDay(
  cell: Component<'qiandao.MonthDay'>,
  { day, state, reward_tab: [reward] }: Msg.monthsigndb,
  fromToday: number,
) {
  const isKnown = !!reward && !!GameDBCfg.Instance.getItemCfg(reward.id);
  const isSigned = isKnown && state === signedDay;
  const gift = cell.getChild('reward');
  gift.getChild('vip').visible = false;
  cell.getChild('day').text = isKnown ? `第${day}天` : '';
  cell.getChild('ground').url = isSigned ? 'ui://qiandao/xk2' : 'ui://qiandao/xk1';
  cell.getChild('mark').visible = isSigned;
  cell.getChild('today').visible = fromToday === 0;
  gift.alpha = fromToday < 0 && !isSigned ? 0.45 : 1;
  showItem(gift, isKnown ? reward : undefined, { tip: true });
}
