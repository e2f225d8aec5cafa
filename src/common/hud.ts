import { clearTweens, tween } from '../engine/tween';
import { DialogMgr } from '../framework/dialogs';

const returnTime = 300;

/** What lies around the scene. */
const hud = () =>
  ['DialogMain', 'DialogPlayerInfo', 'DialogMainChat'].flatMap((name) => DialogMgr.Instance.getDlg(name)?.root ?? []);

/** Whoever speaks has the scene to himself. */
export function hideHud(): void {
  for (const screen of hud()) {
    clearTweens(screen);
    screen.alpha = 0;
  }
}

export function bringBackHud(): void {
  for (const screen of hud()) tween(screen, { alpha: 1 }, returnTime, { replace: true });
}
