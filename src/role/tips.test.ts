import { beforeAll, beforeEach, expect, test } from 'vitest';
import { DataBetterEquip } from '../data/bag/betterEquip';
import { BagCMD } from '../data/bag/commands';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import { model } from '../framework/data';
import type { AnyDialog } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import { echo, registerScreen, sent } from '../framework/testScreens';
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

test('of two rings put on in a row, each gets its own hand', async () => {
  player.refreshEquip(new Msg.huoqusuoyouwupinRet());
  player.isShowMainRole = true;
  const wear = async (oid: string) => {
    await dialogs.showDialog('DialogEquipTips', null, {
      ...{ type: 1, equipBaseId: 5, petOid: null },
      sItem: new Msg.itemdb({ id: 5, oid }),
    });
    control('DialogEquipTips', 'card.buttons.act').click();
  };
  await wear('a');
  await wear('b');
  // It can't be worn after all.
  echo();
  await wear('c');
  expect(sent.flatMap(({ pos }) => pos ?? [])).toEqual([5, 6, 6]);
});

const offer = (oid: string, id = 5) => ({
  position: id,
  serverInfo: new Msg.zhuangbeitianjia({ db: { id, oid } }),
});
const letTenSecondsPass = () => {
  for (let i = 0; i < 10; i++) gameClock.advance(1000);
};

test('a better piece is put on after ten seconds, or when the player agrees', async () => {
  player.refreshEquip(new Msg.huoqusuoyouwupinRet());
  model(DataBetterEquip).equipsToEquip = [offer('a'), offer('b'), offer('none better'), offer('c', 6)];
  await dialogs.showDialog('DialogBetterEquip');
  for (let i = 0; i < 9; i++) gameClock.advance(1000);
  expect(sent).toEqual([]);
  gameClock.advance(1000);
  control('DialogBetterEquip', 'wear').click();
  expect(sent.splice(0)).toEqual([
    { weiyiid: 'a', pos: 5 },
    { weiyiid: 'b', pos: 6 },
  ]);
  control('DialogBetterEquip', 'close').click();
  gameClock.advance(10_000);
  expect([sent, dialogs.getDlg('DialogBetterEquip')]).toEqual([[], undefined]);
});

test('an offer that ends by itself still takes the tap that was meant for it, and shows what has come meanwhile', async () => {
  player.refreshEquip(new Msg.huoqusuoyouwupinRet());
  model(DataBetterEquip).equipsToEquip = [offer('a')];
  await dialogs.showDialog('DialogBetterEquip');
  letTenSecondsPass();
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
    const itemtab = [5, 6].map((pos) => ({ pos, id, oid: `old ${pos}`, baoshi: [5012, -1] }));
    player.refreshEquip(new Msg.huoqusuoyouwupinRet({ itemtab }));
  };
  wearing(7);
  model(DataBetterEquip).equipsToEquip = ['a', 'b'].map((oid) => offer(oid));
  await dialogs.showDialog('DialogBetterEquip');
  letTenSecondsPass();
  wearing(5);
  letTenSecondsPass();
  expect(sent.splice(0)).toEqual([{ weiyiid: 'a', pos: 5 }]);
});

test('who puts the second ring on by hand is offered the first for the other hand', async () => {
  player.refreshEquip(new Msg.huoqusuoyouwupinRet());
  model(DataBetterEquip).equipsToEquip = ['a', 'b'].map((oid) => offer(oid));
  await dialogs.showDialog('DialogBetterEquip');
  const tell = (leixing: number, ...itemtab: object[]) =>
    BagCMD.huoqusuoyouwupinRet(new Msg.huoqusuoyouwupinRet({ leixing, itemtab }));
  tell(1, { id: 5, oid: 'a' });
  tell(2, { id: 5, oid: 'b', pos: 5 });
  letTenSecondsPass();
  letTenSecondsPass();
  expect(sent).toEqual([{ weiyiid: 'a', pos: 6 }]);
});
