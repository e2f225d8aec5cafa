import { MailRequest } from '../../constants/people';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { daysLeft } from './letter';

/** The screen's controls. */
const part = {
  letters: 'n11',
  removeRead: 'n12',
  claimAll: 'n13',
  close: 'n3',
} as const;

/** All letters, the newest first. */
export class DialogMail extends BaseDialog<'youxiang.DialogYouXiang'> {
  private letters: readonly Msg.youjianchakandb[] = [];

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.close, this);
    this.getControl(part.removeRead).onClick(() => this.wish(MailRequest.removeRead), this);
    this.getControl(part.claimAll).onClick(() => this.wish(MailRequest.claimAll), this);
    this.getControl('none').visible = false;
    const list = this.getControl(part.letters);
    list.setVirtual();
    list.itemRenderer = (index, row) => showRow(row, this.letters[index]);
    list.onItemClick(({ index }) => void show('DialogGetMail', this.letters[index].id), this);
  }

  onResume() {
    super.onResume();
    this.hear('youjianhuibao', this.refresh);
    send(new Msg.youjiantype({ type: MailRequest.list }), 'youjianhuibao', this.getControl(part.letters));
  }

  /** Until the answer has come, the list may show letters that are gone. */
  private wish(type: MailRequest) {
    ask(new Msg.youjiantype({ type }), 'youjianhuibao', this.getControl(part.letters));
  }

  private refresh({ sj }: Msg.youjianhuibao) {
    this.letters = [...sj].sort((a, b) => b.time - a.time);
    this.getControl(part.letters).numItems = sj.length;
    this.getControl('none').visible = sj.length === 0;
  }
}

function showRow(row: Component<'youxiang.LetterRow'>, { bq, name, chakan, sfyitem }: Msg.youjianchakandb) {
  row.getChild('n2').text = bq;
  row.getChild('n3').text = `发件人:${name}`;
  row.getChild('n5').text = daysLeft;
  row.getChild('n7').visible = false;
  const state = chakan === 0 ? 'youjian' : sfyitem === 0 ? 'youjianan' : 'youjianan1';
  row.getChild('n8').url = `ui://youxiang/${state}`;
}
