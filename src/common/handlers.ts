import { model } from '../framework/data';
import type { Handlers } from '../net/dispatch';
import { MainCityCMD } from './cityCommands';
import { GameCommonFunc } from './game';
import { DataQuickGo } from './quickGo';
import { SceneCMD } from './sceneCommands';

export const handlers: Handlers = {
  gamereadyRet: SceneCMD.s2cGameReadyRet,
  tiaozhanguankaRet: SceneCMD.tiaozhanguankaRet,
  guanqiajiangliRet: SceneCMD.guanqiajiangliRet,
  mapmoveRet: MainCityCMD.mapmoveRet,
  guajijiangliRet: SceneCMD.guajijiangliRet,
  kuaisizhandouitemRet: SceneCMD.kuaisizhandouitemRet,
  kuaisuzhaodouRet: SceneCMD.kuaisuzhaodouRet,
  huoquwupindb: ({ jl }) => GameCommonFunc.showRewardEffect(jl),
  gotoGetMetarialRet: (msg) => model(DataQuickGo).isCanGoRet(msg),
  guaiguaisenlinjinruret: MainCityCMD.enterMonsterForest,
};
