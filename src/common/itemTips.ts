import { ViewEquipType } from '../constants/items';
import { show } from '../framework/dialogs';
import type { Msg } from '../net/messages';

/** Where an item is looked at; it decides what the tip offers. */
export enum ViewItemType {
  bag = 1,
  prepareView = 2,
}

/** Opens the tip about a kind of item. */
export const tellItem = (id: number): void =>
  ItemTipsManager.Instance.showItemTipsByBaseId(id, ViewItemType.prepareView);

/** Opens item tips from any screen. */
export class ItemTipsManager {
  private static instance?: ItemTipsManager;

  static get Instance() {
    ItemTipsManager.instance ??= new ItemTipsManager();
    return ItemTipsManager.instance;
  }

  showItemTipsByBaseId(ItembaseId: number, viewType: ViewItemType) {
    show('DialogItemTip', { type: viewType, data: null, baseId: ItembaseId });
  }

  showItemTipsBysItem(itemDb: Msg.itemdb | null, viewType: ViewItemType) {
    if (!itemDb) return;
    show('DialogItemTip', { type: viewType, data: itemDb, baseId: itemDb.id });
  }

  showEquipTipsBysItem(equipIitem: Msg.itemdb | null, viewType: ViewEquipType) {
    this.showPetEquipTipsByOid(equipIitem, null, viewType);
  }

  showEquipTipsByBaseID(equipBaseId: number) {
    const data = { type: ViewEquipType.prepareView, sItem: null, equipBaseId, petOid: null };
    show('DialogEquipTips', data);
  }

  showPetEquipTipsByOid(equipIitem: Msg.itemdb | null, selectPetOid: string | null, viewType: ViewEquipType) {
    if (!equipIitem) return;
    const data = { type: viewType, sItem: equipIitem, equipBaseId: equipIitem.id, petOid: selectPetOid };
    show('DialogEquipTips', data);
  }

  showMountCard(equipIitem: Msg.itemdb | null, _selectPetOid: string | null, viewType: ViewEquipType) {
    if (!equipIitem) return;
    const data = { type: viewType, sItem: equipIitem, equipBaseId: equipIitem.id };
    show('DialogZuoQiTIPS', data);
  }
}
