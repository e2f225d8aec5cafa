/** Measures the time from the tap to the start of a second fight, compared with the pauses that its opening contains. */
import type { AddressInfo } from 'node:net';
import { openServer } from '../../server/testing/testServer';
import type { DialogMgr } from '../../src/framework/dialogs';
import type { SceneMgr } from '../../src/framework/scenes';
import type { NetEngine } from '../../src/net/engine';
import type { Msg } from '../../src/net/messages';
import type { Button } from '../../src/ui/button';
import type { TextInput } from '../../src/ui/textInput';
import { playOn } from '../../tests/ownLine';
import { launchBrowser } from '../browser';
import { buildClient, loginIsShown, openHost } from './coldStart';
import type { Measured } from './page';

declare const GF: { DialogMgr: typeof DialogMgr; SceneMgr: typeof SceneMgr; NetEngine: typeof NetEngine };

/** From this level on a troop joins the fight. */
const hero = { lv: 7 };

export async function measureNextFight(): Promise<Measured[]> {
  await buildClient();
  const [host, server, browser] = await Promise.all([openHost(), openServer(), launchBrowser()]);
  await server.makeHero('anna', hero);
  // A small page, as slow drawing in software would delay the clock.
  const page = await browser.newPage({ viewport: { width: 284, height: 160 } });
  page.setDefaultTimeout(90_000);
  await playOn(page, server.port);
  // Functions compiled by tsx call this helper, which the page lacks.
  await page.addInitScript('globalThis.__name = (named) => named');
  await page.goto(`http://127.0.0.1:${(host.address() as AddressInfo).port}/index.html`);
  await page.waitForFunction(loginIsShown);
  await page.evaluate(logIn);
  const shares: number[] = [];
  for (let i = 0; i < 2; i++) {
    await page.waitForFunction(isIdle);
    shares.push(await page.evaluate(enterFight));
  }
  await Promise.all([browser.close(), server.close()]);
  host.close();
  return [{ name: 'from the tap to a second fight', measured: shares[1], limit: 1.2 }];
}

function logIn() {
  const control = (name: string) => GF.DialogMgr.Instance.getElemenmt('DialogLogin', undefined, name);
  (control('account') as TextInput).text = 'anna';
  (control('pwd') as TextInput).text = 'secret';
  (control('btnLogin') as Button).click();
}

function isIdle() {
  const { curSceneName, loading } = GF.SceneMgr.Instance;
  return curSceneName === 'AutoFightScene' && !loading;
}

/** Returns the time taken, as a multiple of the pauses. */
async function enterFight() {
  const { Instance: net } = GF.NetEngine;
  const { dispatcher } = net;
  const [sendMsg, dispatch] = [net.sendMsg, dispatcher.dispatch];
  await GF.DialogMgr.Instance.showDialog('DialogChallenge');
  let pauses = 0;
  const start = performance.now();
  const begun = new Promise<void>((done) => {
    dispatcher.dispatch = (message) => {
      const others = ((message as Msg.tiaozhanguankaRet).shujutab?.length ?? 1) - 1;
      if (message.$type.name === 'tiaozhanguankaRet') pauses = 3660 + 230 * others;
      dispatch.call(dispatcher, message);
    };
    net.sendMsg = (message) => {
      sendMsg.call(net, message);
      if (message.$type.name === 'sceneready') done();
    };
  });
  (GF.DialogMgr.Instance.getElemenmt('DialogChallenge', undefined, 'n22') as Button).click();
  await begun;
  const taken = performance.now() - start;
  Object.assign(net, { sendMsg });
  Object.assign(dispatcher, { dispatch });
  return taken / pauses;
}
