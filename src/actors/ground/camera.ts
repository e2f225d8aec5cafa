import { CommonCfg } from '../../constants/config';
import type { Node } from '../../engine/node';
import type { Point } from '../../engine/point';

/** Scrolls a scene over its map, and never beyond the map's edges. */
export class GameCamera {
  /** The part of the map that shows. Its corner turns a place on the screen into one on the map. */
  readonly rect = { x: 0, y: 0, width: CommonCfg.screenWidht, height: CommonCfg.screenHeight };
  private readonly centre = { x: 0, y: 0 };

  constructor(
    private readonly scene: Node,
    private readonly maxX: number,
    private readonly maxY: number,
  ) {
    scene.scrollRect = this.rect;
  }

  setTarget(x: number, y: number): void {
    this.rect.x = originFor(x, this.rect.width, this.maxX);
    this.rect.y = originFor(y, this.rect.height, this.maxY);
    this.scene.scrollRect = this.rect;
  }

  /** The middle of the view: always the same object, since it is asked for in every frame. */
  getCameraPos(): Point {
    this.centre.x = this.rect.x + this.rect.width / 2;
    this.centre.y = this.rect.y + this.rect.height / 2;
    return this.centre;
  }
}

function originFor(target: number, screen: number, map: number): number {
  if (target < screen / 2) return 0;
  return target <= map - screen / 2 ? target - screen / 2 : map - screen;
}
