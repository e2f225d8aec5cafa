/*
 * Routes the battle speed to DataBattle, and stored client texts to whichever model owns their id.
 */
import { model } from '../framework/data';
import type { Handlers } from '../net/dispatch';
import type { Msg } from '../net/messages';
import { DataBattle } from './battle';
import { DataSetting } from './settings';
import { DataSkill } from './troops/skills';

/**
 * bringBack can be named before its declaration because function declarations are hoisted; a const
 * arrow function there would throw at load.
 */
export const handlers: Handlers = {
  zhandousudufanhui: (msg) => model(DataBattle).battleSpeedRet(msg),
  qianduanshujuquRet: bringBack,
};

/** Hands a text that the client keeps on the server to the model that owns its key. */
function bringBack({ id, shuju }: Msg.qianduanshujuquRet) {
  // The ids are asked for anew with each message. The first match wins, and an unknown id is
  // ignored.
  const [skills, settings, battle] = [model(DataSkill), model(DataSetting), model(DataBattle)];
  if (id === skills.skillDataIDStr) skills.refreshSkillShortCutSetting(shuju);
  else if (id === skills.secondRoleSkillDataIDStr) skills.refreshSecondRoleSkillShortCutSetting(shuju);
  else if (id === settings.playerCommonSettingStr) settings.settingDataRet(shuju);
  else if (id === battle.getDataHeadIdStr()) battle.autoBattleStateRet(shuju);
}
