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

/** The screen's controls. */
const part = {
  close: 'n3',
  partners: 'n19',
  lines: 'n11',
} as const;

/** The controls of a partner. */
const partnerRow = {
  ground: 'n9',
  select: 'n7',
  face: 'n3',
  name: 'n4',
  sex: 'n5',
  online: 'n6',
  remove: 'n1',
} as const;

/** The private chat, with one partner at a time. */
export class DialogPrivateChat extends BaseDialog<'liaotian.DIalogHyLtian'> {
  private readonly chat = model(DataChat);
  private readonly emoji = new EmojiParser();
  private composer!: Composer;
  private chatName = '';
  /** Lines that were begun and not sent, by the partner's name. */
  private readonly drafts = new Map<string, string>();

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.close, this);
    const controls = this.getControls({ input: 'n17', send: 'n15', openFaces: 'n20', faces: 'n21' });
    this.composer = new Composer(controls, (text) =>
      send(new Msg.liaotianfasong({ name: this.chatName, type: ChatChannel.privateChat, text })),
    );
    const list = this.getControl(part.lines);
    list.setVirtual();
    list.itemProvider = (index) => `ui://liaotian/${this.isOwn(this.lines[index]) ? 'Comme' : 'Comyou'}`;
    list.itemRenderer = (index, row) => this.showLine(row, this.lines[index]);
  }

  onResume(chatName?: string) {
    super.onResume(chatName);
    this.on(GameEventType.newPrivateChat, this.showPartners);
    this.on(GameEventType.newGuyMsg, this.showPartners);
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
    this.getControl(part.lines).scrollToBottom();
  }

  /** Changes the partner. A line that was begun stays with the partner it was written to. */
  private turnTo(chatName: string) {
    if (chatName === this.chatName) return;
    this.drafts.set(this.chatName, this.composer.text);
    this.composer.text = this.drafts.get(chatName) ?? '';
    this.chatName = chatName;
  }

  /** The list keeps a limited number of partners: one that was dropped comes back with their next line. */
  private showPartners() {
    const partners = [...this.chat.getDicPrivateChatCache().values()];
    this.getControl(part.partners).fill(partners, (row, partner) => this.showPartner(row, partner));
    this.getControl('nobody').visible = partners.length === 0;
    this.composer.enabled = !!this.partner;
    this.showLines();
  }

  private showPartner(row: Component<'liaotian.PartnerRow'>, partner: PrivateChatGuys) {
    const { chatName, sex, onLineState } = partner;
    row.getChild(partnerRow.ground).url = `ui://liaotian/${chatName === this.chatName ? 'lthyk' : 'haoyoukuang'}`;
    row.getChild(partnerRow.face).url = headOf(partner);
    row.getChild(partnerRow.name).text = chatName;
    row.getChild(partnerRow.sex).text = sexName(sex);
    showOnline(row.getChild(partnerRow.online), onLineState);
    row.getChild(partnerRow.select).onlyClick(() => this.select(chatName), this);
    row.getChild(partnerRow.remove).onlyClick(() => this.remove(chatName), this);
  }

  private remove(chatName: string) {
    if (chatName === this.chatName) this.turnTo('');
    this.chat.deletePrivateChat(chatName);
  }

  /** The server says in the public chat that a partner is offline. */
  private onPublicLine({ type }: Msg.liaotianfasongRET) {
    if (type === ChatChannel.offLine) this.showPartners();
  }

  private showLines() {
    const list = this.getControl(part.lines);
    const { atBottom } = list;
    list.numItems = this.lines.length;
    if (atBottom) list.scrollToBottom();
  }

  private showLine(row: Component<'liaotian.Comyou'>, line: Msg.liaotianfasongRETsiliao) {
    const [face, ground, words] = [row.getChild('n2'), row.getChild('ground'), row.getChild('n3')];
    face.url = line.fawaiguan ? headOf(line.fawaiguan) : '';
    writeBubble({ row, face, ground, words, isOwn: this.isOwn(line) }, this.emoji.parse(escapeText(line.text)));
  }
}
