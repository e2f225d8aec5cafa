import { goToFight } from '../../common/travel';
import { MazeRequest } from '../../constants/modes';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Waiting } from '../../net/requests';

/** `button` takes no taps until the server has told the new state. */
export function wish(type: MazeRequest, nandu?: number, button?: Waiting): void {
  const request = new Msg.dixiamigongmianban({ type, nandu });
  if (type === MazeRequest.start || type === MazeRequest.startDouble) goToFight(request);
  else if (button) ask(request, 'dixiamigongmianbanRet', button);
  else send(request);
}
