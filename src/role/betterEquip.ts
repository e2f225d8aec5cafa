import { GameCommonFunc } from '../common/game';
import { showItem } from '../common/itemCell';
import { DataBag } from '../data/bag/bag';
import { type BetterEquipData, DataBetterEquip } from '../data/bag/betterEquip';
import { betterSlot, putOn } from '../data/bag/dressing';
import { GameDBCfg } from '../data/tables';
import { type Tween, tween } from '../engine/tween';
import { Countdown } from '../framework/countdown';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { changeUnderFinger } from '../ui/touch';

const patience = 10;
/** In ms. */
const fades = 400;

const pieceOf = ({ serverInfo }: BetterEquipData) => serverInfo.db!;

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
    this.getControl('wear').onClick(this.agree, this);
    this.getControl('close').onClick(this.refuse, this);
  }

  onResume() {
    super.onResume();
    this.on(DataBag.refreshBag, this.onBagRefresh, model(DataBag).event);
    this.showNext();
  }

  private onBagRefresh() {
    if (this.offer && !this.offers.equipsToEquip.includes(this.offer)) this.showNext();
  }

  /** Of two new helmets only the first is better than what the hero wears by then. */
  private showNext() {
    const { offers } = this;
    offers.equipsToEquip = offers.equipsToEquip.filter((offer) => betterSlot(pieceOf(offer)));
    this.root!.alpha = 1;
    this.offer = offers.equipsToEquip[0];
    if (!this.offer) {
      this.fade();
      return;
    }
    const row = GameDBCfg.Instance.getItemCfg(pieceOf(this.offer).id)!;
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

  /** The second tap of a hasty two isn't meant for the next offer. */
  private agree() {
    changeUnderFinger();
    if (this.offer) this.wear(this.offer);
  }

  /** The player may have put on another piece since the offer came. */
  private wear(offer: BetterEquipData) {
    const piece = pieceOf(offer);
    putOn(piece, betterSlot(piece) ?? offer.position);
    this.showNext();
  }

  /** Puts the piece on, unless the player has put on one as good meanwhile. */
  private decide() {
    const offer = this.offer!;
    if (betterSlot(pieceOf(offer))) this.wear(offer);
    else this.showNext();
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
