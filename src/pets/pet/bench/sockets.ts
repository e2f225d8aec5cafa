import { GameCommonFunc } from '../../../common/game';
import { showFace } from '../../../common/itemCell';
import { affords } from '../../../common/spending';
import { JewelRequest } from '../../../constants/forging';
import { ItemBaseType, ItemId, JewelType } from '../../../constants/items';
import { none, petSockets } from '../../../constants/pets';
import { GameDBCfg } from '../../../data/tables';
import { TipsManager } from '../../../framework/tips';
import { ask } from '../../../net/engine';
import { Msg } from '../../../net/messages';
import type { Component } from '../../../ui/component';
import { PetBench } from './bench';

/** What a socket holds instead of a jewel's id. */
const [closed, empty] = [-1, 0];
const sockets = { 1: 'n64', 2: 'n65', 3: 'n66', 4: 'n67' } as const;
const all = [1, 2, 3, 4] as const;

/** The bench's controls. */
const part = { grid: 'n40', icon: 'n0.n2', frame: 'n0.n9', insert: 'n68' } as const;
const inSocket = {
  lock: 'icon1',
  jewel: 'icon',
  frame: 'iconpinzhi',
  name: 'n5',
  description: 'n6',
  waiting: 'n4',
  punch: 'n7',
  remove: 'n8',
} as const;

/** Opens the sockets of a piece, and sets and removes their jewels. */
export class PetEquipGodHeadSoul extends PetBench<'yingling.Comzhuangbeishengezhihun'> {
  /** Chosen but not inserted yet: it is shown in the first empty socket. */
  private jewel?: Msg.itemdb;
  /** The tapped socket, which offers to remove its jewel; 0 for none. */
  private opened = 0;

  constructor(root: Component<'yingling.Comzhuangbeishengezhihun'>) {
    super(root, root.getChild(part.grid));
    root
      .getChild(part.insert)
      .onClick(() => this.jewel && this.order(JewelRequest.insert, this.firstEmpty!, this.jewel.oid), this);
    for (const n of all) {
      const socket = root.getChild(sockets[n]);
      socket.getChild(inSocket.jewel).onClick(() => this.onClickJewel(n), this);
      socket.getChild(inSocket.punch).onClick(() => this.askToPunch(n), this);
      socket.getChild(inSocket.remove).onClick(() => this.order(JewelRequest.remove, n), this);
    }
  }

  protected listen() {
    this.hear('baoshiRet', this.onBaoShiInsertRet);
  }

  protected get materials() {
    const jewels = this.bag.getBagItemsByType(ItemBaseType.jewel);
    return jewels.filter(({ id }) => GameDBCfg.Instance.getItemCfg(id)?.SonType === JewelType.petJewel);
  }

  protected isTaken(item: Msg.itemdb) {
    return super.isTaken(item) || item.oid === this.jewel?.oid;
  }

  protected put(piece?: Msg.itemdb) {
    this.jewel = undefined;
    this.opened = 0;
    super.put(piece);
  }

  protected choose(item: Msg.itemdb) {
    if (GameDBCfg.Instance.getItemCfg(item.id)?.Type === ItemBaseType.petEquip) this.put(item);
    else if (!this.piece) TipsManager.Instance.addTips('请选择装备');
    else if (!this.firstEmpty) TipsManager.Instance.addTips('没有可镶嵌的孔位');
    else this.wait(item);
  }

  private wait(jewel?: Msg.itemdb) {
    this.jewel = jewel;
    this.draw();
    this.refreshGrid();
  }

  private valueOf(socket: number) {
    return this.piece?.baoshi[socket - 1] ?? closed;
  }

  private get firstEmpty() {
    return all.find((socket) => this.valueOf(socket) === empty);
  }

  private onClickJewel(socket: number) {
    if (this.jewel && socket === this.firstEmpty) this.wait();
    else {
      this.opened = this.opened === socket ? 0 : socket;
      this.draw();
    }
  }

  private askToPunch(socket: number) {
    const { piece } = this;
    GameCommonFunc.showDialogAlert({
      alertContent: `是否消耗一个${GameDBCfg.Instance.getItemCfg(ItemId.drill)?.name}开孔`,
      callBack: () => {
        if (affords(ItemId.drill, 1)) this.order(JewelRequest.punch, socket, none, piece);
      },
    });
  }

  private order(typeb: number, weihziid: number, baoshiid = none, piece = this.piece) {
    if (piece) ask(new Msg.baoshi({ id: piece.oid, weihziid, baoshiid, typeb }), 'baoshiRet', this.root);
  }

  private onBaoShiInsertRet({ itemtab }: Msg.baoshiRet) {
    if (this.take(itemtab)) this.put(itemtab);
  }

  /** The chosen jewel may have left the bag. */
  protected onBagRefresh() {
    if (this.jewel && !this.bag.getItemByOid(this.jewel.oid)) this.wait();
    else super.onBagRefresh();
  }

  protected draw() {
    const { root, piece } = this;
    showFace(root.getChildByPath(part.icon), root.getChildByPath(part.frame), piece?.id);
    root.getChild(part.insert).enabled = !!this.jewel;
    for (const n of all) this.drawSocket(n);
  }

  private drawSocket(n: (typeof all)[number]) {
    const socket = this.root.getChild(sockets[n]);
    const value = this.valueOf(n);
    const waiting = n === this.firstEmpty ? this.jewel : undefined;
    const id = waiting?.id ?? (value > empty ? value : 0);
    const jewel = id ? GameDBCfg.Instance.getItemCfg(id) : undefined;
    const isForbidden = !!this.piece && value === closed && n > petSockets(this.rowOfPiece?.Quality ?? 0);
    socket.getChild(inSocket.lock).url = 'ui://Common/disuo';
    socket.getChild(inSocket.lock).visible = value === closed;
    showFace(socket.getChild(inSocket.jewel), socket.getChild(inSocket.frame), id);
    socket.getChild(inSocket.name).text = isForbidden ? '更高品质开启' : (jewel?.name ?? '');
    socket.getChild(inSocket.name).color = isForbidden ? '#de1616' : '#FFFFFF';
    socket.getChild(inSocket.description).text = jewel?.Discribe ?? '';
    socket.getChild(inSocket.waiting).visible = !!waiting;
    socket.getChild(inSocket.punch).visible = !!this.piece && value === closed && !isForbidden;
    socket.getChild(inSocket.remove).visible = this.opened === n && !waiting && !!jewel;
  }
}
