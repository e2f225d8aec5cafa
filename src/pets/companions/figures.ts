import { type Called, callCompanion } from '../../actors/companions';
import { MonsterRenderCom } from '../../actors/monster';
import type { Entity } from '../../framework/entity';
import type { Control } from '../../ui/control';

/** How much larger than in the forest, where there is room. */
const closeUp = 1.4;
/** How much of its room a monster fills. The rest is for its movements. */
const filled = 0.92;

interface Room {
  width: number;
  /** From the ground up to the name. */
  height: number;
}

/** Animated monsters on a screen, each loaded once. One that is ready only after others are shown stays hidden. */
export class CompanionFigures {
  private readonly figures = new Map<number, Entity>();

  constructor(private readonly room: Room) {}

  /** Shows each monster at its marker, and hides all others. */
  show(standing: readonly { id: number; at: Control }[]) {
    for (const { gameObject } of this.figures.values()) gameObject.visible = false;
    for (const { id, at } of standing) {
      const figure = this.figures.get(id) ?? this.call(id);
      if (!figure) continue;
      figure.gameObject.visible = true;
      at.node.addChild(figure.gameObject);
    }
  }

  private call(id: number) {
    const called = callCompanion(id);
    if (!called) return undefined;
    this.figures.set(id, called.entity);
    void called.ready.then(() => this.fit(called));
    return called.entity;
  }

  /** Centres a monster, and makes it smaller if it is too tall or too wide. */
  private fit({ entity, row }: Called) {
    const render = entity.getCom(MonsterRenderCom);
    if (!render || entity.gameObject.destroyed) return;
    const { x, y, width } = render.drawn;
    const own = render.root.scaleX;
    const scale = Math.min(
      row.scale * closeUp,
      (filled * this.room.width) / (width * own),
      (filled * this.room.height) / (-y * own),
    );
    entity.gameObject.scale.set(scale);
    entity.setPosition(row.offsetX - (x + width / 2) * own * scale, row.offsetY);
  }

  destroy() {
    for (const figure of this.figures.values()) figure.destroy();
    this.figures.clear();
  }
}
