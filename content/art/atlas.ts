import { createHash } from 'node:crypto';
import { basename } from 'node:path';
import type { Files } from '../jobs';
import { type Canvas, type Picture, raster, toFlatWebp, toWebp } from './raster';

export interface Frame {
  /** File name without ending, such as "run_you_00001". */
  name: string;
  draw(): string;
}

interface Placed extends Picture {
  /** Corner on the untrimmed canvas. */
  left: number;
  top: number;
  x: number;
  y: number;
}

const gap = 2;

/**
 * Packs frames into one picture, trimmed, equal frames once. Writes `address` (an ".atlas") and its picture beside it:
 * x, y, w, h in pixels of the picture; dx, dy the corner on the canvas, in points. Soft lights need a picture of many
 * colours.
 */
export async function packAtlas(
  address: string,
  canvas: Canvas,
  scale: number,
  frames: Frame[],
  soft = false,
): Promise<Files> {
  const unique = new Map<string, Placed>();
  const drawn = new Map<Frame['draw'], Placed>();
  const placed = frames.map(({ draw }) => {
    const trimmed = drawn.get(draw) ?? trim(raster(draw(), canvas, scale));
    drawn.set(draw, trimmed);
    const id = `${trimmed.width} ${createHash('md5').update(trimmed.pixels).digest('hex')}`;
    const picture = unique.get(id) ?? trimmed;
    unique.set(id, picture);
    return { picture, left: trimmed.left, top: trimmed.top };
  });
  const sheet = compose([...unique.values()]);
  const image = `${basename(address, '.atlas')}.webp`;
  const table = {
    image,
    scale,
    width: canvas.width,
    height: canvas.height,
    frames: placed.map(({ picture, left, top }, i) => ({
      filename: `${frames[i].name}.png`,
      x: picture.x,
      y: picture.y,
      w: picture.width,
      h: picture.height,
      dx: Math.round((left / scale) * 100) / 100,
      dy: Math.round((top / scale) * 100) / 100,
    })),
  };
  const folder = address.slice(0, address.lastIndexOf('/') + 1);
  return { [address]: JSON.stringify(table), [folder + image]: await (soft ? toWebp(sheet, 80) : toFlatWebp(sheet)) };
}

function trim({ width, height, pixels }: Picture): Placed {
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
  if (right < 0) return { left: 0, top: 0, width: 1, height: 1, pixels: Buffer.alloc(4), x: 0, y: 0 };
  const size = { width: right - left + 1, height: bottom - top + 1 };
  const cut = Buffer.alloc(size.width * size.height * 4);
  for (let y = 0; y < size.height; y++) {
    const from = ((y + top) * width + left) * 4;
    pixels.copy(cut, y * size.width * 4, from, from + size.width * 4);
  }
  return { ...size, left, top, pixels: cut, x: 0, y: 0 };
}

/** Rows of pictures, the tallest first, in a sheet that is about square. */
function compose(pictures: Placed[]): Picture {
  const order = [...pictures].sort((a, b) => b.height - a.height);
  const area = order.reduce((sum, { width, height }) => sum + (width + gap) * (height + gap), 0);
  const widest = Math.max(...order.map((picture) => picture.width)) + gap;
  const width = Math.min(4096, Math.max(widest, Math.ceil(Math.sqrt(area) * 1.04)));
  let [x, y, row] = [0, 0, 0];
  for (const picture of order) {
    if (x + picture.width + gap > width) {
      x = 0;
      y += row;
      row = 0;
    }
    picture.x = x + 1;
    picture.y = y + 1;
    x += picture.width + gap;
    row = Math.max(row, picture.height + gap);
  }
  const height = y + row;
  const pixels = Buffer.alloc(width * height * 4);
  for (const picture of order) {
    for (let line = 0; line < picture.height; line++) {
      const to = ((picture.y + line) * width + picture.x) * 4;
      picture.pixels.copy(pixels, to, line * picture.width * 4, (line + 1) * picture.width * 4);
    }
  }
  return { width, height, pixels };
}
