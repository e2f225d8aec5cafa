import { showItem } from '../../common/itemCell';
import type { ItemBaseType } from '../../constants/items';
import { DataBag } from '../../data/bag/bag';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

type Stock = 'nongchang.PanlCangku' | 'muchang.PanlCangku';

/** What the bag has for the farm or the ranch, to choose one thing from. */
export abstract class StockPanel<K extends Stock> extends BasePanel<K> {
  protected abstract readonly kind: ItemBaseType;
  private items: readonly Msg.itemdb[] = [];

  protected abstract choose(item: Msg.itemdb): void;

  /** The farm's panel and the ranch's have the same controls. */
  private get view() {
    return this.root as unknown as Component<'nongchang.PanlCangku'>;
  }

  onInit() {
    this.root.fullScreen();
    this.view.getChild('n4').onItemClick(({ index }) => this.choose(this.items[index]), this);
    this.view.getChild('n6').onClick(this.hide, this);
    this.view.getChild('n7').onClick(this.goToStore, this);
  }

  onResume() {
    this.on(DataBag.refreshBag, this.list, model(DataBag).event);
    this.list();
  }

  /** Also when the bag changes, as what was just bought may arrive late. */
  private list() {
    this.items = model(DataBag).getItemsByType(this.kind);
    this.view.getChild('n4').fill(this.items, (cell, item) => showItem(cell, item));
    this.view.getChild('none').visible = this.items.length === 0;
  }

  private goToStore() {
    this.hide();
    show('DialogHomeStore');
  }
}
