import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** The board in the sky as the server last showed it, and what its scene and its dice tell each other. */
export class DataSkyAdventure extends BaseData {
  static readonly refreshData = 'refreshData';
  static readonly refreshRandomData = 'refreshRandomData';
  /** The piece walks, after a roll or carried by the board. */
  static readonly beginMove = 'beginMove';
  static readonly moveToTargetEnd = 'moveToTargetEnd';
  /** A magic die, with the face that the player wants. */
  static readonly useMagicRandom = 'useMagicRandom';

  data?: Msg.tianjietanxianmianban;
  /** The last roll. */
  randomData?: Msg.tianjietanxianzhitouziret;

  updateData(data: Msg.tianjietanxianmianban) {
    this.data = data;
    this.event.dispatch(DataSkyAdventure.refreshData);
  }

  updateRandomData(data: Msg.tianjietanxianzhitouziret) {
    this.randomData = data;
    this.event.dispatch(DataSkyAdventure.refreshRandomData);
  }

  clear() {
    this.data = undefined;
    this.randomData = undefined;
  }
}
