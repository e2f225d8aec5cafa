import { model } from '../framework/data';
import type { Handlers } from '../net/dispatch';
import { MainCityCMD } from './cityCommands';
import { GameCMD } from './gameCommands';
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
  qianduanshujuquRet: GameCMD.clientCustomData,
  ZQDopenpanel: GameCMD.weekSignInStateRet,
  monthsignlogin: GameCMD.monthSignInStateRet,
  huoquwupindb: GameCMD.showReward,
  hechengRet: GameCMD.composeSuccessRet,
  feizhandoubuff: GameCMD.refreshUnBattleBuff,
  gotoGetMetarialRet: (msg) => model(DataQuickGo).isCanGoRet(msg),
  curDaySubRigDayRet: GameCMD.createRoleDays,
  gongNengYuGaoRet: GameCMD.funcOpenByDays,
  budui_show: GameCMD.buduiNumChange,
  shengqishangxianfasong: GameCMD.buduiChangeColorRet,
  guaiguaisenlinjinruret: MainCityCMD.enterMonsterForest,
  buildingTabRet: GameCMD.buildDataChange,
};
