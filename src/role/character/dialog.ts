/*
 * Draws the bag as pages of cells and hosts the tabs and overlays beside it. The bag model owns
 * the things and the number of open cells. A refresh event, a page turn or a resume passes over
 * the same set of cell components, and each is drawn only if its look has changed. Taps go the
 * other way: the index in the grid becomes a cell number, which leads either to the offer to open
 * more cells or to a tip for the thing. Sorting and opening send requests, and the cells change
 * only when the model reports a refresh.
 */
import { GameCommonFunc } from '../../common/game';
import { showItem } from '../../common/itemCell';
import { ItemTipsManager, ViewItemType } from '../../common/itemTips';
import { followRedPoints } from '../../common/redPoints';
import { FuncOpenByDay, RedPoint } from '../../constants/functions';
import { ItemBaseType, ViewEquipType } from '../../constants/items';
import { mountCard } from '../../constants/mounts';
import { DataBag } from '../../data/bag/bag';
import { DataFunctionOpen } from '../../data/functions/functions';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { PanelAttribute, PanelTotalAttributes } from './attributes';
import { PanelPlayer } from './playerPanel';
import { PanelJingLian } from './refining';
import { PanelSecondRole } from './secondRole';
import { PanelWSXiLian } from './tattooReroll';
import { PanelWenShen } from './tattoos';

/**
 * Six pages of 42 make 252 cells. The grid must hold this many cells, or the numbering would skip
 * or repeat some.
 */
const cellsAPage = 42;
/**
 * Both requests use the same message and differ only in this type.
 */
const [sort, open] = [1, 2];
const padlock = 'ui://ICON/padlock.gold';
const pages = ['page1', 'page2', 'page3', 'page4', 'page5', 'page6'] as const;

const tabs = [
  { button: 'tabPlayer', panel: 'PanelPlayer', component: 'panljuese', cls: PanelPlayer },
  { button: 'tabRefine', panel: 'PanelJingLian', component: 'panljinglian', cls: PanelJingLian },
  { button: 'tabTattoo', panel: 'PanelWenShen', component: 'panlwenshen', cls: PanelWenShen },
  { button: 'tabSecond', panel: 'PanelSecondRole', component: 'panldierjuese', cls: PanelSecondRole },
] as const;

/** What opens over the tabs. */
const overlays = [
  { panel: 'PanelAttribute', component: 'Dialogshuxing', cls: PanelAttribute },
  { panel: 'PanelTotalAttributes', component: 'Dialogzong', cls: PanelTotalAttributes },
  { panel: 'PanelWSXiLian', component: 'Dialogwenshenxilian', cls: PanelWSXiLian },
] as const;

/** The bag, and beside it tabs for the hero's equipment, refining, tattoos and the second role. */
export class DialogBag extends BaseDialog<'BAG.DialogBAG'> {
  private readonly bag = model(DataBag);
  private cells: Component<'BAG.BagCell'>[] = [];
  /**
   * Counts from 0, unlike the cell numbers. It is not reset on resume, so the page last chosen
   * stays.
   */
  private page = 0;
  /** What each cell shows. Most messages change one or two cells, and only those are drawn again. */
  private readonly drawn: string[] = [];

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('sort').onClick(() => send(new Msg.zhenglibaoguomsg({ type: sort })), this);
    this.addTabs('BAG', tabs, this.getControl('tabs'));
    for (const { panel, component, cls } of overlays) {
      // Overlays get a holder of their own, apart from the one the tabs use, so one can lie over
      // the current tab.
      this.registerPanel(panel, `ui://BAG/${component}`, cls, this.getControl('overlay'));
    }
    for (const [i, name] of pages.entries()) this.getControl(name).onClick(() => this.turnTo(i), this);
    // One set of cells serves all pages. Turning a page changes what they show, not the
    // components.
    this.cells = this.getControl('grid').controls as Component<'BAG.BagCell'>[];
    this.getControl('grid').onItemClick(({ index }) => this.onItemClick(index), this);
  }

  onResume(index?: number) {
    super.onResume(index);
    // The listener covers later changes. The call at the end of this method draws what the model
    // holds already.
    this.on(DataBag.refreshBag, this.onBagRefresh, this.bag.event);
    const isSecondOpen = model(DataFunctionOpen).getFuncOpenByDayIsOpen(FuncOpenByDay.dierzhujue);
    this.getControl('tabSecond').enabled = isSecondOpen;
    this.showTab(index);
    followRedPoints(this, [
      [this.getControlByPath('tabPlayer.n100'), RedPoint.fashionColthes],
      [this.getControlByPath('tabRefine.n100'), RedPoint.JingLian],
    ]);
    this.onBagRefresh();
  }

  private turnTo(page: number) {
    this.page = page;
    this.onBagRefresh();
  }

  private onBagRefresh() {
    for (const [index, cell] of this.cells.entries()) this.renderListItem(index, cell);
  }

  /** Cells are numbered through all pages, from 1. */
  private numberOf(index: number) {
    // Index 0 on the second page, where page is 1, gives 42 + 0 + 1 = 43. The last cell of the
    // sixth page gives 5 * 42 + 41 + 1 = 252.
    return this.page * cellsAPage + index + 1;
  }

  private isOpen(number: number) {
    // Until the number of open cells is known it counts as 0, so all cells are locked.
    return number <= (this.bag.openGridNum ?? 0);
  }

  private renderListItem(index: number, cell: Component<'BAG.BagCell'>) {
    const number = this.numberOf(index);
    const isOpen = this.isOpen(number);
    // Things beyond the open cells are left out, even if the model holds them.
    const item = isOpen ? this.bag.items.get(number) : undefined;
    // The key is id, number and qhlv for a thing, "true" for an empty open cell and "false" for a
    // locked one. Whatever else comes to affect the drawing must join it, or a change in that
    // alone would not be drawn.
    const look = item ? `${item.id} ${item.num} ${item.qhlv}` : String(isOpen);
    if (this.drawn[index] === look) return;
    this.drawn[index] = look;
    showItem(cell, item, { count: item?.num });
    // A locked cell is first drawn without a thing, then given the padlock. In the other order
    // showItem would have the last word on the icon.
    if (!isOpen) cell.getChild('icon').url = padlock;
  }

  private onItemClick(index: number) {
    const number = this.numberOf(index);
    const item = this.bag.items.get(number);
    // The lock is tested before the thing, matching what the cell shows. A tap on an empty open
    // cell does nothing.
    if (!this.isOpen(number)) this.askToOpen();
    else if (item) showTip(item);
  }

  /** Until the answer comes the cells still look locked, and another tap would pay for seven more. */
  private askToOpen() {
    GameCommonFunc.showDialogAlert({
      alertContent: '是否消耗5钻石开启7格?',
      // The grid is handed over as the control that waits, which blocks taps on all cells and not
      // just on the one tapped.
      callBack: () => ask(new Msg.zhenglibaoguomsg({ type: open }), [], this.getControl('grid')),
    });
  }
}

/**
 * Equipment, pet equipment and mount cards have tips of their own, and any other known type gets
 * the general one. A thing without a table entry, or with type 0, opens nothing.
 */
function showTip(item: Msg.itemdb) {
  const tips = ItemTipsManager.Instance;
  const type = GameDBCfg.Instance.getItemCfg(item.id)?.Type;
  if (type === ItemBaseType.equip) tips.showEquipTipsBysItem(item, ViewEquipType.bag);
  else if (type === ItemBaseType.petEquip) tips.showPetEquipTipsByOid(item, null, ViewEquipType.bag);
  else if (type === mountCard) tips.showMountCard(item, null, ViewEquipType.bag);
  else if (type) tips.showItemTipsBysItem(item, ViewItemType.bag);
}
