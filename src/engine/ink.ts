import { ImageSource, Texture } from 'pixi.js';

/**
 * Canvases for reuse. PixiJS keeps some memory for every source that it has ever drawn, so with a new one for each text
 * memory would grow as long as the game runs.
 */
const spare: ImageSource[] = [];

/** Returns a texture painted by `draw`. Sizes are in points. Free it with `wipe`. */
export function paint(
  width: number,
  height: number,
  resolution: number,
  draw: (pen: CanvasRenderingContext2D) => void,
): Texture {
  const source = spare.pop() ?? new ImageSource({ resource: document.createElement('canvas') });
  const canvas = source.resource as HTMLCanvasElement;
  canvas.width = Math.ceil(width * resolution);
  canvas.height = Math.ceil(height * resolution);
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D;
  pen.scale(resolution, resolution);
  draw(pen);
  source.resize(canvas.width / resolution, canvas.height / resolution, resolution);
  return new Texture({ source });
}

/** Frees a texture of `paint`. Nothing may show it any more. */
export function wipe(texture: Texture): void {
  if (texture === Texture.EMPTY) return;
  const { source } = texture;
  texture.destroy();
  source.unload();
  // Frees the pixels.
  (source.resource as HTMLCanvasElement).width = 0;
  spare.push(source);
}
