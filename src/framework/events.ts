/**
 * The types of data that events of the game's channels carry, by event name. Each room adds those of its own events:
 * `declare module '../framework/events' { interface Payloads { [GameEventType.dailyBox]: number } }`. All others carry
 * nothing.
 */
export interface Payloads {
  /** `refreshUIProgress` of the dialog manager: how much of a screen has loaded, from 0 to 100. */
  RL: number;
}

/** For the events of data models, whose data isn't typed. */
// biome-ignore lint/suspicious/noExplicitAny: of any kind
export type AnyPayloads = Record<string, any>;

type Carried<P, E> = E extends keyof P ? P[E] : undefined;
type Data<P, E> = Carried<P, E> extends undefined ? [] : [data: Carried<P, E>];
export type Listener<P = AnyPayloads, E = string> = (data: Carried<P, E>) => unknown;

interface Registration {
  readonly listener: Listener;
  readonly owner: object;
  removed: boolean;
}

/** A channel for events between parts of the game that don't import each other. */
export class GameEvent<P = AnyPayloads> {
  /** Lists are replaced, never changed, as handlers may add and remove listeners during a dispatch. */
  private readonly registrations = new Map<string, readonly Registration[]>();

  /** The same listener of the same owner is kept once. */
  addListener<E extends string>(type: E, listener: Listener<P, E>, thisObject: object): void {
    const known = this.registrations.get(type) ?? [];
    if (known.some((one) => one.listener === listener && one.owner === thisObject)) return;
    this.registrations.set(type, [...known, { listener: listener as Listener, owner: thisObject, removed: false }]);
  }

  removeListener<E extends string>(type: E, listener: Listener<P, E>, thisObject: object): void {
    const known = this.registrations.get(type) ?? [];
    const gone = known.find((one) => one.listener === listener && one.owner === thisObject);
    if (!gone) return;
    gone.removed = true;
    this.registrations.set(
      type,
      known.filter((one) => one !== gone),
    );
  }

  removeAllListener(): void {
    for (const known of this.registrations.values()) for (const one of known) one.removed = true;
    this.registrations.clear();
  }

  /** Runs all handlers before it returns. If one fails, it is reported, and the others still run. */
  dispatch<E extends string>(type: E, ...[data]: Data<P, E>): void {
    for (const one of this.registrations.get(type) ?? []) {
      if (one.removed) continue;
      try {
        one.listener.call(one.owner, data);
      } catch (error) {
        reportError(error);
      }
    }
  }
}

/** The channels that the whole game shares. Each data model has its own. */
export class EventSystem {
  static readonly Instance = new EventSystem();

  readonly GameEvent = new GameEvent<Payloads>();
  readonly BattleEvent = new GameEvent<Payloads>();
  readonly UIEvent = new GameEvent<Payloads>();
  readonly GuideEvent = new GameEvent<Payloads>();
}

/** Raises an event on the game channel: `raise(GameEventType.dailyBox, chest)`. */
export function raise<E extends string>(event: E, ...data: Data<Payloads, E>): void {
  EventSystem.Instance.GameEvent.dispatch(event, ...data);
}

/** The events of the framework itself. */
export const SystemEventType = {
  /** On the UI channel, after a screen or a tab has been shown. */
  onDialogOpen: 'onDialogOpen',
  /** On the UI channel, after a screen has closed or all celebrations are over: what lies beneath may be free again. */
  uncovered: 'uncovered',
  /** Before the old scene exits. */
  startScene: 'startScene',
  /** The new scene is ready. A queued change may already be under way: see `loading` of `SceneMgr`. */
  sceneChanged: 'sceneChanged',
  /** The new scene has failed and stays incomplete. */
  sceneFailed: 'sceneFailed',
} as const;
