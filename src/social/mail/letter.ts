import { GameCommonFunc } from '../../common/game';
import { showItem } from '../../common/itemCell';
import { MailRequest } from '../../constants/people';
import { GameDBCfg } from '../../data/tables';
import { BaseDialog } from '../../framework/dialog';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { escapeText } from '../../ui/richText';
import { inkOf } from '../../ui/text/ink';

/** The post office keeps whatever it has; no letter says when it goes. */
export const daysLeft = '99天';
const green = inkOf('#1bd103');

/** One letter, and what lies in it. */
export class DialogGetMail extends BaseDialog<'youxiang.DialogYouXiangLingqu'> {
  private id = 0;
  private letter?: Msg.youjianjutineirong;

  onInit() {
    super.onInit();
    this.getControl('n11').onClick(this.leave, this);
    this.getControl('n25').onClick(this.claim, this);
    this.getControl('n9').onClick(this.remove, this);
  }

  onResume(id: number) {
    super.onResume();
    this.id = id;
    this.letter = undefined;
    this.hear('youjianjutineirong', this.refresh);
    this.hear('youjianhuoquitem', this.showClaimed);
    for (const name of ['n24', 'n27'] as const) this.getControl(name).text = '';
    for (const name of ['n9', 'n25'] as const) this.getControl(name).enabled = false;
    for (const name of ['n4', 'n26'] as const) this.getControl(name).numItems = 0;
    send(new Msg.youjiantype({ type: MailRequest.open, id }));
  }

  private refresh(letter: Msg.youjianjutineirong) {
    // An answer about the letter before may come late.
    if (letter.id !== this.id) return;
    const { biaoqian, name, text, item, lqitem } = letter;
    this.letter = letter;
    this.getControl('n24').text = biaoqian;
    this.getControl('n27').text = `发件人:${escapeText(name)}<br/>剩余时间:[color=${green}]${daysLeft}[/color]`;
    const words = this.getControl('n26');
    words.itemRenderer = (_, row) => {
      row.getChild('text').text = text;
    };
    words.numItems = 1;
    this.showThings(item, lqitem);
    this.getControl('n25').enabled = item.length > 0;
    this.getControl('n9').enabled = item.length === 0;
  }

  /** Those that were taken out already lie behind the others. */
  private showThings(item: readonly Msg.youjianitemdb[], taken: readonly Msg.youjianitemdb[]) {
    const things = [...item, ...taken];
    this.getControl('n4').fill(things, (cell, thing, index) => {
      showItem(cell, thing, { count: thing.n, tip: true });
      cell.enabled = index < item.length;
      cell.visible = !!GameDBCfg.Instance.getItemCfg(thing.id);
    });
  }

  private claim() {
    if (!this.letter) return;
    const wish = new Msg.youjiantype({ type: MailRequest.claim, id: this.id });
    ask(wish, ['youjianhuoquitem', 'youjianjutineirong'], this.getControl('n25'));
  }

  private showClaimed({ item }: Msg.youjianhuoquitem) {
    this.getControl('n25').enabled = false;
    if (item.length > 0) GameCommonFunc.showRewardEffect(item.map(({ id, n }) => ({ id, num: n })));
  }

  private remove() {
    if (!this.letter) return;
    send(new Msg.youjiantype({ type: MailRequest.remove, id: this.id }));
    this.leave();
  }

  /** The mailbox beneath shows how things stand now. */
  private leave() {
    this.close();
    send(new Msg.youjiantype({ type: MailRequest.list }));
  }
}
