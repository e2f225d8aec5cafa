import { goToFight } from '../../common/travel';
import { MazeRequest } from '../../constants/modes';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

export function wish(type: MazeRequest, nandu?: number): void {
  const request = new Msg.dixiamigongmianban({ type, nandu });
  if (type === MazeRequest.start || type === MazeRequest.startDouble) goToFight(request);
  else send(request);
}
