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
