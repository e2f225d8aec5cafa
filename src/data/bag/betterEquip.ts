import { BaseData } from '../../framework/data';
import { DialogMgr, show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';
import { GuideMgr } from '../guide/guide';

/** The guide step that teaches how to wear equipment; nothing is proposed before it. */
const wearingTaught = 42;

/** A gained piece of equipment that beats what is worn in a slot. */
export interface BetterEquipData {
  position: number;
  serverInfo: Msg.zhuangbeitianjia;
}

/** Better equipment that was offered to the player and not answered yet. The first piece is on show. */
export class DataBetterEquip extends BaseData {
  equipsToEquip: BetterEquipData[] = [];

  addToEqiup(equipInfo: BetterEquipData) {
    if (!GuideMgr.Instance.guideComplete(wearingTaught)) return;
    this.equipsToEquip.push(equipInfo);
    if (!DialogMgr.Instance.dialogVisiable('DialogBetterEquip')) void show('DialogBetterEquip');
  }

  /** What has left the bag is offered no more. */
  dropMissing(inBag: readonly Msg.itemdb[]) {
    const left = new Set(inBag.map(({ oid }) => oid));
    this.equipsToEquip = this.equipsToEquip.filter(({ serverInfo }) => left.has(serverInfo.db!.oid));
  }

  clear() {
    this.equipsToEquip = [];
  }
}
