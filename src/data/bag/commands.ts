import { model } from '../../framework/data';
import type { Msg } from '../../net/messages';
import { DataPlayer } from '../player/player';
import type { ItemRow } from '../rows';
import { GameDBCfg } from '../tables';
import { DataBag } from './bag';
import { DataBetterEquip } from './betterEquip';
import { slotsOf } from './slots';

export class BagCMD {
  static huoqusuoyouwupinRet(msg: Msg.huoqusuoyouwupinRet) {
    const bag = model(DataBag);
    if (msg.leixing === 1) bag.refreshBagData(msg);
    if (msg.leixing === 2) {
      model(DataPlayer).refreshEquip(msg);
      bag.refreshEquip(msg);
    }
  }

  /** A piece of equipment was gained: offers it if the hero can wear it and it beats the present one. */
  static zhuangbeitianjia(msg: Msg.zhuangbeitianjia) {
    const player = model(DataPlayer);
    const row = msg.db && GameDBCfg.Instance.getItemCfg(msg.db.id);
    if (!row || player.lv < (row.NeedLevel ?? 0) || player.job !== Number(row.Job)) return;
    const position = betterSlot(row);
    if (position) model(DataBetterEquip).addToEqiup({ position, serverInfo: msg });
  }
}

/** The slot for it: an empty one first, then one with an item of a lower level. Nothing if all are as good already. */
function betterSlot(row: ItemRow) {
  const slots = slotsOf(row.position ?? 0);
  return slots.find((slot) => !heldBy(slot)) ?? slots.find((slot) => beats(row, heldBy(slot)));
}

/** What is offered for a slot counts as worn, or the second of two new rings would replace the first. */
function heldBy(slot: number) {
  const offered = model(DataBetterEquip).equipsToEquip.findLast(({ position }) => position === slot);
  return offered?.serverInfo.db ?? model(DataPlayer).equips.get(slot);
}

/** An item without a row can't be compared, so nothing counts as better than it. */
export function beats({ NeedLevel = 0 }: ItemRow, worn?: Msg.itemdb | null): boolean {
  const row = worn && GameDBCfg.Instance.getItemCfg(worn.id);
  return !worn || (!!row && (row.NeedLevel ?? 0) < NeedLevel);
}
