import { GameEventType } from '../constants/events';
import { DataBattle } from '../data/battle';
import { DataFunctionOpen } from '../data/functions/functions';
import { DataOffice } from '../data/innerCity/office';
import { DataPlayer } from '../data/player/player';
import { DataSetting } from '../data/settings';
import { DataSkill } from '../data/troops/skills';
import { DataBuDui } from '../data/troops/troops';
import { DataMgr } from '../framework/data';
import { raise } from '../framework/events';
import type { Msg } from '../net/messages';
import { GameCommonFunc } from './game';

const models = DataMgr.Instance;

/** Messages of the server that belong to no single screen. */
export class GameCMD {
  /** Brings a text that the client had kept on the server to the model whose key it was kept under. */
  static clientCustomData({ id, shuju }: Msg.qianduanshujuquRet) {
    const skills = models.getData(DataSkill);
    const settings = models.getData(DataSetting);
    const battle = models.getData(DataBattle);
    if (id === skills.skillDataIDStr) skills.refreshSkillShortCutSetting(shuju);
    else if (id === skills.secondRoleSkillDataIDStr) skills.refreshSecondRoleSkillShortCutSetting(shuju);
    else if (id === settings.playerCommonSettingStr) settings.settingDataRet(shuju);
    else if (id === battle.getDataHeadIdStr()) battle.autoBattleStateRet(shuju);
  }

  static weekSignInStateRet({ type }: Msg.ZQDopenpanel) {
    models.getData(DataPlayer).weekSignInState = type;
  }

  static monthSignInStateRet({ type }: Msg.monthsignlogin) {
    models.getData(DataPlayer).monthSignInState = type;
  }

  static showReward({ jl }: Msg.huoquwupindb) {
    GameCommonFunc.showRewardEffect(jl);
  }

  static buduiNumChange({ num }: Msg.budui_show) {
    models.getData(DataBuDui).buduiBattleNumChanged(num);
  }

  static buduiChangeColorRet(msg: Msg.shengqishangxianfasong) {
    models.getData(DataBuDui).SetBuduiColorData(msg);
  }

  static buildDataChange(msg: Msg.buildingTabRet) {
    models.getData(DataOffice).refresBuildinghData(msg);
  }

  /** Several screens compose; whichever is open answers. */
  static composeSuccessRet(msg: Msg.hechengRet) {
    raise(GameEventType.composeSuccessRet, msg);
  }

  static refreshUnBattleBuff(msg: Msg.feizhandoubuff) {
    models.getData(DataPlayer).refreshUnBattleBuff(msg);
  }

  static createRoleDays({ num }: Msg.curDaySubRigDayRet) {
    models.getData(DataFunctionOpen).createRoleDays = num;
  }

  static funcOpenByDays(msg: Msg.gongNengYuGaoRet) {
    models.getData(DataFunctionOpen).setFuncOpenByDaysData(msg);
  }
}
