/*
 * Lets the player choose an amount of one offered star and sends it as a single request. The
 * caller passes the offer as `starData`; the price, the tips and the request all read it from
 * `offer`. A change in `Amount` calls `showPrice`.
 */
import { Amount } from '../../common/amount';
import { BaseDialog } from '../../framework/dialog';
import { Msg } from '../../net/messages';
import { showOffered } from './exchange';
import { exchangeStar } from './requests';
import { StarView } from './starView';

const maxNum = 5;

/** The screen's controls. */
const part = {
  star: 'n5',
  name: 'n6',
  less: 'n16',
  count: 'n13',
  more: 'n14',
  price: 'n11',
  confirm: 'n17',
} as const;

/** Asks how many of a plain star to exchange for points. */
export class DialogExChangeStar extends BaseDialog<'Zhanxing.DIalogduhuan'> {
  /**
   * An empty offer stands in until `onResume` brings the real one, so the field is never
   * undefined.
   */
  private offer = new Msg.zhanxingduihuanDB();
  private amount!: Amount;
  private view!: StarView;

  onInit() {
    super.onInit();
    const star = this.getControl(part.star);
    this.view = new StarView(star.getChild('icon'), {
      name: this.getControl(part.name),
      frame: star.getChild('iconpinzhi'),
    });
    star.getChild('n8').text = '';
    star.onClick(() => showOffered(this.offer.id), this);
    const [less, more] = [this.getControl(part.less), this.getControl(part.more)];
    this.amount = new Amount(this.getControl(part.count), { less, more }, () => this.showPrice());
    this.getControl(part.confirm).onClick(this.confirm, this);
    this.getControl('n4').onClick(this.close, this);
  }

  onResume({ starData }: { starData: Msg.zhanxingduihuanDB }) {
    super.onResume(starData);
    this.offer = starData;
    this.view.show(starData.id);
    this.amount.show(1, maxNum);
    // The price depends on the offer as well as on the amount, so it is written anew for each
    // offer.
    this.showPrice();
  }

  private showPrice() {
    // Three stars at 8 points each show as 24积分.
    this.getControl(part.price).text = `${this.amount.value * this.offer.jifen}积分`;
  }

  private confirm() {
    exchangeStar(this.offer, this.amount.value);
    // Closes without waiting for the answer.
    this.close();
  }
}
