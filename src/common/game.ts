import { CommonCfg } from '../constants/config';
import { Dir, MoveDir } from '../constants/enums';
import { AttributeType, EquipPos, FuncOpen } from '../constants/game';
import { channelName } from '../data/chat/channels';
import { DataFunctionOpen } from '../data/functions/functions';
import { GuideMgr } from '../data/guide/guide';
import { DataPlayer } from '../data/player/player';
import { DataRewardCache } from '../data/rewardCache';
import type { CardRow, ShopTabRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { getText } from '../engine/http';
import type { Node } from '../engine/node';
import { CommonFunc } from '../framework/common';
import { DataMgr } from '../framework/data';
import { DialogMgr } from '../framework/dialogs';
import { SceneMgr } from '../framework/scenes';
import { NetEngine } from '../net/engine';
import { MsgFactroy } from '../net/factory';
import { Msg } from '../net/messages';
import { SDKHelper } from '../shell/sdk';
import type { DataAlert } from './alert';
import { sceneClass } from './scenes';

interface Point {
  x: number;
  y: number;
}

/** What each walking direction means: clip suffix, unit step, opposite and facing. */
const directions: Record<number, { clip: string; x: number; y: number; opposite: MoveDir; facing: Dir }> = {
  [MoveDir.up]: { clip: '_shang', x: 0, y: -1, opposite: MoveDir.down, facing: Dir.Right },
  [MoveDir.rightUp]: { clip: '_youshang', x: 0.7071, y: -0.7071, opposite: MoveDir.leftDown, facing: Dir.Right },
  [MoveDir.right]: { clip: '_you', x: 1, y: 0, opposite: MoveDir.left, facing: Dir.Right },
  [MoveDir.rightDown]: { clip: '_youxia', x: 0.7071, y: 0.7071, opposite: MoveDir.leftUp, facing: Dir.Right },
  [MoveDir.down]: { clip: '_xia', x: 0, y: 1, opposite: MoveDir.up, facing: Dir.Left },
  [MoveDir.leftDown]: { clip: '_zuoxia', x: -0.7071, y: 0.7071, opposite: MoveDir.rightUp, facing: Dir.Left },
  [MoveDir.left]: { clip: '_zuo', x: -1, y: 0, opposite: MoveDir.right, facing: Dir.Left },
  [MoveDir.leftUp]: { clip: '_zuoshang', x: -0.7071, y: -0.7071, opposite: MoveDir.rightDown, facing: Dir.Left },
};

/** Blanks make every name four characters wide. */
const attributeNames: Record<number, string> = {
  [AttributeType.power]: '力    量',
  [AttributeType.armor]: '护    甲',
  [AttributeType.intelligence]: '智    力',
  [AttributeType.constitution]: '体    质',
  [AttributeType.tongshuai]: '统    帅',
  [AttributeType.strength]: '强    度',
  [AttributeType.toughness]: '韧    性',
  [AttributeType.physicalAttack]: '物理攻击',
  [AttributeType.physicalDefense]: '物理防御',
  [AttributeType.magicAttack]: '魔法攻击',
  [AttributeType.magicDefense]: '魔法防御',
  [AttributeType.criticalStrike]: '暴    击',
  [AttributeType.pierceThrough]: '穿    透',
  [AttributeType.block]: '格    挡',
  [AttributeType.hp]: '生    命',
  [AttributeType.troopsNum]: '带 兵 数',
  [AttributeType.fixedForce]: '定    力',
};

const equipPosNames: Record<number, string> = {
  [EquipPos.weapon]: '武器',
  [EquipPos.helmet]: '头盔',
  [EquipPos.clothes]: '衣服',
  [EquipPos.necklace]: '项链',
  [EquipPos.leftRing]: '戒指',
  [EquipPos.rightRing]: '饰品',
  [EquipPos.leftamulet]: '饰品',
  [EquipPos.rightamulet]: '饰品',
  [EquipPos.petEarrings]: '耳环',
  [EquipPos.petBelt]: '腰带',
  [EquipPos.petHtamulet]: '饰品',
  [EquipPos.petGodArtifact]: '神器',
};

const jobNames = { 1: '剑士', 2: '射手', 3: '法师' };
const qualityColors = ['#ffffff', '#1bd103', '#05a1db', '#ae00ce', '#f49111', '#de1616'];

const mainCity = 1000;
const skyAdventure = 1000001;

/** Helpers that every part of the game reaches for. */
export class GameCommonFunc {
  /** From ten thousand up, "1.23万". */
  static getShowNumber(num: number) {
    if (num < 10000) return String(num);
    const hundredths = Math.floor((num + 50) / 100);
    return `${(hundredths / 100).toFixed(2)}万`;
  }

  static getDirName(moveDir: MoveDir) {
    return directions[moveDir]?.clip ?? '';
  }

  static getVector2ByDir(moveDir: MoveDir, distance: number): Point {
    const { x, y } = directions[moveDir] ?? { x: 0, y: 0 };
    return { x: x * distance, y: y * distance };
  }

  static getOppositeDir(moveDir: MoveDir) {
    return directions[moveDir]?.opposite ?? moveDir;
  }

  static getDirByMoveDir(moveDir: MoveDir) {
    return directions[moveDir]?.facing;
  }

  /** The nearest of the eight directions; equal points give up. */
  static getDirByPos(nowPos: Point, targetPos: Point) {
    const dx = targetPos.x - nowPos.x;
    const dy = targetPos.y - nowPos.y;
    if (dx === 0) return dy > 0 ? MoveDir.down : MoveDir.up;
    const angle = Math.abs(Math.atan(dy / dx));
    if (angle < Math.PI / 8) return dx > 0 ? MoveDir.right : MoveDir.left;
    if (angle > Math.PI / 2 - Math.PI / 8) return dy > 0 ? MoveDir.down : MoveDir.up;
    if (dx > 0) return dy > 0 ? MoveDir.rightDown : MoveDir.rightUp;
    return dy > 0 ? MoveDir.leftDown : MoveDir.leftUp;
  }

  static getAttributeDisplayName(attributeId: number) {
    return attributeNames[attributeId] ?? '';
  }

  /** The jobs whose digits the text holds. */
  static getJobName(job: string) {
    return Object.entries(jobNames)
      .filter(([digit]) => job.includes(digit))
      .map(([, name]) => name)
      .join('|');
  }

  static getEquipPosName(equipPos: number) {
    return equipPosNames[equipPos] ?? '未知';
  }

  static getChatChannelName(chatChannel: number) {
    return channelName(chatChannel);
  }

  static getQualityColorStr(quality: number) {
    return qualityColors[quality - 1] ?? '#ffffff';
  }

  static getCardLevelDes(cfg: CardRow | undefined, lv: number) {
    return cfg?.[`describe${lv}` as 'describe1'] ?? '';
  }

  static getGodQiAttribute(shenqiId: number, lv: number) {
    return GameDBCfg.Instance.getShenqiIndexCfg(shenqiId)?.[`ewai${lv}` as 'ewai1'] ?? '';
  }

  static getMolongBoxShow(index: number): number | undefined {
    return GameDBCfg.Instance.getShenqiZhanshiCfg(1)?.[`ZSid${index + 1}` as 'ZSid1'];
  }

  static getItemIconURL(icon: number | string) {
    return `ui://ICON/itemicon_${icon}`;
  }

  static getItemQualityIconURL(quality: number) {
    return `ui://Common/pzk_${quality}`;
  }

  static getSkillIconURL(job: number, id: number | string) {
    return `res/Skillicon/${job}/${id}.png`;
  }

  static getCampaignIconURL(folderName: string, iconName: string) {
    return `res/zhanyi/${folderName}/${iconName}.png`;
  }

  /** Draws whoever stands lower on the map over the others; equals keep their order. */
  static sortActorLayerByY(root: Node) {
    const { children } = root;
    let sorted = true;
    for (let i = 1; i < children.length && sorted; i++) sorted = children[i - 1].y <= children[i].y;
    if (sorted) return;
    const order = [...children].sort((a, b) => a.y - b.y);
    for (let i = order.length - 1; i >= 0; i--) {
      if (children[i] !== order[i]) root.setChildIndex(order[i], i);
    }
  }

  static showDialogAlert(dataAlert: DataAlert) {
    DialogMgr.Instance.showDialog('DialogAlert', null, dataAlert);
  }

  static showDialogAlertRichText(dataAlert: DataAlert) {
    DialogMgr.Instance.showDialog('DialogAlertRichText', null, dataAlert);
  }

  static showDialogdanxuanAlert(dataAlert: DataAlert) {
    DialogMgr.Instance.showDialog('DialogdanxuanAlert', null, dataAlert);
  }

  static showDialogxuanxiangAlert(dataAlert: DataAlert) {
    DialogMgr.Instance.showDialog('DialogxuanxiangAlert', null, dataAlert);
  }

  /** Shows obtained items; during a scene change or a battle they wait for the next scene. */
  static showRewardEffect(items: Reward[]) {
    const { loading, curSceneName } = SceneMgr.Instance;
    if (loading || curSceneName === 'BattleScene') DataMgr.Instance.getData(DataRewardCache).items = items;
    else GameCommonFunc.showRewardEffectInternal(items);
  }

  static showRewardEffectInternal(items: Reward[]) {
    const list = items.map(({ id, num }) => Object.assign(MsgFactroy.getMsg(Msg.itemjianlgi), { id, num }));
    DialogMgr.Instance.showDialog('Dialogtongyonghuode', null, list);
  }

  /** Asks how many to buy of an item that the player lacks. */
  static showQuickBuyDialog(shopTabCfg: ShopTabRow | undefined) {
    if (!shopTabCfg) return;
    const item = MsgFactroy.getMsg(Msg.itemjianlgi);
    item.id = shopTabCfg.TemplateId;
    const goods = MsgFactroy.getMsg(Msg.shangchengdb);
    goods.hq = [item];
    goods.biaoqian = shopTabCfg.Sub;
    goods.zuanshi = shopTabCfg.Consume;
    goods.maxgounum = 0;
    DialogMgr.Instance.showDialog('DIaloggoumai1', null, goods);
  }

  static confrimGoShop() {
    GameCommonFunc.showDialogAlert({
      alertContent: '钻石不足是否前往彩钻商店',
      callBack: () => DialogMgr.Instance.showDialog('DialogShop', null, 5),
    });
  }

  /** Back to the login from anywhere. A scene change that is under way is abandoned, not waited for. */
  static async relogin() {
    NetEngine.Instance.close();
    DialogMgr.Instance.destroyAll();
    GuideMgr.Instance.clear();
    DataMgr.Instance.clear();
    SceneMgr.Instance.abandon();
    await SceneMgr.Instance.changeScene(await sceneClass('LoginScene'));
  }

  static registerHeartBeat() {
    const { pkName, versionName, deviceID } = SDKHelper.Instance.getAppInfo();
    const pulse = new Msg.gamepulse();
    pulse.loginchannel = `${pkName}-${versionName}`;
    pulse.machineid = deviceID;
    NetEngine.Instance.registerHeatBeat(pulse);
  }

  static async showDialogMain() {
    await DialogMgr.Instance.showDialog('DialogPlayerInfo');
    await DialogMgr.Instance.showDialog('DialogMain');
    await DialogMgr.Instance.showDialog('DialogMainChat');
  }

  static hideDialogMain() {
    DialogMgr.Instance.hideDialog('DialogMain');
    DialogMgr.Instance.hideDialog('DialogPlayerInfo');
    DialogMgr.Instance.hideDialog('DialogMainChat');
  }

  static async showSignDialog() {
    const functions = DataMgr.Instance.getData(DataFunctionOpen);
    const player = DataMgr.Instance.getData(DataPlayer);
    if (functions.isFuncOpen(FuncOpen.monthSign) && player.monthSignInState === 1) {
      await DialogMgr.Instance.showDialog('DialogMonthSignIn');
    }
    if (functions.isFuncOpen(FuncOpen.weekSign) && player.weekSignInState === 1) {
      await DialogMgr.Instance.showDialog('DialogWeekSignIn');
    }
  }

  static goToMainCity(gridX: number, gridY: number) {
    const move = MsgFactroy.getMsg(Msg.mapmove);
    move.mapid = mainCity;
    move.x = gridX;
    move.y = gridY;
    NetEngine.Instance.sendMsg(move);
  }

  /** Near one of the four places where newcomers arrive. */
  static goToMainCityRandom() {
    const { bornPosition } = CommonCfg;
    const { x, y } = bornPosition[CommonFunc.randomInt(0, bornPosition.length - 1)];
    GameCommonFunc.goToMainCity(x + CommonFunc.randomInt(-3, 3), y + CommonFunc.randomInt(-3, 3));
  }

  static goToSkyAdventure() {
    const move = MsgFactroy.getMsg(Msg.mapmove);
    move.mapid = skyAdventure;
    NetEngine.Instance.sendMsg(move);
  }

  /** The answer to the second message enters the idle scene. */
  static enterAutoFight() {
    const battle = MsgFactroy.getMsg(Msg.kuaisuzhaodou);
    battle.type = 1;
    NetEngine.Instance.sendMsg(battle);
    NetEngine.Instance.sendMsg(MsgFactroy.getMsg(Msg.guanqiajiangli));
  }

  /** The body of the answer, or what went wrong: callers expect either. */
  static async doHttpRequest(url: string): Promise<unknown> {
    try {
      return await getText(url);
    } catch (error) {
      return error;
    }
  }
}

/** An item id of the item table, and how many of it. */
export interface Reward {
  id: number;
  num: number;
}

globalThis.relogin = () => void GameCommonFunc.relogin();
