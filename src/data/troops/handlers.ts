import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataSkill } from './skills';
import { DataBuDui } from './troops';

export const handlers: Handlers = {
  buduihuoqushujuRet: (msg) => model(DataBuDui).setData(msg),
  buduizhaomuRet: (msg) => model(DataBuDui).setZhaoMuData(msg),
  buduitexingzhuanhuanret: (msg) => model(DataBuDui).randomLearnCharacterRet(msg),
  buduitexingjiaohuanret: (msg) => model(DataBuDui).transformCharacterRet(msg),
  buduishengjiRet: (msg) => model(DataBuDui).takeLevel(msg),
  buduichuzhanRet: (msg) => model(DataBuDui).takeDeployed(msg),
  budui_show: ({ num }) => model(DataBuDui).buduiBattleNumChanged(num),
  shengqishangxianfasong: (msg) => model(DataBuDui).SetBuduiColorData(msg),
  tianfuhuoqushujuRet: (msg) => model(DataSkill).setData(msg),
  tianfushengjiRet: (msg) => model(DataSkill).skillUpgradeData(msg),
  fuwenmianbanRet: (msg) => model(DataSkill).setRuneData(msg),
};
