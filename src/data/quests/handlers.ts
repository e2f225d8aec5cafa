/*
 * Connects the names of quest messages to the models that keep them. Each entry looks its model up
 * only when its message comes, so building the table creates none.
 */
import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import {
  DataDierJueseRenwu,
  DataHuanrenwuChoujiang,
  DataMeiRiBaoXiang,
  DataRenWu,
  DataReward,
  DataZhuXianRenWu,
} from './quests';

export const handlers: Handlers = {
  zhuxianrenwuRet: (msg) => model(DataZhuXianRenWu).setData(msg),
  zxquest_finishret: (msg) => model(DataZhuXianRenWu).onTaskFinishData(msg),
  questmianbanret: (msg) => model(DataRenWu).onQuestRet(msg),
  questhuanrenwu: (msg) => model(DataRenWu).onhuanQuestRet(msg),
  npcjl_ret: (msg) => model(DataRenWu).onSethuanQuestJiangli(msg),
  meiribaoxiangRet: (msg) => model(DataMeiRiBaoXiang).setData(msg),
  deputyRoleTaskUIRet: (msg) => model(DataDierJueseRenwu).setData(msg),
  doubleRoleRet: (msg) => model(DataDierJueseRenwu).setKaiqiData(msg),
  hrwchoujiangret: (msg) => model(DataHuanrenwuChoujiang).setData(msg),
  // Differs from the entry above only by the missing "ret", but is kept in another field and
  // raises another event.
  hrwchoujiang: (msg) => model(DataHuanrenwuChoujiang).setChoujiangData(msg),
  xuanshangmianbanRet: (msg) => model(DataReward).setData(msg),
};
