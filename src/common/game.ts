/*
 * Static helpers for screens and scenes: they format numbers and names, work out directions, build
 * resource paths, and open alerts, rewards and the way back to the login. The name lookups read
 * tables and answer an unknown key with a fallback. The others act on shared managers and models.
 * The methods refer to the class and not to `this`, so they can be passed on as plain functions.
 * Loading the module also puts `relogin` on the global object.
 */
import { CommonCfg } from '../constants/config';
import { MoveDir } from '../constants/figures';
import { FuncOpen } from '../constants/functions';
import { MapId } from '../constants/maps';
import { ShopTab } from '../constants/shop';
import { channelName } from '../data/chat/channels';
import { DataFunctionOpen } from '../data/functions/functions';
import { GuideMgr } from '../data/guide/guide';
import { DataPlayer } from '../data/player/player';
import { newPulse } from '../data/player/pulse';
import { DataRewardCache } from '../data/rewardCache';
import type { CardRow, ShopTabRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { getText } from '../engine/http';
import type { Node } from '../engine/node';
import type { Point } from '../engine/point';
import { CommonFunc } from '../framework/common';
import { DataMgr, model } from '../framework/data';
import { DialogMgr, show } from '../framework/dialogs';
import { isAway, Moment, showInTurn } from '../framework/moments';
import { SceneMgr } from '../framework/scenes';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import type { DataAlert } from './alert';
import { directions } from './directions';
import { attributeNames, equipPosNames, jobNames, qualityColors } from './names';
import { goToIdleMap, travel } from './travel';

/** Helpers that every part of the game reaches for. */
export class GameCommonFunc {
  /** From ten thousand up, "1.23万". */
  static getShowNumber(num: number) {
    if (num < 10000) return String(num);
    // Rounds in whole hundredths, as `toFixed` alone would turn 10050, or 1.005, into 1.00. Here
    // 10050 + 50 gives 101 hundredths and so 1.01.
    const hundredths = Math.floor((num + 50) / 100);
    return `${(hundredths / 100).toFixed(2)}万`;
  }

  static getDirName(moveDir: MoveDir) {
    return directions[moveDir]?.clip ?? '';
  }

  static getVector2ByDir(moveDir: MoveDir, distance: number): Point {
    // An unknown direction gives a step of zero, so whoever adds it stays in place.
    const { x, y } = directions[moveDir] ?? { x: 0, y: 0 };
    return { x: x * distance, y: y * distance };
  }

  static getOppositeDir(moveDir: MoveDir) {
    return directions[moveDir]?.opposite ?? moveDir;
  }

  static getDirByMoveDir(moveDir: MoveDir) {
    return directions[moveDir]?.facing;
  }

  /** The nearest of the eight directions. Without any distance it is up. */
  static getDirByPos(nowPos: Point, targetPos: Point) {
    const dx = targetPos.x - nowPos.x;
    const dy = targetPos.y - nowPos.y;
    // Without this, standing still would divide 0 by 0 and, as NaN fails each comparison below,
    // end as leftUp.
    if (dx === 0) return dy > 0 ? MoveDir.down : MoveDir.up;
    // Folding the angle into 0 to 90 degrees leaves two limits to test, and the signs of dx and dy
    // then choose the side. For dx 10 and dy -1 it is about 5.7 degrees, under 22.5, so the way is
    // right.
    const angle = Math.abs(Math.atan(dy / dx));
    if (angle < Math.PI / 8) return dx > 0 ? MoveDir.right : MoveDir.left;
    if (angle > Math.PI / 2 - Math.PI / 8) return dy > 0 ? MoveDir.down : MoveDir.up;
    if (dx > 0) return dy > 0 ? MoveDir.rightDown : MoveDir.rightUp;
    return dy > 0 ? MoveDir.leftDown : MoveDir.leftUp;
  }

  static getAttributeDisplayName(attributeId: number) {
    return attributeNames[attributeId] ?? '';
  }

  /** The names of all jobs whose digit is in the text. */
  static getJobName(job: string) {
    // Each key is searched for as a piece of the text, so this works as long as the keys are
    // single digits: "12" means jobs 1 and 2.
    return Object.entries(jobNames)
      .filter(([digit]) => job.includes(digit))
      .map(([, name]) => name)
      .join('|');
  }

  static getEquipPosName(equipPos: number) {
    return equipPosNames[equipPos] ?? '未知';
  }

  static readonly getChatChannelName = channelName;

  static getQualityColorStr(quality: number) {
    return qualityColors[quality] ?? '#ffffff';
  }

  static getCardLevelDes(cfg: CardRow | undefined, lv: number) {
    // The level is part of the column name, so level 3 reads `describe3`; the cast only satisfies
    // the type. A missing row or column gives an empty text.
    return cfg?.[`describe${lv}` as 'describe1'] ?? '';
  }

  static getGodQiAttribute(shenqiId: number, lv: number) {
    return GameDBCfg.Instance.getShenqiIndexCfg(shenqiId)?.[`ewai${lv}` as 'ewai1'] ?? '';
  }

  static getMolongBoxShow(index: number): number | undefined {
    // The index counts from zero and the columns from one: index 0 reads `ZSid1`.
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

  /** Sorts figures so that those lower on the map are drawn in front. Equal ones keep their order. */
  static sortActorLayerByY(root: Node) {
    const { children } = root;
    let sorted = true;
    for (let i = 1; i < children.length && sorted; i++) sorted = children[i - 1].y <= children[i].y;
    if (sorted) return;
    const order = [...children].sort((a, b) => a.y - b.y);
    // Goes from the back, so that a figure once placed isn't shifted by later moves. With y 30,
    // 10, 20, 10 the 30 goes to the end, then the 20 before it, and the two 10s are already right.
    for (let i = order.length - 1; i >= 0; i--) {
      if (children[i] !== order[i]) root.setChildIndex(order[i], i);
    }
  }

  static showDialogAlert(dataAlert: DataAlert) {
    show('DialogAlert', dataAlert);
  }

  static showDialogAlertRichText(dataAlert: DataAlert) {
    show('DialogAlertRichText', dataAlert);
  }

  static showDialogdanxuanAlert(dataAlert: DataAlert) {
    show('DialogdanxuanAlert', dataAlert);
  }

  static showDialogxuanxiangAlert(dataAlert: DataAlert) {
    show('DialogxuanxiangAlert', dataAlert);
  }

  /** Shows obtained items. During a scene change or a battle only the latest ones are kept, for the next scene. */
  static showRewardEffect(items: Reward[]) {
    if (isAway()) model(DataRewardCache).items = items;
    else GameCommonFunc.showRewardEffectInternal(items);
  }

  /**
   * Doesn't ask `isAway`; that choice is left to the caller.
   */
  static showRewardEffectInternal(items: Reward[]) {
    const list = items.map(({ id, num }) => new Msg.itemjianlgi({ id, num }));
    showInTurn(Moment.obtained, 'Dialogtongyonghuode', list);
  }

  /** Asks how many to buy of an item that the player lacks. */
  static showQuickBuyDialog(shopTabCfg: ShopTabRow | undefined) {
    if (!shopTabCfg) return;
    const { TemplateId, Sub, Consume } = shopTabCfg;
    const item = new Msg.itemjianlgi({ id: TemplateId });
    const goods = new Msg.shangchengdb({ hq: [item], biaoqian: Sub, zuanshi: Consume, maxgounum: 0 });
    show('DIaloggoumai1', goods);
  }

  /** `leave` closes screens that would cover the shop. */
  static confrimGoShop(leave?: () => void) {
    GameCommonFunc.showDialogAlert({
      alertContent: '钻石不足是否前往彩钻商店',
      // Runs on yes only, and `leave` comes before the shop opens. As there is no `cancel`, a no
      // just closes the question.
      callBack: () => {
        leave?.();
        void show('DialogShop', ShopTab.colourDiamonds);
      },
    });
  }

  /** Back to the login from anywhere. A scene change that is under way is abandoned, not waited for. */
  static async relogin() {
    // The connection goes first, as a message arriving during the scene change could fill the
    // cleared data again.
    NetEngine.Instance.close();
    DialogMgr.Instance.destroyAll();
    GuideMgr.Instance.clear();
    // Also cancels timers owned by data models, such as the results waiting in `afterFight`.
    DataMgr.Instance.clear();
    SceneMgr.Instance.abandon();
    await SceneMgr.Instance.changeScene('LoginScene');
  }

  /** Both answers lead to the login. */
  static offerRelogin(reason: string) {
    const { relogin } = GameCommonFunc;
    const alertContent = `${reason}，请重新登录`;
    // The alert's close button counts as `cancel`, so it leads to the login too.
    GameCommonFunc.showDialogAlert({ alertContent, callBack: relogin, cancel: relogin, urgent: true });
  }

  static registerHeartBeat() {
    NetEngine.Instance.registerHeatBeat(newPulse());
  }

  static async showDialogMain() {
    // One after the other, so that loading times don't decide the order in which they open.
    await show('DialogPlayerInfo');
    await show('DialogMain');
    await show('DialogMainChat');
  }

  static hideDialogMain() {
    DialogMgr.Instance.hideDialog('DialogMain');
    DialogMgr.Instance.hideDialog('DialogPlayerInfo');
    DialogMgr.Instance.hideDialog('DialogMainChat');
  }

  static async showSignDialog() {
    const functions = model(DataFunctionOpen);
    const player = model(DataPlayer);
    if (functions.isFuncOpen(FuncOpen.monthSign) && player.monthSignInState === 1) {
      await show('DialogMonthSignIn');
    }
    // If the monthly screen was shown, this is read after its `show` has resolved and goes by the
    // state at that moment.
    if (functions.isFuncOpen(FuncOpen.weekSign) && player.weekSignInState === 1) {
      await show('DialogWeekSignIn');
    }
  }

  static goToMainCity(gridX: number, gridY: number) {
    travel({ mapid: MapId.mainCity, x: gridX, y: gridY });
  }

  /** Near one of the four places where newcomers arrive. */
  static goToMainCityRandom() {
    const { bornPosition } = CommonCfg;
    // One pick gives both coordinates; each then shifts by up to 3 on its own, so 50 becomes 47 to
    // 53.
    const { x, y } = bornPosition[CommonFunc.randomInt(0, bornPosition.length - 1)];
    GameCommonFunc.goToMainCity(x + CommonFunc.randomInt(-3, 3), y + CommonFunc.randomInt(-3, 3));
  }

  static goToSkyAdventure() {
    travel({ mapid: MapId.skyAdventure });
  }

  static readonly enterAutoFight = goToIdleMap;

  /** Returns the body of the answer, or the error: it never rejects. */
  static async doHttpRequest(url: string): Promise<unknown> {
    try {
      // The `await` matters: without it a rejection would bypass the `catch` and reach the caller.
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
