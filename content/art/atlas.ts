import type { Files } from '../jobs';
import { pack } from './packing';
import { type Canvas, type Picture, raster, toFlatWebp, toWebp } from './raster';

export interface Frame {
  /** File name without ending, such as "run_you_00001". */
  name: string;
  draw(): string;
}

interface Trimmed extends Picture {
  /** Corner on the untrimmed canvas. */
  left: number;
  top: number;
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
  const drawn = new Map<Frame['draw'], Trimmed>();
  const inPoints = (pixels: number) => Math.round((pixels / scale) * 100) / 100;
  const trimmed = frames.map(({ name, draw }) => {
    const picture = drawn.get(draw) ?? trim(raster(draw(), canvas, scale));
    drawn.set(draw, picture);
    return { filename: `${name}.png`, picture, also: { dx: inPoints(picture.left), dy: inPoints(picture.top) } };
  });
  const { width, height } = canvas;
  const encode = (sheet: Picture) => (soft ? toWebp(sheet, 80) : toFlatWebp(sheet));
  return pack(address, { scale, width, height }, trimmed, gap, encode);
}

function trim({ width, height, pixels }: Picture): Trimmed {
  let [left, top, right, bottom] = [width, height, -1, -1];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (pixels[(y * width + x) * 4 + 3] < 4) continue;
      left = Math.min(left, x);
      right = Math.max(right, x);
      top = Math.min(top, y);
      bottom = y;
    }
  }
  if (right < 0) return { left: 0, top: 0, width: 1, height: 1, pixels: Buffer.alloc(4) };
  const size = { width: right - left + 1, height: bottom - top + 1 };
  const cut = Buffer.alloc(size.width * size.height * 4);
  for (let y = 0; y < size.height; y++) {
    const from = ((y + top) * width + left) * 4;
    pixels.copy(cut, y * size.width * 4, from, from + size.width * 4);
  }
  return { ...size, left, top, pixels: cut };
}
