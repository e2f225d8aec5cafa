import { ChatChannel } from '../../constants/chat';
import type { Msg } from '../../net/messages';
import { escapeText } from '../../ui/richText';
import { channelName } from './channels';

const systemColor = '#f49111';
const sides = { own: '#05a1db', other: '#de1616' };

/** One public line. */
export class ChatMsg {
  constructor(readonly msg: Msg.liaotianfasongRET) {}

  get senderName() {
    return this.msg.name;
  }

  get chatContent() {
    return this.msg.text;
  }

  get chatChannel() {
    return this.msg.type;
  }

  /**
   * As rich text; a tap on the sender's name hands on the name. Colours are the server's own: what players wrote is shown as
   * they wrote it.
   */
  getShowContent() {
    const { name, text, type, zy, sozy } = this.msg;
    const channel = channelName(type);
    if (type === ChatChannel.systemChat) return `[color=${systemColor}]${channel}|${text}[/color]`;
    if (type === ChatChannel.notable) return `|${channel}|${text}`;
    const color = type !== ChatChannel.zhanchangChat ? systemColor : sozy === zy ? sides.own : sides.other;
    const sender = escapeText(name);
    return `|${channel}| [color=${color}]${escapeText('[')}<a href='${sender}'>${sender}</a>${escapeText(']')}[/color]：${escapeText(text)}`;
  }
}
