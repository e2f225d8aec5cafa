import { showLatestLines } from '../common/latestLines';
import { ChatChannel } from '../constants/chat';
import { GameEventType } from '../constants/events';
import { DataChat } from '../data/chat/chat';
import { EmojiParser } from '../data/chat/emoji';
import type { ChatMsg } from '../data/chat/line';
import { DataPlayer } from '../data/player/player';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { show } from '../framework/dialogs';
import { SceneMgr } from '../framework/scenes';
import type { Msg } from '../net/messages';
import { createComponent } from '../ui/packages';
import { escapeText } from '../ui/richText';
import { DanMuItem } from './bulletComment';

const longest = 20;

/** The latest lines of the chat; in the idle scene they may also cross the screen. */
export class DialogMainChat extends BaseDialog<'Main.ComGYliaotian'> {
  private readonly chat = model(DataChat);
  private readonly emoji = new EmojiParser();
  private readonly poolDanMuItems: DanMuItem[] = [];
  private readonly flying = new Set<DanMuItem>();

  onInit() {
    super.onInit();
    this.getControl('chat').onClick(() => void show('DialogChat'), this);
    this.getControl('bulletsOn').onClick(() => this.onClickDanMuSwitch(false), this);
    this.getControl('bulletsOff').onClick(() => this.onClickDanMuSwitch(true), this);
    this.showSwitch(true);
    this.on(GameEventType.onEnterOrLeaveAutoFight, this.showSwitch);
  }

  private showSwitch(idling: boolean) {
    this.getControl('bulletsOn').visible = idling && this.chat.isOpenDanMu;
    this.getControl('bulletsOff').visible = idling && !this.chat.isOpenDanMu;
  }

  private onClickDanMuSwitch(on: boolean) {
    this.chat.isOpenDanMu = on;
    this.showSwitch(true);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.refreshChat, this.onRefreshChat);
    this.on(GameEventType.addDanMu, this.addDanMuItem);
    this.on(GameEventType.cacheDanMuItem, this.cacheDanMuItem);
    if (SceneMgr.Instance.curSceneName !== 'AutoFightScene') this.showSwitch(false);
    this.showLines();
  }

  /** Lines that still cross the screen don't follow the player into the next scene. */
  onPause() {
    this.clearTheAir();
    super.onPause();
  }

  private clearTheAir() {
    for (const item of this.flying) item.pass();
  }

  private onRefreshChat(line: ChatMsg) {
    const onBattlefield = SceneMgr.Instance.curSceneName === 'ZhanchangScene';
    if (line.chatChannel !== ChatChannel.zhanchangChat || onBattlefield) this.showLines();
  }

  private showLines() {
    showLatestLines(this.getControl('lines'), 2, (cell, line) => {
      cell.getChild('text').text = line;
    });
  }

  private addDanMuItem({ name, text }: Msg.liaotianfasongRET) {
    const item = this.poolDanMuItems.pop() ?? this.createDanMuItem();
    this.flying.add(item);
    item.setData(this.emoji.parse(escapeText(shorten(text))), name === model(DataPlayer).roleName);
  }

  private createDanMuItem() {
    const component = createComponent('Main', 'Comdanmu');
    this.getControl('bullets').addChild(component);
    return new DanMuItem(component);
  }

  private cacheDanMuItem(item: DanMuItem) {
    this.flying.delete(item);
    this.poolDanMuItems.push(item);
  }
}

/** Cuts long text. An emoji's tag at the cut is dropped as a whole. */
function shorten(text: string) {
  return text.length > longest ? `${text.slice(0, longest - 1).replace(/\[:[^\]]*$/, '')}...` : text;
}
