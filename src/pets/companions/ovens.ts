/*
 * Shows one oven in its cell and turns taps on its buttons into requests. Each refresh stores the
 * oven it is given, shows the controls for its state and starts a countdown if it is baking. The
 * buttons are bound once in the constructor and read the stored oven when tapped, so they act on
 * whatever the cell shows by then. Steps that cost diamonds first ask for confirmation.
 */
import { GameCommonFunc } from '../../common/game';
import { affords } from '../../common/spending';
import { GuaiGuaiSendMsgType, highestOven, ovenPrices } from '../../constants/companions';
import { Currency } from '../../constants/items';
import { CommonFunc } from '../../framework/common';
import { Countdown } from '../../framework/countdown';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { wish } from './request';

/** A cell's controls. */
const inCell = { locked: 'n8', oven: 'n7' } as const;
/** The controls of an oven: `idle` and `busy` hold the buttons for either state. */
const part = {
  name: 'n1',
  frame: 'n0.iconpinzhi',
  time: 'n2',
  idle: 'n6',
  upgrade: 'n6.n0',
  bake: 'n6.n1',
  busy: 'n7',
  finish: 'n7.n0',
  cancel: 'n7.n1',
  harvest: 'n7.n2',
  ready: 'n7.n2.n100',
} as const;

const grades: Record<number, { name: string; quality: number }> = {
  1: { name: '初级烤炉', quality: 2 },
  2: { name: '中级烤炉', quality: 3 },
  3: { name: '高级烤炉', quality: 4 },
};

/** One place for an oven: locked, idle, baking or ready. */
export class OvenItem {
  private oven?: Msg.guaiguaikaoludb;
  private readonly countdown = new Countdown((left) => {
    this.body.getChild(part.time).text = CommonFunc.getTimeLeft2BySecond(left);
  });

  constructor(private readonly cell: Component<'Guaiguai.Oven'>) {
    const { body } = this;
    cell.getChild(inCell.locked).onClick(this.open, this);
    body.getChildByPath(part.bake).onClick(() => this.ask(GuaiGuaiSendMsgType.MakeKaoLu), this);
    body.getChildByPath(part.upgrade).onClick(this.upgrade, this);
    body.getChildByPath(part.cancel).onClick(() => this.ask(GuaiGuaiSendMsgType.CancelOvenMake), this);
    body.getChildByPath(part.finish).onClick(this.finish, this);
    body.getChildByPath(part.harvest).onClick(() => this.ask(GuaiGuaiSendMsgType.HarvestKaolu), this);
  }

  private get body() {
    return this.cell.getChild(inCell.oven);
  }

  /** `since`: how many seconds ago the server has sent it. */
  refreshUI(oven?: Msg.guaiguaikaoludb, since = 0) {
    // The countdown of the previous oven must end first, or it would go on writing its time into
    // this one.
    this.stop();
    this.oven = oven;
    this.cell.getChild(inCell.locked).visible = !oven;
    this.body.visible = !!oven;
    if (!oven) return;
    // A level without an entry gets an empty name and quality 1.
    const { name = '', quality = 1 } = grades[oven.lv] ?? {};
    const isIdle = oven.zhizuo === 0;
    // Only an oven in use can be ready: zhizuo 1 with cd 65 is baking, zhizuo 1 with cd 0 is
    // ready, and zhizuo 0 is idle whatever cd says.
    const isReady = !isIdle && oven.cd <= 0;
    this.body.getChild(part.name).text = name;
    this.body.getChild(part.name).color = GameCommonFunc.getQualityColorStr(quality);
    this.body.getChildByPath(part.frame).url = GameCommonFunc.getItemQualityIconURL(quality);
    this.body.getChild(part.time).text = '';
    this.body.getChild(part.idle).visible = isIdle;
    this.body.getChild(part.busy).visible = !isIdle;
    this.body.getChildByPath(part.upgrade).enabled = oven.lv < highestOven;
    this.body.getChildByPath(part.finish).visible = this.body.getChildByPath(part.cancel).visible = !isReady;
    this.body.getChildByPath(part.harvest).visible = this.body.getChildByPath(part.ready).visible = isReady;
    // An oven sent with 90 seconds left, 30 seconds ago, starts at 60.
    if (!isIdle && !isReady) this.countdown.start(oven.cd - since);
  }

  stop() {
    this.countdown.stop();
  }

  private ask(type: GuaiGuaiSendMsgType) {
    // The id is read when the request is made, which may be well after the tap if an alert was
    // confirmed in between. A place without an oven sends nothing.
    if (this.oven) wish(type, { id: this.oven.id }, this.cell);
  }

  private open() {
    // The price is checked before the alert, so nobody is asked to confirm what he can not pay.
    if (!affords(Currency.diamond, ovenPrices.open)) return;
    GameCommonFunc.showDialogAlert({
      alertContent: `是否消耗${ovenPrices.open}钻石开启烤炉？`,
      // A locked place has no oven id to send, so this bypasses ask. The answer is the whole main
      // message, which redraws all places.
      callBack: () => send(new Msg.guaiguai({ type: GuaiGuaiSendMsgType.OpenKaoLu }), 'guaiguaidakaimianban'),
    });
  }

  private upgrade() {
    if (!this.oven || !affords(Currency.diamond, ovenPrices.upgrade)) return;
    GameCommonFunc.showDialogAlert({
      alertContent: `是否消耗${ovenPrices.upgrade}钻石升级烤炉？`,
      // Going through ask checks again that there is an oven, since the cell may have been
      // refreshed while the alert was open.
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
