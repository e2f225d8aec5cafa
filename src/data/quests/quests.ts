import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** The main quest that is under way, and those that are done. */
export class DataZhuXianRenWu extends BaseData {
  /** On his way to the main city, where he wants to see the NPC of this quest. */
  isDoQuestEnterMainCity = false;

  private data?: Msg.zhuxianrenwuRet;
  private finished: number[] = [];

  setData(msg: Msg.zhuxianrenwuRet) {
    this.data = msg;
    raise(GameEventType.zhuxianrenwu, msg);
    globalThis.checkGuide?.();
  }

  onTaskFinishData(msg: Msg.zxquest_finishret) {
    this.finished = msg.ids;
    globalThis.checkGuide?.();
    raise(GameEventType.zhuxianrenwu, this.data);
  }

  getData() {
    return this.data;
  }

  taskComplete(id: number) {
    return this.finished.includes(id);
  }

  clear() {
    this.isDoQuestEnterMainCity = false;
    this.data = undefined;
    this.finished = [];
  }
}

/** Daily and weekly tasks, and the ring quest with its reward. */
export class DataRenWu extends BaseData {
  dataRenwu?: Msg.questmianbanret;
  datahuanRenwu?: Msg.questhuanrenwu;
  datahuanJiangli?: Msg.npcjl_ret;

  onQuestRet(msg: Msg.questmianbanret) {
    this.dataRenwu = msg;
    raise(GameEventType.dailyweeklyrenwu, msg);
  }

  onhuanQuestRet(msg: Msg.questhuanrenwu) {
    this.datahuanRenwu = msg;
    raise(GameEventType.huanrenwu, msg);
  }

  onSethuanQuestJiangli(msg: Msg.npcjl_ret) {
    this.datahuanJiangli = msg;
    raise(GameEventType.huanrenwuJiangli, msg);
  }

  clear() {
    this.dataRenwu = undefined;
    this.datahuanRenwu = undefined;
    this.datahuanJiangli = undefined;
  }
}

/** The daily chest on the main screen. */
export class DataMeiRiBaoXiang extends BaseData {
  private data?: Msg.meiribaoxiangRet;

  setData(msg: Msg.meiribaoxiangRet) {
    this.data = msg;
    raise(GameEventType.dailyBox, msg);
  }

  getData() {
    return this.data;
  }

  clear() {
    this.data = undefined;
  }
}

/** The second role's tasks, and whether they are open at all. */
export class DataDierJueseRenwu extends BaseData {
  private data?: Msg.deputyRoleTaskUIRet;
  private kaiqiData?: Msg.doubleRoleRet;

  setData(msg: Msg.deputyRoleTaskUIRet) {
    this.data = msg;
    raise(GameEventType.dierjueseRenwu, msg);
  }

  getData() {
    return this.data;
  }

  setKaiqiData(msg: Msg.doubleRoleRet) {
    this.kaiqiData = msg;
    raise(GameEventType.dierjueseshifoukaiqi, msg);
  }

  getKaiqiData() {
    return this.kaiqiData;
  }

  clear() {
    this.data = undefined;
    this.kaiqiData = undefined;
  }
}
