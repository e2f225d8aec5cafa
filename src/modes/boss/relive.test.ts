import { expect, test } from 'vitest';
import { DataBoss } from '../../data/modes/boss';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { control, pass, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { DialogRelive } from './relive';

test('the rest ends by itself or by the button, and only the button asks the server', async () => {
  registerScreen('DialogRelive', 'WorldBoss.Dialogfuhuo', DialogRelive);
  model(DataBoss).updateData(new Msg.shijiebossmapmianban({ fhcd: 3 }));
  const isOpen = () => DialogMgr.Instance.dialogVisiable('DialogRelive');
  await DialogMgr.Instance.showDialog('DialogRelive');
  await pass(3900);
  expect([isOpen(), control('DialogRelive', 'countdown').text]).toEqual([true, '00:00:00']);
  await pass(100);
  expect([isOpen(), sent.length]).toEqual([false, 0]);
  await DialogMgr.Instance.showDialog('DialogRelive');
  control('DialogRelive', 'relive').click();
  expect([isOpen(), sent]).toEqual([false, [new Msg.shijiebossfuhuo()]]);
});
