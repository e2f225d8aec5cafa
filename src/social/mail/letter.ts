import { GameCommonFunc } from '../../common/game';
import { showItem } from '../../common/itemCell';
import { MailRequest } from '../../constants/people';
import { GameDBCfg } from '../../data/tables';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr } from '../../framework/dialogs';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { escapeText } from '../../ui/richText';
import { inkOf } from '../../ui/text/ink';

/** The screen's controls. */
const part = {
  title: 'n24',
  sender: 'n27',
  words: 'n26',
  things: 'n4',
  claim: 'n25',
  remove: 'n9',
  close: 'n11',
} as const;

/** Shown for every letter, because the server sends no date of expiry. */
export const daysLeft = '99天';
const green = inkOf('#1bd103');

/** A letter with its attachments. */
export class DialogGetMail extends BaseDialog<'youxiang.DialogYouXiangLingqu'> {
  private id = 0;
  private letter?: Msg.youjianjutineirong;

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.leave, this);
    this.getControl(part.claim).onClick(this.claim, this);
    this.getControl(part.remove).onClick(this.remove, this);
  }

  onResume(id: number) {
    super.onResume();
    this.id = id;
    this.letter = undefined;
    this.hear('youjianjutineirong', this.refresh);
    this.hear('youjianhuoquitem', this.showClaimed);
    for (const name of [part.title, part.sender]) this.getControl(name).text = '';
    for (const name of [part.remove, part.claim]) this.getControl(name).enabled = false;
    for (const name of [part.things, part.words]) this.getControl(name).numItems = 0;
    send(new Msg.youjiantype({ type: MailRequest.open, id }));
  }

  private refresh(letter: Msg.youjianjutineirong) {
    // A late answer may still be about the letter opened before.
    if (letter.id !== this.id) return;
    const { biaoqian, name, text, item, lqitem } = letter;
    this.letter = letter;
    this.getControl(part.title).text = biaoqian;
    this.getControl(part.sender).text = `发件人:${escapeText(name)}<br/>剩余时间:[color=${green}]${daysLeft}[/color]`;
    const words = this.getControl(part.words);
    words.itemRenderer = (_, row) => {
      row.getChild('text').text = text;
    };
    words.numItems = 1;
    this.showThings(item, lqitem);
    this.getControl(part.claim).enabled = item.length > 0;
    this.getControl(part.remove).enabled = item.length === 0;
  }

  /** Attachments that were claimed already come last, disabled. */
  private showThings(item: readonly Msg.youjianitemdb[], taken: readonly Msg.youjianitemdb[]) {
    const things = [...item, ...taken];
    this.getControl(part.things).fill(things, (cell, thing, index) => {
      showItem(cell, thing, { count: thing.n, tip: true });
      cell.enabled = index < item.length;
      cell.visible = !!GameDBCfg.Instance.getItemCfg(thing.id);
    });
  }

  private claim() {
    if (!this.letter) return;
    const wish = new Msg.youjiantype({ type: MailRequest.claim, id: this.id });
    ask(wish, ['youjianhuoquitem', 'youjianjutineirong'], this.getControl(part.claim));
  }

  private showClaimed({ item }: Msg.youjianhuoquitem) {
    if (item.length > 0) GameCommonFunc.showRewardEffect(item.map(({ id, n }) => ({ id, num: n })));
  }

  private remove() {
    if (!this.letter) return;
    // The mailbox beneath still shows the letter.
    const letters = DialogMgr.Instance.getElemenmt('DialogMail', undefined, 'n11') ?? undefined;
    ask(new Msg.youjiantype({ type: MailRequest.remove, id: this.id }), 'youjianhuibao', letters);
    this.leave();
  }

  /** Asks for the list again, because the mailbox lies beneath. */
  private leave() {
    this.close();
    send(new Msg.youjiantype({ type: MailRequest.list }), 'youjianhuibao');
  }
}
