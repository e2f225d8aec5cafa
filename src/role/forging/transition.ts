import type { Amount } from '../../common/amount';
import { showItem } from '../../common/itemCell';
import { TransitionRequest } from '../../constants/forging';
import { DataBag } from '../../data/bag/bag';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import { TipsManager } from '../../framework/tips';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import type { Component } from '../../ui/component';
import { celebrate, showSlot } from './bench';
import { ItemGrid } from './itemGrid';
import { quantityOf } from './quantity';

const { preview, convert } = TransitionRequest;

/** Turns things into others of their kind, for gold. */
export class PanelTransition extends BasePanel<'Duanzao.DialogZhuanyi'> {
  private readonly bag = model(DataBag);
  private grid!: ItemGrid;
  private quantity!: Amount;
  private source?: Msg.itemdb;
  private targets: readonly Msg.zhuanhuandb[] = [];
  /** The number of the chosen target; 0 for none. */
  private chosen = 0;
  private price = 0;

  onInit() {
    this.grid = new ItemGrid(this.getControl('items'), this.getControl('moreItems'), (item) => this.choose(item), {
      rows: 7,
      level: false,
    });
    this.quantity = quantityOf(this.getControl('quantity'), () => this.refresh());
    this.getControl('source').onClick(() => this.choose(), this);
    this.getControl('convert').onClick(this.onClickConvert, this);
    this.getControl('targets').itemRenderer = (index, cell) => this.renderTarget(this.targets[index], cell);
    this.getControl('targets').onItemClick(({ index }) => this.chooseTarget(this.targets[index]), this);
  }

  onResume() {
    this.hear('zhuanhuanmianban', this.onTransitionObtainRet);
    this.hear('zhuanhaunRet', this.onTransitionSuccessRet);
    this.on(DataBag.refreshBag, this.onBagRefresh, this.bag.event);
    this.choose();
  }

  /** A new source also clears the list of targets. */
  private choose(source?: Msg.itemdb) {
    this.source = source;
    this.targets = [];
    this.chosen = 0;
    this.price = 0;
    this.quantity.show(0, 0);
    if (source) ask(this.messageFor(preview, source), 'zhuanhuanmianban');
    this.refresh();
  }

  private messageFor(type: number, { oid }: Msg.itemdb) {
    return new Msg.zhuanhuan({ type, id: oid, biaoqian: this.chosen, zhnum: this.quantity.value });
  }

  private onTransitionObtainRet({ jbnum, zh }: Msg.zhuanhuanmianban) {
    if (isAwaited('zhuanhuanmianban') || !this.source) return;
    this.price = jbnum;
    this.targets = zh.filter(({ id }) => id !== this.source!.id);
    this.quantity.show(1, this.numberHeld);
    this.refresh();
  }

  /** How many things of the source's kind the bag holds. */
  private get numberHeld() {
    return this.source ? this.bag.getItemNumByBaseId(this.source.id) : 0;
  }

  private chooseTarget({ biaoqian }: Msg.zhuanhuandb) {
    this.chosen = biaoqian;
    this.refresh();
  }

  private onClickConvert() {
    if (this.source && this.chosen) ask(this.messageFor(convert, this.source), 'zhuanhaunRet', this.root);
  }

  private onTransitionSuccessRet() {
    // Without a target it is a source that was chosen since.
    if (this.chosen) this.choose();
    celebrate(this.root, this.getControl('success'));
    TipsManager.Instance.addTips('转换成功');
  }

  private onBagRefresh() {
    const { source, quantity } = this;
    const isThere = source && this.bag.getItemByOid(source.oid);
    if (source && !isThere) this.choose();
    else if (quantity.value > 0) quantity.show(Math.min(quantity.value, this.numberHeld), this.numberHeld);
    this.refresh();
  }

  private refresh() {
    const { source, quantity } = this;
    showSlot(this.getControl('source'), source && { id: source.id });
    this.getControl('held').text = quantity.value > 0 ? `${quantity.value}/${this.numberHeld}` : '';
    this.getControl('gold').text = quantity.value * this.price;
    this.getControl('targets').numItems = this.targets.length;
    this.getControl('convert').enabled = this.chosen > 0;
    this.grid.show(this.bag.getCanTransitionItems(), [source]);
  }

  private renderTarget({ id, num, biaoqian }: Msg.zhuanhuandb, cell: Component<'Duanzao.TargetCell'>) {
    showItem(cell, { id }, { count: num * this.quantity.value });
    cell.getChild('chosen').visible = biaoqian === this.chosen;
  }
}
