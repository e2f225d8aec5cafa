/*
 * Routes the statues' message to DataQiansi and the three battlefield messages to DataZhanchang,
 * whose setters store each and raise its event.
 */
import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataZhanchang } from './battlefield';
import { DataQiansi } from './statues';

export const handlers: Handlers = {
  sidatianwangRet: (msg) => model(DataQiansi).setData(msg),
  clickPHBRet: (msg) => model(DataZhanchang).setPHData(msg),
  updateZCPanel: (msg) => model(DataZhanchang).setMainData(msg),
  zcEndPanelRet: (msg) => model(DataZhanchang).setJiesuanData(msg),
};
