import { beforeEach, expect, test, vi } from 'vitest';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { SceneMgr } from '../../framework/scenes';
import { Msg } from '../../net/messages';
import { DataFunctionOpen } from '../functions/functions';
import { DataMoney } from './money';
import { DataPlayer } from './player';

const player = model(DataPlayer);
const show = vi.spyOn(DialogMgr.Instance, 'showDialog').mockResolvedValue();
const role = { name: '小满', job: 2, sex: 2, oid: '1' };

/** The rises that were shown while these fight values came. */
function risesOf(...values: number[]) {
  show.mockClear();
  for (const zhanli of values) player.refreshAttribute(new Msg.shuxingbao({ zhanli }));
  return show.mock.calls.map(([, , rise]) => Object.values(rise as object));
}

beforeEach(() => {
  SceneMgr.Instance.curSceneName = 'AutoFightScene';
});

test('a higher fight value is shown, but not what a battle brings', () => {
  expect(risesOf(0, 500, 800, 700, 750)).toEqual([
    [500, 800],
    [700, 750],
  ]);
  SceneMgr.Instance.curSceneName = 'BattleScene';
  expect(risesOf(900)).toEqual([]);
  SceneMgr.Instance.curSceneName = 'AutoFightScene';
  expect(risesOf(900)).toEqual([]);
});

test('another role starts without what was known of the former one', () => {
  const functions = model(DataFunctionOpen);
  player.enterRole(role);
  functions.funcitonOpen(new Msg.xitongkaiqiyikaiqiid({ id: [9001] }));
  functions.setFuncOpenByDaysData(new Msg.gongNengYuGaoRet({ itemArr: [{ id: 2, flag: 0 }] }));
  player.refreshUnBattleBuff(new Msg.feizhandoubuff());
  risesOf(500);

  player.enterRole(role);
  expect([functions.isFuncOpen(9001), player.lastFightNumber]).toEqual([true, 500]);
  player.enterRole({ ...role, oid: '2' });
  expect([functions.isFuncOpen(9001), player.buffData]).toEqual([false, undefined]);
  functions.setFuncOpenByDaysData(new Msg.gongNengYuGaoRet({ itemArr: [{ id: 2, flag: 1 }] }));
  expect(risesOf(600)).toEqual([]);
});

test('each kind of money has its own amount', () => {
  const money = new DataMoney();
  for (const type of [1, 2, 3, 4, 5, 6]) money.goldChange(new Msg.goldgaibian({ type, num: type * 10 }));
  const { gold, diamond, stone, wood, caizuan } = money;
  expect([gold, diamond, stone, wood, caizuan]).toEqual([10, 20, 30, 40, 50]);
});
