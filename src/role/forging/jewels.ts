/*
 * Holds one piece and one picked jewel, and turns taps on the four sockets into requests to punch,
 * insert or remove. The setters change the state and end in `draw`, which shows it and then calls
 * `onChange` so that the grids can follow `held`. Nothing is changed on sending: the piece gets
 * its new sockets when the answer reaches `onBaoShiInsertRet`.
 */
import { GameCommonFunc } from '../../common/game';
import { offer } from '../../common/spending';
import { JewelRequest } from '../../constants/forging';
import { ItemBaseType, JewelType } from '../../constants/items';
import { DataBag } from '../../data/bag/bag';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { TipsManager } from '../../framework/tips';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { type Bench, celebrate, showSlot } from './bench';
import { drawSocket, empty } from './socket';

/**
 * Sockets count from 1, as in the requests, while `baoshi` counts from 0.
 */
const sockets = [1, 2, 3, 4] as const;
const { punch, insert, remove } = JewelRequest;
const drill = 8;

/** Opens a piece's sockets and sets jewels in them. */
export class ForgingEquipInsert implements Bench {
  readonly material = { type: ItemBaseType.jewel, sonType: JewelType.playerJewel };
  private readonly bag = model(DataBag);
  private equip?: Msg.itemdb;
  /** The jewel that was picked. It shows in the first empty socket until it is inserted. */
  private jewel?: Msg.itemdb;
  /** The socket whose jewel can be taken out. */
  private opened = 0;

  constructor(
    private readonly view: Component<'Duanzao.Panlxiangqian'>,
    private readonly onChange: () => void,
  ) {
    view.getChild('equip').onClick(() => this.setEquipItem(), this);
    view.getChild('insert').onClick(this.onClickInsert, this);
    for (const n of sockets) {
      const socket = view.getChild(`socket${n}`);
      socket.getChild('icon').onClick(() => this.onClickJewel(n), this);
      socket.getChild('punch').onClick(() => this.askToPunch(n), this);
      socket.getChild('remove').onClick(() => this.order(remove, n), this);
    }
  }

  get held() {
    return [this.equip, this.jewel];
  }

  /**
   * Hiding and showing both empty the bench.
   */
  showPanel(isShow: boolean) {
    this.view.visible = isShow;
    this.setEquipItem();
  }

  /**
   * The jewel was picked for the sockets of the former piece, so it is dropped with it.
   */
  setEquipItem(item?: Msg.itemdb) {
    this.equip = item;
    this.setStoneItem();
  }

  setStoneItem(item?: Msg.itemdb) {
    // A refused jewel leaves the one picked before in place. Without an item neither refusal
    // applies, and the jewel is cleared.
    if (item && !this.equip) TipsManager.Instance.addTips('请选择装备');
    else if (item && !this.firstEmpty) TipsManager.Instance.addTips('没有可镶嵌的孔位');
    else {
      this.jewel = item;
      this.opened = 0;
    }
    this.draw();
  }

  private valueOf(socket: number) {
    return this.equip?.baoshi[socket - 1];
  }

  private get firstEmpty() {
    // The lowest number wins: with `baoshi` [5, 0, -1, -1] it is socket 2.
    return sockets.find((socket) => this.valueOf(socket) === empty);
  }

  private isWaiting(socket: number) {
    return !!this.jewel && socket === this.firstEmpty;
  }

  private onClickJewel(socket: number) {
    // A tap on the waiting jewel takes it back. On another socket it opens that one, and a second
    // tap shuts it.
    if (this.isWaiting(socket)) this.setStoneItem();
    else this.opened = this.opened === socket ? 0 : socket;
    this.draw();
  }

  private onClickInsert() {
    // A jewel is accepted only while a socket is empty, and a new piece clears it, so `firstEmpty`
    // exists here.
    if (this.jewel) this.order(insert, this.firstEmpty!, this.jewel.oid);
  }

  private askToPunch(socket: number) {
    const tool = GameDBCfg.Instance.getItemCfg(drill);
    if (!tool) return;
    const isThere = this.bag.getItemNumByBaseId(drill) > 0;
    // The request goes out from the callback, and only with a tool in the bag.
    GameCommonFunc.showDialogAlert({
      alertContent: `是否消耗一个${tool.name}开孔`,
      callBack: () => {
        if (isThere) this.order(punch, socket);
        else offer(drill);
      },
    });
  }

  /** Until the answer comes the sockets still look as before, so nothing here takes taps. */
  private order(typeb: number, weihziid: number, baoshiid = '0') {
    // The question in `askToPunch` may be answered when the piece has already left the bench.
    if (!this.equip) return;
    ask(new Msg.baoshi({ id: this.equip.oid, weihziid, baoshiid, typeb }), 'baoshiRet', this.view.parent);
  }

  onBaoShiInsertRet({ itemtab }: Msg.baoshiRet) {
    // An answer without a piece, or about another one, changes nothing here.
    if (!this.equip || itemtab?.oid !== this.equip.oid) return;
    // Must run before `setEquipItem`, because `valueOf` reads the old piece. From [5, 0, -1, -1]
    // to [5, 5, -1, -1] it finds socket 2. Going from -1 to 0 is no insertion, as 0 isn't above
    // `empty`.
    const filled = sockets.find((socket) => (itemtab.baoshi[socket - 1] ?? 0) > Math.max(this.valueOf(socket)!, empty));
    this.setEquipItem(itemtab);
    if (filled) this.showInserted(filled);
  }

  private showInserted(n: (typeof sockets)[number]) {
    const clip = this.view.getChild('success');
    const socket = this.view.getChild(`socket${n}`);
    // Centres the clip on the socket: with x 100, width 80 and a clip 120 wide, x becomes 80.
    clip.x = socket.x + (socket.width - clip.width) / 2;
    clip.y = socket.y + (socket.height - clip.height) / 2;
    celebrate(this.view, clip);
  }

  onBagRefresh() {
    // A jewel that has left the bag can't be inserted any more. The piece stays.
    if (this.jewel && !this.bag.getItemByOid(this.jewel.oid)) this.setStoneItem();
  }

  private draw() {
    const { view, equip, jewel } = this;
    const row = equip && GameDBCfg.Instance.getItemCfg(equip.id);
    showSlot(view.getChild('equip'), equip);
    view.getChild('name').text = row?.name ?? '';
    view.getChild('hint').visible = !equip;
    view.getChild('insert').enabled = !!jewel;
    for (const n of sockets) {
      const socket = view.getChild(`socket${n}`);
      socket.visible = !!equip;
      // Drawing a socket needs the quality from the piece's row.
      if (!row) continue;
      const waiting = this.isWaiting(n) ? jewel : undefined;
      drawSocket(socket, { n, quality: row.Quality, value: this.valueOf(n), waiting, isOpened: this.opened === n });
    }
    // Comes last, when `held` is settled.
    this.onChange();
  }
}
