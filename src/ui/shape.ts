import { Graphics } from 'pixi.js';
import { Control } from './control';
import type { ShapeData } from './format';

/** A plain rectangle: veils, lines, grounds. */
export class Shape extends Control {
  private readonly graphics = this.node.addChild(new Graphics());
  private paint: string;

  constructor(private readonly setup: Omit<ShapeData, 'box'>) {
    super();
    this.paint = setup.fill ?? '';
  }

  get color(): string {
    return this.paint;
  }

  set color(value: string) {
    this.paint = value;
    this.resized();
  }

  /** By itself: along with its parent it would leave its outline on the graphics card. */
  dispose(): void {
    if (!this.disposed) this.graphics.destroy();
    super.dispose();
  }

  protected resized(): void {
    const { edge, edgeWidth = 1, round = 0 } = this.setup;
    this.graphics.clear().roundRect(0, 0, this.width, this.height, round);
    if (this.paint) this.graphics.fill(this.paint);
    if (edge) this.graphics.stroke({ color: edge, width: edgeWidth, alignment: 1 });
  }
}
