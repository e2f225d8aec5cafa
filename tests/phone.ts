import type { Page } from 'playwright-core';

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
      if (method === 'Login') setTimeout(() => globalThis.SDKHelper.OnNativeMsg(login));
      if (/Role$/.test(method)) told.push([method, text]);
      return answers[method];
    };
    Object.assign(globalThis, { told, nativeShell: { system: 'Android', openClass: () => ({ call }) } });
  }, uid);
};
