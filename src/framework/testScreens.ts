/** The bench for tests of a screen alone: what it sends and says is caught, and the test speaks for the server. */
import { beforeEach, vi } from 'vitest';
import { gameClock } from '../engine/clock';
import type { Handlers } from '../net/dispatch';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import { ProtobufMsg } from '../net/protobufMsg';
import type { Message } from '../net/schema';
import { DialogSetting, type ScreenClass } from './dialog';
import { DialogMgr } from './dialogs';
import { TipsManager } from './tips';

/** What went to the server in this test. */
// biome-ignore lint/suspicious/noExplicitAny: messages of every kind
export const sent: any[] = [];
/** What floated up the screen in this test. */
export const tips: string[] = [];

vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => void sent.push(message));
/** What goes out behind each request. */
const called = vi.spyOn(NetEngine.Instance, 'callOut').mockImplementation(() => {});
vi.spyOn(TipsManager.Instance, 'addRichTips').mockImplementation((line) => void tips.push(line));
beforeEach(() => {
  sent.length = 0;
  tips.length = 0;
});

/** As it comes over the line, with every list in its place. */
export function hear(message: Message): void {
  NetEngine.Instance.dispatcher.dispatch(ProtobufMsg.decode(ProtobufMsg.encode(message))!);
}

/** The echo of the last request, or of an earlier one: all that a server says to many of them. */
export const echo = (which = -1) => hear(new Msg.qianduanshujuquRet({ id: called.mock.calls.at(which)?.[0] }));

/** As a server refuses what was asked last. */
export function refuse(text = '背包已满'): void {
  hear(new Msg.cuowutishi({ text }));
  echo();
}

/** A control of a screen that is shown, or of one of its panels. */
// biome-ignore lint/suspicious/noExplicitAny: controls of every kind
export function control(screen: string, path: string, panel?: string): any {
  return DialogMgr.Instance.getElemenmt(screen, panel, path);
}

/** What a screen looks like is named as in the list of all screens: "Package.Component". */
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
