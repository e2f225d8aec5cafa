import { MainCityCMD } from '../common/cityCommands';
import { GameCMD } from '../common/gameCommands';
import { DataQuickGo } from '../common/quickGo';
import { SceneCMD } from '../common/sceneCommands';
import { BagCMD } from '../data/bag/commands';
import { DataBattle } from '../data/battle';
import { DataChat } from '../data/chat/chat';
import { DataOffice } from '../data/city/office';
import { DataFunctionOpen } from '../data/functions/functions';
import { DataMain } from '../data/functions/main';
import { DataRedPoint } from '../data/functions/redPoints';
import { GuideMgr } from '../data/guide/guide';
import { DataGuaiGuai } from '../data/pets/companions';
import { DataZongShuXing } from '../data/player/attributes';
import { DataExp } from '../data/player/exp';
import { DataMoney } from '../data/player/money';
import { DataPlayer } from '../data/player/player';
import { DataDierJueseRenwu, DataMeiRiBaoXiang, DataRenWu, DataZhuXianRenWu } from '../data/quests/quests';
import { DataSkill } from '../data/troops/skills';
import { DataBuDui } from '../data/troops/troops';
import { DataZhanchang } from '../data/world/battlefield';
import { DataQiansi } from '../data/world/statues';
import { DataMgr } from '../framework/data';
import type { Handler, MessageName } from '../net/dispatch';
import { NetEngine } from '../net/engine';

const { Instance: models } = DataMgr;

/** Who hears a message whatever screen is open. Features add theirs; a screen's own replies are registered while it shows. */
const standing: { readonly [Name in MessageName]?: Handler<Name> } = {
  gamereadyRet: SceneCMD.s2cGameReadyRet,
  tiaozhanguankaRet: SceneCMD.tiaozhanguankaRet,
  guanqiajiangliRet: SceneCMD.guanqiajiangliRet,
  mapmoveRet: MainCityCMD.mapmoveRet,
  guajijiangliRet: SceneCMD.guajijiangliRet,
  kuaisizhandouitemRet: SceneCMD.kuaisizhandouitemRet,
  kuaisuzhaodouRet: SceneCMD.kuaisuzhaodouRet,
  zhandousudufanhui: (msg) => models.getData(DataBattle).battleSpeedRet(msg),

  LuaError: GameCMD.luaError,
  tongyongtishi: GameCMD.commonTip,
  cuowutishi: GameCMD.playerTip,
  qianduanshujuquRet: GameCMD.clientCustomData,
  ZQDopenpanel: GameCMD.weekSignInStateRet,
  monthsignlogin: GameCMD.monthSignInStateRet,
  huoquwupindb: GameCMD.showReward,
  hechengRet: GameCMD.composeSuccessRet,
  feizhandoubuff: GameCMD.refreshUnBattleBuff,

  playshangxian: (msg) => models.getData(DataPlayer).refreshPlayerInfo(msg),
  playshengjibao: (msg) => models.getData(DataPlayer).refreshLv(msg),
  playtiligaibian: (msg) => models.getData(DataPlayer).refreshPower(msg),
  playwaiguan: (msg) => models.getData(DataPlayer).refreshFeature(msg),
  shuxingbao: (msg) => models.getData(DataPlayer).refreshAttribute(msg),
  goldgaibian: (msg) => models.getData(DataMoney).goldChange(msg),
  expgaibian: (msg) => models.getData(DataExp).expChange(msg),
  zongshuxing_ret: (msg) => models.getData(DataZongShuXing).setData(msg),
  huoqusuoyouwupinRet: BagCMD.huoqusuoyouwupinRet,
  zhuangbeitianjia: BagCMD.zhuangbeitianjia,
  gotoGetMetarialRet: (msg) => models.getData(DataQuickGo).isCanGoRet(msg),

  yindaowanchengRet: (msg) => GuideMgr.Instance.onGuideSaveRet(msg),
  xitongkaiqiyikaiqiid: (msg) => models.getData(DataFunctionOpen).funcitonOpen(msg),
  yunyinghuodongkaiqitubiao: (msg) => models.getData(DataFunctionOpen).yunyingFunctionOpen(msg),
  curDaySubRigDayRet: GameCMD.createRoleDays,
  gongNengYuGaoRet: GameCMD.funcOpenByDays,
  hongdianfasong: (msg) => models.getData(DataRedPoint).refreshRedPoint(msg),
  clickMapBtnRet: (msg) => models.getData(DataMain).onMapRedPoing(msg),
  shijiebosskaiqzhuantai: (msg) => models.getData(DataMain).onWorldBossOpenMsg(msg),

  sidatianwangRet: (msg) => models.getData(DataQiansi).setData(msg),
  clickPHBRet: (msg) => models.getData(DataZhanchang).setPHData(msg),
  updateZCPanel: (msg) => models.getData(DataZhanchang).setMainData(msg),
  zcEndPanelRet: (msg) => models.getData(DataZhanchang).setJiesuanData(msg),

  zhuxianrenwuRet: (msg) => models.getData(DataZhuXianRenWu).setData(msg),
  zxquest_finishret: (msg) => models.getData(DataZhuXianRenWu).onTaskFinishData(msg),
  questmianbanret: (msg) => models.getData(DataRenWu).onQuestRet(msg),
  questhuanrenwu: (msg) => models.getData(DataRenWu).onhuanQuestRet(msg),
  npcjl_ret: (msg) => models.getData(DataRenWu).onSethuanQuestJiangli(msg),
  meiribaoxiangRet: (msg) => models.getData(DataMeiRiBaoXiang).setData(msg),
  deputyRoleTaskUIRet: (msg) => models.getData(DataDierJueseRenwu).setData(msg),
  doubleRoleRet: (msg) => models.getData(DataDierJueseRenwu).setKaiqiData(msg),

  buduihuoqushujuRet: (msg) => models.getData(DataBuDui).setData(msg),
  buduizhaomuRet: (msg) => models.getData(DataBuDui).setZhaoMuData(msg),
  buduitexingzhuanhuanret: (msg) => models.getData(DataBuDui).randomLearnCharacterRet(msg),
  buduitexingjiaohuanret: (msg) => models.getData(DataBuDui).transformCharacterRet(msg),
  budui_show: GameCMD.buduiNumChange,
  shengqishangxianfasong: GameCMD.buduiChangeColorRet,
  tianfuhuoqushujuRet: (msg) => models.getData(DataSkill).setData(msg),
  tianfushengjiRet: (msg) => models.getData(DataSkill).skillUpgradeData(msg),
  fuwenmianbanRet: (msg) => models.getData(DataSkill).setRuneData(msg),

  guaiguaishangxian: (msg) => models.getData(DataGuaiGuai).setBattleMonsters(msg),
  guaiguaisenlinjinruret: MainCityCMD.enterMonsterForest,

  buildingTabRet: GameCMD.buildDataChange,
  neizhengtingRet: (msg) => models.getData(DataOffice).refreshData(msg),
  oneKeyUpgradeBuild: (msg) => models.getData(DataOffice).refreshCanLevelUpData(msg),

  liaotianfasongRET: (msg) => models.getData(DataChat).onChatRet(msg),
  liaotianfasongRETsiliao: (msg) => models.getData(DataChat).onPrivateChatRet(msg),
};

/** Once, before the first connection. They stay through every login. */
export function registerStandingHandlers(): void {
  const { dispatcher } = NetEngine.Instance;
  for (const [name, handler] of Object.entries(standing)) {
    dispatcher.registerAction(name as MessageName, handler as Handler<MessageName>);
  }
}
