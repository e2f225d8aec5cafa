import { beforeAll, expect, test, vi } from 'vitest';
import { handlers } from '../../data/collections/handlers';
import { DataMoney } from '../../data/player/money';
import { GameDBCfg } from '../../data/tables';
import { gameClock, plainClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { control, hear, registerHandlers, registerScreen, sent } from '../../framework/testScreens';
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

test('ten prizes appear, after the ten before if their screen was closed too early; a closed chest burns no more', async () => {
  const dialogs = DialogMgr.Instance;
  model(DataMoney).diamond = 5000;
  await dialogs.showDialog(name);
  const screen = dialogs.getDlg(name) as Dialoghuojiang1;
  const [again, prizes] = [screen.getControl('n25'), screen.getControl('n16')];
  const pass = (ms: number) => {
    for (let at = 0; at < ms; at += 50) gameClock.advance(50);
  };
  const answer = async () => {
    const legend = { id: 65014, num: 1 };
    hear(new Msg.molongbaoxiangret({ hq: Array(10).fill(legend) }));
    pass(400);
    await Promise.resolve();
  };
  pass(2400);
  expect([again.visible, again.enabled]).toEqual([true, false]);
  await answer();
  pass(900);
  expect([prizes.numItems, again.enabled, again.visible]).toEqual([5, true, false]);
  pass(1500);
  again.click();
  await answer();
  pass(2400);
  expect([prizes.numItems, sent.length]).toEqual([10, 2]);
  plainClock.advance(400);
  again.click();
  screen.close();
  await dialogs.showDialog(name);
  await answer();
  await answer();
  pass(4000);
  expect([control(name, 'n16').numItems, sent.length]).toEqual([20, 4]);
});

test('the dragon wakes under a veil, and then gives once', async () => {
  const dialogs = DialogMgr.Instance;
  const opened = vi.spyOn(dialogs, 'showDialog');
  await dialogs.showDialog('DialogMolong');
  const screen = dialogs.getDlg('DialogMolong') as DialogMolong;
  const isOpen = () => opened.mock.calls.filter(([screen]) => screen === name).length;
  const veil = screen.getControl('n25');
  screen.getControl('n3').click();
  veil.click();
  expect([isOpen(), veil.visible]).toEqual([0, true]);
  for (let at = 0; at < 3000; at += 50) gameClock.advance(50);
  expect([isOpen(), veil.visible]).toEqual([1, false]);
  dialogs.destroyAll();
});

test('the chest opens also for who never went digging, though its prizes lie in cells of that package', async () => {
  await DialogMgr.Instance.showDialog('DialogMolong');
  expect(DialogMgr.Instance.dialogVisiable('DialogMolong')).toBe(true);
});
