/*
 * Connects messages about open functions, the calendar, red points and the main city to their
 * models. All entries but one pass the whole message to a method of the model.
 */
import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataHuoDongRili } from './calendar';
import { DataMain } from './cityNews';
import { DataFunctionOpen } from './functions';
import { DataRedPoint } from './redPoints';

export const handlers: Handlers = {
  xitongkaiqiyikaiqiid: (msg) => model(DataFunctionOpen).funcitonOpen(msg),
  gongNengYuGaoRet: (msg) => model(DataFunctionOpen).setFuncOpenByDaysData(msg),
  // Sets the field directly and raises no event; `getNextFuncOpenByDays` reads it when next
  // called.
  curDaySubRigDayRet: ({ num }) => {
    model(DataFunctionOpen).createRoleDays = num;
  },
  yunyinghuodongkaiqitubiao: (msg) => model(DataFunctionOpen).yunyingFunctionOpen(msg),
  huodongriliRet: (msg) => model(DataHuoDongRili).s2chuodongriliRet(msg),
  hdrlClickRet: (msg) => model(DataHuoDongRili).s2chdrlClickRet(msg),
  // Merges by kind: kinds that the message leaves out keep their counts.
  hongdianfasong: (msg) => model(DataRedPoint).refreshRedPoint(msg),
  clickMapBtnRet: (msg) => model(DataMain).onMapRedPoing(msg),
  shijiebosskaiqzhuantai: (msg) => model(DataMain).onWorldBossOpenMsg(msg),
};
