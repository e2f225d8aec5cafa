import { BaseData } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { showWhenQuiet } from '../../framework/moments';
import type { Msg } from '../../net/messages';
import { GuideMgr } from '../guide/guide';

/** The guide step that teaches how to wear equipment; nothing is proposed before it. */
const wearingTaught = 42;

/** A gained piece of equipment that beats what is worn in a slot. */
export interface BetterEquipData {
  position: number;
  serverInfo: Msg.zhuangbeitianjia;
}

/** Better equipment that was offered to the player and not answered yet. */
export class DataBetterEquip extends BaseData {
  equipsToEquip: BetterEquipData[] = [];

  addToEqiup(equipInfo: BetterEquipData) {
    if (!GuideMgr.Instance.guideComplete(wearingTaught)) return;
    const isFirst = this.equipsToEquip.push(equipInfo) === 1;
    if (isFirst && !DialogMgr.Instance.dialogVisiable('DialogBetterEquip')) showWhenQuiet('DialogBetterEquip');
  }

  clear() {
    this.equipsToEquip = [];
  }
}
