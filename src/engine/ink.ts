import { ImageSource, Texture } from 'pixi.js';

/**
 * Canvases that were given back. The renderer never quite forgets a source that it has drawn, and texts come and go all
 * the time: with a new source for each, memory would grow as long as somebody plays.
 */
const spare: ImageSource[] = [];

/** A texture that `draw` paints, in points. Give it back with `wipe`. */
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

/** Nobody may show the texture any more. */
export function wipe(texture: Texture): void {
  if (texture === Texture.EMPTY) return;
  const { source } = texture;
  texture.destroy();
  source.unload();
  // Without pixels it costs next to nothing.
  (source.resource as HTMLCanvasElement).width = 0;
  spare.push(source);
}
