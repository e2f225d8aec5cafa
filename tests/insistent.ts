/*
 * Brings a player from whichever known screen is open into the running game, within a time limit.
 * Each round runs findWay in the page, which answers 'there', a point in page pixels, or undefined
 * when nothing can be tapped yet. comeIn clicks the point, pauses and asks anew. Nothing is
 * remembered between rounds, so the screens may come in another order or come back.
 */
import type { DialogMgr } from '../src/framework/dialogs';
import type { SceneMgr } from '../src/framework/scenes';
import type { NetEngine } from '../src/net/engine';
import type { Button } from '../src/ui/button';
import type { Control } from '../src/ui/control';
import type { TextInput } from '../src/ui/textInput';
import type { Player } from './player';

declare const GF: {
  DialogMgr: typeof DialogMgr;
  SceneMgr: typeof SceneMgr;
  NetEngine: typeof NetEngine;
};

/** Goes on tapping whatever leads into the game until he is there, connected, and nothing covers it. */
export async function comeIn(player: Player, account: string, seconds: number): Promise<boolean> {
  const end = Date.now() + seconds * 1000;
  while (Date.now() < end) {
    // findWay runs in the page, so it can use its argument and the page's globals but nothing else
    // of this module. A call that fails, say because the page is reloading, counts as a round
    // without a way.
    const way = await player.page.evaluate(findWay, account).catch(() => undefined);
    if (way === 'there') return true;
    if (way) await player.page.mouse.click(way.x, way.y, { delay: 50 });
    await player.page.waitForTimeout(300);
  }
  return false;
}

/** The next control to tap, or whether the player has arrived. */
function findWay(account: string) {
  if (!('GF' in globalThis)) return undefined;
  const { Instance: dialogs } = GF.DialogMgr;
  const { Instance: scenes } = GF.SceneMgr;
  const find = <T extends Control>(screen: string, path: string) => {
    const control = dialogs.getElemenmt(screen, undefined, path) as T | null;
    if (!control?.enabled || control.grayed) return undefined;
    // A control may be visible itself and still sit in a hidden or untouchable box, so its parents
    // have to pass as well.
    for (let box: Control | undefined = control; box; box = box.parent)
      if (!box.visible || !box.touchable) return undefined;
    return control;
  };
  const write = (screen: string, path: string, text: string) => {
    const field = find<TextInput>(screen, path);
    if (field) field.text = text;
  };
  write('DialogLogin', 'account', account);
  write('DialogLogin', 'pwd', 'secret');
  write('DialogCreate', 'name', account);

  const isCovered = ['DialogLoading', 'DialogLoadingDlg', 'DialogAlert'].some((name) => dialogs.dialogVisiable(name));
  const isShown = ['DialogMain', 'DialogGuidePlot'].some((name) => dialogs.dialogVisiable(name));
  const isInGame = scenes.curSceneName !== 'LoginScene' && isShown;
  if (isInGame && !isCovered && !scenes.loading && GF.NetEngine.Instance.connected) return 'there';

  const consent = find<Button>('DialogThirdLogin', 'panel.consent.box');
  // The first match wins: an alert is answered before anything else, and consent is ticked before
  // panel.enter gets its turn.
  const control =
    find('DialogAlert', 'n8') ??
    find('DialogLogin', 'btnLogin') ??
    find('DialogThirdLogin', 'notice.close') ??
    find('DialogThirdLogin', 'retry') ??
    (consent?.selected ? undefined : consent) ??
    find('DialogThirdLogin', 'panel.enter') ??
    find('DialogCreate', 'create');
  if (!control) return undefined;
  const { x, y } = control.localToStage(control.width / 2, control.height / 2);
  const picture = document.querySelector('canvas')!.getBoundingClientRect();
  // On a canvas 320 pixels high the scale is 0.5, so the stage point (100, 200) lies 50 right of
  // and 100 below the canvas's corner.
  const scale = picture.height / 640;
  return { x: picture.left + x * scale, y: picture.top + y * scale };
}
