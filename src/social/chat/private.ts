import { sexName } from '../../common/names';
import { headOf } from '../../common/portraits';
import { ChatChannel } from '../../constants/chat';
import { GameEventType } from '../../constants/events';
import { DataChat } from '../../data/chat/chat';
import { EmojiParser } from '../../data/chat/emoji';
import type { PrivateChatGuys } from '../../data/chat/partners';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { escapeText } from '../../ui/richText';
import { showOnline } from '../people/person';
import { writeBubble } from './bubbles';
import { Composer } from './composer';

/** Talks with one partner at a time. */
export class DialogPrivateChat extends BaseDialog<'liaotian.DIalogHyLtian'> {
  private readonly chat = model(DataChat);
  private readonly emoji = new EmojiParser();
  private composer!: Composer;
  private chatName = '';
  /** By the names of the partners. */
  private readonly drafts = new Map<string, string>();

  onInit() {
    super.onInit();
    this.getControl('n3').onClick(this.close, this);
    const [input, button] = [this.getControl('n17'), this.getControl('n15')];
    const [openFaces, faces] = [this.getControl('n20'), this.getControl('n21')];
    this.composer = new Composer({ input, send: button, openFaces, faces }, (text) =>
      send(new Msg.liaotianfasong({ name: this.chatName, type: ChatChannel.privateChat, text })),
    );
    const list = this.getControl('n11');
    list.setVirtual();
    list.itemProvider = (index) => `ui://liaotian/${this.isOwn(this.lines[index]) ? 'Comme' : 'Comyou'}`;
    list.itemRenderer = (index, row) => this.showLine(row, this.lines[index]);
  }

  onResume(chatName?: string) {
    super.onResume(chatName);
    this.on(GameEventType.newPrivateChat, this.onNewPrivateChat);
    this.on(GameEventType.newGuyMsg, this.showPartners);
    this.hear('cuowutishi', () => this.composer.takeBack());
    this.hear('liaotianfasongRET', this.onPublicLine);
    this.select(chatName ?? '');
  }

  private get partner(): PrivateChatGuys | undefined {
    return this.chat.getDicPrivateChatCache().get(this.chatName);
  }

  private get lines(): readonly Msg.liaotianfasongRETsiliao[] {
    return this.partner?.arrayChatCache ?? [];
  }

  private isOwn({ name }: Msg.liaotianfasongRETsiliao) {
    return name !== this.chatName;
  }

  private select(chatName: string) {
    this.turnTo(chatName);
    this.showPartners();
    this.getControl('n11').scrollToBottom();
  }

  /** What was written to one partner must never stand beside another: it waits for him. */
  private turnTo(chatName: string) {
    if (chatName === this.chatName) return;
    this.drafts.set(this.chatName, this.composer.text);
    this.composer.arrived();
    this.composer.text = this.drafts.get(chatName) ?? '';
    this.chatName = chatName;
  }

  /** Who has been pushed out by others comes back with his next line. */
  private showPartners() {
    const partners = [...this.chat.getDicPrivateChatCache().values()];
    this.getControl('n19').fill(partners, (row, partner) => this.showPartner(row, partner));
    this.getControl('nobody').visible = partners.length === 0;
    this.composer.enabled = !!this.partner;
    this.showLines();
  }

  private showPartner(row: Component<'liaotian.PartnerRow'>, partner: PrivateChatGuys) {
    const { chatName, sex, onLineState } = partner;
    row.getChild('n9').url = `ui://liaotian/${chatName === this.chatName ? 'lthyk' : 'haoyoukuang'}`;
    row.getChild('n3').url = headOf(partner);
    row.getChild('n4').text = chatName;
    row.getChild('n5').text = sexName(sex);
    showOnline(row.getChild('n6'), onLineState);
    row.getChild('n7').onlyClick(() => this.select(chatName), this);
    row.getChild('n1').onlyClick(() => this.remove(chatName), this);
  }

  private remove(chatName: string) {
    if (chatName === this.chatName) this.turnTo('');
    this.chat.deletePrivateChat(chatName);
  }

  private onNewPrivateChat(chatName: string) {
    if (chatName === this.chatName && this.isOwn(this.lines.at(-1)!)) this.composer.arrived();
    this.showPartners();
  }

  /** Among them is the word that a partner has gone. */
  private onPublicLine({ type, name }: Msg.liaotianfasongRET) {
    if (type !== ChatChannel.offLine) return;
    if (name === this.chatName) this.composer.takeBack();
    this.showPartners();
  }

  private showLines() {
    const list = this.getControl('n11');
    const { atBottom } = list;
    list.numItems = this.lines.length;
    if (atBottom) list.scrollToBottom();
  }

  private showLine(row: Component<'liaotian.Comyou'>, line: Msg.liaotianfasongRETsiliao) {
    row.getChild('n2').url = line.fawaiguan ? headOf(line.fawaiguan) : '';
    const [face, ground, words] = [row.getChild('n2'), row.getChild('ground'), row.getChild('n3')];
    writeBubble({ row, face, ground, words, isOwn: this.isOwn(line) }, this.emoji.parse(escapeText(line.text)));
  }

  onDestroy() {
    super.onDestroy();
    this.composer?.destroy();
  }
}
