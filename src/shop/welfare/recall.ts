import { GameCommonFunc } from '../../common/game';
import { showItems } from '../../common/itemCell';
import { GameEventType } from '../../constants/events';
import { RecallRequest } from '../../constants/welfare';
import { DataMoney } from '../../data/player/money';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const [free, forDiamonds] = [0, 1];

/** Gives back rewards that the player has missed in the last days: a part for free, or all for diamonds. */
export class DialogResBack extends BaseDialog<'Ziyuanhuishou.DialogZiyuanhuishou'> {
  private readonly money = model(DataMoney);
  private entries: readonly Msg.ziyuanzhaohuidb[] = [];

  onInit() {
    super.onInit();
    this.showDiamonds();
    this.getControl('total').text = '';
    this.getControl('none').visible = false;
    this.getControl('entries').itemRenderer = (index, row) => this.renderListItem(row, this.entries[index]);
    this.getControl('entries').numItems = 0;
    // Off until the list shows what is paid for.
    this.allowAll(false);
    this.getControl('allFree').onClick(this.recallAllFree, this);
    this.getControl('allPaid').onClick(this.recallAllPaid, this);
    this.getControl('close').onClick(this.close, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.diamondChange, this.showDiamonds);
    this.hear('ziyuanzhaohuiret', this.onMsg);
    send(new Msg.ziyuanzhaohui({ type: RecallRequest.look }), 'ziyuanzhaohuiret');
  }

  private showDiamonds() {
    this.getControl('diamonds').text = GameCommonFunc.getShowNumber(this.money.diamond);
  }

  private onMsg({ sj }: Msg.ziyuanzhaohuiret) {
    this.entries = [...sj].sort((a, b) => a.id - b.id);
    this.getControl('total').text = this.total;
    this.getControl('entries').numItems = sj.length;
    this.getControl('none').visible = sj.length === 0;
    this.allowAll(sj.length > 0);
  }

  private allowAll(isAllowed: boolean) {
    for (const name of ['allFree', 'allPaid'] as const) this.getControl(name).enabled = isAllowed;
  }

  private get total() {
    return this.entries.reduce((sum, { zsxh }) => sum + zsxh, 0);
  }

  private renderListItem(row: Component<'Ziyuanhuishou.Missed'>, { id, name, zsxh, item }: Msg.ziyuanzhaohuidb) {
    row.getChild('name').text = name;
    row.getChild('cost').text = zsxh;
    for (const part of ['gem', 'cost', 'paid'] as const) row.getChild(part).visible = zsxh > 0;
    showItems(row.getChild('items'), item, { tip: true });
    const recall = (zs: number) =>
      ask(new Msg.ziyuanzhaohui({ type: RecallRequest.one, id, zs }), 'ziyuanzhaohuiret', row);
    row.getChild('free').onlyClick(() => recall(free), this);
    row.getChild('paid').onlyClick(() => {
      if (this.money.diamond < zsxh) GameCommonFunc.confrimGoShop(() => this.close());
      else recall(forDiamonds);
    }, this);
  }

  private recallAllPaid() {
    if (this.total > this.money.diamond) {
      GameCommonFunc.confrimGoShop();
      this.close();
    } else {
      GameCommonFunc.showDialogAlert({
        alertContent: '是否使用钻石找回全部资源?',
        callBack: () => this.recallAll(forDiamonds),
      });
    }
  }

  private recallAllFree() {
    this.recallAll(free);
  }

  private recallAll(zs: number) {
    send(new Msg.ziyuanzhaohui({ type: RecallRequest.all, zs }));
    this.close();
  }
}
