import { showItem } from '../../common/itemCell';
import { tellItem } from '../../common/itemTips';
import { ItemId } from '../../constants/items';
import { ParcelRequest } from '../../constants/welfare';
import { GameDBCfg } from '../../data/tables';
import { BasePanel } from '../../framework/panel';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { SDKHelper } from '../../shell/sdk';
import type { Component } from '../../ui/component';

const { look, claim, buy } = ParcelRequest;
const [taken, ready] = [1, 0];

/** Parcels at a fixed price, some for real money, and rewards for the number of days with a purchase. */
export class PanelDirectBuyGift extends BasePanel<'jingcaihuodong.Comzhigoulibao'> {
  onInit() {
    this.getControl('days').text = '';
    this.getControl('thanks').numItems = 0;
    this.getControl('parcels').numItems = 0;
  }

  onResume() {
    this.hear('leijigoumaiRet', this.onAddUpBuyDataRet);
    send(new Msg.leijigoumai({ type: look }), 'leijigoumaiRet');
  }

  private onAddUpBuyDataRet({ leijinum, rowArr, downRowArr }: Msg.leijigoumaiRet) {
    this.getControl('days').text = `累积购买天数：${leijinum}天`;
    const days = [...rowArr].sort((a, b) => a.dayNum - b.dayNum);
    this.getControl('thanks').fill(days, (cell, day) => this.showThanks(cell, day));

    const goods = downRowArr.filter(({ rewardArr: [item] }) => item && GameDBCfg.Instance.getItemCfg(item.id));
    this.getControl('parcels').fill(goods, (cell, parcel) => this.showParcel(cell, parcel));
  }

  private showThanks(cell: Component<'jingcaihuodong.ThanksCell'>, { dayNum, rewardArr, state }: Msg.ljgmItem) {
    const [item] = rewardArr;
    const gift = cell.getChild('reward');
    cell.getChild('day').text = `第${dayNum}天`;
    showItem(gift, item);
    gift.getChild('taken').visible = state === taken;
    gift.getChild('glow').visible = state === ready;
    gift.onlyClick(() => {
      if (state === ready) ask(new Msg.leijigoumai({ type: claim, dayNum }), 'leijigoumaiRet', gift);
      else if (item) tellItem(item.id);
    }, this);
  }

  private showParcel(cell: Component<'jingcaihuodong.Parcel'>, parcel: Msg.downItem) {
    const { rewardArr, xhId, xhNum, suplus, buyId } = parcel;
    const money = GameDBCfg.Instance.getItemCfg(xhId);
    cell.getChild('title').text = money ? `${xhNum}${money.name}礼包` : '';
    cell.getChild('limit').text = money ? `每日限购：${suplus}` : '';
    showItem(cell.getChild('goods'), money ? rewardArr[0] : undefined, { tip: true });
    const button = cell.getChild('buy');
    // Whoever pays money for a parcel that is sold out may get nothing for it. For diamonds the server refuses.
    button.enabled = suplus > 0 || xhId !== ItemId.money;
    button.onlyClick(() => {
      if (xhId === ItemId.money) void SDKHelper.Instance.pay(buyId);
      else ask(new Msg.leijigoumai({ type: buy, buyId }), 'leijigoumaiRet', button);
    }, this);
  }
}
