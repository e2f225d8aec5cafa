/*
 * Passes shop and welfare messages to three models. `DataShop` takes two: the page of goods, and
 * the month cards, which have their own event.
 */
import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataShop } from './shop';
import { DataDengjiJiangli, DataZhanling } from './welfare';

export const handlers: Handlers = {
  shangchengmianbanret: (msg) => model(DataShop).setData(msg),
  zhanlingRet: (msg) => model(DataZhanling).setData(msg),
  dengjitishengRet: (msg) => model(DataDengjiJiangli).setData(msg),
  yuekagoumaiRet: (msg) => model(DataShop).setYuekaData(msg),
};
