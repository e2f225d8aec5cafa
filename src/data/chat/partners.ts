/*
 * Keeps one private conversation: who the partner is, a weight between 0 and 6, and the latest
 * lines.
 */
import type { Msg } from '../../net/messages';

const kept = 20;

/** Someone the player talks to in private. */
export class PrivateChatGuys {
  static readonly maxWeightNum = 6;

  onLineState = 1;
  /** How recent the talk is, 6 being the latest. */
  chatWeight = PrivateChatGuys.maxWeightNum;
  readonly arrayChatCache: Msg.liaotianfasongRETsiliao[] = [];

  constructor(
    readonly chatName: string,
    readonly sex: number,
    readonly job: number,
  ) {}

  reduceWeight() {
    // Stops at 0, so a long-silent partner needs six `addWeight` calls to reach 6 again.
    this.chatWeight = Math.max(0, this.chatWeight - 1);
  }

  addWeight() {
    this.chatWeight = Math.min(PrivateChatGuys.maxWeightNum, this.chatWeight + 1);
  }

  maxWeight() {
    this.chatWeight = PrivateChatGuys.maxWeightNum;
  }

  addChatMsg(line: Msg.liaotianfasongRETsiliao) {
    // Makes room before adding: the 21st line pushes out the first.
    if (this.arrayChatCache.length === kept) this.arrayChatCache.shift();
    this.arrayChatCache.push(line);
  }
}
