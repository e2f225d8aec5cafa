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
import { writeLine } from './bubbles';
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
    list.itemRenderer = (index, row) => {
      row.getChild('n0').onLink(this.onClickLink, this);
      writeLine(row, this.emoji.parse(this.chat.getChatCache(this.channel)[index].getShowContent()));
    };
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

  /** Whoever reads older lines is not torn away. */
  private refresh() {
    const list = this.getControl('n14');
    const { atBottom } = list;
    list.numItems = this.chat.getChatCache(this.channel).length;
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
