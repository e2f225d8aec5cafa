import { callCompanion } from '../../actors/companions';
import type { Entity } from '../../framework/entity';
import type { Control } from '../../ui/control';

/** Nearer than in the forest. */
const closeUp = 1.4;

/** Monsters that stand alive on a screen, each fetched once. Whoever comes late, when others are shown, stays out of sight. */
export class CompanionFigures {
  private readonly figures = new Map<number, Entity>();

  constructor(private readonly size = closeUp) {}

  /** Each at its place, and nobody else. */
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
    const { entity, row } = called;
    entity.gameObject.scale.set(row.scale * this.size);
    entity.setPosition(row.offsetX, row.offsetY);
    this.figures.set(id, entity);
    return entity;
  }

  destroy() {
    for (const figure of this.figures.values()) figure.destroy();
    this.figures.clear();
  }
}
