import { createHash } from 'node:crypto';
import { basename } from 'node:path';
import type { Files } from '../jobs';
import type { Picture } from './raster';

export interface Frame {
  filename: string;
  picture: Picture;
  /** What the index tells of it besides its place. */
  also?: object;
}

interface Place {
  x: number;
  y: number;
}

/** What every graphics card can hold, each way. */
const largest = 4096;

/**
 * Packs pictures into one, equal ones once. Writes `address` (an ".atlas", the index in pixels) and the picture beside it.
 * So many pixels lie between two, so that neighbours do not shine into each other.
 */
export async function pack(
  address: string,
  about: { scale: number; width?: number; height?: number },
  frames: readonly Frame[],
  gap: number,
  encode: (sheet: Picture) => Promise<Uint8Array>,
): Promise<Files> {
  const unique = new Map<string, Picture>();
  const packed = frames.map(({ picture }) => {
    const id = `${picture.width} ${createHash('md5').update(picture.pixels).digest('hex')}`;
    if (!unique.has(id)) unique.set(id, picture);
    return unique.get(id)!;
  });
  const { width, height, places } = arrange([...unique.values()], gap);
  if (height > largest) throw new Error(`${address}: the pictures need more than ${largest} by ${largest} pixels`);
  const image = `${basename(address, '.atlas')}.webp`;
  const index = {
    image,
    ...about,
    frames: frames.map(({ filename, also }, i) => {
      const { width: w, height: h } = packed[i];
      return { filename, ...places.get(packed[i])!, w, h, ...also };
    }),
  };
  const folder = address.slice(0, address.lastIndexOf('/') + 1);
  const sheet = { width, height, pixels: compose(width, height, places) };
  return { [address]: JSON.stringify(index), [folder + image]: await encode(sheet) };
}

/** Rows of pictures, the tallest first, in a sheet that is about square. */
function arrange(pictures: readonly Picture[], gap: number) {
  const order = [...pictures].sort((a, b) => b.height - a.height);
  const area = order.reduce((sum, { width, height }) => sum + (width + gap) * (height + gap), 0);
  const widest = Math.max(...order.map((picture) => picture.width)) + gap;
  const width = Math.min(largest, Math.max(widest, Math.ceil(Math.sqrt(area) * 1.04)));
  const places = new Map<Picture, Place>();
  let [x, y, row] = [0, 0, 0];
  for (const picture of order) {
    if (x + picture.width + gap > width) [x, y, row] = [0, y + row, 0];
    places.set(picture, { x: x + 1, y: y + 1 });
    x += picture.width + gap;
    row = Math.max(row, picture.height + gap);
  }
  return { width, height: y + row, places };
}

function compose(width: number, height: number, places: ReadonlyMap<Picture, Place>): Buffer {
  const pixels = Buffer.alloc(width * height * 4);
  for (const [picture, { x, y }] of places) {
    for (let line = 0; line < picture.height; line++) {
      const to = ((y + line) * width + x) * 4;
      picture.pixels.copy(pixels, to, line * picture.width * 4, (line + 1) * picture.width * 4);
    }
  }
  return pixels;
}
