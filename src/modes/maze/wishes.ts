import { goToFight } from '../../common/travel';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

/** What the server is asked for, by the number of the request. */
export enum Wish {
  look = 1,
  start = 2,
  reset = 4,
  sweep = 5,
  startDouble = 7,
  ranks = 8,
  sweepAll = 9,
}

export function wish(type: Wish, nandu?: number): void {
  const request = new Msg.dixiamigongmianban({ type, nandu });
  if (type === Wish.start || type === Wish.startDouble) goToFight(request);
  else send(request);
}
