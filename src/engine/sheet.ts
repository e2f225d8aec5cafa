import { ImageSource, Rectangle, Texture } from 'pixi.js';

/** Space for one text, in points. */
const slot = { width: 128, height: 32 };
const columns = 4;
const slots = 32;

/**
 * One canvas for many short texts, such as the names over a crowd. With one texture for each, switching between them would
 * take most of the drawing time.
 */
class Sheet {
  private readonly source = new ImageSource({ resource: document.createElement('canvas') });
  private free: number[] = [];
  private resolution = 0;

  get isEmpty(): boolean {
    return this.free.length === slots;
  }

  holds(resolution: number): boolean {
    return this.resolution === resolution && this.free.length > 0;
  }

  clear(resolution: number): this {
    const canvas = this.source.resource as HTMLCanvasElement;
    this.resolution = resolution;
    this.free = Array.from({ length: slots }, (_, i) => i);
    canvas.width = columns * Math.ceil(slot.width * resolution);
    canvas.height = (slots / columns) * Math.ceil(slot.height * resolution);
    this.source.resize(canvas.width / resolution, canvas.height / resolution, resolution);
    return this;
  }

  paint(width: number, height: number, draw: (pen: CanvasRenderingContext2D) => void): Texture {
    const { resolution, source } = this;
    const at = this.free.pop() as number;
    const [slotWidth, slotHeight] = [slot.width, slot.height].map((side) => Math.ceil(side * resolution));
    const [x, y] = [(at % columns) * slotWidth, Math.floor(at / columns) * slotHeight];
    const pen = (source.resource as HTMLCanvasElement).getContext('2d') as CanvasRenderingContext2D;
    pen.setTransform(1, 0, 0, 1, x, y);
    pen.clearRect(0, 0, slotWidth, slotHeight);
    pen.scale(resolution, resolution);
    draw(pen);
    source.update();
    const pixels = (side: number) => Math.ceil(side * resolution) / resolution;
    const frame = new Rectangle(x / resolution, y / resolution, pixels(width), pixels(height));
    const texture = new Texture({ source, frame });
    givers.set(texture, () => this.free.push(at));
    return texture;
  }
}

const sheets: Sheet[] = [];
const givers = new WeakMap<Texture, () => void>();

/** Like `paint`, but on a shared canvas. Returns nothing if the text is too large for it. Free the texture with `wipeShared`. */
export function paintShared(
  width: number,
  height: number,
  resolution: number,
  draw: (pen: CanvasRenderingContext2D) => void,
): Texture | undefined {
  if (width > slot.width || height > slot.height) return undefined;
  const sheet = sheets.find((one) => one.holds(resolution)) ?? openSheet(resolution);
  return sheet.paint(width, height, draw);
}

function openSheet(resolution: number): Sheet {
  const unused = sheets.find((one) => one.isEmpty);
  if (unused) return unused.clear(resolution);
  const sheet = new Sheet().clear(resolution);
  sheets.push(sheet);
  return sheet;
}

/** Frees a texture of `paintShared`. Returns false for any other. */
export function wipeShared(texture: Texture): boolean {
  const give = givers.get(texture);
  if (!give) return false;
  give();
  texture.destroy();
  return true;
}
