import { GameEventType } from '../../constants/events';
import { BaseData, model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { SceneMgr } from '../../framework/scenes';
import { send } from '../../net/engine';
import type { Msg } from '../../net/messages';
import { SDKHelper } from '../../shell/sdk';
import { DataManufacture } from '../bag/manufacture';
import { replaceItem } from '../bag/replaceItem';
import { newPulse } from './pulse';

/** The player's own role and, where there is one, the second role. */
export class DataPlayer extends BaseData {
  static readonly refreshFeature = 'refreshFeature';
  static readonly refreshLv = 'refreshLv';
  static readonly refreshPower = 'refreshPower';
  static readonly refreshAttribute = 'refreshAttribute';
  static readonly refreshEquip = 'refreshEquip';
  /** Another role than before has entered: what was kept about the former one no longer counts. */
  static readonly roleChanged = 'roleChanged';

  roleName = '';
  job = 0;
  sex = 0;
  onlyID = '';
  lv = 0;
  /** Stamina. */
  power = 0;
  /** Recharge switch: 0 hides every way to recharge. */
  shifoukaichongzhi?: number;

  clouth = 0;
  weapon = 0;
  rider = 0;
  title = 0;
  gname = '';

  isHaveSecondRole = false;
  /** Which role the equipment screens act for. */
  isShowMainRole = true;
  secondRoleSex = 0;
  secondRoleJob = 0;
  secondRoleClouth = 0;
  secondRoleWeapon = 0;

  readonly attributes = new Map<number, number>();
  readonly secondRoleAttributes = new Map<number, number>();
  fightNumber = 0;
  secondRoleFightNum = 0;
  lastFightNumber = 0;

  /** Slot to worn item: 1 to 8 the main role's, 9 to 16 the second role's. */
  readonly equips = new Map<number, Msg.itemdb>();
  buffData?: Msg.feizhandoubuff;
  /** 1: can be claimed now. */
  weekSignInState?: number;
  monthSignInState?: number;
  /** The companion carried into the current battle. */
  ylID?: string;

  /** How the hero is drawn. */
  get looks() {
    const { job, sex, clouth: clothes, weapon } = this;
    return { job, sex, clothes, weapon };
  }

  get looksOfSecondRole() {
    const { secondRoleJob: job, secondRoleSex: sex, secondRoleClouth: clothes, secondRoleWeapon: weapon } = this;
    return { job, sex, clothes, weapon };
  }

  /** The role that logs in, or that was just created. */
  enterRole(role: { name: string; job: number; sex: number; oid: string }) {
    const changed = this.onlyID !== '' && this.onlyID !== role.oid;
    this.roleName = role.name;
    this.job = role.job;
    this.sex = role.sex;
    this.onlyID = role.oid;
    if (changed) this.forgetFormerRole();
  }

  /** Resets what the messages of a login don't replace. */
  private forgetFormerRole() {
    this.lastFightNumber = 0;
    this.isShowMainRole = true;
    this.buffData = undefined;
    this.weekSignInState = undefined;
    this.monthSignInState = undefined;
    this.ylID = undefined;
    this.event.dispatch(DataPlayer.roleChanged);
  }

  refreshPlayerInfo(msg: Msg.playshangxian) {
    send(newPulse());
    this.shifoukaichongzhi = msg.chongzhi;
    this.lv = msg.lv;
    this.power = msg.tili;
    model(DataManufacture).xiLianLocks = msg.xlsuo;
    this.event.dispatch(DataPlayer.refreshLv);
  }

  refreshLv(msg: Msg.playshengjibao) {
    this.lv = msg.lv;
    this.event.dispatch(DataPlayer.refreshLv);
    SDKHelper.Instance.roleLvUp(this.roleName, this.lv, this.onlyID);
  }

  refreshPower(msg: Msg.playtiligaibian) {
    this.power = msg.tili;
    this.event.dispatch(DataPlayer.refreshPower);
  }

  refreshFeature(msg: Msg.playwaiguan) {
    this.clouth = msg.yifu;
    this.weapon = msg.wuqi;
    this.rider = msg.ma;
    this.title = msg.title;
    this.gname = msg.gname;
    const { top } = msg;
    this.isHaveSecondRole = !!top && top.job !== 0;
    if (top) {
      this.secondRoleSex = top.sex;
      this.secondRoleJob = top.job;
      this.secondRoleClouth = top.yifu;
      this.secondRoleWeapon = top.wuqi;
    }
    this.event.dispatch(DataPlayer.refreshFeature);
  }

  refreshAttribute(msg: Msg.shuxingbao) {
    this.fightNumber = msg.zhanli;
    this.secondRoleFightNum = msg.tozhanli;
    fill(this.attributes, msg.sx);
    fill(this.secondRoleAttributes, msg.tosx);
    this.event.dispatch(DataPlayer.refreshAttribute);
    this.showFightValue();
    this.lastFightNumber = this.fightNumber;
  }

  /** Shows that the fight value has risen, but not in a battle. */
  private showFightValue() {
    const { curSceneName } = SceneMgr.Instance;
    const rose = this.lastFightNumber !== 0 && this.lastFightNumber < this.fightNumber;
    if (!rose || !curSceneName || curSceneName === 'BattleScene') return;
    const values = { lastValue: this.lastFightNumber, currentValue: this.fightNumber };
    show('DialogFightValue', values);
  }

  refreshEquip(msg: Msg.huoqusuoyouwupinRet) {
    this.equips.clear();
    for (const item of msg.itemtab) this.equips.set(item.pos, item);
    this.event.dispatch(DataPlayer.refreshEquip, this.equips);
  }

  updateBodyEquips(sitem: Msg.itemdb | null) {
    replaceItem(this.equips, sitem);
  }

  getItemByBaseId(baseId: number) {
    for (const item of this.equips.values()) if (item.id === baseId) return item;
    return null;
  }

  refreshUnBattleBuff(msg: Msg.feizhandoubuff) {
    this.buffData = msg;
    raise(GameEventType.unBattleBuffRefresh);
  }

  clear() {
    this.attributes.clear();
    this.secondRoleAttributes.clear();
    this.clouth = 0;
    this.weapon = 0;
    this.rider = 0;
  }
}

function fill(attributes: Map<number, number>, list: Msg.shxuingDB[]) {
  attributes.clear();
  for (const { shuxingid, shuxingnum } of list) attributes.set(shuxingid, shuxingnum);
}
