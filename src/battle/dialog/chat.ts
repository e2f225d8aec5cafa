import { ChatChannel } from '../../constants/chat';
import { DataChat } from '../../data/chat/chat';
import { EmojiParser } from '../../data/chat/emoji';
import type { ChatMsg } from '../../data/chat/line';
import { model } from '../../framework/data';
import type { DialogFight } from './fight';

/** The latest lines of the chat, from the first that comes during the fight on. */
export class ChatLines {
  private readonly emoji = new EmojiParser();

  constructor(private readonly dialog: DialogFight) {
    const list = dialog.getControl('n117');
    list.setVirtual();
    list.itemRenderer = (index, cell) => {
      cell.getChild('n0').text = this.emoji.parse(model(DataChat).getAllChatCache()[index].getShowContent());
    };
  }

  refresh({ chatChannel }: ChatMsg) {
    if (chatChannel === ChatChannel.zhanchangChat) return;
    const list = this.dialog.getControl('n117');
    list.numItems = model(DataChat).getAllChatCache().length;
    list.scrollToBottom();
  }
}
