import { GameDBCfg } from '../data/tables';
import { FrameAnimation } from '../engine/animation';
import type { Node } from '../engine/node';
import { tween } from '../engine/tween';
import type { Control } from '../ui/control';

const breath = { deep: 0.05, ms: 800 };

/** Lets a figure rise and sink as if it breathed. Its pivot should be at its feet. */
export function breathe(figure: Node) {
  tween(figure, { scaleY: figure.scaleY + breath.deep }, breath.ms, { loop: true, yoyo: true });
}

/** The picture of an enemy, as large as its place allows, with its feet in the middle of the lower edge. */
export class Foe {
  private figure?: FrameAnimation;
  private actor?: number;

  constructor(private readonly place: Control) {
    place.visible = false;
  }

  /** Replaces the enemy shown before, also if that one is still loading. */
  async show(actor = 0) {
    if (actor === this.actor) return;
    this.actor = actor;
    this.figure?.destroy();
    this.place.visible = false;
    const tables = GameDBCfg.Instance;
    const row = actor ? tables.getActorCfg(actor) : undefined;
    const look = row && tables.getFeatureCfg(row.FeatureID);
    if (!look) return;
    const figure = new FrameAnimation();
    this.figure = this.place.node.addChild(figure);
    await figure.load(look.neiguanrespath);
    figure.play('', 0, true);
    this.fit(figure);
    breathe(figure);
    this.place.visible = true;
  }

  private fit(figure: FrameAnimation) {
    const { x, y, width, height } = figure.drawn;
    const { place } = this;
    figure.pivot.set(x + width / 2, y + height);
    figure.position.set(place.width / 2, place.height);
    figure.scale.set(Math.min(place.width / width, place.height / height));
  }
}
