import type { Handler, MessageName } from '../net/dispatch';
import { NetEngine } from '../net/engine';
import { EventSystem, type GameEvent, type Listener } from './events';

/** What a screen or a tab hears only while it shows. To be asked for in `onResume`, at every show anew. */
export abstract class Hearing {
  private endings: (() => void)[] = [];

  /** An event of the game's channel, or of another one, such as a model's. */
  protected on(event: string, listener: Listener, channel: GameEvent = EventSystem.Instance.GameEvent): void {
    channel.addListener(event, listener, this);
    this.endings.push(() => channel.removeListener(event, listener, this));
  }

  /** A message of the server that no other screen waits for. */
  protected hear<Name extends MessageName>(name: Name, handler: Handler<Name>): void {
    const { dispatcher } = NetEngine.Instance;
    dispatcher.registerAction(name, handler, this);
    this.endings.push(() => dispatcher.unregisterAction(name, this));
  }

  /** Whoever shows and hides it calls this: before each show, and after each hide. */
  stopHearing(): void {
    for (const end of this.endings) end();
    this.endings = [];
  }
}
