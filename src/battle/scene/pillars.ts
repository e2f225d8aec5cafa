/*
 * Lets fighters appear one after another, each in a burst of light. load fetches the animation,
 * call pairs an effect with each entity, and play reveals them in that order.
 */
import { Effect } from '../../actors/fight/effect';
import { gameClock } from '../../engine/clock';
import type { Node } from '../../engine/node';
import type { Entity } from '../../framework/entity';
import { ResMgr } from '../../framework/resources';

const path = 'Anim/Skill/guangzhu.ani';
const atlas = 'res/atlas/sprites/Skill/guanzhu.atlas';
const size = 2;
const apart = 200;

/** Pillars of light, out of which the fighters step, one after the other. */
export class LightPillars {
  private pillars: { effect: Effect; entity: Entity }[] = [];

  constructor(private readonly layer: Node) {}

  load() {
    return ResMgr.Instance.loadGroupAsync(this.layer, [path, atlas]);
  }

  call(fighters: readonly Entity[]) {
    this.pillars = fighters.map((entity) => ({ entity, effect: new Effect(path, atlas, size) }));
  }

  async play() {
    for (const { effect, entity } of this.pillars) {
      effect.scale.set(size);
      effect.position.copyFrom(entity.gameObject.position);
      effect.playOnce(this.layer);
      entity.gameObject.visible = true;
      // Also waits after the last one, so five fighters take a second of game time.
      await gameClock.wait(apart, this.layer);
    }
  }

  destroy() {
    for (const { effect } of this.pillars) effect.destroy();
    // Emptied so that a second destroy, when the scene is left, finds nothing to destroy again.
    this.pillars = [];
  }
}
