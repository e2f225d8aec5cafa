import { fieldCentre } from '../constants/battles';
import { GameEventType } from '../constants/events';
import { raise } from '../framework/events';
import { Log } from '../framework/log';
import { ResMgr } from '../framework/resources';
import { drawOne } from './draw';
import type { GuideConditions, RobotRow, Rows, Table } from './rows';
import { tableList } from './tableList';

/** Where the loading dialog's bar stands when the tables begin. */
const progressBefore = 10;
/** Layout 2 of the battle slots has its rows this much higher. */
const secondLayout = 1000;

/** A fighter's place on the stage, in points. */
export interface BattlePosition {
  ID: number;
  DIR: number;
  X: number;
  Y: number;
}

type List = typeof tableList;
type Tables = { [Field in keyof Rows]: Table<Rows[Field]> };
type LookUpOf<Entry> = Entry extends readonly [string, infer Name extends string, ...unknown[]] ? Name : never;
type LookUps = { [Field in keyof List as LookUpOf<List[Field]>]: (id: number) => Rows[Field] | undefined };

/** The tables under their fields, with the look-ups that the list names. */
const ListedTables = class {
  constructor() {
    for (const field of Object.keys(tableList)) Object.assign(this, { [field]: {} });
  }
} as new () => Tables & LookUps;

for (const [field, [, lookUp, missing]] of Object.entries<readonly [string, string?, string?]>(tableList)) {
  if (!lookUp) continue;
  Object.assign(ListedTables.prototype, {
    [lookUp](this: Tables, id: number) {
      return find<unknown>(this[field as keyof Tables], id, missing);
    },
  });
}

function find<Row>(table: Table<Row>, id: number, missing?: string): Row | undefined {
  const row = table[id];
  if (!row && missing) Log.error(missing + id);
  return row;
}

/** Few tables are needed before the login, so each is parsed when it is first used. */
function readLater(tables: object, field: string, address: string, bytes?: Uint8Array) {
  const is = { configurable: true, enumerable: true };
  const set = (value: unknown) => void Object.defineProperty(tables, field, { ...is, writable: true, value });
  const get = () => {
    const table = bytes ? read(address, bytes) : {};
    set(table);
    return table;
  };
  Object.defineProperty(tables, field, { ...is, get, set });
}

function read(address: string, bytes: Uint8Array): unknown {
  try {
    return JSON.parse(new TextDecoder().decode(bytes));
  } catch (error) {
    Log.error(`${address}: ${error}`);
    return {};
  }
}

/** The game's static data. The look-ups return the rows themselves, so never change one. */
export class GameDBCfg extends ListedTables {
  static readonly Instance = new GameDBCfg();

  /** Loads every table while the loading dialog's bar moves on by `totalPercent`. */
  async initAllCfg(totalPercent: number) {
    const addresses = Object.values(tableList).map(([address]) => address);
    const tell = (share: number) => raise(GameEventType.refreshGameProgress, progressBefore + totalPercent * share);
    await ResMgr.Instance.loadGroupAsync(this, addresses, tell, 'bytes');
    for (const [field, [address]] of Object.entries(tableList)) {
      readLater(this, field, address, ResMgr.Instance.getRes(address));
    }
    ResMgr.Instance.unloadGroup(addresses);
  }

  /** Parses all tables that haven't been used yet, so that no fight has to wait for one. */
  readAll() {
    Object.values(this);
  }

  /** The place of a slot; layout 2 is the one for a player who fights from the right-hand side. */
  getBattlePosition(id: number, type: number): Partial<BattlePosition> {
    const row = this.battlePosJson[type === 2 ? id + secondLayout : id];
    return row ? { ID: row.ID, DIR: row.DIR, X: row.X + fieldCentre.x, Y: row.Y + fieldCentre.y } : {};
  }

  /** Without `conditions` when they can't be read. */
  getGuideCfg(id: number) {
    const row = find(this.guideJson, id, '引导信息不存在  ');
    if (row?.Condition !== undefined) {
      row.conditions = parseConditions(row.ID, row.Condition);
      row.Condition = undefined;
    }
    return row;
  }

  getRandomAIActorCfg(): RobotRow | undefined {
    const row = drawOne(Object.values(this.robotJson));
    if (!row) Log.error('AI机器人信息不存在  ');
    return row;
  }

  getFirstChapterCfg() {
    const row = Object.values(this.chaptersJson).at(0);
    if (!row) Log.error('第一章节信息不存在  ');
    return row;
  }

  /** The first idle stage from position `index` (counted from 0) that opens a function. */
  getNextAutoFightOpenFunc(index: number) {
    return Object.values(this.autoFightLvJson).find((row, at) => at >= index && row.funcid !== 0);
  }

  /** The star that a washed attribute value stands for, 0 for none. */
  getAttributeStarLevel(attributeID: number, attributeNum: number) {
    const row = this.getPurifyCfg(attributeID);
    return row ? row.Value.split(',').map(Number).lastIndexOf(attributeNum) + 1 : 0;
  }

  /** Position, counted from 0, to row. */
  getAllTroopsCfg() {
    return new Map(Object.values(this.troopsJson).entries());
  }

  getAllChapterDic() {
    return new Map(Object.values(this.chaptersJson).entries());
  }

  getAllFuncOpenDic() {
    return new Map(Object.values(this.funcOpenJson).map((row) => [row.templateld, row]));
  }

  /** Day to row; where several open on one day, the last of them. */
  getFuncOpenByDayCfgs() {
    return new Map(Object.values(this.funcOpenByDayJson).map((row) => [row.OpenDay, row]));
  }

  getGuaiGuaiImgBook() {
    return Object.values(this.guaiguaiJson).filter((row) => row.TuJian === 1);
  }

  getObtainCfgs(obtainItemId: number) {
    return Object.values(this.obtainItemJson).filter((row) => row.obtainItemId === obtainItemId);
  }

  getStrongerCfgs() {
    return Object.values(this.strongerJson);
  }

  getAllGuildActivitys() {
    return Object.values(this.guildEventJson);
  }

  getAllNpcKeys() {
    return Object.keys(this.npcJson);
  }

  getAllFaceKeys() {
    return Object.keys(this.faceJson);
  }

  getAllHomeStoreKeys() {
    return Object.keys(this.homeStore);
  }

  getAllNvShenKeys() {
    return Object.keys(this.nvShenJson);
  }

  getAllGuideKeys() {
    return Object.keys(this.guideJson);
  }

  getRandomNameCfgLength() {
    return Object.keys(this.playerNameJson).length;
  }

  getComposeJson() {
    return this.compose;
  }
}

function parseConditions(id: number, text: string): GuideConditions | undefined {
  try {
    return JSON.parse(text) as GuideConditions;
  } catch {
    Log.error(`引导条件错误  ${id}`);
    return undefined;
  }
}
