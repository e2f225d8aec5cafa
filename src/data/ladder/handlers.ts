/*
 * Stores ladder messages in DataQianren and announces the opened state.
 */
import { GameEventType } from '../../constants/events';
import { model } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Handlers } from '../../net/dispatch';
import type { Msg } from '../../net/messages';
import { DataQianren } from './ladder';

export const handlers: Handlers = {
  QRZopenRet(state) {
    // Stored before the event, so that a listener calling getOpenData gets this state.
    model(DataQianren).setOpenData(state);
    raise(GameEventType.qianrenzhan, state);
  },
  // Raises no event; the promotion waits in the model.
  QRZsj: (promotion) => model(DataQianren).setshengjiData(promotion),
};

declare module '../../framework/events' {
  interface Payloads {
    [GameEventType.qianrenzhan]: Msg.QRZopenRet;
  }
}
