import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataFunctionOpen } from './functions';
import { DataMain } from './main';
import { DataRedPoint } from './redPoints';

export const handlers: Handlers = {
  xitongkaiqiyikaiqiid: (msg) => model(DataFunctionOpen).funcitonOpen(msg),
  yunyinghuodongkaiqitubiao: (msg) => model(DataFunctionOpen).yunyingFunctionOpen(msg),
  hongdianfasong: (msg) => model(DataRedPoint).refreshRedPoint(msg),
  clickMapBtnRet: (msg) => model(DataMain).onMapRedPoing(msg),
  shijiebosskaiqzhuantai: (msg) => model(DataMain).onWorldBossOpenMsg(msg),
};
