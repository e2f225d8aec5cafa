import { GameEventType } from '../../constants/events';
import { allFuncOpen, FuncOpen, FuncOpenByDay } from '../../constants/functions';
import { gameClock } from '../../engine/clock';
import { BaseData, model } from '../../framework/data';
import { DialogMgr, show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';
import { DataPlayer } from '../player/player';
import { GameDBCfg } from '../tables';

/** Functions that open after some days, and are announced then. */
const announcedByDays: number[] = [FuncOpenByDay.guaiguai, FuncOpenByDay.nvshen];

/** Which functions are open to the player, and the queue of those still to be announced. */
export class DataFunctionOpen extends BaseData {
  arrayOpenedFunc: number[] = [];
  arrayOpenedYunYingFunc: Msg.yunyinghuodongkaiqitubiao['js'] = [];
  /** Set by the debug panel: the server's lists are ignored from then on. */
  isOpenGM = false;
  createRoleDays?: number;
  unLockFuncMsg?: Msg.gongNengYuGaoRet;
  private arrayOpenAni: number[] = [];
  private isNextDue = false;

  constructor() {
    super();
    model(DataPlayer).event.addListener(DataPlayer.roleChanged, this.forgetRole, this);
  }

  /** Otherwise the next role would see the former one's entrances, and false announcements. */
  private forgetRole() {
    this.arrayOpenedFunc = [];
    this.arrayOpenedYunYingFunc = [];
    this.createRoleDays = undefined;
    this.unLockFuncMsg = undefined;
    this.clearId();
  }

  funcitonOpen(msg?: Msg.xitongkaiqiyikaiqiid) {
    if (!msg || this.isOpenGM) return;
    this.arrayOpenedFunc = msg.id;
    raise(GameEventType.refreshFunctionEnter);
  }

  yunyingFunctionOpen(msg: Msg.yunyinghuodongkaiqitubiao) {
    this.arrayOpenedYunYingFunc = msg.js;
    raise(GameEventType.refreshYunYingFunctionEnter);
  }

  gmOpenAllFunction() {
    this.arrayOpenedFunc = [...allFuncOpen];
    raise(GameEventType.refreshFunctionEnter);
  }

  isFuncOpen(funcId: number) {
    return this.arrayOpenedFunc.includes(funcId);
  }

  /** Announces functions given as ids joined by "|", one after the other. */
  newFuntionOpen(idStr: string) {
    if (!idStr || idStr === '0') return;
    this.arrayOpenAni.push(...idStr.split('|').map(Number));
    void this.getAniId();
  }

  /** True until the last announcement is closed. */
  get isAnnouncing() {
    return this.isNextDue || DialogMgr.Instance.dialogVisiable('DialogNewFuncAni');
  }

  private async getAniId() {
    const id = this.arrayOpenAni.shift();
    // Counts as announcing while a screen still opens, so that nothing else comes first.
    this.isNextDue = true;
    if (!id) gameClock.clear(this, this.getAniId);
    else if (id === FuncOpen.monthSign && model(DataPlayer).monthSignInState === 1) await this.showSignIns();
    else if (GameDBCfg.Instance.getFuncOpenCfg(id)) await show('DialogNewFuncAni', id);
    this.isNextDue = false;
  }

  private async showSignIns() {
    this.clearId();
    await show('DialogMonthSignIn');
    await show('DialogWeekSignIn');
  }

  /** The player has closed an announcement. */
  checkIsHaveNewFunc() {
    this.isNextDue = true;
    gameClock.once(500, this, this.getAniId);
  }

  clearId() {
    this.arrayOpenAni = [];
  }

  setFuncOpenByDaysData(msg: Msg.gongNengYuGaoRet) {
    const before = [...(this.unLockFuncMsg?.itemArr ?? [])].sort((a, b) => a.date - b.date);
    for (const { id, flag } of before) {
      if (!announcedByDays.includes(id) || flag === 1) continue;
      if (msg.itemArr.some((now) => now.id === id && now.flag === 1)) {
        show('DialogNewFuncAni', id);
      }
    }
    this.unLockFuncMsg = msg;
    raise(GameEventType.refreshFuncEnterByDays);
  }

  /** What opens tomorrow or, if nothing does, the last function of all. */
  getNextFuncOpenByDays() {
    const rows = GameDBCfg.Instance.getFuncOpenByDayCfgs();
    return rows.get((this.createRoleDays ?? Number.NaN) + 1) ?? [...rows.values()].at(-1) ?? null;
  }

  getFuncOpenByDayIsOpen(func: FuncOpenByDay) {
    return this.unLockFuncMsg?.itemArr.some(({ id, flag }) => id === func && flag === 1) ?? false;
  }

  /** The lists stay until the next login's messages replace them. */
  clear() {
    this.isNextDue = false;
    gameClock.clear(this, this.getAniId);
  }
}
