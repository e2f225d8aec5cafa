/** For tests of single screens: records what a screen sends and tells the player. The test plays the server. */
import { beforeEach, vi } from 'vitest';
import { gameClock } from '../engine/clock';
import type { Handlers } from '../net/dispatch';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import { ProtobufMsg } from '../net/protobufMsg';
import { forget } from '../net/requests';
import type { Message } from '../net/schema';
import { DialogSetting, type ScreenClass } from './dialog';
import { DialogMgr } from './dialogs';
import { TipsManager } from './tips';

/** All messages sent to the server in this test. */
// biome-ignore lint/suspicious/noExplicitAny: messages of every kind
export const sent: any[] = [];
/** All tips shown in this test. */
export const tips: string[] = [];

vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => void sent.push(message));
/** The echo that is asked for after each request. */
const called = vi.spyOn(NetEngine.Instance, 'callOut').mockImplementation(() => {});
vi.spyOn(TipsManager.Instance, 'addRichTips').mockImplementation((line) => void tips.push(line));
beforeEach(() => {
  // No test waits for what the one before has asked for.
  forget();
  sent.length = 0;
  tips.length = 0;
});

/** Receives a message from the server. It is encoded and decoded, which fills in missing lists. */
export function hear(message: Message): void {
  NetEngine.Instance.dispatcher.dispatch(ProtobufMsg.decode(ProtobufMsg.encode(message))!);
}

/** Receives the echo of the last request, or of an earlier one. For many requests that is the server's only answer. */
export const echo = (which = -1) => hear(new Msg.qianduanshujuquRet({ id: called.mock.calls.at(which)?.[0] }));

/** Receives the server's refusal of the last request. */
export function refuse(text = '背包已满'): void {
  hear(new Msg.cuowutishi({ text }));
  echo();
}

/** Returns a control of a visible screen, or of one of its panels. */
// biome-ignore lint/suspicious/noExplicitAny: controls of every kind
export function control(screen: string, path: string, panel?: string): any {
  return DialogMgr.Instance.getElemenmt(screen, panel, path);
}

/** `look` is the screen's component, as in `app/screens.ts`: "Package.Component". */
export function registerScreen(name: string, look: string, Cls: ScreenClass): void {
  const [pack, component] = look.split('.');
  DialogMgr.Instance.registerUI(new DialogSetting(`res/ui/${pack}`, pack, component, name, () => Cls, 30, false));
}

/** Registers the handlers of a feature, as the app does at its start. */
export function registerHandlers(handlers: Handlers): void {
  for (const [name, handler] of Object.entries(handlers)) {
    NetEngine.Instance.dispatcher.registerAction(name as never, handler as never);
  }
}

/** Lets game time pass in small steps, so that code can resume after each wait. */
export async function pass(ms: number): Promise<void> {
  for (let left = ms; left > 0; left -= 50) {
    gameClock.advance(50);
    for (let i = 0; i < 5; i++) await Promise.resolve();
  }
}
