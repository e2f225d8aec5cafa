import { GameEventType } from '../../constants/events';
import { BaseData, LastMessage } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** The main quest that is under way, and those that are done. */
export class DataZhuXianRenWu extends BaseData {
  /** The player is on the way to the main city, to talk to the quest's NPC. */
  isDoQuestEnterMainCity = false;

  private data?: Msg.zhuxianrenwuRet;
  private finishedTask: number[] = [];

  setData(msg: Msg.zhuxianrenwuRet) {
    this.data = msg;
    raise(GameEventType.zhuxianrenwu, msg);
    // The event runs the guide's check, too. Each check shows one step at most, so this one may show another.
    globalThis.checkGuide?.();
  }

  onTaskFinishData(msg: Msg.zxquest_finishret) {
    this.finishedTask = msg.ids.map(({ id }) => id);
    globalThis.checkGuide?.();
    raise(GameEventType.zhuxianrenwu, this.data);
  }

  /** Nothing once all are done. */
  getData() {
    return this.data?.sj.length ? this.data : undefined;
  }

  taskComplete(taskID: number) {
    return this.finishedTask.includes(taskID);
  }

  clear() {
    this.isDoQuestEnterMainCity = false;
    this.data = undefined;
    this.finishedTask = [];
  }
}

/** Daily and weekly tasks, and the ring quest with its reward. */
export class DataRenWu extends BaseData {
  datahuanRenwu?: Msg.questhuanrenwu;
  private dataNormalRenwu?: Msg.questmianbanret;
  private datajiangli?: Msg.npcjl_ret;

  onQuestRet(msg: Msg.questmianbanret) {
    this.dataNormalRenwu = msg;
    raise(GameEventType.dailyweeklyrenwu, msg);
  }

  onhuanQuestRet(msg: Msg.questhuanrenwu) {
    this.datahuanRenwu = msg;
    raise(GameEventType.huanrenwu, msg);
  }

  onSethuanQuestJiangli(msg: Msg.npcjl_ret) {
    this.datajiangli = msg;
    raise(GameEventType.huanrenwuJiangli, msg);
  }

  /** The daily or the weekly tasks, whichever were requested last. */
  getQuestRet() {
    return this.dataNormalRenwu;
  }

  gethuanQuestRet() {
    return this.datahuanRenwu;
  }

  onGethuanQuestJiangli() {
    return this.datajiangli;
  }

  clear() {
    this.dataNormalRenwu = undefined;
    this.datahuanRenwu = undefined;
    this.datajiangli = undefined;
  }
}

/** The daily chest on the main screen. */
export class DataMeiRiBaoXiang extends LastMessage<Msg.meiribaoxiangRet> {
  protected readonly news = GameEventType.dailyBox;
}

/** The second role's tasks, and whether they are open at all. */
export class DataDierJueseRenwu extends LastMessage<Msg.deputyRoleTaskUIRet> {
  protected readonly news = GameEventType.dierjueseRenwu;

  private dataKaiqi?: Msg.doubleRoleRet;

  setKaiqiData(msg: Msg.doubleRoleRet) {
    this.dataKaiqi = msg;
    raise(GameEventType.dierjueseshifoukaiqi, msg);
  }

  getKaiqiData() {
    return this.dataKaiqi;
  }

  clear() {
    super.clear();
    this.dataKaiqi = undefined;
  }
}

/** The draw that a finished ring of quests earns. */
export class DataHuanrenwuChoujiang extends LastMessage<Msg.hrwchoujiangret> {
  protected readonly news = GameEventType.huanrenwuChoujiang;

  private dataClick?: Msg.hrwchoujiang;

  setChoujiangData(msg: Msg.hrwchoujiang) {
    this.dataClick = msg;
    raise(GameEventType.huanrenwuChoujiangClick, msg);
  }

  getChoujiangData() {
    return this.dataClick;
  }

  clear() {
    super.clear();
    this.dataClick = undefined;
  }
}

const taken = 1;

/** The bounty board, with the bounty that the player has taken. */
export class DataReward extends LastMessage<Msg.xuanshangmianbanRet> {
  protected readonly news = GameEventType.bountiesChange;

  get currentTaskMsg() {
    return this.data?.sj.find(({ zhuangtai }) => zhuangtai === taken);
  }
}
