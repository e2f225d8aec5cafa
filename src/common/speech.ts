import { clearTweens, tween } from '../engine/tween';
import { BaseDialog } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import type { ComponentName } from '../ui/types';

const returnTime = 300;

/** The main screens, which lie around the scene. */
const hud = () =>
  ['DialogMain', 'DialogPlayerInfo', 'DialogMainChat'].flatMap((name) => DialogMgr.Instance.getDlg(name)?.root ?? []);

/** The open screens of this kind: a talk may begin while another one goes on. */
const speaking = new Set<object>();

export const isSpeaking = () => speaking.size > 0;

/** A screen on which somebody speaks. While one is open, the main screens are hidden. */
export abstract class SpeechDialog<K extends ComponentName> extends BaseDialog<K> {
  onResume(data?: unknown) {
    super.onResume(data);
    speaking.add(this);
    for (const screen of hud()) {
      clearTweens(screen);
      screen.alpha = 0;
    }
  }

  onPause() {
    super.onPause();
    speaking.delete(this);
    if (isSpeaking()) return;
    for (const screen of hud()) tween(screen, { alpha: 1 }, returnTime, { replace: true });
  }
}
