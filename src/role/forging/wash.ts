import { washedLine } from '../../common/attributeLines';
import { GameCommonFunc } from '../../common/game';
import { tellItem } from '../../common/itemTips';
import { affords, showCost } from '../../common/spending';
import { WashRequest } from '../../constants/forging';
import { Currency, EquipStoneType, ItemBaseType } from '../../constants/items';
import { DataBag } from '../../data/bag/bag';
import { DataManufacture } from '../../data/bag/manufacture';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import type { Component } from '../../ui/component';
import { type Bench, celebrate, showSlot } from './bench';
import { washCost } from './washCost';

const { preview, roll, replace } = WashRequest;

/** Rolls new attributes for a piece. The player compares them with the old ones and may replace those. */
export class ForgingEquipEquipXiLian implements Bench {
  readonly material = { type: ItemBaseType.strengthenStone, sonType: EquipStoneType.xilianStone };
  private readonly bag = model(DataBag);
  private readonly manufacture = model(DataManufacture);
  private equip?: Msg.itemdb;
  private rolled: readonly Msg.xilianxingji[] = [];
  private readonly locked = new Set<number>();
  private costs?: Msg.xilianfangrufanhui;

  constructor(
    private readonly view: Component<'Duanzao.Panlxilian'>,
    private readonly onChange: () => void,
  ) {
    view.getChild('equip').onClick(() => this.setEquipItem(), this);
    view.getChild('stone').onClick(this.onClickStone, this);
    view.getChild('autoBuy').onClick(this.askForCosts, this);
    view.getChild('ownFirst').onClick(this.askForCosts, this);
    view.getChild('wash').onClick(this.onClickWash, this);
    view.getChild('replace').onClick(() => this.order(replace), this);
    view.getChild('now').itemRenderer = (index, row) => this.renderNow(index, row);
    view.getChild('rolled').itemRenderer = (index, row) => this.renderRolled(index, row);
  }

  get held() {
    return [this.equip];
  }

  showPanel(isShow: boolean) {
    this.view.visible = isShow;
    this.setEquipItem();
  }

  /** Locks belong to the attributes of one piece. Nobody buys stones for the next one without saying so again. */
  setEquipItem(item?: Msg.itemdb) {
    this.equip = item;
    if (!item) {
      this.view.getChild('autoBuy').selected = false;
      this.view.getChild('ownFirst').selected = true;
    }
    this.rolled = [];
    this.locked.clear();
    this.costs = undefined;
    this.askForCosts();
    this.draw();
    this.onChange();
  }

  private get choice() {
    return { autoBuy: this.view.getChild('autoBuy').selected, ownFirst: this.view.getChild('ownFirst').selected };
  }

  private messageFor(type: number, { oid, xilian }: Msg.itemdb) {
    return new Msg.xilianitem({
      type,
      id: oid,
      sd: xilian.map((_, i) => (this.locked.has(i) ? 1 : 0)),
      zidonggoumai: this.choice.autoBuy ? 1 : 0,
      daojuyouxian: this.choice.ownFirst ? 1 : 0,
    });
  }

  private askForCosts() {
    // Nobody pays a price that hasn't been shown.
    if (this.equip) ask(this.messageFor(preview, this.equip), 'xilianfangrufanhui', this.view.getChild('wash'));
  }

  refreshConsumeUI(msg: Msg.xilianfangrufanhui) {
    this.manufacture.xiLianLocks = msg.xlsnum;
    if (isAwaited('xilianfangrufanhui') || !this.equip) return;
    this.costs = msg;
    this.drawCosts();
  }

  private lock(index: number) {
    if (!this.equip?.xilian[index]?.sxid) return;
    if (!this.locked.delete(index)) this.locked.add(index);
    this.view.getChild('now').numItems = this.equip.xilian.length;
    this.askForCosts();
  }

  private onClickWash() {
    if (!this.equip || !this.costs) return;
    const { diamonds } = this.currentCost(this.costs);
    if (diamonds === 0) this.order(roll);
    else if (affords(Currency.diamond, diamonds)) {
      GameCommonFunc.showDialogAlert({
        alertContent: `是否消耗${diamonds}钻石进行洗炼`,
        callBack: () => this.order(roll),
      });
    }
  }

  /** The piece stays here until the answer comes, as that shows nowhere else. */
  private order(type: number) {
    if (!this.equip) return;
    const answer = type === roll ? 'xilianitemtihuanRet' : 'xilianitemRet';
    ask(this.messageFor(type, this.equip), answer, this.view.parent);
  }

  refreshXiLianAttribute({ xlsnum, xilian }: Msg.xilianitemtihuanRet) {
    this.manufacture.xiLianLocks = xlsnum;
    // What comes before this piece's price belongs to another one, from before the forge was closed.
    if (!this.costs) return;
    this.rolled = xilian;
    this.draw();
    const rows = this.view.getChild('rolled').controls as Component<'Duanzao.RolledRow'>[];
    celebrate(this.view, ...rows.map((row) => row.getChild('effect')));
  }

  replaceAttribute({ itemtab }: Msg.xilianitemRet) {
    if (itemtab && itemtab.oid === this.equip?.oid) this.setEquipItem(itemtab);
  }

  onBagRefresh() {
    this.drawCosts();
  }

  private currentCost(costs: Msg.xilianfangrufanhui) {
    const held = { stones: this.bag.getItemNumByBaseId(costs.xhid), locks: this.manufacture.xiLianLocks };
    return washCost(costs, held, this.choice);
  }

  private onClickStone() {
    if (this.costs) tellItem(this.costs.xhid);
  }

  private draw() {
    const { view, equip, rolled } = this;
    showSlot(view.getChild('equip'), equip);
    view.getChild('name').text = equip ? (GameDBCfg.Instance.getItemCfg(equip.id)?.name ?? '') : '请选择要洗炼的装备';
    view.getChild('now').numItems = equip?.xilian.length ?? 0;
    view.getChild('rolled').numItems = rolled.length;
    view.getChild('wash').enabled = !!equip;
    view.getChild('replace').enabled = rolled.length > 0;
    this.drawCosts();
  }

  private drawCosts() {
    const { view, costs } = this;
    const cost = costs && this.currentCost(costs);
    view.getChild('locks').text = `洗炼锁:${this.manufacture.xiLianLocks}`;
    showSlot(view.getChild('stone'), costs && { id: costs.xhid });
    showCost(view.getChild('stones'), cost?.stones ?? '', !cost?.isShort);
    view.getChild('cost').text = cost?.diamonds ?? 0;
  }

  private renderNow(index: number, row: Component<'Duanzao.WashRow'>) {
    const attribute = this.equip!.xilian[index];
    const isLocked = this.locked.has(index);
    row.getChild('words').text = washedLine(attribute);
    row.getChild('words').color = isLocked ? '#1bd103' : '#FFFFFF';
    const button = row.getChild('lock');
    button.visible = !!attribute.sxid;
    button.getChild('open').visible = !isLocked;
    button.getChild('closed').visible = isLocked;
    button.onlyClick(() => this.lock(index), this);
  }

  private renderRolled(index: number, row: Component<'Duanzao.RolledRow'>) {
    row.getChild('words').text = washedLine(this.rolled[index]);
    row.getChild('words').color = '#f49111';
  }
}
