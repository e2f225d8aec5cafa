import { ImageSource, Rectangle, Texture } from 'pixi.js';

/** In points, and one line high. */
const slot = { width: 128, height: 32 };
const columns = 4;
const slots = 32;

/**
 * One canvas for many short texts. In a crowd each has his name over his head, and with a texture for each name the
 * drawing would take most of its time to change from one to the next.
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

/** A texture that `draw` paints, or none when it is too large for a sheet. Give it back with `wipeShared`. */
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

/** Answers whether it was one of a sheet. */
export function wipeShared(texture: Texture): boolean {
  const give = givers.get(texture);
  if (!give) return false;
  give();
  texture.destroy();
  return true;
}
