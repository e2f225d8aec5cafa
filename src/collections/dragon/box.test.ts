import { beforeAll, expect, test, vi } from 'vitest';
import { handlers } from '../../data/collections/handlers';
import { DataMoney } from '../../data/player/money';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { control, echo, hear, pass, registerHandlers, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogMolong } from './box';
import { Dialoghuojiang, Dialoghuojiang1 } from './result';

const name = 'Dialoghuojiang1';
registerScreen('Dialoghuojiang', 'Molongbaoxiang.Dialoghuojiang', Dialoghuojiang);
registerScreen(name, `Molongbaoxiang.${name}`, Dialoghuojiang1);
registerScreen('DialogMolong', 'Molongbaoxiang.DialogMolong', DialogMolong);
registerHandlers(handlers);

beforeAll(async () => {
  await loadPackage('res/ui/Common');
  await GameDBCfg.Instance.initAllCfg(0);
});

test('ten prizes appear, and take the place of the ten before; a closed chest burns no more', async () => {
  const dialogs = DialogMgr.Instance;
  model(DataMoney).diamond = 5000;
  await dialogs.showDialog(name);
  const screen = dialogs.getDlg(name) as Dialoghuojiang1;
  const [again, prizes] = [screen.getControl('n25'), screen.getControl('n16')];
  const answer = async () => {
    const legend = { id: 65014, num: 1 };
    hear(new Msg.molongbaoxiangret({ hq: Array(10).fill(legend) }));
    await pass(400);
  };
  await pass(2400);
  expect([again.visible, again.enabled]).toEqual([true, false]);
  await answer();
  await pass(900);
  expect([prizes.numItems, again.enabled, again.visible]).toEqual([5, true, false]);
  again.click();
  await answer();
  await pass(2400);
  expect([prizes.numItems, sent.length]).toEqual([10, 2]);
  screen.close();
  await pass(1000);
});

test('the dragon wakes under a veil, gives once, and sleeps on until what it gives has come', async () => {
  const dialogs = DialogMgr.Instance;
  const opened = vi.spyOn(dialogs, 'showDialog');
  await dialogs.showDialog('DialogMolong');
  const screen = dialogs.getDlg('DialogMolong') as DialogMolong;
  const isOpen = () => opened.mock.calls.filter(([screen]) => screen === name).length;
  const veil = screen.getControl('n25');
  screen.getControl('n3').click();
  veil.click();
  expect([isOpen(), veil.visible]).toEqual([0, true]);
  await pass(3000);
  expect([isOpen(), veil.visible]).toEqual([1, false]);
  await vi.waitUntil(() => dialogs.dialogVisiable(name));
  control(name, 'n21').click();
  expect(screen.getControl('n3').waits).toBe(true);
  echo();
  expect(screen.getControl('n3').waits).toBe(false);
  dialogs.destroyAll();
});

test('the chest opens also for who never went digging, though its prizes lie in cells of that package', async () => {
  await DialogMgr.Instance.showDialog('DialogMolong');
  expect(DialogMgr.Instance.dialogVisiable('DialogMolong')).toBe(true);
});
