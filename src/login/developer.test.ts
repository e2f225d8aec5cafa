import { expect, test } from 'vitest';
import { show } from '../framework/dialogs';
import { control, registerScreen, sent, tips } from '../framework/testScreens';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import { loadPackage } from '../ui/packages';
import { DialogLogin } from './developer';

test('a server may answer with numbers: 1 leads on, and any other lets the player try again', async () => {
  await Promise.all(['Common.first', 'ICON.first'].map((name) => loadPackage(`res/ui/${name}`)));
  registerScreen('DialogLogin', 'Login.DialogLogin', DialogLogin);
  await show('DialogLogin');
  const answer = (ret: number) =>
    NetEngine.Instance.dispatcher.dispatch(Object.assign(new Msg.PreLoginRet(), { ret: ret as never }));
  const button = control('DialogLogin', 'btnLogin');
  button.enabled = false;
  answer(1);
  expect(sent).toEqual([expect.any(Msg.CheckLogin)]);
  answer(7);
  expect([button.enabled, tips]).toEqual([true, ['7']]);
});
