import { showItem } from '../../common/itemCell';
import { timeLeft } from '../../common/timeLeft';
import { PackRequest } from '../../constants/welfare';
import { DataMoney } from '../../data/player/money';
import { GameDBCfg } from '../../data/tables';
import { Countdown } from '../../framework/countdown';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const { look, buy } = PackRequest;
const packs = [
  ['pack1', '战争'],
  ['pack2', '命运'],
  ['pack3', '创造'],
] as const;

/** Three packs with the names of goddesses, one shown at a time. */
export class PanelTeHuiGift extends BasePanel<'jingcaihuodong.Comtiehuilibao'> {
  /** Counted from 1. */
  private shown = 1;
  private reply?: Msg.tehuilibaoRet;

  onInit() {
    packs.forEach(([name], i) => void this.getControl(name).onClick(() => this.onClickGift(i + 1), this));
    this.getControl('price').text = this.getControl('balance').text = '';
    this.getControl('contents').numItems = 0;
    this.getControl('buy').enabled = false;
    this.getControl('buy').onClick(this.onClickBuy, this);
  }

  onResume() {
    this.hear('tehuilibaoRet', this.onTeHuiGiftDataRet);
    send(new Msg.tehuilibao({ type: look }), 'tehuilibaoRet');
    this.showBalance();
  }

  private showBalance() {
    this.getControl('balance').text = model(DataMoney).caizuan;
  }

  private onTeHuiGiftDataRet(reply: Msg.tehuilibaoRet) {
    this.reply = reply;
    this.onClickGift(this.shown);
  }

  private onClickGift(index: number) {
    const pack = this.reply?.sj[index - 1];
    if (pack) {
      this.shown = index;
      this.getControl('contents').fill(pack.hq, (cell, item) => showItem(cell, item, { tip: true }));
      this.getControl('buy').enabled = pack.shengyugoumai > 0;
      this.getControl('price').text = `花费${pack.caizhuan}彩钻 即可获得${packs[index - 1][1]}女神礼包`;
      this.showBalance();
    }
    // Without data for the tapped pack the one shown before stays selected.
    this.getControl(packs[this.shown - 1][0]).selected = true;
  }

  private onClickBuy() {
    ask(new Msg.tehuilibao({ type: buy, biaoqian: this.shown }), 'tehuilibaoRet', this.getControl('buy'));
  }
}

/** Packs for a hero's first weeks. */
export class PanelOpenServerGift extends BasePanel<'jingcaihuodong.Comkaifulibao'> {
  private readonly countdown = new Countdown((left) => {
    this.getControl('left').text = timeLeft(left);
  });

  onInit() {
    this.getControl('left').text = '';
    this.getControl('packs').numItems = 0;
  }

  onResume() {
    this.hear('kaifulibaoRet', this.onOpenServerGiftRet);
    send(new Msg.kaifulibao({ type: look }), 'kaifulibaoRet');
  }

  private onOpenServerGiftRet({ kflbSurplusTime, sj }: Msg.kaifulibaoRet) {
    this.countdown.start(kflbSurplusTime);
    this.getControl('packs').fill(sj, (cell, pack) => this.showPack(cell, pack));
  }

  private showPack(cell: Component<'jingcaihuodong.OpeningPack'>, pack: Msg.kfItem) {
    const { zuanshi, hq, shengyugoumai, biaoqian } = pack;
    cell.getChild('title').text = `${zuanshi}钻石礼包`;
    cell.getChild('limit').text = `今日可购买${shengyugoumai}次`;
    cell.getChild('contents').fill(hq, (cell, item) => {
      showItem(cell, item, { tip: true });
      cell.getChild('name').text = GameDBCfg.Instance.getItemCfg(item.id)?.name ?? '';
    });
    const button = cell.getChild('buy');
    button.enabled = shengyugoumai > 0;
    button.onlyClick(() => ask(new Msg.kaifulibao({ type: buy, biaoqian }), 'kaifulibaoRet', button), this);
  }

  onPause() {
    this.countdown.stop();
  }
}
