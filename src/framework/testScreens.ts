import { gameClock } from '../engine/clock';
import type { Handlers } from '../net/dispatch';
import { NetEngine } from '../net/engine';
import { DialogSetting, type ScreenClass } from './dialog';
import { DialogMgr } from './dialogs';

/** For tests of a screen alone; what it looks like is named as in the list of all screens: "Package.Component". */
export function registerScreen(name: string, look: string, Cls: ScreenClass): void {
  const [pack, component] = look.split('.');
  DialogMgr.Instance.registerUI(new DialogSetting(`res/ui/${pack}`, pack, component, name, () => Cls, 30, false));
}

/** The standing handlers of a feature, which else the app registers at its start. */
export function registerHandlers(handlers: Handlers): void {
  for (const [name, handler] of Object.entries(handlers)) {
    NetEngine.Instance.dispatcher.registerAction(name as never, handler as never);
  }
}

/** Game time, in which each wait that ends starts the next one. */
export async function pass(ms: number): Promise<void> {
  for (let left = ms; left > 0; left -= 50) {
    gameClock.advance(50);
    for (let i = 0; i < 5; i++) await Promise.resolve();
  }
}
