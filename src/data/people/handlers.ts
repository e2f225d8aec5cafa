import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataOtherPlayerInfo } from './people';

export const handlers: Handlers = {
  chakanwanjiaRet: (msg) => model(DataOtherPlayerInfo).toViewOtherPlayerInfoRet(msg),
};
