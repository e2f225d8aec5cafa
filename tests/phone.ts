import type { Page } from 'playwright-core';
import { build, type Rollup } from 'vite';
import type * as StandInPayment from '../src/app/standInPayment';
import type { SDKHelper } from '../src/shell/sdk';

declare const standInShop: typeof StandInPayment;

/** The phone's side: it logs the player in at once and writes down what it is told. */
export const beAPhone = (uid: string) => async (page: Page) => {
  await page.addInitScript((uid) => {
    const answers: Record<string, string> = {
      getAppInfo: '{"pkName":"com.torvane.velmor","versionCode":"7","versionName":"1.2","deviceID":"d1"}',
      getCDN: '/publisher/',
      getPlateNumber: 'ICP 1',
    };
    const told: [method: string, text: string][] = [];
    const login = JSON.stringify({ type: 'login', uid, token: 't', channeluid: 'c' });
    const call = (method: string, text = '') => {
      // Answers only after `call` has returned, as a timer runs once the present code is done.
      if (method === 'Login') setTimeout(() => globalThis.SDKHelper.OnNativeMsg(login));
      if (/Role$/.test(method)) told.push([method, text]);
      return answers[method];
    };
    Object.assign(globalThis, { told, nativeShell: { system: 'Android', openClass: () => ({ call }) } });
  }, uid);
};

/** From now on the player has a phone's shop at hand, as the stand-in shell shows it. */
export async function openShop(page: Page): Promise<void> {
  const lib = { entry: 'src/app/standInPayment.ts', name: 'standInShop', formats: ['iife' as const] };
  // Built in memory: nothing is written, and the bundle sets the global `standInShop` that the
  // shell below calls.
  const built = await build({ configFile: false, publicDir: false, logLevel: 'warn', build: { write: false, lib } });
  const [{ output }] = built as Rollup.RollupOutput[];
  await page.addScriptTag({ content: output[0].code });
  await page.evaluate(() => {
    // Only 'pay' does something; any other method gets false.
    const call = (method: string, text = '') => method === 'pay' && standInShop.askToPay(text);
    globalThis.nativeShell = { system: 'Android', orientation: '', openClass: () => ({ call }) };
    (globalThis.SDKHelper as typeof SDKHelper).Instance.Init();
  });
}
