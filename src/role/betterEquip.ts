import { GameCommonFunc } from '../common/game';
import { showItem } from '../common/itemCell';
import { type BetterEquipData, DataBetterEquip } from '../data/bag/betterEquip';
import { betterSlot } from '../data/bag/commands';
import { GameDBCfg } from '../data/tables';
import { Countdown } from '../framework/countdown';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { changeUnderFinger } from '../ui/touch';

const patience = 10;

/** Offers a better piece of equipment. Unless the player closes the offer, the hero soon puts it on by himself. */
export class DialogBetterEquip extends BaseDialog<'haozhuangbei.Dialoggengqiangzhuangbei'> {
  private offer?: BetterEquipData;
  private readonly countdown = new Countdown(
    (left) => {
      this.getControlByPath('wear.count').text = left;
    },
    () => this.wear(),
    1,
  );

  onInit() {
    super.onInit();
    this.getControl('wear').onClick(this.wear, this);
    this.getControl('close').onClick(this.refuse, this);
  }

  onResume() {
    super.onResume();
    this.showNext();
  }

  private showNext() {
    changeUnderFinger();
    this.offer = model(DataBetterEquip).equipsToEquip.shift();
    if (!this.offer) {
      this.close();
      return;
    }
    const row = GameDBCfg.Instance.getItemCfg(this.offer.serverInfo.db!.id)!;
    this.getControl('name').text = row.name;
    this.getControl('name').color = GameCommonFunc.getQualityColorStr(row.Quality);
    showItem(this.getControl('cell'), { id: row.ID });
    this.countdown.start(patience);
  }

  private wear() {
    const { db } = this.offer!.serverInfo;
    // The hero may have put on something better meanwhile, or this one's like on his other hand.
    const pos = betterSlot(GameDBCfg.Instance.getItemCfg(db!.id)!);
    if (pos) send(new Msg.zhuangbeiwupin({ weiyiid: db!.oid, pos }));
    this.showNext();
  }

  private refuse() {
    model(DataBetterEquip).clear();
    this.close();
  }

  onPause() {
    super.onPause();
    this.countdown.stop();
  }
}
