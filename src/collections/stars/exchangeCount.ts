import { Amount } from '../../common/amount';
import { AstrologSendMsgType as Ask } from '../../constants/collections';
import { BaseDialog } from '../../framework/dialog';
import { Msg } from '../../net/messages';
import { showOffered } from './exchange';
import { askSky } from './requests';
import { StarView } from './starView';

const maxNum = 5;

/** How many of a plain star. */
export class DialogExChangeStar extends BaseDialog<'Zhanxing.DIalogduhuan'> {
  private offer = new Msg.zhanxingduihuanDB();
  private amount!: Amount;
  private view!: StarView;

  onInit() {
    super.onInit();
    const star = this.getControl('n5');
    this.view = new StarView(star.getChild('icon'), {
      name: this.getControl('n6'),
      frame: star.getChild('iconpinzhi'),
    });
    star.getChild('n8').text = '';
    star.onClick(() => showOffered(this.offer.id), this);
    const [less, more] = [this.getControl('n16'), this.getControl('n14')];
    this.amount = new Amount(this.getControl('n13'), { less, more }, () => this.showPrice());
    this.getControl('n17').onClick(this.confirm, this);
    this.getControl('n4').onClick(this.close, this);
  }

  onResume({ starData }: { starData: Msg.zhanxingduihuanDB }) {
    super.onResume(starData);
    this.offer = starData;
    this.view.show(starData.id);
    this.amount.show(1, maxNum);
    this.showPrice();
  }

  private showPrice() {
    this.getControl('n11').text = `${this.amount.value * this.offer.jifen}积分`;
  }

  private confirm() {
    askSky(Ask.exChangeStar, { ida: this.offer.oid, idb: this.amount.value });
    this.close();
  }
}
