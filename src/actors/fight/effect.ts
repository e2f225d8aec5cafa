import { AnimationClipType } from '../../constants/figures';
import { GameDBCfg } from '../../data/tables';
import { FrameAnimation } from '../../engine/animation';
import { gameClock } from '../../engine/clock';
import { loader } from '../../engine/loader';
import type { Node } from '../../engine/node';

/** A file without the clip must hold nobody up who waits for its end. */
const longest = 3000;

/** A picture that moves: a blow, a shot, a blessing. It is on the stage only while it plays. */
export class Effect extends FrameAnimation {
  private end?: () => void;

  constructor(
    path: string,
    atlas: string,
    readonly size = 1,
  ) {
    super();
    this.onComplete(this.finish, this);
    void this.load(path, atlas);
  }

  /** Started anew while it plays, it forgets who waited for its end. */
  playOnce(parent: Node, end?: () => void) {
    this.end = end;
    parent.addChild(this);
    this.play(AnimationClipType.playEffect);
    gameClock.once(longest, this, this.finish);
  }

  playOn(parent: Node) {
    parent.addChild(this);
    this.play(AnimationClipType.playEffect, 0, true);
  }

  /** From the stage, as if it had come to its end. */
  finish() {
    const { end } = this;
    this.end = undefined;
    gameClock.clear(this, this.finish);
    this.stop();
    this.removeFromParent();
    end?.();
  }
}

/** What a fighter can show, by its ids. One of each is enough: shown again, it starts anew. */
export class EffectSet {
  private readonly effects = new Map<number, Effect>();

  /** Fetches its files, so that a blow waits for nothing. */
  static async preload(id: number) {
    const row = id ? GameDBCfg.Instance.getSkillEffectCfg(id) : undefined;
    if (row) await loader.loadGroup([row.Path, row.AtlasPath]);
  }

  get(id: number) {
    const known = this.effects.get(id);
    if (known || !id) return known;
    const row = GameDBCfg.Instance.getSkillEffectCfg(id);
    if (!row) return undefined;
    const effect = new Effect(row.Path, row.AtlasPath, row.Scale);
    this.effects.set(id, effect);
    return effect;
  }

  destroy() {
    for (const effect of this.effects.values()) effect.destroy();
    this.effects.clear();
  }
}
