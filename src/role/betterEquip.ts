import { GameCommonFunc } from '../common/game';
import { showItem } from '../common/itemCell';
import { type BetterEquipData, DataBetterEquip } from '../data/bag/betterEquip';
import { betterSlot } from '../data/bag/commands';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { type Tween, tween } from '../engine/tween';
import { Countdown } from '../framework/countdown';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { SystemEventType } from '../framework/events';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { changeUnderFinger } from '../ui/touch';

const patience = 10;
/** In ms. */
const fades = 400;

const rowOf = ({ serverInfo }: BetterEquipData) => GameDBCfg.Instance.getItemCfg(serverInfo.db!.id)!;

/** Offers a better piece of equipment. After a few seconds the hero puts it on, unless the player closes the offer. */
export class DialogBetterEquip extends BaseDialog<'haozhuangbei.Dialoggengqiangzhuangbei'> {
  private offer?: BetterEquipData;
  private fading?: Tween;
  private readonly countdown = new Countdown(
    (left) => {
      this.getControlByPath('wear.count').text = left;
    },
    () => this.decide(),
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
    this.root!.alpha = 1;
    const { equipsToEquip } = model(DataBetterEquip);
    const isSeen = !!this.offer;
    // Something as good may have been put on while the piece was queued.
    do this.offer = equipsToEquip.shift();
    while (this.offer && !betterSlot(rowOf(this.offer)));
    if (!this.offer) {
      if (isSeen) this.fade();
      else this.close();
      return;
    }
    const row = rowOf(this.offer);
    this.getControl('name').text = row.name;
    this.getControl('name').color = GameCommonFunc.getQualityColorStr(row.Quality);
    showItem(this.getControl('cell'), { id: row.ID });
    this.countdown.start(patience);
  }

  /** Fades slowly: a tap on an offer that has just ended must not hit what lies beneath it. */
  private fade() {
    this.fading = tween(this.root!, { alpha: 0 }, fades, { replace: true, onEnd: () => this.end() });
  }

  /** Another offer may have arrived during the fade. */
  private end() {
    if (model(DataBetterEquip).equipsToEquip.length > 0) this.showNext();
    else this.close();
  }

  private wear() {
    if (!this.offer) return;
    // The best slot may have changed since the offer was shown.
    const pos = betterSlot(rowOf(this.offer));
    if (pos) send(new Msg.zhuangbeiwupin({ weiyiid: this.offer.serverInfo.db!.oid, pos }));
    this.showNext();
  }

  /** A change of scene decides all waiting offers at once. */
  private wearAll() {
    while (this.offer) this.decide();
    this.close();
  }

  /** Puts the piece on, unless it would replace one with jewels: that is left to the player. */
  private decide() {
    const pos = this.offer && betterSlot(rowOf(this.offer));
    const worn = pos ? model(DataPlayer).equips.get(pos) : undefined;
    if (worn?.baoshi.some((jewel) => jewel > 0)) this.showNext();
    else this.wear();
  }

  private refuse() {
    model(DataBetterEquip).clear();
    this.close();
  }

  onPause() {
    super.onPause();
    this.countdown.stop();
    this.fading?.stop();
  }
}
