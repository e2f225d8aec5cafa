/*
 * Passes recharge and VIP messages to two models; `DataChongzhi` keeps its two answers apart, so
 * neither overwrites the other.
 */
import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataChongzhi, DataVIP } from './recharge';

export const handlers: Handlers = {
  huoqushouchongsys: (msg) => model(DataChongzhi).setData(msg),
  chongzhiRet: (msg) => model(DataChongzhi).setChongzhiData(msg),
  vipmianbanret: (msg) => model(DataVIP).setData(msg),
};
