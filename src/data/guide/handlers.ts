/*
 * Hands each yindaowanchengRet message to GuideMgr's singleton, fetched on arrival.
 */
import type { Handlers } from '../../net/dispatch';
import { GuideMgr } from './guide';

export const handlers: Handlers = {
  yindaowanchengRet: (msg) => GuideMgr.Instance.onGuideSaveRet(msg),
};
