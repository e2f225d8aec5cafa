import { GameCommonFunc } from '../common/game';
import { showItem } from '../common/itemCell';
import { type BetterEquipData, DataBetterEquip } from '../data/bag/betterEquip';
import { beats } from '../data/bag/commands';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { type Tween, tween } from '../engine/tween';
import { Countdown } from '../framework/countdown';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { changeUnderFinger } from '../ui/touch';

const patience = 10;
/** In ms. */
const fades = 400;

const rowOf = ({ serverInfo }: BetterEquipData) => GameDBCfg.Instance.getItemCfg(serverInfo.db!.id)!;

/** Offers a better piece of equipment. After a few seconds the hero puts it on, unless the player closes the offer. */
export class DialogBetterEquip extends BaseDialog<'haozhuangbei.Dialoggengqiangzhuangbei'> {
  private readonly offers = model(DataBetterEquip);
  /** Nothing while the last one fades. */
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
    this.showNext();
  }

  private showNext() {
    changeUnderFinger();
    this.root!.alpha = 1;
    this.offer = this.offers.equipsToEquip[0];
    if (!this.offer) {
      this.fade();
      return;
    }
    const row = rowOf(this.offer);
    this.getControl('name').text = row.name;
    this.getControl('name').color = GameCommonFunc.getQualityColorStr(row.Quality);
    showItem(this.getControl('cell'), { id: row.ID });
    this.countdown.start(patience);
  }

  /**
   * Fades slowly: a tap on an offer that has just ended must not hit what lies beneath it. Another offer may arrive during the
   * fade.
   */
  private fade() {
    this.countdown.stop();
    const end = () => (this.offers.equipsToEquip.length > 0 ? this.showNext() : this.close());
    this.fading = tween(this.root!, { alpha: 0 }, fades, { replace: true, onEnd: end });
  }

  private wear() {
    if (!this.offer) return;
    const { position, serverInfo } = this.offer;
    send(new Msg.zhuangbeiwupin({ weiyiid: serverInfo.db!.oid, pos: position }));
    this.drop();
  }

  /** Puts the piece on, unless the player has put on one as good meanwhile. */
  private decide() {
    const offer = this.offer!;
    if (beats(rowOf(offer), model(DataPlayer).equips.get(offer.position))) this.wear();
    else this.drop();
  }

  private drop() {
    this.offers.equipsToEquip.shift();
    this.showNext();
  }

  private refuse() {
    this.offers.clear();
    this.close();
  }

  onPause() {
    super.onPause();
    this.countdown.stop();
    this.fading?.stop();
  }
}
