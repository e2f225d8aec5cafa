import { AnimationClipType } from '../../constants/figures';
import { GameDBCfg } from '../../data/tables';
import { FrameAnimation } from '../../engine/animation';
import { gameClock } from '../../engine/clock';
import { loader } from '../../engine/loader';
import type { Node } from '../../engine/node';

/** An effect counts as finished after this time, so that the fight goes on if its file lacks the clip. */
const longest = 3000;

/** An animated effect, such as a shot or a blessing. It is on the stage only while it plays. */
export class Effect extends FrameAnimation {
  private readonly ends: (() => void)[] = [];

  constructor(
    path: string,
    atlas: string,
    readonly size = 1,
  ) {
    super();
    this.onComplete(this.finish, this);
    void this.load(path, atlas);
  }

  /** If it is playing already, it starts again, and the earlier `end` waits for the new one. */
  playOnce(parent: Node, end?: () => void) {
    if (end) this.ends.push(end);
    parent.addChild(this);
    this.play(AnimationClipType.playEffect);
    gameClock.once(longest, this, this.finish);
  }

  playOn(parent: Node) {
    parent.addChild(this);
    this.play(AnimationClipType.playEffect, 0, true);
  }

  /** Ends the effect now, as if it had played to its end. */
  finish() {
    gameClock.clear(this, this.finish);
    this.stop();
    this.removeFromParent();
    for (const end of this.ends.splice(0)) end();
  }
}

/** A fighter's effects by their ids. There is one of each: shown again, it starts again. */
export class EffectSet {
  private readonly effects = new Map<number, Effect>();

  /** Loads an effect's files before the fight needs them. */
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
