import { GameCommonFunc } from '../common/game';
import { showItem } from '../common/itemCell';
import { type BetterEquipData, DataBetterEquip } from '../data/bag/betterEquip';
import { betterSlot } from '../data/bag/commands';
import { GameDBCfg } from '../data/tables';
import { Countdown } from '../framework/countdown';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { SystemEventType } from '../framework/events';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { changeUnderFinger } from '../ui/touch';

const patience = 10;

const rowOf = ({ serverInfo }: BetterEquipData) => GameDBCfg.Instance.getItemCfg(serverInfo.db!.id)!;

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
    this.on(SystemEventType.startScene, this.wearAll);
    this.showNext();
  }

  private showNext() {
    changeUnderFinger();
    const { equipsToEquip } = model(DataBetterEquip);
    // While they waited the hero may have put on something as good.
    do this.offer = equipsToEquip.shift();
    while (this.offer && !betterSlot(rowOf(this.offer)));
    if (!this.offer) {
      this.close();
      return;
    }
    const row = rowOf(this.offer);
    this.getControl('name').text = row.name;
    this.getControl('name').color = GameCommonFunc.getQualityColorStr(row.Quality);
    showItem(this.getControl('cell'), { id: row.ID });
    this.countdown.start(patience);
  }

  private wear() {
    // The hero may have put on something better meanwhile, or this one's like on his other hand.
    const pos = betterSlot(rowOf(this.offer!));
    if (pos) send(new Msg.zhuangbeiwupin({ weiyiid: this.offer!.serverInfo.db!.oid, pos }));
    this.showNext();
  }

  /** Who goes elsewhere takes along what he has got. */
  private wearAll() {
    while (this.offer) this.wear();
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
