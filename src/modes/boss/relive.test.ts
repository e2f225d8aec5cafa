/*
 * Runs the real revival and boss screens on a clock that the test moves, and watches which
 * messages and events come out of them. The first test follows the two ways in which a rest can
 * end, the second one the switch for fighting automatically.
 */
import { expect, test, vi } from 'vitest';
import { GameEventType } from '../../constants/events';
import { DataBoss } from '../../data/modes/boss';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { EventSystem } from '../../framework/events';
import { control, pass, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { DialogWorldBoss } from './hud';
import { DialogRelive } from './relive';

test('the rest ends by itself or by the button, and only the button asks the server', async () => {
  registerScreen('DialogRelive', 'WorldBoss.Dialogfuhuo', DialogRelive);
  model(DataBoss).updateData(new Msg.shijiebossmapmianban({ fhcd: 3 }));
  const isOpen = () => DialogMgr.Instance.dialogVisiable('DialogRelive');
  await DialogMgr.Instance.showDialog('DialogRelive');
  // A rest of 3 seconds shows zero after the third second and ends only with the fourth, so at
  // 3900 ms the screen must still be there.
  await pass(3900);
  expect([isOpen(), control('DialogRelive', 'countdown').text]).toEqual([true, '00:00:00']);
  await pass(100);
  expect([isOpen(), sent.length]).toEqual([false, 0]);
  await DialogMgr.Instance.showDialog('DialogRelive');
  control('DialogRelive', 'relive').click();
  expect([isOpen(), sent]).toEqual([false, [new Msg.shijiebossfuhuo()]]);
});

test('whoever turns the automatic fight on sets off at once, or after his rest', async () => {
  registerScreen('DialogWorldBoss', 'WorldBoss.DialogWorldBoss', DialogWorldBoss);
  await DialogMgr.Instance.showDialog('DialogWorldBoss');
  const setsOff = vi.fn();
  EventSystem.Instance.GameEvent.addListener(GameEventType.moveToBoss, setsOff, setsOff);
  const automatic = control('DialogWorldBoss', 'autoFight');
  // The first tap turns the wish on and sets the hero off; the second turns it off and must raise
  // nothing.
  for (let taps = 0; taps < 2; taps++) automatic.click();
  expect(setsOff).toHaveBeenCalledTimes(1);
  await DialogMgr.Instance.showDialog('DialogRelive');
  // Now the wish is turned on during a rest: it is stored, but the number of departures stays at
  // 1.
  automatic.click();
  expect([setsOff.mock.calls.length, model(DataBoss).autoFight]).toEqual([1, true]);
});
