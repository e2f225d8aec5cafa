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
  private count = 1;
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
    this.getControl('n16').onClick(() => this.setCount(this.count - 1), this);
    this.getControl('n14').onClick(() => this.setCount(this.count + 1), this);
    this.getControl('n17').onClick(this.confirm, this);
    this.getControl('n4').onClick(this.close, this);
  }

  onResume({ starData }: { starData: Msg.zhanxingduihuanDB }) {
    super.onResume(starData);
    this.offer = starData;
    this.view.show(starData.id);
    this.setCount(1);
  }

  private setCount(count: number) {
    this.count = Math.min(Math.max(count, 1), maxNum);
    this.getControl('n13').text = this.count;
    this.getControl('n16').enabled = this.count > 1;
    this.getControl('n14').enabled = this.count < maxNum;
    this.getControl('n11').text = `${this.count * this.offer.jifen}积分`;
  }

  private confirm() {
    askSky(Ask.exChangeStar, { ida: this.offer.oid, idb: this.count });
    this.close();
  }
}
