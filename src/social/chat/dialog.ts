import { faceOf } from '../../common/portraits';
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

const channels = [ChatChannel.worldChat, ChatChannel.systemChat, ChatChannel.zhanchangChat];

/** What everybody hears. A tap on a name tells who it is. */
export class DialogChat extends BaseDialog<'liaotian.DIalogLtian'> {
  private readonly chat = model(DataChat);
  private readonly emoji = new EmojiParser();
  private composer!: Composer;
  private channel = ChatChannel.worldChat;

  onInit() {
    super.onInit();
    this.getControl('n3').onClick(this.close, this);
    const [input, send] = [this.getControl('n11'), this.getControl('n9')];
    const [openFaces, faces] = [this.getControl('n15'), this.getControl('n19')];
    this.composer = new Composer({ input, send, openFaces, faces }, (text) =>
      this.chat.sendChatMsg(this.chat.myName, text, this.channel),
    );
    this.makeTabs();
    const list = this.getControl('n14');
    list.setVirtual();
    list.itemProvider = (index) => `ui://liaotian/${this.isOwn(this.lines[index]) ? 'OwnRow' : 'ChatRow'}`;
    list.itemRenderer = (index, row) => this.showLine(row, this.lines[index]);
  }

  private makeTabs() {
    this.getControl('n12').fill(channels, (tab, channel) => {
      tab.title = channelName(channel);
      tab.enabled = channel !== ChatChannel.zhanchangChat || SceneMgr.Instance.curSceneName === 'ZhanchangScene';
      tab.onlyClick(() => this.changeChannel(channel), this);
    });
  }

  onResume(greeting?: string) {
    super.onResume();
    this.on(GameEventType.refreshChat, this.onRefreshChat);
    this.hear('cuowutishi', () => this.composer.takeBack());
    this.getControl('n12').selectedIndex = 0;
    this.changeChannel(ChatChannel.worldChat);
    if (greeting) this.composer.text = greeting;
  }

  private changeChannel(channel: ChatChannel) {
    this.channel = channel;
    this.composer.enabled = channel !== ChatChannel.systemChat;
    this.refresh();
  }

  private onRefreshChat({ chatChannel, senderName }: ChatMsg) {
    if (senderName === this.chat.myName) this.composer.arrived();
    if (chatChannel === this.channel) this.refresh();
  }

  private get lines(): readonly ChatMsg[] {
    return this.chat.getChatCache(this.channel);
  }

  private isOwn({ senderName }: ChatMsg) {
    return senderName === this.chat.myName;
  }

  /** What nobody says comes from the herald. */
  private showLine(row: Component<'liaotian.ChatRow'>, line: ChatMsg) {
    const [face, ground, words] = [row.getChild('face'), row.getChild('ground'), row.getChild('n0')];
    face.url = line.senderName ? faceOf(line.senderName) : 'ui://liaotian/herald';
    words.onLink(this.onClickLink, this);
    writeBubble({ row, face, ground, words, isOwn: this.isOwn(line) }, this.emoji.parse(line.getShowContent()));
  }

  /** Whoever reads older lines is not torn away. */
  private refresh() {
    const list = this.getControl('n14');
    const { atBottom } = list;
    list.numItems = this.lines.length;
    if (atBottom) list.scrollToBottom();
  }

  private onClickLink(name: string) {
    model(DataOtherPlayerInfo).toViewNetPlayerInfo(name, PlayerView.card);
  }

  onDestroy() {
    super.onDestroy();
    this.composer?.destroy();
  }
}
