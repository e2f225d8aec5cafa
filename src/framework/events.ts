/** Any handler of at most one value. */
export type Listener = (data: never) => unknown;

interface Registration {
  readonly listener: Listener;
  readonly owner: object;
  removed: boolean;
}

/** A channel on which parts of the game tell each other what happened, without knowing each other. */
export class GameEvent {
  /** A list is replaced, never changed, so that a dispatch under way is safe from what its handlers add and remove. */
  private readonly registrations = new Map<string, readonly Registration[]>();

  /** The same listener of the same owner is kept once. */
  addListener(type: string, listener: Listener, thisObject: object): void {
    const known = this.registrations.get(type) ?? [];
    if (known.some((one) => one.listener === listener && one.owner === thisObject)) return;
    this.registrations.set(type, [...known, { listener, owner: thisObject, removed: false }]);
  }

  removeListener(type: string, listener: Listener, thisObject: object): void {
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

  /** Runs every handler before it returns. One that fails is reported and keeps nobody else from hearing. */
  dispatch(type: string, data?: unknown): void {
    for (const one of this.registrations.get(type) ?? []) {
      if (one.removed) continue;
      try {
        one.listener.call(one.owner, data as never);
      } catch (error) {
        reportError(error);
      }
    }
  }
}

/** The channels of the whole game. Data models have their own. */
export class EventSystem {
  static readonly Instance = new EventSystem();

  readonly GameEvent = new GameEvent();
  readonly BattleEvent = new GameEvent();
  readonly UIEvent = new GameEvent();
  readonly GuideEvent = new GameEvent();
}

/** What the framework itself tells. */
export const SystemEventType = {
  /** On the UI channel, after a screen or a tab has been shown. */
  onDialogOpen: 'onDialogOpen',
  /** Before the old scene exits. */
  startScene: 'startScene',
  /** The new scene is ready. A queued change may already be under way: see `loading` of `SceneMgr`. */
  sceneChanged: 'sceneChanged',
} as const;
