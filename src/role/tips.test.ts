import { beforeAll, beforeEach, expect, test } from 'vitest';
import { DataBetterEquip } from '../data/bag/betterEquip';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import { model } from '../framework/data';
import type { AnyDialog } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import { registerScreen, sent } from '../framework/testScreens';
import { Msg } from '../net/messages';
import { loadPackage } from '../ui/packages';
import { DialogBetterEquip } from './betterEquip';
import { DialogEquipTips } from './equipTip';

const dialogs = DialogMgr.Instance;
registerScreen('DialogEquipTips', 'TIPS.DialogZhuangbeiTIPS1', DialogEquipTips);
registerScreen('DialogBetterEquip', 'haozhuangbei.Dialoggengqiangzhuangbei', DialogBetterEquip);

const player = model(DataPlayer);
const control = (name: string, path: string) => (dialogs.getDlg(name) as AnyDialog).getControlByPath(path)!;

beforeAll(() => loadPackage('res/ui/Common'));

beforeEach(() => {
  dialogs.destroyAll();
  const piece = { Type: 3, Job: '1', Quality: 1, Icon: 1 };
  Object.assign(GameDBCfg.Instance, {
    itemJson: { 5: { ...piece, ID: 5, position: 5 }, 6: { ...piece, ID: 6, position: 6 } },
  });
});

test.each([
  ['the free left side', 5, [6], true, 5],
  ['the free right side', 5, [5], true, 6],
  ['the left side when both are taken', 5, [5, 6], true, 5],
  ['the second role, looked at last', 6, [5, 6, 7, 8], false, 15],
] as [string, number, number[], boolean, number][])('a ring or amulet goes to %s', async (_, id, worn, isMain, pos) => {
  const items = worn.map((slot) => ({ pos: slot, id, oid: String(slot) }));
  player.refreshEquip(new Msg.huoqusuoyouwupinRet({ itemtab: items }));
  player.isShowMainRole = isMain;
  const sItem = new Msg.itemdb({ id, oid: 'new' });
  await dialogs.showDialog('DialogEquipTips', null, { type: 1, sItem, equipBaseId: id, petOid: null });
  control('DialogEquipTips', 'card.buttons.act').click();
  expect(sent.splice(0)).toEqual([{ id }, { weiyiid: 'new', pos }]);
  expect(dialogs.dialogVisiable('DialogEquipTips')).toBe(false);
});

const offer = (oid: string) => ({ position: 5, serverInfo: new Msg.zhuangbeitianjia({ db: { id: 5, oid } }) });

test('a better piece is put on after ten seconds, or when the player agrees', async () => {
  player.refreshEquip(new Msg.huoqusuoyouwupinRet());
  model(DataBetterEquip).equipsToEquip = ['a', 'b', 'c'].map(offer);
  await dialogs.showDialog('DialogBetterEquip');
  for (let i = 0; i < 9; i++) gameClock.advance(1000);
  expect(sent).toEqual([]);
  gameClock.advance(1000);
  control('DialogBetterEquip', 'wear').click();
  expect(sent.splice(0)).toEqual([
    { weiyiid: 'a', pos: 5 },
    { weiyiid: 'b', pos: 5 },
  ]);
  control('DialogBetterEquip', 'close').click();
  gameClock.advance(10_000);
  expect([sent, dialogs.getDlg('DialogBetterEquip')]).toEqual([[], undefined]);
});

test('an offer that ends by itself still takes the tap that was meant for it, and shows what has come meanwhile', async () => {
  player.refreshEquip(new Msg.huoqusuoyouwupinRet());
  model(DataBetterEquip).equipsToEquip = [offer('a')];
  await dialogs.showDialog('DialogBetterEquip');
  for (let i = 0; i < 10; i++) gameClock.advance(1000);
  control('DialogBetterEquip', 'wear').click();
  model(DataBetterEquip).equipsToEquip = [offer('b')];
  gameClock.advance(400);
  control('DialogBetterEquip', 'wear').click();
  expect(sent.splice(0).map(({ weiyiid }) => weiyiid)).toEqual(['a', 'b']);
  gameClock.advance(400);
  expect(dialogs.getDlg('DialogBetterEquip')).toBeUndefined();
});

test('what has waited no longer replaces anything as good, whatever jewels that holds', async () => {
  const ring = { Type: 3, Job: '1', Quality: 1, Icon: 1, position: 5 };
  Object.assign(GameDBCfg.Instance, { itemJson: { 5: { ...ring, ID: 5, NeedLevel: 10 }, 7: { ...ring, ID: 7 } } });
  const wearing = (id: number) => {
    player.refreshEquip(new Msg.huoqusuoyouwupinRet({ itemtab: [{ pos: 5, id, oid: 'old', baoshi: [5012, -1] }] }));
  };
  wearing(7);
  model(DataBetterEquip).equipsToEquip = ['a', 'b'].map(offer);
  await dialogs.showDialog('DialogBetterEquip');
  for (let i = 0; i < 10; i++) gameClock.advance(1000);
  wearing(5);
  for (let i = 0; i < 10; i++) gameClock.advance(1000);
  expect(sent.splice(0)).toEqual([{ weiyiid: 'a', pos: 5 }]);
});
