/*
 * Routes the server's item messages by name to static methods, which can be passed bare because
 * they don't use `this`. Three answers about changed pieces share one method.
 */
import { GameEventType } from '../../constants/events';
import { raise } from '../../framework/events';
import type { Handlers } from '../../net/dispatch';
import { BagCMD } from './commands';

export const handlers: Handlers = {
  huoqusuoyouwupinRet: BagCMD.huoqusuoyouwupinRet,
  zhuangbeitianjia: BagCMD.zhuangbeitianjia,
  qianghuaRet: BagCMD.changePiece,
  baoshiRet: BagCMD.changePiece,
  xilianitemRet: BagCMD.changePiece,
  /** Several screens make things. The open one handles the answer. */
  hechengRet: (msg) => raise(GameEventType.composeSuccessRet, msg),
};
