/*
 * Passes both ranking messages to one model, which keeps them in separate fields.
 */
import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataPaihang } from './rankings';

export const handlers: Handlers = {
  openPhbRet: (msg) => model(DataPaihang).setTopData(msg),
  rankingTotalRet: (msg) => model(DataPaihang).setAllData(msg),
};
