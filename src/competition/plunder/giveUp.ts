import { ResourcePointCom } from '../../actors/points';
import { DataResBattle } from '../../data/competition/resBattle';
import { CommonFunc } from '../../framework/common';
import { Countdown } from '../../framework/countdown';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import { TipsManager } from '../../framework/tips';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

export const mostKept = 3;
const timeToChoose = 20;

/** Asks a player who holds more points than teams which one to give up. When time is up, the selected one goes. */
export class PanelGiveUpOneRes extends BasePanel<'PlunderResources.Dialoggenghuan'> {
  private held: Msg.ziyuanqiangduozhanling[] = [];
  private readonly countdown = new Countdown(
    (left) => {
      this.getControl('countdown').text = CommonFunc.getTimeLeft2BySecond(left);
    },
    () => this.onBtnGiveUpClick(),
  );

  onInit() {
    this.root.fullScreen();
    this.getControl('back').onClick(this.hide, this);
    this.getControl('giveUp').onClick(this.onBtnGiveUpClick, this);
    this.getControl('points').itemRenderer = (i, row) => {
      const { oid, cd } = this.held[i];
      const { type = 0 } = model(DataResBattle).findPoint(oid) ?? {};
      row.getChild('name').text = ResourcePointCom.resName[type] ?? '';
      row.getChild('name').color = ResourcePointCom.resColor[type] ?? '#ffffff';
      row.getChild('time').text = CommonFunc.getTimeLeft2BySecond(cd);
    };
  }

  /** Lists what is held at this moment. Sorting it in place also orders the teams on the screen below. */
  onResume() {
    this.held = model(DataResBattle).data?.zl.sort((a, b) => a.cd - b.cd) ?? [];
    const list = this.getControl('points');
    list.numItems = this.held.length;
    list.selectedIndex = 0;
    this.countdown.start(timeToChoose);
  }

  private onBtnGiveUpClick() {
    const chosen = this.held[this.getControl('points').selectedIndex];
    if (!chosen) {
      TipsManager.Instance.addTips('请选择资源');
      return;
    }
    model(DataResBattle).givenUp = chosen.oid;
    send(new Msg.ziyuanqiangduofangqi({ oid: chosen.oid }));
    this.hide();
  }

  onPause() {
    this.countdown.stop();
  }
}
