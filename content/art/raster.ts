import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';

export interface Picture {
  width: number;
  height: number;
  /** Red, green, blue, alpha; colours are not multiplied by alpha. */
  pixels: Buffer;
}

/** Where a drawing lies: its size, and the place of its origin from the top left corner. */
export interface Canvas {
  width: number;
  height: number;
  originX?: number;
  originY?: number;
}

export function raster(svg: string, { width, height, originX = 0, originY = 0 }: Canvas, scale = 1): Picture {
  const size = `width="${width * scale}" height="${height * scale}"`;
  const view = `viewBox="${-originX} ${-originY} ${width} ${height}"`;
  const page = `<svg xmlns="http://www.w3.org/2000/svg" ${size} ${view}>${svg}</svg>`;
  const picture = new Resvg(page, { font: { loadSystemFonts: false } }).render();
  return { width: picture.width, height: picture.height, pixels: straighten(picture.pixels) };
}

/** A picture with nothing round it, and where its corner lies on the canvas, in pixels. */
export interface Cutout extends Picture {
  left: number;
  top: number;
}

/** Only what is drawn: figures fill a small part of their canvas, and the rest of it would take a third of the time. */
export function rasterCutout(svg: string, { width, height, originX = 0, originY = 0 }: Canvas, scale: number): Cutout {
  const page = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${-originX} ${-originY} ${width} ${height}">${svg}</svg>`;
  const drawing = new Resvg(page, { font: { loadSystemFonts: false }, fitTo: { mode: 'zoom', value: scale } });
  const box = drawing.getBBox();
  if (!box) return nothing;
  const [left, right] = pixelsOf(box.x + originX, box.width, width, scale);
  const [top, bottom] = pixelsOf(box.y + originY, box.height, height, scale);
  if (right <= left || bottom <= top) return nothing;
  const size = { width: (right - left) / scale, height: (bottom - top) / scale };
  drawing.cropByBBox(Object.assign(box, { x: left / scale - originX, y: top / scale - originY, ...size }));
  const picture = drawing.render();
  return trim({ width: picture.width, height: picture.height, pixels: straighten(picture.pixels) }, left, top);
}

const nothing: Cutout = { left: 0, top: 0, width: 1, height: 1, pixels: Buffer.alloc(4) };
/** Pixels by which a drawing may be larger than its outlines say. */
const margin = 2;

/** The first pixel of a stretch, and the one behind its last, on a canvas of so many points. */
function pixelsOf(start: number, length: number, points: number, scale: number) {
  const first = Math.floor(start * scale) - margin;
  const end = Math.ceil((start + length) * scale) + margin;
  return [Math.max(first, 0), Math.min(end, Math.ceil(points * scale))];
}

function trim({ width, height, pixels }: Picture, x0: number, y0: number): Cutout {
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
  if (right < 0) return nothing;
  const size = { width: right - left + 1, height: bottom - top + 1 };
  const cut = Buffer.alloc(size.width * size.height * 4);
  for (let y = 0; y < size.height; y++) {
    const from = ((y + top) * width + left) * 4;
    pixels.copy(cut, y * size.width * 4, from, from + size.width * 4);
  }
  return { ...size, left: x0 + left, top: y0 + top, pixels: cut };
}

/** The rasteriser multiplies colours by alpha, picture files don't: soft lights would get a dark edge. */
function straighten(pixels: Buffer) {
  for (let i = 0; i < pixels.length; i += 4) {
    const alpha = pixels[i + 3];
    if (alpha === 0 || alpha === 255) continue;
    for (let channel = i; channel < i + 3; channel++) pixels[channel] = Math.min(255, (pixels[channel] * 255) / alpha);
  }
  return pixels;
}

export function toSharp({ width, height, pixels }: Picture) {
  return sharp(pixels, { raw: { width, height, channels: 4 } });
}

export const toWebp = (picture: Picture, quality = 90) =>
  toSharp(picture).webp({ quality, alphaQuality: 95, effort: 4 }).toBuffer();

/** For hard lines and flat colours: a few colours, kept exactly, are smaller and sharper than a lossy picture. */
export async function toFlatWebp(picture: Picture) {
  const reduced = await toSharp(picture).png({ palette: true, dither: 0, quality: 80, compressionLevel: 1 }).toBuffer();
  return sharp(reduced).webp({ lossless: true, effort: 4 }).toBuffer();
}

export const toJpeg = (picture: Picture, quality = 82) =>
  toSharp(picture).flatten().jpeg({ quality, mozjpeg: true }).toBuffer();

export const toPng = (picture: Picture) => toSharp(picture).png({ palette: true, quality: 95, effort: 4 }).toBuffer();
