import { model } from '../../framework/data';
import type { Msg } from '../../net/messages';
import { DataPlayer } from '../player/player';
import { GameDBCfg } from '../tables';
import { DataBag } from './bag';
import { DataBetterEquip } from './betterEquip';
import { betterSlot } from './dressing';

export class BagCMD {
  static huoqusuoyouwupinRet(msg: Msg.huoqusuoyouwupinRet) {
    const bag = model(DataBag);
    if (msg.leixing === 1) {
      model(DataBetterEquip).dropMissing(msg.itemtab);
      bag.refreshBagData(msg);
    }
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
    const position = betterSlot(msg.db!);
    if (position) model(DataBetterEquip).addToEqiup({ position, serverInfo: msg });
  }

  /** A piece was forged. It may be worn, or lie in the bag. */
  static changePiece({ itemtab }: { readonly itemtab: Msg.itemdb | null }) {
    const bag = model(DataBag);
    bag.refreshBagItem(itemtab);
    model(DataPlayer).updateBodyEquips(itemtab);
    bag.updateBodyEquips(itemtab);
  }
}
