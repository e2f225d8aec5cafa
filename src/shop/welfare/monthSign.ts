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
const signedDay = 1;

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
    send(new Msg.monthsign({ type: look }), 'monthsignret');
  }

  private onSignRet({ state, data_tab }: Msg.monthsignret) {
    const isDue = state === 0;
    this.getControl('days').fill(data_tab, showDay);
    if (data_tab.length === 0) return;
    this.getControl('sign').enabled = isDue;
    model(DataPlayer).monthSignInState = isDue ? canSign : hasSigned;
  }

  private sign() {
    ask(new Msg.monthsign({ type: claim }), 'monthsignret', this.getControl('sign'));
  }
}

function showDay(cell: Component<'qiandao.MonthDay'>, { day, state, reward_tab: [reward] }: Msg.monthsigndb) {
  const isKnown = !!reward && !!GameDBCfg.Instance.getItemCfg(reward.id);
  const isSigned = isKnown && state === signedDay;
  const gift = cell.getChild('reward');
  gift.getChild('vip').visible = false;
  cell.getChild('day').text = isKnown ? `第${day}天` : '';
  cell.getChild('ground').url = isSigned ? 'ui://qiandao/xk2' : 'ui://qiandao/xk1';
  cell.getChild('mark').visible = isSigned;
  showItem(gift, isKnown ? reward : undefined, { tip: true });
}
