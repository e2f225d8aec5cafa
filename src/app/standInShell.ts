import { CommonCfg } from '../constants/config';
import { askToPay, tellServer } from './standInPayment';

/**
 * Plays a phone's shell in the browser, to try the publisher's login, the resource update and payments: `?shell=iOS` or
 * `?shell=Android`, and `&update=2` for a version 2 to download. With `&as=anna` the publisher's login is skipped.
 */
export function openStandInShell(): void {
  const query = new URLSearchParams(location.search);
  const system = query.get('shell');
  if (system !== 'iOS' && system !== 'Android') return;

  const version = query.get('update');
  // The "#" makes a data address ignore the file name that follows.
  const cdn = version ? `data:,{"zipversion":${Number(version)},"size":88000000}#` : '/publisher/';
  const answers: Record<string, string> = {
    getCDN: cdn,
    getAppInfo: '{"pkName":"com.torvane.velmor","versionCode":"100","versionName":"1.0.0","deviceID":"browser"}',
    getPlateNumber: '演示外壳，并非真实平台',
  };
  CommonCfg.thirdPlatform = !query.has('as');
  globalThis.cdn = cdn;
  globalThis.updateByZip = download;
  globalThis.nativeShell = {
    system,
    orientation: '',
    openClass: () => ({ call: (method, text) => answer(method, text, answers) }),
  };
  void tellServer();
}

function answer(method: string, text: string | undefined, answers: Record<string, string>): string | undefined {
  // On iOS the name ends with a colon.
  if (text && /^pay:?$/.test(method)) askToPay(text);
  if (method === 'Login') {
    const player = { type: 'login', uid: 'browser', token: 'stand-in', channeluid: 'browser' };
    setTimeout(() => globalThis.SDKHelper.OnNativeMsg(JSON.stringify(player)), 300);
  }
  return answers[method];
}

const download: NonNullable<typeof globalThis.updateByZip> = (_zip, onState, onEnd) => {
  let percent = 0;
  const timer = setInterval(() => {
    percent += 2;
    if (percent <= 100) onState('downloading', percent);
    else onState('updating', 0);
    if (percent < 140) return;
    clearInterval(timer);
    onEnd();
  }, 60);
};
