/*
 * Shows the packs for sale, the player's balances and the VIP standing, and starts a payment when
 * a pack is clicked. On resume it subscribes, then sends three requests whose answers arrive as
 * events. The marks and prices are kept in the `DataChongzhi` model, and the packs are drawn once
 * both are there. Leaving the screen clears that model, so the next opening waits for new answers.
 */
import { GameCommonFunc } from '../common/game';
import { GameEventType } from '../constants/events';
import { VipRequest } from '../constants/shop';
import { DataMoney } from '../data/player/money';
import { DataChongzhi } from '../data/recharge/recharge';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { show } from '../framework/dialogs';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { SDKHelper } from '../shell/sdk';
import type { Component } from '../ui/component';
import { showStanding } from './standing';

/**
 * The number of cells; `showPack` hides those that can't be filled.
 */
const packs = 6;
/**
 * Any other value of `shifoudiyici` counts as a first purchase.
 */
const boughtBefore = 1;

/** Sells colour diamonds for real money. The shell takes the payment; the server delivers by its own messages. */
export class Dialogchongzhi extends BaseDialog<'vip.Dialogchongzhi'> {
  private readonly data = model(DataChongzhi);

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('vip').onClick(() => void show('DialogVip'), this);
    const list = this.getControl('packs');
    // `showPack` takes both answers for granted, so the list may have cells only while the model
    // holds them.
    list.itemRenderer = (index, cell) => this.showPack(cell, index);
    list.onItemClick(({ index }) => this.pay(index), this);
  }

  onResume() {
    super.onResume();
    this.getControl('packs').numItems = 0;
    // The events report later changes, so the present balances are written here.
    this.refreshMoney();
    this.on(GameEventType.dataChongzhi, this.refreshPacks);
    this.on(GameEventType.shifoushouchong, this.refreshPacks);
    this.on(GameEventType.refreshVIP, (msg) => showStanding(this.getControl('standing'), msg));
    this.on(GameEventType.diamondChange, this.refreshMoney);
    this.on(GameEventType.caiseChange, this.refreshMoney);
    send(new Msg.vipmianban({ type: VipRequest.look }));
    send(new Msg.huoqushouchongshuju());
    send(new Msg.chongzhi());
  }

  onPause() {
    super.onPause();
    this.data.clear();
    this.getControl('packs').numItems = 0;
  }

  private refreshMoney() {
    const { diamond, caizuan } = model(DataMoney);
    this.getControl('diamonds').text = GameCommonFunc.getShowNumber(diamond);
    this.getControl('colourDiamonds').text = GameCommonFunc.getShowNumber(caizuan);
  }

  /** The packs need both answers: the marks of first purchases, and the prices. */
  private refreshPacks() {
    // Runs after either answer; the first to arrive finds the other missing and draws nothing.
    if (this.data.getData() && this.data.getChongzhiData()) this.getControl('packs').numItems = packs;
  }

  /** The marks belong to the packs in the order of `chongzhinum`. A pack without mark, price or row is hidden. */
  private showPack(cell: Component<'vip.PackCell'>, index: number) {
    // The copy keeps the model's own order. Marks for 128, 30 and 6 become 6, 30, 128, so index 1
    // gets the mark for 30.
    const marks = [...this.data.getData()!.sj].sort((a, b) => a.chongzhinum - b.chongzhinum);
    const [mark, pack] = [marks[index], this.data.getChongzhiData()!.czAry[index]];
    // Rows are counted from 1 and cells from 0; `pay` uses the same step.
    const row = GameDBCfg.Instance.getChongzhiCfg(index + 1);
    const isWhole = !!mark && !!pack && !!row;
    cell.visible = isWhole;
    if (!isWhole) return;
    const isFirst = mark.shifoudiyici !== boughtBefore;
    cell.getChild('picture').url = row.UIPath;
    cell.getChild('price').text = `${pack.price}元`;
    // Both variants are filled with the amount below, and `isFirst` decides which is seen.
    cell.getChild('double').visible = isFirst;
    cell.getChild('first').visible = isFirst;
    cell.getChild('plain').visible = !isFirst;
    cell.getChildByPath('first.amount').text = pack.czNum;
    cell.getChildByPath('first.extra').text = pack.extra;
    cell.getChildByPath('plain.amount').text = pack.czNum;
  }

  private pay(index: number) {
    const row = GameDBCfg.Instance.getChongzhiCfg(index + 1);
    // Without a row there is no product id and nothing is paid. The result isn't awaited.
    if (row) void SDKHelper.Instance.pay(row.ProductId);
  }
}
