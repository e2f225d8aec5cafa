import { expect, test } from 'vitest';
import { DialogMgr } from '../../framework/dialogs';
import { control, hear, registerScreen, tips } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { Dialogwabao } from './dig';

test('whoever has dug as often as allowed can dig again the next day', async () => {
  registerScreen('Dialogwabao', 'wabao.Dialogwabao', Dialogwabao);
  await DialogMgr.Instance.showDialog('Dialogwabao');
  const dig = control('Dialogwabao', 'n16');
  hear(new Msg.wabaomianban({ num: 5, maxnum: 5 }));
  dig.click();
  expect([tips.length, dig.enabled]).toEqual([1, false]);
  hear(new Msg.wabaomianban({ num: 0, maxnum: 5 }));
  expect(dig.enabled).toBe(true);
});
