import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { DataSoloRank } from '../../data/competition/arena';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { hear, pass, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { loadPackage } from '../../ui/packages';
import { DialogSoloArenaMain } from './hub';
import { DialogSoloResult } from './result';

registerScreen('DialogSoloArenaMain', 'JJCDanren.DialogDanRenJJC', DialogSoloArenaMain);
registerScreen('DialogSoloResult', 'JJCDanren.Dialogbifen', DialogSoloResult);

beforeAll(() => loadPackage('res/ui/Common'));
beforeEach(() => {
  DialogMgr.Instance.destroyAll();
  Object.assign(model(DataPlayer), { roleName: '小满', job: 2, sex: 2 });
  Object.assign(GameDBCfg.Instance, { npcJson: {} });
});

async function open<Screen>(name: 'DialogSoloArenaMain' | 'DialogSoloResult', data?: object): Promise<Screen> {
  await DialogMgr.Instance.showDialog(name, undefined, data);
  return DialogMgr.Instance.getDlg(name) as Screen;
}

const rival = (paihang: number, tiaozhan = 0) =>
  new Msg.jingjichangshuju({ paihang, tiaozhan, name: `第${paihang}`, job: 1, sex: 1, biaoqian: 1000 + paihang });

test.each([
  { free: 2, cost: 20, challenged: 0, enabled: true, shown: '' },
  { free: 0, cost: 0, challenged: 0, enabled: true, shown: '' },
  { free: 0, cost: 50, challenged: 0, enabled: true, shown: '50' },
  { free: 0, cost: -1, challenged: 0, enabled: false, shown: '' },
  { free: 2, cost: 0, challenged: 1, enabled: false, shown: '' },
])('with $free free fights and a price of $cost a rival can be challenged: $enabled', async (state) => {
  const { free, cost, challenged, enabled, shown } = state;
  const hub = await open<DialogSoloArenaMain>('DialogSoloArenaMain');
  const duishou = [rival(7, challenged), rival(3, challenged), rival(5, challenged)];
  const panel = { mingci: 6, jifen: 100, jinrucishu: free, tiaozhanxh: cost, duishou, xhzuanshi: 20 };
  hear(new Msg.jingjichangmianbanfanhui(panel));

  const rows = hub.getControl('rivals').controls as Component<'JJCDanren.Rival'>[];
  expect(rows.map((row) => row.getChild('rank').text)).toEqual(['3', '5', '7']);
  const button = rows[0].getChild('challenge');
  expect([button.enabled, button.getChild('goldshuliang').text]).toEqual([enabled, shown]);
  expect([hub.getControl('refresh').visible, hub.getControlByPath('paid.cost').text]).toEqual([false, '20']);
});

test.each([
  { before: 10, now: 7, change: '-3', arrow: 'jt1' },
  { before: 10, now: 12, change: '2', arrow: 'jt2' },
  { before: 10, now: 10, change: '0', arrow: 'jt2' },
])('from place $before to $now reads $change, and two seconds later the arena is open again', async (state) => {
  const { before, now, change, arrow } = state;
  Object.assign(model(DataSoloRank), { mySoloRank: before, mySoloScore: 100 });
  const result = await open<DialogSoloResult>('DialogSoloResult', { zijimingci: now, zongjifen: 95 });
  expect(result.getControlByPath('own.rank').text).toBe(change);
  expect(result.getControlByPath('own.points').text).toBe('-5');
  expect(result.getControlByPath('own.arrow').url).toBe(`ui://JJCDanren/${arrow}`);
  await pass(2100);
  await vi.waitFor(() => expect(DialogMgr.Instance.dialogVisiable('DialogSoloArenaMain')).toBe(true));
  expect(sent).toContainEqual({ mapid: 1000 });
});

test('whoever logs in anew is not led back by the last fight', async () => {
  await open('DialogSoloResult', { zijimingci: 7, zongjifen: 95 });
  DialogMgr.Instance.destroyAll();
  await pass(2100);
  expect(sent).toEqual([]);
});
