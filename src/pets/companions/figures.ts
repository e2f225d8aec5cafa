import { type Called, callCompanion } from '../../actors/companions';
import { MonsterRenderCom } from '../../actors/monster';
import type { Entity } from '../../framework/entity';
import type { Control } from '../../ui/control';

/** Nearer than in the forest, if it has room. */
const closeUp = 1.4;
/** So much of its room it leaves free, since it breathes and wags its tail. */
const margin = 0.92;

interface Room {
  width: number;
  /** Up to the name above it. */
  height: number;
}

/** Monsters that stand alive on a screen, each fetched once. Whoever comes late, when others are shown, stays out of sight. */
export class CompanionFigures {
  private readonly figures = new Map<number, Entity>();

  constructor(private readonly room: Room) {}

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
    this.figures.set(id, called.entity);
    void called.ready.then(() => this.fit(called));
    return called.entity;
  }

  /** The tallest and the widest are shown smaller, and all stand in the middle. */
  private fit({ entity, row }: Called) {
    const render = entity.getCom(MonsterRenderCom);
    if (!render || entity.gameObject.destroyed) return;
    const { x, y, width } = render.drawn;
    const own = render.root.scaleX;
    const scale = Math.min(
      row.scale * closeUp,
      (margin * this.room.width) / (width * own),
      (margin * this.room.height) / (-y * own),
    );
    entity.gameObject.scale.set(scale);
    entity.setPosition(row.offsetX - (x + width / 2) * own * scale, row.offsetY);
  }

  destroy() {
    for (const figure of this.figures.values()) figure.destroy();
    this.figures.clear();
  }
}
