import { GameCommonFunc } from '../common/game';
import { showItem } from '../common/itemCell';
import { ViewItemType } from '../common/itemTips';
import type { ItemRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { CommonFunc } from '../framework/common';
import { BaseDialog } from '../framework/dialog';
import { DialogMgr, show } from '../framework/dialogs';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { discard } from './discard';

interface Viewed {
  type: ViewItemType;
  data: Msg.itemdb | null;
  baseId: number;
}

/** What an item is, and what can be done with it. Every choice closes the tip. */
export class DialogItemTip extends BaseDialog<'TIPS.DialogWupingTIPS'> {
  private item: Msg.itemdb | null = null;
  private row?: ItemRow;

  onInit() {
    super.onInit();
    const buttons = this.getControl('buttons');
    buttons.getChild('use').onClick(this.use, this);
    buttons.getChild('discard').onClick(this.discard, this);
    buttons.getChild('quickUse').onClick(this.useAll, this);
    buttons.getChild('obtain').onClick(this.showSources, this);
    this.getControlByPath('card.head.close').onClick(this.hide, this);
  }

  onResume({ type, data, baseId }: Viewed) {
    super.onResume();
    this.item = data;
    this.row = GameDBCfg.Instance.getItemCfg(data?.id ?? baseId);
    if (!this.row) {
      this.hide();
      return;
    }
    this.describe(this.row);
    this.offer(this.row, type === ViewItemType.bag);
  }

  private describe(row: ItemRow) {
    const card = this.getControl('card');
    const head = card.getChild('head');
    const words = head.getChild('words');
    showItem(head.getChild('cell'), { id: row.ID });
    words.getChild('name').text = row.name;
    words.getChild('name').color = GameCommonFunc.getQualityColorStr(row.Quality);
    words.getChild('price').text = `售价:${row.price ?? 0}金币`;
    card.getChild('description').text = CommonFunc.getShowText(row.Discribe);
  }

  private offer({ Isuse, QuickUse, QuickGo }: ItemRow, isOwned: boolean) {
    const buttons = this.getControl('buttons');
    buttons.getChild('use').visible = isOwned && Isuse === 1;
    buttons.getChild('discard').visible = isOwned;
    buttons.getChild('quickUse').visible = !!this.item && !!QuickUse;
    buttons.getChild('obtain').visible = !!QuickGo;
  }

  private use() {
    if (this.item && this.item.num > 1) show('DialogQuickUse', this.item);
    else this.send(1);
    this.hide();
  }

  private useAll() {
    this.send(this.item!.num);
    this.hide();
  }

  private send(num: number) {
    if (this.item) send(new Msg.shiyongwuping({ oid: this.item.oid, num }));
  }

  private discard() {
    if (this.item) discard(this.item, this.row!.name);
    this.hide();
  }

  private showSources() {
    show('DialogObtainMaterial', this.row!.ID);
    DialogMgr.Instance.destroyDialog('DialogBag');
    this.hide();
  }
}
