import type { Handler, MessageName } from '../net/dispatch';
import { NetEngine } from '../net/engine';
import { EventSystem, type GameEvent, type Listener, type Payloads } from './events';

type Ending = () => void;

/**
 * Events and messages for a screen or a tab. Handlers added in `onResume` are removed when it hides, those added in `onInit`
 * when it is destroyed.
 */
export abstract class Hearing {
  private whileShown: Ending[] = [];
  private whileAlive: Ending[] = [];

  /** Listens to an event of the game channel, or of another one, such as a model's. */
  on<E extends string>(event: E, listener: Listener<Payloads, E>): void;
  on<P, E extends string>(event: E, listener: Listener<P, E>, channel: GameEvent<P>): void;
  on(event: string, listener: Listener, channel?: GameEvent): void {
    const from = channel ?? (EventSystem.Instance.GameEvent as GameEvent<unknown> as GameEvent);
    from.addListener(event, listener, this);
    this.whileShown.push(() => from.removeListener(event, listener, this));
  }

  /** Listens to a message of the server. */
  protected hear<Name extends MessageName>(name: Name, handler: Handler<Name>): void {
    const { dispatcher } = NetEngine.Instance;
    dispatcher.registerAction(name, handler, this);
    this.whileShown.push(() => dispatcher.unregisterAction(name, this));
  }

  // Called by `DialogMgr` and `BaseDialog`

  keepHearing(): void {
    this.whileAlive.push(...this.whileShown.splice(0));
  }

  stopHearing(): void {
    for (const end of this.whileShown.splice(0)) end();
  }

  endHearing(): void {
    this.stopHearing();
    for (const end of this.whileAlive.splice(0)) end();
  }
}
