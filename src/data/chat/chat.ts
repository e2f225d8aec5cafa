/*
 * Sorts incoming chat messages into short histories, announcements and private talks, and raises
 * events so that screens can redraw. Sending stores nothing: a line enters the histories only when
 * it arrives from the server. Private talks are keyed by the partner's name and ranked by a
 * weight, which falls as other talks become active and decides which one is dropped.
 */
import { ChatChannel } from '../../constants/chat';
import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import { TipsManager } from '../../framework/tips';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { ChatMsg } from './line';
import { PrivateChatGuys } from './partners';

const kept = 20;

/**
 * Drops the oldest line once 20 are there. Lines come one at a time, so a list never grows past
 * that.
 */
function keep(lines: ChatMsg[], line: ChatMsg) {
  if (lines.length === kept) lines.shift();
  lines.push(line);
}

/** Everything that was said: the latest lines of each channel, announcements, and talks in private. */
export class DataChat extends BaseData {
  /** The player's name, by which their own lines are recognised. */
  myName = '';
  /** Lines of the world channel also fly across the screen. */
  isOpenDanMu = true;
  /** Announcements that wait for the main screen, as rich text. */
  readonly notableCache: string[] = [];

  /**
   * Holds the same line objects as the channels but has its own limit, so a busy channel can push
   * out lines that a quiet one still keeps.
   */
  private readonly allChatCache: ChatMsg[] = [];
  private readonly channels: Record<number, ChatMsg[]> = {
    [ChatChannel.worldChat]: [],
    [ChatChannel.systemChat]: [],
    [ChatChannel.zhanchangChat]: [],
  };
  private readonly dicPrivateChatCache = new Map<string, PrivateChatGuys>();

  getAllChatCache(): readonly ChatMsg[] {
    return this.allChatCache;
  }

  /**
   * A channel without a history gives an empty list.
   */
  getChatCache(channel: number): readonly ChatMsg[] {
    return this.channels[channel] ?? [];
  }

  getDicPrivateChatCache(): ReadonlyMap<string, PrivateChatGuys> {
    return this.dicPrivateChatCache;
  }

  sendChatMsg(senderName: string, text: string, channel: number) {
    if (!text) {
      TipsManager.Instance.addTips('无效的信息');
      return;
    }
    send(new Msg.liaotianfasong({ name: senderName, text, type: channel }));
  }

  onChatRet(msg?: Msg.liaotianfasongRET) {
    if (!msg) return;
    // Undefined for types without a history, which then skip the storing and its events.
    const lines = this.channels[msg.type];
    if (lines) {
      const line = new ChatMsg(msg);
      keep(this.allChatCache, line);
      keep(lines, line);
      if (msg.type === ChatChannel.worldChat && this.isOpenDanMu) raise(GameEventType.addDanMu, msg);
      raise(GameEventType.refreshChat, line);
    }
    if (msg.type === ChatChannel.notable) {
      this.notableCache.push(`[color=#f49111]${msg.text}[/color]`);
      raise(GameEventType.refreshNotable);
    }
    if (msg.type === ChatChannel.offLine) this.markOffline(msg.name);
  }

  private markOffline(name: string) {
    const partner = this.dicPrivateChatCache.get(name);
    // Nothing is shown if there is no talk with that player.
    if (!partner) return;
    partner.onLineState = 0;
    TipsManager.Instance.addTips('好友已下线,将收不到你的消息');
  }

  /** The player's own lines come back, too. They belong to the talk with whoever they were sent to. */
  onPrivateChatRet(msg?: Msg.liaotianfasongRETsiliao) {
    if (!msg) return;
    // For an own line the partner is the receiver, so both name and looks come from the receiver's
    // fields.
    const own = msg.name === this.myName;
    const name = own ? msg.soname : msg.name;
    const looks = own ? msg.sowaiguan : msg.fawaiguan;
    // A known partner only moves up. Adding them again would replace the talk and lose its lines.
    if (this.dicPrivateChatCache.has(name)) this.refreshPrivateChatWeight(name);
    else this.addPrivateChatGuy(new PrivateChatGuys(name, looks?.sex ?? 0, looks?.job ?? 0));
    const partner = this.dicPrivateChatCache.get(name)!;
    partner.onLineState = 1;
    partner.addChatMsg(msg);
    raise(GameEventType.newPrivateChat, name);
  }

  /** Six talks are kept. Another one replaces the talk that has been silent longest. */
  addPrivateChatGuy(partner: PrivateChatGuys) {
    // Room is made before the new talk goes in, so its own weight isn't lowered. Expects a partner
    // without a talk, or the others would lose weight for nothing.
    for (const [name, other] of this.dicPrivateChatCache) {
      other.reduceWeight();
      if (other.chatWeight === 0) this.dicPrivateChatCache.delete(name);
    }
    this.dicPrivateChatCache.set(partner.chatName, partner);
    raise(GameEventType.newGuyMsg);
  }

  refreshPrivateChatWeight(name: string) {
    const partner = this.dicPrivateChatCache.get(name);
    if (!partner) return;
    // Read before the weight is raised. Only talks that ranked above this one step down; those
    // below keep their weights.
    const before = partner.chatWeight;
    for (const other of this.dicPrivateChatCache.values()) if (other.chatWeight > before) other.reduceWeight();
    partner.maxWeight();
  }

  deletePrivateChat(name: string) {
    // Fetched before the deletion, as its weight tells which talks ranked lower and now move up.
    // Without that, a gap would remain and they would reach 0 too soon.
    const removed = this.dicPrivateChatCache.get(name);
    this.dicPrivateChatCache.delete(name);
    for (const other of this.dicPrivateChatCache.values()) {
      if (removed && other.chatWeight < removed.chatWeight) other.addWeight();
    }
    raise(GameEventType.newGuyMsg);
  }

  clear() {
    // The lists are emptied in place, so whoever holds one sees it empty. The player's name and
    // the switch for flying lines stay.
    this.allChatCache.length = 0;
    for (const lines of Object.values(this.channels)) lines.length = 0;
    this.notableCache.length = 0;
    this.dicPrivateChatCache.clear();
  }
}
