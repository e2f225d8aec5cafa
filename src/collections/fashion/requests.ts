import type { FashionRequest } from '../../constants/collections';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Control } from '../../ui/control';

/** Whatever is asked, the answer is the whole wardrobe. */
export const askTailor = (type: FashionRequest, fashionId?: number, button?: Control) =>
  ask(new Msg.shizhuang({ type, fashionId }), 'shizhuangRet', button);
