import { GameEventType } from '../constants/events';
import { FrameAnimation } from '../engine/animation';
import { EventSystem, GameEvent } from '../framework/events';

/** A character's frame animation: it plays the clip last asked for as soon as its file is there. */
export class GameAnimation extends FrameAnimation {
  /** A clip has shown its last frame. */
  static readonly complete = 'complete';

  /** The name last asked for. */
  nowClip = '';
  readonly events = new GameEvent();

  constructor() {
    super();
    this.onComplete(() => this.events.dispatch(GameAnimation.complete), this);
  }

  /** Also resolves if the figure is destroyed meanwhile: the rest of its line-up may wait for this. */
  async loadAnimAsync(animURL: string) {
    if (this.destroyed || !animURL) return;
    const { GameEvent: game } = EventSystem.Instance;
    game.dispatch(GameEventType.loadSceneRes, animURL);
    await this.fetch(animURL);
    if (this.destroyed) return;
    game.dispatch(GameEventType.clipCached, animURL);
  }

  playAnimation(name = '', start = 0, loop = false) {
    if (this.destroyed) return;
    this.nowClip = name;
    this.play(name, start, loop);
  }
}
