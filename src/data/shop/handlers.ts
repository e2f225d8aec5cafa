import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataShop } from './shop';

export const handlers: Handlers = {
  shangchengmianbanret: (msg) => model(DataShop).setData(msg),
  yuekagoumaiRet: (msg) => model(DataShop).setYuekaData(msg),
};
