import { expect, test, vi } from 'vitest';
import { DataThirdLogin } from '../data/login/login';
import { gameClock } from '../engine/clock';
import { model } from '../framework/data';
import { show } from '../framework/dialogs';
import { control, registerScreen } from '../framework/testScreens';
import type { List } from '../ui/list';
import { loadPackage } from '../ui/packages';
import { DialogThirdLogin } from './publisher';

/** Answers the requests for servers, one after the other. */
const answers: ((text: string) => void)[] = [];
const servers = ['晨曦', '微风'].map((server_name) => ({ labelName: '一区', server_name, server_status: 102 }));
const list = JSON.stringify({ Data: JSON.stringify({ server_list: servers }) });
const at = (path: string) => control('DialogThirdLogin', path);

test('late answers leave the chosen server alone and bring no notices back, but another account does', async () => {
  await Promise.all(['Common.first', 'ICON.first', 'denglu'].map((name) => loadPackage(`res/ui/${name}`)));
  registerScreen('DialogThirdLogin', 'denglu.Dialogdenglu', DialogThirdLogin);
  await show('DialogThirdLogin');
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url) => {
    const isList = String(url).includes('getServerList');
    return new Response(isList ? await new Promise<string>((done) => answers.push(done)) : list);
  });
  const logIn = () => model(DataThirdLogin).event.dispatch(DataThirdLogin.thirdLoginSucess);
  for (let tries = 0; tries < 2; tries++) {
    logIn();
    at('notice.close').click();
    // Long enough for a retry.
    gameClock.advance(9000);
  }
  answers[0]('no answer');
  answers[1](list);
  await expect.poll(() => at('panel.server').text).toBe('微风');
  expect(at('notice').visible).toBe(false);

  at('panel.notices').click();
  at('notice.close').click();
  (at('selector.servers') as List).controls[0].click();
  answers[2](list);
  logIn();
  await new Promise((done) => setTimeout(done, 50));
  expect([at('panel.server').text, at('notice').visible]).toEqual(['晨曦', false]);

  model(DataThirdLogin).refreshData('bert', 'token', 1);
  logIn();
  expect(at('notice').visible).toBe(true);
});
