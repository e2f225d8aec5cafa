import { GameEventType } from '../../constants/events';
import { traitLevel } from '../../constants/troops';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import { waitFor } from '../../net/engine';
import type { Msg } from '../../net/messages';
import type { Waiting } from '../../net/requests';

/** The player's troops as the server reports them. */
export class DataBuDui extends BaseData {
  readonly buduiDB = new Map<number, Msg.buduiDB>();
  /** Those that have soldiers. */
  readonly haveBuduiDB = new Map<number, Msg.buduiDB>();
  /** The last full report. */
  buduiMsg?: Msg.buduihuoqushujuRet;
  bingyingLevel?: number;
  zhanHunNum?: number;
  playerPos?: number;
  /** The deployed troop, 0 for none. */
  chuZhanId = 0;
  /** Soldiers that the hero leads into battle. */
  currentBattleNum = 0;
  /** The troop that recruitment and level-up act on. */
  currentZhaoMuMsg?: Msg.buduiDB;
  private readonly buduiColor = new Map<number, string>();

  setData(msg: Msg.buduihuoqushujuRet) {
    this.buduiMsg = msg;
    this.bingyingLevel = msg.barracksLv;
    this.haveBuduiDB.clear();
    for (const troop of msg.budui) {
      this.buduiDB.set(troop.id, troop);
      if (troop.zhaomu > 0) this.haveBuduiDB.set(troop.id, troop);
    }
    this.zhanHunNum = msg.zhanhunnum;
    this.playerPos = msg.zhanweiid;
    this.chuZhanId = msg.chuzhanid;
    raise(GameEventType.onBuduihuoqushujuRet, msg);
    globalThis.checkGuide?.();
  }

  setZhaoMuData(msg: Msg.buduizhaomuRet) {
    if (msg.budui) this.addHadBuduiDB(msg.budui);
    raise(GameEventType.buduiZhaoMuSuccess, msg);
  }

  addHadBuduiDB(troop: Msg.buduiDB) {
    if (troop.zhaomu !== 0) {
      this.haveBuduiDB.set(troop.id, troop);
      return;
    }
    this.haveBuduiDB.delete(troop.id);
    if (this.chuZhanId === troop.id) this.chuZhanId = 0;
  }

  updateBuduiData(troop?: Msg.buduiDB | null) {
    if (troop && this.buduiDB.has(troop.id)) this.buduiDB.set(troop.id, troop);
  }

  takeLevel({ zhanhunnum, db }: Msg.buduishengjiRet) {
    this.zhanHunNum = zhanhunnum;
    if (!db) return;
    this.updateBuduiData(db);
    this.addHadBuduiDB(db);
    raise(GameEventType.buduiLevelUpSuccess, db);
  }

  takeDeployed({ error, id }: Msg.buduichuzhanRet) {
    if (error === 1) this.chuZhanId = id;
  }

  randomLearnCharacterRet(msg?: Msg.buduitexingzhuanhuanret) {
    if (!msg) return;
    this.zhanHunNum = msg.zhanhunnum;
    this.updateBuduiData(msg.db);
    raise(GameEventType.refreshBuduiCharacter, msg.db);
  }

  transformCharacterRet(msg?: Msg.buduitexingjiaohuanret) {
    if (!msg) return;
    this.updateBuduiData(msg.dba);
    this.updateBuduiData(msg.dbb);
    this.zhanHunNum = msg.zhanhunnum;
    raise(GameEventType.transformCharacter, msg.dba);
  }

  /** For a window that opens while an order is under way: what it shows is about to change, so `orders` take no taps. */
  holdOrders(orders: Waiting) {
    waitFor(['buduishengjiRet', 'buduitexingzhuanhuanret', 'buduitexingjiaohuanret'], orders);
  }

  SetBuduiColorData(msg: Msg.shengqishangxianfasong) {
    this.buduiColor.clear();
    for (const { buduiid, sezhi } of msg.sj) this.buduiColor.set(buduiid, sezhi);
  }

  getBuiDuiColor(id: number) {
    return `#${this.buduiColor.get(id) ?? 'FFFFFF'}`;
  }

  buduiBattleNumChanged(num: number) {
    this.currentBattleNum = num;
    raise(GameEventType.buduiNumChange, num);
  }

  getHadBuDuiNum() {
    let sum = 0;
    for (const { zhaomu } of this.haveBuduiDB.values()) sum += zhaomu;
    return sum;
  }

  /** Troops that may take over another one's trait. */
  getOpendCharacterTroops(except: number) {
    return [...this.buduiDB.values()].filter(({ id, lv, texingid }) => id !== except && lv >= traitLevel && texingid);
  }

  /** Another hero, with other troops, may log in next. */
  clear() {
    this.buduiDB.clear();
    this.haveBuduiDB.clear();
    this.buduiColor.clear();
    this.buduiMsg = undefined;
    this.bingyingLevel = undefined;
    this.zhanHunNum = undefined;
    this.playerPos = undefined;
    this.chuZhanId = 0;
    this.currentBattleNum = 0;
    this.currentZhaoMuMsg = undefined;
  }
}
