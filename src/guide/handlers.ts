/*
 * Importing it gives `GuideMgr` its `pointAt`; the handler passes the server's finished steps to
 * the same instance.
 */
import { GuideMgr } from '../data/guide/guide';
import type { Handlers } from '../net/dispatch';
import { pointAt } from './pointer';

GuideMgr.Instance.pointAt = pointAt;

export const handlers: Handlers = {
  yindaowanchengRet: (msg) => GuideMgr.Instance.onGuideSaveRet(msg),
};
