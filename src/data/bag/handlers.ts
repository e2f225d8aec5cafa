import type { Handlers } from '../../net/dispatch';
import { BagCMD } from './commands';

export const handlers: Handlers = {
  huoqusuoyouwupinRet: BagCMD.huoqusuoyouwupinRet,
  zhuangbeitianjia: BagCMD.zhuangbeitianjia,
};
