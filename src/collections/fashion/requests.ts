import type { FashionRequest } from '../../constants/collections';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Control } from '../../ui/control';

/** Each of them is answered with the whole wardrobe. */
export const askTailor = (type: FashionRequest, fashionId?: number, button?: Control) =>
  ask(new Msg.shizhuang({ type, fashionId }), 'shizhuangRet', button);
