import { beforeEach, expect, test, vi } from 'vitest';
import { Log } from '../framework/log';
import { GameDBCfg } from './tables';

const error = vi.spyOn(Log, 'error').mockImplementation(() => {});
let tables: GameDBCfg;

beforeEach(() => {
  tables = new GameDBCfg();
  error.mockClear();
});

test('a look-up gives the row itself, or tells which one is missing', () => {
  const row = { name: '长剑' };
  Object.assign(tables, { itemJson: { 7: row } });
  expect(tables.getItemCfg(7)).toBe(row);
  expect([tables.getItemCfg(8), tables.getBuildingCfg(3), tables.getMapCfg(5), tables.getFirstChapterCfg()]).toEqual(
    Array(4).fill(undefined),
  );
  expect(error.mock.calls.flat()).toEqual(['物品信息不存在  8', '建筑信息不存在，id =  3', '第一章节信息不存在  ']);
});

test('rows are walked in the order of their numbers', () => {
  const rows = (...list: [id: number, row: object][]) => Object.fromEntries(list);
  Object.assign(tables, {
    troopsJson: rows([10, { ID: 10 }], [2, { ID: 2 }], [1, { ID: 1 }]),
    obtainItemJson: rows(
      [9, { id: 9, obtainItemId: 5 }],
      [4, { id: 4, obtainItemId: 5 }],
      [1, { id: 1, obtainItemId: 6 }],
    ),
    funcOpenByDayJson: rows([1, { OpenDay: 3 }], [2, { OpenDay: 5 }], [3, { OpenDay: 3, title: 'last' }]),
    autoFightLvJson: rows([1, { funcid: 1 }], [2, { funcid: 0 }], [3, { funcid: 3 }], [4, { funcid: 4 }]),
  });
  expect([...tables.getAllTroopsCfg()].map(([at, { ID }]) => [at, ID])).toEqual([
    [0, 1],
    [1, 2],
    [2, 10],
  ]);
  expect(tables.getObtainCfgs(5).map(({ id }) => id)).toEqual([4, 9]);
  expect([...tables.getFuncOpenByDayCfgs()]).toEqual([
    [3, { OpenDay: 3, title: 'last' }],
    [5, { OpenDay: 5 }],
  ]);
  expect(tables.getNextAutoFightOpenFunc(1)?.funcid).toBe(3);
});

test('battle slots count from the middle of the stage, in two layouts', () => {
  Object.assign(tables, {
    battlePosJson: { 3: { ID: 3, DIR: 1, X: 0, Y: 0 }, 1003: { ID: 1003, DIR: 2, X: -200, Y: 100 } },
  });
  expect(tables.getBattlePosition(3, 1)).toEqual({ ID: 3, DIR: 1, X: 568, Y: 320 });
  expect(tables.getBattlePosition(3, 2)).toEqual({ ID: 1003, DIR: 2, X: 368, Y: 420 });
  expect(tables.getBattlePosition(4, 1)).toEqual({});
});

test("a guide step's conditions are read once; one that can't be read has none", () => {
  Object.assign(tables, { guideJson: { 1: { ID: 1, Condition: '{"Lv":3}' }, 2: { ID: 2, Condition: '{"Lv":' } } });
  const { conditions } = tables.getGuideCfg(1)!;
  expect(conditions).toEqual({ Lv: 3 });
  expect(tables.getGuideCfg(1)!.conditions).toBe(conditions);
  expect(tables.getGuideCfg(2)!.conditions).toBeUndefined();
});

test('a washed attribute shows its star', () => {
  Object.assign(tables, { purifyJson: { 8: { Value: '10,20,30' } } });
  expect([20, 25].map((value) => tables.getAttributeStarLevel(8, value))).toEqual([2, 0]);
  expect(tables.getAttributeStarLevel(9, 20)).toBe(0);
  expect(error).toHaveBeenCalledWith('属性星级信息不存在  9');
});
