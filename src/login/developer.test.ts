import { expect, test, vi } from 'vitest';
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
  const [button, account, password] = ['btnLogin', 'account', 'pwd'].map((name) => control('DialogLogin', name));
  vi.spyOn(NetEngine.Instance, 'connectByURLAsync').mockResolvedValue(true);
  Object.assign(account, { text: 'anna' });
  Object.assign(password, { text: 'secret' });
  button.click();
  await Promise.resolve();
  account.text = 'bert';
  answer(1);
  expect(sent).toEqual([expect.any(Msg.PreLogin), expect.objectContaining({ account: 'anna', password: 'secret' })]);
  answer(7);
  expect([button.enabled, tips]).toEqual([true, ['7']]);
});
