import { GameCommonFunc } from '../../common/game';
import { showItem } from '../../common/itemCell';
import { GameEventType } from '../../constants/events';
import { GoodsRequest } from '../../constants/shop';
import { DataMoney } from '../../data/player/money';
import type { HomeStoreRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const shortestFirst = 1;

/** What each entry of the drop-down lists. */
const kinds: ((leixing: number) => boolean)[] = [
  () => true,
  (leixing) => leixing === 1,
  (leixing) => leixing === 2,
  (leixing) => leixing === 3,
  (leixing) => leixing === 5,
  (leixing) => leixing > 5,
];

/** Seeds and animals for gold. */
export class DialogHomeStore extends BaseDialog<'jiayuanshangdian.DialogShangdian'> {
  private readonly goods = GameDBCfg.Instance.getAllHomeStoreKeys()
    .map(Number)
    .sort((a, b) => a - b)
    .flatMap((id) => GameDBCfg.Instance.getHomeStore(id) ?? []);
  private listed: HomeStoreRow[] = [];
  private nowHomeLv = 0;

  onInit() {
    super.onInit();
    this.getControl('n3').selectedIndex = shortestFirst;
    this.getControl('n5').selectedIndex = 0;
    this.getControl('n3').onChange(this.refreshList, this);
    this.getControl('n5').onChange(this.refreshList, this);
    this.getControl('n7').itemRenderer = (index, row) => this.showGoods(row, this.listed[index]);
    this.getControl('n7').numItems = 0;
    this.getControl('n10').onClick(this.close, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('jiayuandengji', ({ lv }) => {
      this.nowHomeLv = lv;
      this.refreshList();
    });
    this.on(GameEventType.goldChange, this.showPurse);
    this.showPurse();
    send(new Msg.jiayuandengji());
  }

  private showPurse() {
    this.getControl('gold').text = GameCommonFunc.getShowNumber(model(DataMoney).gold);
  }

  private refreshList() {
    if (this.nowHomeLv === 0) return;
    const order = this.getControl('n3').selectedIndex === 0 ? -1 : 1;
    const isListed = kinds[this.getControl('n5').selectedIndex];
    this.listed = this.goods.filter(({ leixing }) => isListed(leixing)).sort((a, b) => order * (a.Time - b.Time));
    this.getControl('n7').numItems = this.listed.length;
  }

  private showGoods(
    row: Component<'jiayuanshangdian.StoreRow'>,
    { ID, Name, money, Time, chanchu, kaiqi }: HomeStoreRow,
  ) {
    const isOpen = kaiqi <= this.nowHomeLv;
    showItem(row.getChild('item'), { id: ID }, { tip: true });
    row.getChild('n0').text = Name;
    row.getChild('n1').text = money;
    row.getChild('n3').text = `${Time}小时`;
    row.getChild('n4').text = chanchu;
    row.getChild('n5').visible = isOpen;
    row.getChild('n6').visible = !isOpen;
    row.getChild('n6').text = `农场等级${kaiqi}级开启`;
    // Each tap buys another one.
    const order = new Msg.shangchengmianban({ type: GoodsRequest.buy, biaoqian: ID, num: 1 });
    row.getChild('n5').onlyClick(() => send(order), this);
  }
}
