import { Graphics, Texture } from 'pixi.js';
import { Control } from './control';
import type { ShapeData } from './format';

const opaque = /^#[0-9a-f]{6}$/i;

/** A plain rectangle, such as a veil, a line or a background. */
export class Shape extends Control {
  /** For edges, round corners and transparent colours. The node itself draws all other shapes. */
  private graphics?: Graphics;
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

  /** Destroys the graphics before its parent: otherwise PixiJS would keep their outline on the graphics card. */
  dispose(): void {
    if (!this.disposed) this.graphics?.destroy();
    super.dispose();
  }

  protected resized(): void {
    const { edge, round } = this.setup;
    if (edge || round || !opaque.test(this.paint)) {
      this.drawOutline();
      return;
    }
    this.node.tint = this.paint;
    this.node.drawPicture(Texture.WHITE, { x: 0, y: 0, width: this.width, height: this.height });
  }

  private drawOutline(): void {
    const { edge, edgeWidth = 1, round = 0 } = this.setup;
    this.graphics ??= this.node.addChild(new Graphics());
    this.graphics.clear().roundRect(0, 0, this.width, this.height, round);
    if (this.paint) this.graphics.fill(this.paint);
    if (edge) this.graphics.stroke({ color: edge, width: edgeWidth, alignment: 1 });
  }
}
