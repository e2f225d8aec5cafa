import { GameCommonFunc } from '../../common/game';
import { affords } from '../../common/spending';
import { GuaiGuaiSendMsgType, highestOven, ovenPrices } from '../../constants/companions';
import { Currency } from '../../constants/items';
import { CommonFunc } from '../../framework/common';
import { Countdown } from '../../framework/countdown';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { wish } from './request';

const grades: Record<number, { name: string; quality: number }> = {
  1: { name: '初级烤炉', quality: 2 },
  2: { name: '中级烤炉', quality: 3 },
  3: { name: '高级烤炉', quality: 4 },
};

/** One place for an oven: still locked, cold, at work, or full of something good. */
export class OvenItem {
  private oven?: Msg.guaiguaikaoludb;
  private readonly countdown = new Countdown((left) => {
    this.body.getChild('n2').text = CommonFunc.getTimeLeft2BySecond(left);
  });

  constructor(private readonly cell: Component<'Guaiguai.Oven'>) {
    const { body } = this;
    cell.getChild('n8').onClick(this.open, this);
    body.getChildByPath('n6.n1').onClick(() => this.ask(GuaiGuaiSendMsgType.MakeKaoLu), this);
    body.getChildByPath('n6.n0').onClick(this.upgrade, this);
    body.getChildByPath('n7.n1').onClick(() => this.ask(GuaiGuaiSendMsgType.CancelOvenMake), this);
    body.getChildByPath('n7.n0').onClick(this.finish, this);
    body.getChildByPath('n7.n2').onClick(() => this.ask(GuaiGuaiSendMsgType.HarvestKaolu), this);
  }

  private get body() {
    return this.cell.getChild('n7');
  }

  /** `since` is what has passed since the server told of it, in seconds. */
  refreshUI(oven?: Msg.guaiguaikaoludb, since = 0) {
    this.stop();
    this.oven = oven;
    this.cell.getChild('n8').visible = !oven;
    this.body.visible = !!oven;
    if (!oven) return;
    const { name = '', quality = 1 } = grades[oven.lv] ?? {};
    const isIdle = oven.zhizuo === 0;
    const isReady = !isIdle && oven.cd <= 0;
    this.body.getChild('n1').text = name;
    this.body.getChild('n1').color = GameCommonFunc.getQualityColorStr(quality);
    this.body.getChildByPath('n0.iconpinzhi').url = GameCommonFunc.getItemQualityIconURL(quality);
    this.body.getChild('n2').text = '';
    this.body.getChild('n6').visible = isIdle;
    this.body.getChild('n7').visible = !isIdle;
    this.body.getChildByPath('n6.n0').enabled = oven.lv < highestOven;
    this.body.getChildByPath('n7.n0').visible = this.body.getChildByPath('n7.n1').visible = !isReady;
    this.body.getChildByPath('n7.n2').visible = this.body.getChildByPath('n7.n2.n100').visible = isReady;
    if (!isIdle && !isReady) this.countdown.start(oven.cd - since);
  }

  stop() {
    this.countdown.stop();
  }

  private ask(type: GuaiGuaiSendMsgType) {
    if (this.oven) wish(type, { id: this.oven.id });
  }

  private open() {
    if (!affords(Currency.diamond, ovenPrices.open)) return;
    GameCommonFunc.showDialogAlert({
      alertContent: `是否消耗${ovenPrices.open}钻石开启烤炉？`,
      callBack: () => wish(GuaiGuaiSendMsgType.OpenKaoLu),
    });
  }

  private upgrade() {
    if (!this.oven || !affords(Currency.diamond, ovenPrices.upgrade)) return;
    GameCommonFunc.showDialogAlert({
      alertContent: `是否消耗${ovenPrices.upgrade}钻石升级烤炉？`,
      callBack: () => this.ask(GuaiGuaiSendMsgType.LevelUpkaolu),
    });
  }

  private finish() {
    if (!this.oven) return;
    GameCommonFunc.showDialogAlert({
      alertContent: `是否消耗${ovenPrices.finish}钻石立刻完成制作？`,
      callBack: () => this.ask(GuaiGuaiSendMsgType.QuickComplete),
    });
  }
}
