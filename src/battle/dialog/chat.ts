import { showLatestLines } from '../../common/latestLines';
import { ChatChannel } from '../../constants/chat';
import type { ChatMsg } from '../../data/chat/line';
import type { DialogFight } from './fight';

/** The latest lines of the chat. They appear when the first one comes during the fight. */
export class ChatLines {
  constructor(private readonly dialog: DialogFight) {}

  refresh({ chatChannel }: ChatMsg) {
    if (chatChannel === ChatChannel.zhanchangChat) return;
    this.dialog.getControl('news').visible = true;
    showLatestLines(this.dialog.getControl('n117'), 3, (cell, line) => {
      cell.getChild('n0').text = line;
    });
  }
}
