import { ChatChannel } from '../../constants/chat';
import { GameEventType } from '../../constants/events';
import { PlayerView } from '../../constants/people';
import { channelName } from '../../data/chat/channels';
import { DataChat } from '../../data/chat/chat';
import { EmojiParser } from '../../data/chat/emoji';
import type { ChatMsg } from '../../data/chat/line';
import { DataOtherPlayerInfo } from '../../data/people/people';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { SceneMgr } from '../../framework/scenes';
import type { Component } from '../../ui/component';
import { writeBubble } from './bubbles';
import { Composer } from './composer';

/** The screen's controls. */
const part = {
  close: 'n3',
  channels: 'n12',
  lines: 'n14',
} as const;

const channels = [ChatChannel.worldChat, ChatChannel.systemChat, ChatChannel.zhanchangChat];

/** The public chat. A tap on a name opens that player's card. */
export class DialogChat extends BaseDialog<'liaotian.DIalogLtian'> {
  private readonly chat = model(DataChat);
  private readonly emoji = new EmojiParser();
  private composer!: Composer;
  private channel = ChatChannel.worldChat;

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.close, this);
    const controls = this.getControls({ input: 'n11', send: 'n9', openFaces: 'n15', faces: 'n19' });
    this.composer = new Composer(controls, (text) => this.chat.sendChatMsg(this.chat.myName, text, this.channel));
    this.makeTabs();
    const list = this.getControl(part.lines);
    list.setVirtual();
    list.itemProvider = (index) => `ui://liaotian/${this.isOwn(this.lines[index]) ? 'OwnRow' : 'ChatRow'}`;
    list.itemRenderer = (index, row) => this.showLine(row, this.lines[index]);
  }

  private makeTabs() {
    this.getControl(part.channels).fill(channels, (tab, channel) => {
      tab.title = channelName(channel);
      tab.enabled = channel !== ChatChannel.zhanchangChat || SceneMgr.Instance.curSceneName === 'ZhanchangScene';
      tab.onlyClick(() => this.changeChannel(channel), this);
    });
  }

  onResume(greeting?: string) {
    super.onResume();
    this.on(GameEventType.refreshChat, this.onRefreshChat);
    this.getControl(part.channels).selectedIndex = 0;
    this.changeChannel(ChatChannel.worldChat);
    if (greeting) this.composer.text = greeting;
  }

  private changeChannel(channel: ChatChannel) {
    this.channel = channel;
    this.composer.enabled = channel !== ChatChannel.systemChat;
    this.refresh();
  }

  private onRefreshChat({ chatChannel }: ChatMsg) {
    if (chatChannel === this.channel) this.refresh();
  }

  private get lines(): readonly ChatMsg[] {
    return this.chat.getChatCache(this.channel);
  }

  private isOwn({ senderName }: ChatMsg) {
    return senderName === this.chat.myName;
  }

  private showLine(row: Component<'liaotian.ChatRow'>, line: ChatMsg) {
    const [ground, words] = [row.getChild('ground'), row.getChild('n0')];
    words.onLink(this.onClickLink, this);
    writeBubble({ row, ground, words, isOwn: this.isOwn(line) }, this.emoji.parse(line.getShowContent()));
  }

  /** Scrolls to the new line, unless the player is reading older ones. */
  private refresh() {
    const list = this.getControl(part.lines);
    const { atBottom } = list;
    list.numItems = this.lines.length;
    if (atBottom) list.scrollToBottom();
  }

  private onClickLink(name: string) {
    model(DataOtherPlayerInfo).toViewNetPlayerInfo(name, PlayerView.card);
  }
}
