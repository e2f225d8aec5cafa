import { GameCommonFunc } from '../../common/game';
import { goToCityCentre } from '../../common/travel';
import { BattlegroundRequest } from '../../constants/battleground';
import { GameEventType } from '../../constants/events';
import { DataZhanchang } from '../../data/mainCity/battlefield';
import { CommonFunc } from '../../framework/common';
import { Countdown } from '../../framework/countdown';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr, show } from '../../framework/dialogs';
import { NetEngine, send } from '../../net/engine';
import { Msg } from '../../net/messages';

const places = 15;
/** Screens opened from here. They close with this one, or they would cover the fight or the battle's end. */
const opened = ['DialogZCpaihangbang', 'DialogBag', 'DIalogzhandouMian'];

/** Lies over the battlefield. Shows the scores of both sides and of the player, and the time left. */
export class DialogZhanchangMian extends BaseDialog<'zhanchang.DialogZhanchangMian'> {
  private readonly battlefield = model(DataZhanchang);
  private readonly opening = this.countdownIn('opening');
  private readonly revival = this.countdownIn('revival');
  private readonly end = new Countdown((left) => {
    this.getControl('timeLeft').text = CommonFunc.getTimeLeft2BySecond(left);
  });

  /** A countdown whose control is hidden at its end. */
  private countdownIn(name: 'opening' | 'revival') {
    const show = (left: number) => {
      this.getControlByPath(`${name}.time`).text = CommonFunc.getTimeLeft2BySecond(left);
    };
    return new Countdown(show, () => {
      this.getControl(name).visible = false;
    });
  }

  onInit() {
    super.onInit();
    this.getControl('opening').visible = false;
    this.getControl('revival').visible = false;
    this.getControl('back').onClick(this.onBtnBackClick, this);
    this.getControl('ranking').onClick(() => show('DialogZCpaihangbang'), this);
    this.getControl('bag').onClick(() => show('DialogBag'), this);
    this.getControl('battle').onClick(() => show('DIalogzhandouMian'), this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.zhanchangMain, this.onRefreshUI);
    this.onRefreshUI(this.battlefield.getMainData());
  }

  private onRefreshUI(data?: Msg.updateZCPanel) {
    if (!data) return;
    this.count('opening', this.opening, data.xinzhoucd);
    this.count('revival', this.revival, data.fuhuocd);
    this.end.start(data.surplus);
    const { justiceScore, evilScore, partnerNum, ememyNum, score, honour } = data;
    this.getControl('ownScore').text = justiceScore;
    this.getControl('txtwoFangRonyu').text = justiceScore;
    this.getControl('otherScore').text = evilScore;
    this.getControl('friends').text = `${partnerNum}/${places}`;
    this.getControl('enemies').text = `${ememyNum}/${places}`;
    this.getControl('score').text = score;
    this.getControl('honour').text = honour;
  }

  private count(name: 'opening' | 'revival', countdown: Countdown, seconds: number) {
    this.getControl(name).visible = seconds > 0;
    if (seconds > 0) countdown.start(seconds);
    else countdown.stop();
  }

  private onBtnBackClick() {
    GameCommonFunc.showDialogAlert({ alertContent: '是否退出战场？', callBack: leave });
  }

  onPause() {
    super.onPause();
    for (const countdown of [this.opening, this.revival, this.end]) countdown.stop();
    for (const screen of opened) DialogMgr.Instance.destroyDialog(screen);
    // Without a connection, the alert asks whether to connect again, and stays.
    if (NetEngine.Instance.connected) DialogMgr.Instance.destroyDialog('DialogAlert');
  }
}

/** Leaves the buttons as they are, so that the player can try again if no answer comes. */
function leave() {
  goToCityCentre();
  send(new Msg.ZC_click({ type: BattlegroundRequest.leave }));
}
