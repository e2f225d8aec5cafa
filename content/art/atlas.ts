import type { Files } from '../jobs';
import { pack } from './packing';
import { type Canvas, type Cutout, type Picture, rasterCutout, toFlatWebp, toWebp } from './raster';

export interface Frame {
  /** File name without ending, such as "run_you_00001". */
  name: string;
  draw(): string;
}

const gap = 2;

/**
 * The frames of one canvas, trimmed; dx and dy are the corner of each on the canvas, in points. Soft lights need a picture
 * of many colours.
 */
export async function packAtlas(
  address: string,
  canvas: Canvas,
  scale: number,
  frames: Frame[],
  soft = false,
): Promise<Files> {
  const drawn = new Map<Frame['draw'], Cutout>();
  const inPoints = (pixels: number) => Math.round((pixels / scale) * 100) / 100;
  const trimmed = frames.map(({ name, draw }) => {
    const picture = drawn.get(draw) ?? rasterCutout(draw(), canvas, scale);
    drawn.set(draw, picture);
    return { filename: `${name}.png`, picture, also: { dx: inPoints(picture.left), dy: inPoints(picture.top) } };
  });
  const { width, height } = canvas;
  const encode = (sheet: Picture) => (soft ? toWebp(sheet, 80) : toFlatWebp(sheet));
  return pack(address, { scale, width, height }, trimmed, gap, encode);
}
