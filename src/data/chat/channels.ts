/*
 * Turns a chat channel's number into its Chinese label, with 未知 for a number without an entry.
 */
import { ChatChannel } from '../../constants/chat';

const names: Record<number, string> = {
  [ChatChannel.worldChat]: '世界',
  [ChatChannel.privateChat]: '私聊',
  [ChatChannel.systemChat]: '系统',
  [ChatChannel.notable]: '系统',
  [ChatChannel.zhanchangChat]: '战场',
};

export const channelName = (channel: number) => names[channel] ?? '未知';
