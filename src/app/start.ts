import { CommonCfg } from '../constants/config';
import { addFonts } from '../engine/fonts';
import { loader } from '../engine/loader';
import { stage } from '../engine/stage';
import { SDKHelper } from '../shell/sdk';
import { canFillScreen, fillScreenAtFirstTap } from './fullScreen';
import { enterGame, initGame } from './game';
import { connectShell } from './shell';
import { checkUpdate } from './update';

/** From the empty page to the login. */
export async function start(): Promise<void> {
  if (import.meta.env.DEV) (await import('./standInShell')).openStandInShell();
  const size = canFillScreen() ? screen : undefined;
  if (size) fillScreenAtFirstTap();
  await Promise.all([stage.start(document.body, size), addFonts('res/fonts/fonts.css')]);
  readScreen();
  connectShell();
  SDKHelper.Instance.Init();
  if (SDKHelper.Instance.onMobileDevices) {
    reportCrashes();
    await checkUpdate(enter);
  } else await enter();
}

function readScreen(): void {
  CommonCfg.screenWidht = stage.width;
  CommonCfg.halfScreenWidth = stage.width / 2;
  // From the stage's width, as the phone may still be held upright.
  CommonCfg.iphoneX = SDKHelper.Instance.isIOS && stage.width * 9 > stage.height * 16;
}

/** Nobody sees a phone's console, so errors that nothing catches go to its shell. The game carries on. */
function reportCrashes(): void {
  window.addEventListener('error', ({ error, message }) => reportCrash(error ?? message));
  window.addEventListener('unhandledrejection', ({ reason }) => reportCrash(reason));
}

/** Does nothing where there is no shell. */
export function reportCrash(reason: unknown): void {
  SDKHelper.Instance.postCrash((reason as Error)?.stack ?? String(reason));
}

async function enter(): Promise<void> {
  initGame();
  // First, as it contains the names of all other files.
  loader.fileNames = (await loader.load<Record<string, string>>('version.json')) ?? {};
  await enterGame();
  if (import.meta.env.DEV) await (await import('./shortcut')).takeShortcut();
}
